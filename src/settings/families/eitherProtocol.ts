import {
  datetimeView,
  enablepublicView,
  facMaxView,
  freDroopDelayTimeView,
  languageView,
  newPasswordView,
  pfLockInPoint2View,
  pfLockInPointView,
  resetErrorLogsView,
  resetINVEnergyView,
  safetyView,
  setOFLimitView,
  timeVacMinFastAdjView,
  tstartView,
  vacMaxView,
  vacMiddleView,
} from '../kit/olderRows'
import type { Choice, Live, Protocol, Read, Shown, Text } from '../kit/page'
import {
  type Bound,
  datetimePTView,
  freDroopDelayTimePTView,
  newPasswordPTView,
  parameterSet,
  resetINVEnergyPTView,
  safetyPTView,
  selectvalue,
  timeVacMinFastAdjPTView,
} from '../kit/rows'
import { spreadClock } from '../kit/words'
import { quantities } from './shared'

// Five families speak either protocol, as their firmware has it. Both protocols keep a setting in the same word, so one
// line serves both: it names the word and the register, and its field is the item of the older protocol.

interface Place extends Shown {
  word: number
  reg: number
  /** The older protocol writes it as an option of "newParaSetting", not as an item of its own. */
  generic?: true
}
interface NumberPlace extends Place {
  fixed?: 10 | 100
  signed?: true
}
interface Bounds {
  min: Bound
  max: Bound
}

const named = { 1: pfLockInPointView, 10: vacMaxView, 100: facMaxView }
const generic = { 1: tstartView, 10: vacMiddleView, 100: setOFLimitView }

/** The rows of a table that both protocols share. */
export function rowsIn(protocol: Protocol) {
  const older = protocol === 'older'

  const number = (item: string, options: NumberPlace & Bounds) => {
    const { generic: isGeneric, ...both } = options
    if (!older) return parameterSet(item, both)
    const { word: index, reg, fixed = 1, signed, ...rest } = both
    const row = signed ? pfLockInPoint2View : (isGeneric ? generic : named)[fixed]
    return row(item, { ...rest, index })
  }
  const stepped =
    (inRegisters: typeof timeVacMinFastAdjPTView, byName: typeof timeVacMinFastAdjView) =>
    (item: string, { word, reg, ...rest }: Omit<Place, 'generic'> & Bounds) =>
      older ? byName(item, { ...rest, index: word }) : inRegisters(item, { ...rest, word, reg })

  return {
    ...quantities<NumberPlace>(number),
    /** In steps of 20. */
    tripTime: stepped(timeVacMinFastAdjPTView, timeVacMinFastAdjView),
    /** In steps of 50. */
    droopDelay: stepped(freDroopDelayTimePTView, freDroopDelayTimeView),
    choice(item: string, options: Place & { columns?: Live<readonly Choice[]>; read?: Read }) {
      const { word, reg, generic: isGeneric, ...rest } = options
      if (!older) return selectvalue(item, { ...rest, word, reg })
      return (isGeneric ? enablepublicView : languageView)(item, { ...rest, index: word })
    },
    command(title: Live<Text>, item: string, { reg, generic: isGeneric }: Pick<Place, 'reg' | 'generic'>) {
      if (!older) return resetINVEnergyPTView(title, { reg })
      return (isGeneric ? resetErrorLogsView : resetINVEnergyView)(title, item)
    },
    gridCode: (deviceType: number) =>
      older ? safetyView({ index: 4, deviceType }) : safetyPTView({ word: 4, reg: 9, deviceType }),
    clock: () => (older ? datetimeView({ index: 25 }) : datetimePTView(spreadClock(25, 2000))),
    password: ({ word }: { word?: number } = {}) =>
      older ? newPasswordView({ index: word }) : newPasswordPTView({ word, reg: 88 }),
  }
}
