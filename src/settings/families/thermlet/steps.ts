import { mustPositive } from '@/services/validators'
import { type FormRow, numbered, type SettingsPage } from '../../kit/page'
import { within } from '../../kit/rows'
import { whole } from '../../kit/words'

/** Each of the sixteen steps closes its own contacts, and gives its own rate in percent. */
export const steps = Array.from({ length: 16 }, (_, step) => ({
  step,
  /** Which of the four contacts are closed. */
  contacts: [0, 1, 2, 3].map(contact => ((step >> contact) & 1) === 1),
  rate: {
    widget: 'entry',
    field: `rate${step}`,
    title: numbered('Thermlet.Step', ` ${step}`),
    keyboard: 'digits',
    min: 0,
    max: 100,
    read: whole(20 + step),
    problem: within(mustPositive, 0, 100, { between: ' ~ ' }),
  } satisfies FormRow['fields'][number],
}))

export const rates: FormRow = {
  widget: 'form',
  fields: steps.map(({ rate }) => rate),
  write: device => ({
    registers: steps.map(({ step, rate }) => ({ reg: 21 + step, val: device.picked(rate.field)! })),
  }),
}

export const thermletSteps: SettingsPage = {
  title: 'Thermlet.StepSetting',
  back: '/adaptersettings',
  groups: [{ title: 'Thermlet.StepSetting', open: true, rows: [rates] }],
}
