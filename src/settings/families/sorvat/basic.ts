import { type ClockRow, choices, type SettingsPage } from '../../kit/page'
import { choiceGroup, clock } from '../../kit/rows'
import { packedClock } from '../../kit/words'

/** Read packed, written from the year on with a register for each part, as the field shows them. */
const datetime: ClockRow = {
  ...clock(packedClock(13)),
  write: text => {
    const [year, ...parts] = String(text).split(/[- :]/)
    return { registers: [Number(year) - 2000, ...parts].map((val, index) => ({ reg: 160 + index, val })) }
  },
}

export const sorvatBasic: SettingsPage = {
  title: 'BasicSetting',
  back: '/setting',
  groups: [
    { title: 'Datetime', rows: [datetime] },
    choiceGroup('Language', 'lang', {
      word: 143,
      reg: 133,
      columns: choices('English', 'German', 'Polish', 'French', 'Portuguese', 'Chinese', 'Spanish', 'Italian', 'Dutch'),
    }),
  ],
}
