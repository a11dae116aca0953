import { type Family, familyOf } from '@/device/models'
import { type MessageKey, t } from '@/messages'
import type { RegisterValue } from '@/services/writers'
import type { Path, Road } from './roads'

export type { Road }

// A settings page is data: groups of rows, each with what it shows, where it is read and where it is written.
// This file holds the words such a table is written in; `rows.ts` and `olderRows.ts` hold the rows themselves.

/** A number, the code of a choice, or a text such as "08:30". */
export type Value = number | string

/** What a device tells besides its settings block, by a name that its pages use too: whether a car is plugged in. */
export type Facts = Readonly<Record<string, Value | undefined>>

/** What a page knows of its device. Whatever was never read is undefined, never 0. */
export interface Device {
  readonly road: Road
  readonly inverterType: number | undefined
  /** 1 user, 2 installer, 3 manufacturer. */
  readonly unlockLevel: number | undefined
  readonly gridCode: number | undefined
  /** A word of the last usable settings block; a refresh keeps it. */
  word(index: number): number | undefined
  /** What a register has been told since the last settings block. */
  written(reg: number): number | undefined
  /** A setting as last read or last saved with success. */
  value(field: string): Value | undefined
  /** What the field shows: as `value`, but a refresh empties it until the reply arrives. */
  shown(field: string): Value | undefined
  /** What the user has typed or picked, else what the field shows. */
  picked(field: string): Value | undefined
  /** What the device has told besides its settings. */
  fact(name: string): Value | undefined
}

export type Rule = (device: Device) => boolean
/** A fixed value, or one that follows what is in force. */
export type Live<T> = T | ((device: Device) => T)
export const now = <T>(live: Live<T>, device: Device): T =>
  typeof live === 'function' ? (live as (device: Device) => T)(device) : live

// ---- texts ---------------------------------------------------------------------------------------------

/** A message key, words that stand as they are in every language, or a key's text with something behind it. */
export type Text = string | { literal: string } | { key: string; suffix: number | string }
export function textOf(text: Text): string {
  if (typeof text === 'string') return t(text)
  return 'literal' in text ? text.literal : t(text.key) + text.suffix
}
export const literal = (words: string): Text => ({ literal: words })
/** "SetV" and 2 give "V2". */
export const numbered = (key: string, suffix: number | string): Text => ({ key, suffix })

// ---- rules ---------------------------------------------------------------------------------------------

export const grid =
  (...codes: number[]): Rule =>
  device =>
    device.gridCode !== undefined && codes.includes(device.gridCode)
/** The choice is in force: read from the device or saved with success, not merely picked. */
export const is =
  (field: string, ...codes: number[]): Rule =>
  device =>
    codes.some(code => device.value(field) === code)
/** As `is`, but true until the first read: every mode counts as in force while none is known. */
export const mode =
  (field: string, ...codes: number[]): Rule =>
  device =>
    codes.some(code => (device.value(field) ?? code) === code)
/** The choice stands in its field, saved or not; for the fields of a form, which stay while a refresh empties them. */
export const picked =
  (field: string, ...codes: number[]): Rule =>
  device =>
    codes.some(code => (device.picked(field) ?? device.value(field)) === code)
/** A bit of a word is 1 (or 0, when asked for); while the word is unread it is neither. */
export const bit =
  (word: number, index: number, wanted: 0 | 1 = 1): Rule =>
  device => {
    const value = device.word(word)
    return value !== undefined && ((value >> index) & 1) === wanted
  }
export const wordIs =
  (word: number, value: number): Rule =>
  device =>
    device.word(word) === value
/** The device has told it besides its settings; while it hasn't, the rule fails for every code. */
export const told =
  (fact: string, ...codes: number[]): Rule =>
  device =>
    codes.some(code => device.fact(fact) === code)
export const model =
  (...types: number[]): Rule =>
  device =>
    device.inverterType !== undefined && types.includes(device.inverterType)
export const inFamily =
  (family: Family): Rule =>
  device =>
    familyOf(device.inverterType) === family
export const on =
  (road: Road): Rule =>
  device =>
    device.road === road
export const all =
  (...rules: Rule[]): Rule =>
  device =>
    rules.every(rule => rule(device))
export const any =
  (...rules: Rule[]): Rule =>
  device =>
    rules.some(rule => rule(device))
export const not =
  (rule: Rule): Rule =>
  device =>
    !rule(device)

// ---- what goes to the device ---------------------------------------------------------------------------

export type Register = RegisterValue
export type Write =
  /**
   * `spelled` names what the dongle wants otherwise for this write: its payload under "Data", or numbers as numbers. A
   * record has its payload there too, and goes to the cloud with the device's address first.
   * `bare` writes go to the cloud without a device type, others with the one in `deviceType` in place of their device's.
   * One that `cutsLink` ends the dongle's Wi-Fi, and with it its own answer.
   */
  | {
      registers: readonly Register[]
      spelled?: 'Data' | 'record' | 'numbers'
      bare?: true
      deviceType?: 1
      cutsLink?: true
    }
  /** The older protocol: a named item with its fields, or a `bare` record, which has no device type. */
  | { item: string; fields: Readonly<Record<string, Value>>; bare?: true }
  /** Year, month, day, hour, minute; one device takes a sixth number. */
  | { clock: readonly [number, number, number, number, number, ...sixth: number[]] }
  | { address: string; gateway: string; mask: string }
  /** What only a dongle takes, under a name of its own. */
  | { order: string; data: unknown }

/** A settings block. What the device left out of it is unknown. */
export type SettingsBlock = readonly (number | undefined)[]
export type Read = (words: SettingsBlock) => Value | undefined
/** Undefined when the save needs something that is still unknown: then nothing is sent. */
export type Encode = (value: Value, device: Device) => Write | undefined

