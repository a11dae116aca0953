/*
 * Builds the description of an owner's page; it reads and saves nothing by itself. The protocol
 * picks the row builders through rowsIn, and own fills the places where the families differ. The
 * rows under WorkMode follow SolarChargerUseMode: 1 brings the two charge periods, 2 the backup
 * settings. The backup settings are separate rows over registers but a single form otherwise,
 * where the flag and both times travel in one item.
 */
import { rowsIn } from '../kit/eitherProtocol'
import {
  type Choice,
  choices,
  type Device,
  type FormRow,
  is,
  literal,
  type Place,
  type Protocol,
  type Row,
  type Rule,
  type SettingsPage,
} from '../kit/page'
import { selfTest, under } from '../kit/rows'
import { whole } from '../kit/words'
import {
  backupFromGrid,
  backupTimes,
  batteryCurrents,
  chargePeriod,
  datetime,
  epsMute,
  ethernet,
  language,
  systemSwitch,
  workMode,
} from './olderMap'

/** What Brommet and Carrow have on the owner's page beside what they share. */
interface Own {
  /** The texts of choices, where they aren't the usual ones. */
  methods?: readonly Choice[]
  mute?: readonly Choice[]
  power?: readonly Choice[]
  /**
   * Text with its decimals, such as '20.00', handed to batteryCurrents as it stands.
   */
  maxCurrent: string
  charger?: readonly Row[]
  /** The title of the group, which names the family. */
  eps: string
  /**
   * Rows that close the EPS group, after the frequency. Left out, they add nothing.
   */
  restart?: readonly Row[]
  /** How full each charge period may charge the battery. */
  capacities?: readonly [Place, Place]
  selfTest: Rule
}

/** The owner's page of Brommet and Carrow. */
export function basicPage(protocol: Protocol, own: Own): SettingsPage {
  const { choice, percent } = rowsIn(protocol)
  // Periods count from 1 and capacities from 0, so period 2 takes capacities[1]. A family without
  // capacities gets the rows of chargePeriod alone.
  const period = (number: 1 | 2): readonly Row[] => {
    const capacity = own.capacities?.[number - 1]
    return [
      ...chargePeriod(protocol, number),
      ...(capacity ? [percent(`ChargeMaxCapatityPeriod${number}`, 'ChargeMaxCapatity', 5, 100, capacity)] : []),
    ]
  }
  return {
    title: 'BasicSetting',
    protocol,
    gridCode: whole(4),
    back: '/setting',
    groups: [
      datetime(protocol),
      language(protocol, choices('English', 'German', 'French', 'Polish')),
      ethernet(protocol, own.methods),
      { title: 'Charger', rows: [...batteryCurrents(protocol, own.maxCurrent), ...(own.charger ?? [])] },
      {
        title: own.eps,
        rows: [
          epsMute(protocol, own.mute),
          choice('EPSFrequency', {
            title: 'Frequency',
            unit: 'Hz',
            word: 65,
            reg: 68,
            columns: choices(literal('50'), literal('60')),
          }),
          ...(own.restart ?? []),
        ],
      },
      systemSwitch(protocol, own.power),
      {
        title: 'WorkMode',
        rows: [
          workMode(protocol),
          ...under(is('SolarChargerUseMode', 1), [...period(1), ...period(2)]),
          ...under(
            is('SolarChargerUseMode', 2),
            protocol === 'register' ? [backupFromGrid, ...backupTimes] : [backupWindow],
          ),
        ],
      },
      selfTest(own.selfTest),
    ],
  }
}

/** How far the battery may be emptied at all. */
export const batteryMinimum = (device: Device) => device.word(31)

/**
 * Offers the same fields that the register protocol shows as separate rows, so a change to those
 * rows reaches both protocols.
 */
const backupWindow: FormRow = {
  widget: 'form',
  fields: [backupFromGrid, ...backupTimes],
  // Splits each time at its colon and sends the parts as text: '06:30' goes out as '06' and '30',
  // with the leading zero kept. Both times and the flag must have been picked by then.
  write(device) {
    const parts = (field: string) => String(device.picked(field)).split(':') as [string, string]
    const [startHour, startMinute] = parts('BackupStartTime')
    const [endHour, endMinute] = parts('BackupEndTime')
    return {
      item: 'BackupSet',
      fields: {
        wBackup_GridChargeFlag: device.picked('BackupFromGrid')!,
        wBackUp_Chr_Start_H: startHour,
        wBackUp_Chr_Start_M: startMinute,
        wBackUp_Chr_End_H: endHour,
        wBackUp_Chr_End_M: endMinute,
      },
    }
  },
}
