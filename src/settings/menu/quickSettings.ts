/*
 * Builds the quick settings page of each family that has one from a single template: the system
 * switch, the work mode and, under it, the manual mode. `settingsOf` holds the common layout and
 * the usual places, and a family passes in only what differs. The password words travel with the
 * page, and `levelOf` compares them with what the user enters.
 */
import type { Family } from '@/device/models'
import type { MessageKey } from '@/messages'
import type { Place, Read } from '../kit/page'
import { bit, type Choice, choices, is, type Rule, type SettingsPage } from '../kit/page'
import { choice } from '../kit/rows'
import { whole } from '../kit/words'

// Some families show a page of quick settings before anything else. Anyone may change these; the password asked for
// behind them decides which other pages open.

export interface QuickSettings extends SettingsPage {
  family: Family
  /** The words that hold the settings passwords. */
  passwords: { user: number; installer?: number }
  /** What the family calls its levels, where that differs from the others. */
  levels?: Partial<Record<'basic' | 'advanced' | 'super', MessageKey>>
}

/**
 * Each option replaces its default whole: who gives a place must name both word and register. In
 * all places used here the register is the word number plus one.
 */
interface Options {
  systemSwitch?: Place & { columns: readonly Choice[] }
  workMode?: Place
  manualMode?: Place
  hasPeakShaving?: Rule
  levels?: QuickSettings['levels']
  gridCode?: Read
}

const workModes = choices('SelfUse', 'FeedInPriority', 'BackupMode', 'Manual')
/**
 * Code 4 follows Manual, whose code 3 the manual mode row waits for.
 */
const moreWorkModes = [...workModes, { text: 'PeakShaving', code: 4 }]

function settingsOf(
  family: Family,
  passwords: QuickSettings['passwords'],
  {
    systemSwitch = { word: 46, reg: 47, columns: choices('Off', 'ON') },
    workMode = { word: 27, reg: 28 },
    manualMode = { word: 35, reg: 36 },
    hasPeakShaving = () => false,
    levels,
    gridCode,
  }: Options = {},
): QuickSettings {
  return {
    title: 'Setting',
    back: 'setFrom',
    family,
    passwords,
    levels,
    gridCode,
    groups: [
      { title: 'SystemONOFF', rows: [choice('SystemSwitchValue', { title: 'SystemONOFF', ...systemSwitch })] },
      {
        title: 'WorkMode',
        rows: [
          choice('SolarModeCode', {
            title: 'WorkMode',
            ...workMode,
            // A function, because the choice depends on what the device reports: five modes with
            // peak shaving, otherwise four.
            columns: device => (hasPeakShaving(device) ? moreWorkModes : workModes),
          }),
          choice('manualValue', {
            title: 'ManualMode',
            ...manualMode,
            columns: choices('StopChrgDischrg', 'ForcedCharge', 'ForcedDischarge'),
            when: is('SolarModeCode', 3),
          }),
        ],
      },
    ],
  }
}

/**
 * A family with a `gridCode` has it kept by `useSettings` after a reading, for the pages opened
 * next. Lunnet names no installer word, so no password opens level 2 there.
 */
export const quickSettings = {
  fennic: settingsOf('fennic', { user: 78, installer: 79 }, { hasPeakShaving: bit(159, 13) }),
  gossam: settingsOf('gossam', { user: 114, installer: 115 }),
  hollin: settingsOf('hollin', { user: 78, installer: 79 }, { gridCode: whole(60) }),
  jessop: settingsOf('jessop', { user: 114, installer: 115 }, { gridCode: whole(60) }),
  lunnet: settingsOf(
    'lunnet',
    { user: 3 },
    {
      systemSwitch: {
        word: 69,
        reg: 70,
        columns: [
          { text: 'Off', code: 174 },
          { text: 'ON', code: 175 },
        ],
      },
      workMode: { word: 99, reg: 100 },
      manualMode: { word: 100, reg: 101 },
      levels: { basic: 'Usersettings', super: 'ManufactorySetting' },
    },
  ),
}
