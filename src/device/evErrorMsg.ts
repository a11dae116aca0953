import { nameTable } from './nameTable'

const FaultTableCharger = nameTable({
  0: 'EmStop_Fault',
  1: 'OverCurr_Fault',
  2: 'OverTemp_Fault',
  3: 'PEGround_Fault',
  4: 'OverLeakCurr_Fault',
  5: 'PELeakCurr_Fault',
  6: 'OverLoad_Fault',
  7: 'MainBreaker_Fault',
  8: 'OverVoltL1_Fault',
  9: 'UnderVoltL1_Fault',
  10: 'OverVoltL2_Fault',
  11: 'UnderVoltL2_Fault',
  12: 'OverVoltL3_Fault',
  13: 'UnderVoltL3_Fault',
  14: 'MeterCom_Fault',
  15: '485Com_Fault',
  16: 'PowerSelect_Fault',
  17: 'CPVolt_Fault',
  18: 'ElecLock_Fault',
  19: 'MeterType_Fault',
})

export const evErrorMsg = {
  getErrorMsg: () => FaultTableCharger,
}
