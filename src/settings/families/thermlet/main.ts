import { any, choices, is, literal, type SettingsPage, wordIs } from '../../kit/page'
import { link, slider, toggle } from '../../kit/rows'

// A Thermlet drives a heat pump. Of its settings the register is always the word + 1.

const [manual, automatic] = choices('Manual', 'Thermlet.Automatic')
const isOn = is('Main_switch', 1)

/** What its owner uses every day. */
export const thermletMain: SettingsPage = {
  title: literal('Thermlet'),
  back: 'setFrom',
  groups: [
    {
      title: 'WorkMode',
      open: true,
      rows: [
        toggle('Main_switch', {
          title: device => (isOn(device) ? 'Thermlet.TurnOff' : 'Thermlet.TurnOn'),
          spoken: 'Thermlet.Switch',
          word: 5,
          reg: 6,
        }),
        toggle('Mode_select', { word: 6, reg: 7, columns: [manual!, automatic!] }),
      ],
    },
    {
      title: literal('Thermlet'),
      open: true,
      rows: [
        slider('step', {
          title: 'Thermlet.StepSetting',
          word: 7,
          reg: 8,
          min: 0,
          max: device => device.word(9),
          // By itself, or as an "SG ready" signal, it finds its step alone.
          locked: any(is('Mode_select', 1), wordIs(8, 2)),
        }),
      ],
    },
    {
      title: literal('Thermlet'),
      open: true,
      rows: [
        link('Thermlet.Schedule', '/adapterschedule', { icon: 'clock-o' }),
        link('Thermlet.Settings', '/adaptersettings', { icon: 'setting-o' }),
      ],
    },
  ],
}
