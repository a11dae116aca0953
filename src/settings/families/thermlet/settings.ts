/*
 * Builds the settings page of a Thermlet around one choice, controltypevalue. Codes 0 and 1 bring
 * up the step settings, code 0 also the link to the single steps, and code 2 the three groups
 * about the signal. Small builders fix the unit and range of each kind of number and pass it
 * through asInverter, which adds a device type to the write; sliders and toggles go out without
 * one.
 */
import { any, choices, type Group, is, literal, type Place, type Row, type SettingsPage } from '../../kit/page'
import { choice, divider, link, number, sending, slider, toggle } from '../../kit/rows'

/**
 * These codes are positions in the list of controltypevalue below, so reordering it would bring up
 * the wrong rows.
 */
const isContact = is('controltypevalue', 0)
const hasSteps = any(isContact, is('controltypevalue', 1))
const isSignal = is('controltypevalue', 2)

/** The cloud service takes what is typed or picked from a list as an inverter's, the rest without a device type. */
const asInverter = <Setting extends Parameters<typeof sending>[0]>(row: Setting) =>
  sending(row, write => ({ ...write, deviceType: 1 }))

/**
 * The typed numbers of this page all pass through here, which is how each gets its device type.
 */
const amount = (...row: Parameters<typeof number>) => asInverter(number(...row))
/**
 * Signed, because the range runs below 0 as well as above.
 */
const threshold = (field: string, title: string, where: Place) =>
  amount(field, { title, unit: 'W', signed: true, ...where, min: -999999999999, max: 999999999999 })
/**
 * The lower end is left to the caller: the ON condition accepts 0 percent, the OFF condition
 * starts at 10.
 */
const charge = (field: string, title: string, min: number, where: Place) =>
  amount(field, { title, unit: '%', ...where, min, max: 100 })
/**
 * The upper end of 1440 minutes is one whole day.
 */
const minutes = (field: string, title: string, where: Place) =>
  amount(field, { title, unit: 'min', ...where, min: 0, max: 1440 })

/** Whether both conditions have to hold, or one is enough. */
const combination = (field: string, where: Place) =>
  toggle(field, {
    columns: [
      { text: 'Thermlet.And', code: 1 },
      { text: 'Thermlet.Or', code: 0 },
    ],
    ...where,
  })

const signal = (title: string, ...rows: Row[]): Group => ({
  title,
  open: true,
  when: isSignal,
  rows: [divider(title), ...rows],
})

/** How it drives the heat pump: by its four dry contacts, by a voltage, or by a signal under conditions. */
export const thermletSettings: SettingsPage = {
  title: 'Thermlet.Settings',
  back: '/adaptermain',
  savesPicks: true,
  groups: [
    {
      title: 'Thermlet.Settings',
      open: true,
      rows: [
        asInverter(
          choice('controltypevalue', {
            title: 'Thermlet.ControlType',
            word: 8,
            reg: 9,
            columns: choices('Thermlet.DryContact', 'Thermlet.AnalogOutput', literal('SG ready')),
          }),
        ),
        slider('maxstep', { title: 'Thermlet.MaxStep', word: 9, reg: 10, min: 1, max: 15, when: hasSteps }),
        link('Thermlet.StepSetting', '/adapterstepsetting', { when: isContact }),
        slider('fallbackstep', {
          title: 'Thermlet.FallbackStep',
          word: 10,
          reg: 11,
          min: 1,
          // Follows the max step as picked, not only as stored: once 8 is picked there, this
          // slider ends at 8 even if the device still holds 15.
          max: device => device.picked('maxstep'),
          when: hasSteps,
        }),
        amount('LoadCapacityValue', {
          title: 'Thermlet.LoadCapacity',
          unit: 'W',
          word: 11,
          reg: 12,
          min: 0,
          max: 999999999999,
          when: hasSteps,
        }),
      ],
    },
    signal(
      'Thermlet.SignalONCondition',
      threshold('FeedinPower_onValue', 'Thermlet.ThresholdOnFeedInPower', { word: 12, reg: 13 }),
      charge('BatterySoc_onValue', 'Thermlet.ThresholdOnBatterySOC', 0, { word: 13, reg: 14 }),
      combination('Logic_gate1Value', { word: 14, reg: 15 }),
    ),
    signal(
      'Thermlet.SignalOFFCondition',
      threshold('Consumpton_offValue', 'Thermlet.ThresholdOfConsumption', { word: 15, reg: 16 }),
      charge('BatterySoc_offValue', 'Thermlet.ThresholdOfBatterySOC', 10, { word: 16, reg: 17 }),
      combination('Logic_gate2Value', { word: 17, reg: 18 }),
    ),
    signal(
      'Thermlet.LimitationOfSignalON',
      minutes('MinDuration_offValue', 'Thermlet.MinimumPerONSignal', { word: 18, reg: 19 }),
      minutes('MaxDuration_offValue', 'Thermlet.MaximumONPerDay', { word: 19, reg: 20 }),
    ),
  ],
}
