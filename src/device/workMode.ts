import { type ByType, byType, type InverterType } from './models'
import { type NameTable, nameTable } from './nameTable'

const RunModeTablePimbrel = nameTable({
  0: 'Wait Mode',
  1: 'Check Mode',
  2: 'Normal Mode',
  3: 'Fault Mode',
  4: 'Permanent Fault Mode',
  5: 'Update Mode',
})

const RunModeTableBrommet = nameTable({
  ...RunModeTablePimbrel,
  6: 'EPS check mode',
  7: 'EPS mode',
  8: 'Self Test',
  9: 'Idle Mode',
  10: 'Standby Mode',
})

const RunModeTableCarrow = nameTable({
  ...RunModeTableBrommet,
  10: 'PvWakeUpBat Mode',
  11: 'Standby Mode',
})

const RunModeTableRossan = nameTable({
  ...RunModeTableBrommet,
  10: 'Gen Check Mmode',
  11: 'Gen Run Mode',
  12: 'RSD Standby',
})

const RunModeTableAlvire = nameTable({
  ...RunModeTablePimbrel,
  8: 'Self Test',
  9: 'Idle Mode',
  10: 'Standby Mode',
})

const RunModeTableSorvat = nameTable({
  ...RunModeTablePimbrel,
  6: 'EpsCheckMode',
  7: 'EpsMode',
})

const RunModeTableQuendle = nameTable({
  ...RunModeTablePimbrel,
  6: 'EPS Check Mode',
  7: 'EPS Mode',
  8: 'Self Test',
  9: 'IdleMode',
  10: 'StandbyMode',
  11: 'Gen Check Mode',
  12: 'Gen Run Mode',
  13: 'RSD Standby',
})

const RunModeTableFennic = nameTable({
  0: 'Waiting',
  1: 'Checking',
  2: 'Normal',
  3: 'Fault',
  4: 'Permanent Fault',
  5: 'Upgrade',
  6: 'EPS Waiting',
  7: 'EPS',
  8: 'Self Testing',
  9: 'Idle',
  10: 'Standby',
})

const RunModeTablePardo = nameTable({
  0: 'InitMode',
  1: 'IdleMode',
  2: 'StartMode',
  3: 'RunMode',
  4: 'FaultMode',
  5: 'UpdateMode',
})

const runModeTables: ByType<NameTable> = {
  3: RunModeTableBrommet,
  4: RunModeTablePimbrel,
  5: RunModeTableCarrow,
  6: RunModeTablePimbrel,
  7: RunModeTablePimbrel,
  8: RunModeTablePimbrel,
  9: RunModeTableAlvire,
  10: RunModeTableRossan,
  11: RunModeTableRossan,
  12: RunModeTableRossan,
  13: RunModeTableBrommet,
  14: RunModeTableBrommet,
  15: RunModeTableFennic,
  16: RunModeTablePimbrel,
  17: RunModeTableBrommet,
  18: RunModeTableSorvat,
  19: RunModeTableQuendle,
  20: RunModeTableQuendle,
  21: RunModeTableQuendle,
  22: RunModeTableSorvat,
  23: undefined,
  24: undefined,
  100: RunModeTablePardo,
  101: RunModeTablePardo,
  102: undefined,
}

export const workMode = {
  getWorkMode: (inverterType: InverterType) => byType(runModeTables, inverterType),
}
