import type { ChargerValues } from '@/device/evAdres'
import { type MessageKey, t } from '@/messages'
import { numFilter } from '@/services/filters'
import type { DataGroup } from '../dataViews'

const states = [
  ...['Preparing', 'Preparing', 'Charging', 'Finishing', 'Faulted'],
  ...['Unavailable', 'Reserved', 'SuspendedEV', 'SuspendedEVSE'],
] as const satisfies readonly MessageKey[]

/** What the charger does, by the code that it tells. */
export const stateText = (code: number | undefined): string => {
  const state = code === undefined ? undefined : states[code]
  return state ? t(state) : '-'
}

/** Seconds as hours, minutes and seconds: "100:02:05". */
export const durationText = (seconds: number | undefined): string =>
  seconds === undefined
    ? '-'
    : [Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60, seconds % 60]
        .map(part => String(part).padStart(2, '0'))
        .join(':')

/** The phases of a row of fields go by R, S and T. */
const phases = (title: string, fields: readonly (keyof ChargerValues)[], unit: string) =>
  fields.map((field, index) => [title + 'RST'.charAt(index), field, unit] as const)

const groups = {
  Voltage: phases('Voltage', ['VoltageA', 'VoltageB', 'VoltageC'], 'V'),
  Current: [
    ...phases('Current', ['CurrentA', 'CurrentB', 'CurrentC'], 'A'),
    ...phases('GridCurrent', ['Extern_CurrentA', 'Extern_CurrentB', 'Extern_CurrentC'], 'A'),
  ],
  Power: [
    ...phases('Power', ['ChargePowerA', 'ChargePowerB', 'ChargePowerC'], 'W'),
    ...phases('GridPower', ['Extern_PowerA', 'Extern_PowerB', 'Extern_PowerC'], 'W'),
    ['EVCharger.GridPower', 'Extern_TotalPower', 'W'] as const,
  ],
  Temperature: [
    ['ChargingGunTemperature', 'Temp1_Plug', '℃'],
    ['PCBBoardTemperature', 'Temp2_PCB', '℃'],
  ],
} as const

export const chargerGroups = (values: ChargerValues | undefined): DataGroup[] =>
  Object.entries(groups).map(([title, lines]) => ({
    title,
    lines: lines.map(([label, field, unit]) => [t(label), numFilter(values?.[field].value, 1, unit)]),
  }))