// ---- rows ----------------------------------------------------------------------------------------------

export interface Choice {
  text: Text
  code: number
  /** Listed, but not to be picked. */
  disabled?: true
}

/** A list whose codes are its places. */
export const choices = (...texts: readonly Text[]): readonly Choice[] => texts.map((text, code) => ({ text, code }))

/** The word of the settings block that is read, and the register that is written: their numbers differ. */
export interface Place {
  word: number
  reg: number
}

export interface Shown {
  title?: Live<Text>
  unit?: string
  /** While it fails the row is off the page, and what was typed into it is lost. */
  when?: Rule
  /** While it fails the row is only out of sight, and keeps what was typed into it. */
  visible?: Rule
}
interface Setting extends Shown {
  /** The row's name on its page. Rows that share a name share one value. */
  field: string
  read?: Read
  /** The fact that the field shows, where no settings block holds it. */
  fact?: string
  write: Encode
  /** Rows whose picks go out with this one's Save, since one register holds them all. */
  together?: readonly string[]
}
export interface EntryRow extends Setting {
  widget: 'entry'
  /** A text stands as typed; of all others a comma becomes the point. */
  keyboard: 'number' | 'signed' | 'digits' | 'password' | 'address' | 'text'
  min?: Live<Value | undefined>
  max?: Live<Value | undefined>
  /** Why the text can't be saved, or undefined when it can. */
  problem: (text: string, device: Device) => string | undefined
}
export interface ChoiceRow extends Setting {
  widget: 'choice'
  columns: Live<readonly Choice[]>
  /** Names a code that the device holds though the list doesn't offer it now. */
  labels?: Live<readonly Choice[]>
  /** What a Save takes while nothing is chosen; without it, such a Save sends nothing. */
  blank?: number
}
export interface GridCodeRow extends Setting {
  widget: 'gridCode'
  /** Whose list of grid codes it offers. */
  list: { deviceType: number; italian?: Rule }
}
export interface TimeRow extends Setting {
  widget: 'time'
  /** Only the quarters of an hour can be picked. */
  minuteStep?: 15
  /** The first and the last that can be picked, as "01:00". */
  min?: Live<string>
  max?: Live<string>
}
export interface ClockRow extends Setting {
  widget: 'clock'
}
/** A number on a scale of whole steps. It is sent when the user lets go. */
export interface SliderRow extends Setting {
  widget: 'slider'
  min: number
  max: Live<Value | undefined>
  /** While it holds the user can't move it. */
  locked?: Rule
}
/** One of two, sent at the tap. */
export interface SwitchRow extends Setting {
  widget: 'switch'
  /** Side by side. Without them it switches between 1, on, and 0. */
  columns?: readonly [Choice, Choice]
  /** What it is, for a screen reader, where the title says what a tap does. */
  spoken?: Text
}
/** Chooses what the page shows. It reads and writes nothing, and keeps its choice while the page is open. */
export interface ViewRow extends Shown {
  widget: 'view'
  field: string
  columns: Live<readonly Choice[]>
  /** What it starts with. */
  read: Read
}
export interface ReadOnlyRow extends Shown {
  widget: 'readOnly'
  field: string
  read: Read
  /** A lamp stands beside the value, lit while it is this. */
  lit?: Value
}
export interface CommandRow extends Shown {
  widget: 'command'
  /** The question that the user has to agree to first. */
  asks?: MessageKey
  write: (device: Device) => Write | undefined
}
/** Several fields with one Save. */
export interface FormRow extends Shown {
  widget: 'form'
  fields: readonly FormField[]
  write: (device: Device) => Write | undefined
  /** False: the form only shows, and has no Save. */
  saves?: Rule
  /** While it fails the Save waits. */
  ready?: Rule
}
type WithoutSave<Of> = Of extends unknown ? Omit<Of, 'write' | 'together'> : never
export type FormField = WithoutSave<EntryRow | ChoiceRow | TimeRow> & {
  /** Other fields that a pick sets along. */
  sets?: (value: Value) => Readonly<Record<string, Value>>
}
export interface DividerRow extends Shown {
  widget: 'divider'
}
export interface LinkRow extends Shown {
  widget: 'link'
  to: Path
  icon?: string
  /** The opened page's back arrow leads here again. */
  comesBack?: true
}
export type SettingRow = EntryRow | ChoiceRow | GridCodeRow | TimeRow | ClockRow | SliderRow | SwitchRow
export type Row = SettingRow | ViewRow | ReadOnlyRow | CommandRow | FormRow | DividerRow | LinkRow

// ---- the page ------------------------------------------------------------------------------------------

export interface Group {
  title: Text
  /** Its rows stand open on the page, without a heading. */
  open?: true
  when?: Rule
  /** While the rule holds the group stays closed, and a tap on it says why. */
  lock?: { when: Rule; reason: MessageKey }
  rows: readonly Row[]
}
/** The register protocol, or the older one with its array of values and named items. */
export type Protocol = 'register' | 'older'
export interface SettingsPage {
  title: Text
  protocol?: Protocol
  /** Where the grid code lies; it is kept for the pages opened next. */
  gridCode?: Read
  /**
   * Where the back arrow leads: on every road to the twin of this page. "setFrom" is the page that opened the device's
   * settings.
   */
  back: Live<Path>
  groups: readonly Group[]
  /** What is picked goes out at once, and only what is typed has a Save. */
  savesPicks?: true
  /** Where the page reads later than its road asks for. */
  firstReadDelay?: 1000
}
