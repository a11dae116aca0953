import { decode, type Layout, type Words } from './realtime'

const RealtimeRecordCharger = {
  DeviceState: ['u16', 0],
  DeviceMode: ['u16', 1],
  VoltageA: ['u16', 2, 0.01],
  VoltageB: ['u16', 3, 0.01],
  VoltageC: ['u16', 4, 0.01],
  CurrentA: ['u16', 5, 0.01],
  CurrentB: ['u16', 6, 0.01],
  CurrentC: ['u16', 7, 0.01],
  ChargePowerA: ['u16', 8],
  ChargePowerB: ['u16', 9],
  ChargePowerC: ['u16', 10],
  Total_ChargePower: ['u16', 11],
  EQ_Single: ['u16', 12, 0.1],
  EQ_Total: ['u32', 14, 0.1],
  Extern_CurrentA: ['i16', 16, 0.01],
  Extern_CurrentB: ['i16', 17, 0.01],
  Extern_CurrentC: ['i16', 18, 0.01],
  Extern_PowerA: ['i16', 19],
  Extern_PowerB: ['i16', 20],
  Extern_PowerC: ['i16', 21],
  Extern_TotalPower: ['i16', 22],
  Temp1_Plug: ['u16', 23],
  Temp2_PCB: ['u16', 24],
  CP_State: ['u16', 26],
  ChargingDuration: ['u32', 80],
  OCPP_offline_mode: ['u16', 85],
  Type_power: ['u16', 87],
  Tpye_phase: ['u16', 88],
  Type_charger: ['u16', 89],
} satisfies Layout

export const evAdres = {
  getRealTimeData: (words: Words) => decode(RealtimeRecordCharger, words),
}

export type ChargerValues = ReturnType<typeof evAdres.getRealTimeData>
