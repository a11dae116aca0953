import type {
  CommandRow,
  Device,
  Facts,
  FormField,
  FormRow,
  ReadOnlyRow,
  Register,
  Road,
  Row,
  SettingRow,
  SettingsBlock,
  SettingsPage,
  Value,
  ViewRow,
  Write,
} from './page'

export type Field = SettingRow | ViewRow | ReadOnlyRow | FormField
export type SavingRow = SettingRow | CommandRow | FormRow
/** A write, and what is in force once the device has taken it: settings by field, and registers. */
interface Taken {
  write: Write
  brings: Readonly<Record<string, Value>>
  registers: readonly Register[]
}
/** What a press of Save comes to: a write, or why nothing is sent: in a field's own words, or as a message key. */
export type Save = Taken | { field: string; problem: string } | { notice: string }

export interface Known {
  inverterType?: number
  unlockLevel?: number
  /** The grid code that another page has read, until this one has. */
  gridCode?: number
}

export const fieldsOf = (row: Row): readonly Field[] => {
  if (row.widget === 'form') return row.fields
  return 'field' in row ? [row] : []
}

/**
 * What a settings page knows. Three states stay apart: what is in force in the device (last read, overlaid by
 * what was saved since), what the fields show (a refresh empties it), and what the user has typed or picked.
 */
export class PageState implements Device {
  readonly inverterType: number | undefined
  readonly unlockLevel: number | undefined
  private readonly fields: ReadonlyMap<string, Field>
  /** The fields that share a Save with others. */
  private readonly inForms: ReadonlySet<string>
  private words: SettingsBlock = []
  private saved: Record<string, Value> = {}
  private told: Record<number, number> = {}
  private showing: Record<string, Value | undefined>
  private drafts: Record<string, Value> = {}
  private facts: Facts = {}
  /** The entries that were found wrong: their fields say so until they are changed. */
  private readonly refused = new Set<string>()
  /** What the user has chosen to see. */
  private readonly views: Record<string, Value> = {}

  constructor(
    readonly page: SettingsPage,
    readonly road: Road,
    private readonly known: Known = {},
  ) {
    this.inverterType = known.inverterType
    this.unlockLevel = known.unlockLevel
    const rows = page.groups.flatMap(group => group.rows)
    this.fields = new Map(rows.flatMap(fieldsOf).map(field => [field.field, field]))
    this.inForms = new Set(rows.flatMap(row => (row.widget === 'form' ? row.fields : [])).map(({ field }) => field))
    this.showing = this.decoded()
  }

  get gridCode(): number | undefined {
    const held = this.saved.safety ?? this.page.gridCode?.(this.words) ?? this.known.gridCode
    return held === undefined ? undefined : Number(held)
  }

  word(index: number): number | undefined {
    return this.words[index]
  }

  written(reg: number): number | undefined {
    return this.told[reg]
  }

  value(field: string): Value | undefined {
    return this.views[field] ?? this.saved[field] ?? this.held(this.named(field))
  }

  /** What the device has told of a field. */
  private held(field: Field): Value | undefined {
    return 'fact' in field && field.fact ? this.facts[field.fact] : field.read?.(this.words)
  }

  fact(name: string): Value | undefined {
    return this.facts[name]
  }

  /** The device has told something besides its settings. What was never told anew stays as it was. */
  learn(facts: Facts): void {
    this.facts = { ...this.facts, ...facts }
    for (const [name, field] of this.fields) {
      if ('fact' in field && field.fact && field.fact in facts) this.showing[name] = facts[field.fact]
    }
  }

  shown(field: string): Value | undefined {
    return this.views[field] ?? this.showing[this.named(field).field]
  }

  picked(field: string): Value | undefined {
    return this.drafts[field] ?? this.shown(field)
  }

  /** A table that speaks of a field which isn't on its page is wrong, and says so at once. */
  private named(field: string): Field {
    const found = this.fields.get(field)
    if (!found) throw new Error(`No field ${field} on this settings page`)
    return found
  }

  /** A usable settings block has arrived. What the user has changed since it was asked for stays. */
  receive(words: SettingsBlock): void {
    this.words = words
    this.saved = {}
    this.told = {}
    this.showing = this.decoded()
  }

  private decoded(): Record<string, Value | undefined> {
    return Object.fromEntries([...this.fields].map(([name, field]) => [name, this.held(field)]))
  }

  /** Empties the fields until the next block; what is in force stays known. */
  refresh(): void {
    this.drafts = {}
    this.refused.clear()
    for (const [name, field] of this.fields) if (!this.keeps(field)) delete this.showing[name]
  }

  /** What can't be changed keeps its value, and so do views and the older protocol's numbers and forms. */
  private keeps(field: Field): boolean {
    if (field.widget === 'readOnly' || field.widget === 'view') return true
    return this.page.protocol === 'older' && (field.widget === 'entry' || this.inForms.has(field.field))
  }

  draft(field: string, value: Value): void {
    const drafts = this.named(field).widget === 'view' ? this.views : this.drafts
    drafts[field] = value
    this.refused.delete(field)
  }

  /** Forgets what was typed into a field; rows that disappear do this. */
  dropDraft(field: string): void {
    delete this.drafts[field]
    this.refused.delete(field)
  }

  /** Whether a Save would bring something new. */
  isChanged(field: string): boolean {
    return field in this.drafts && String(this.drafts[field]) !== String(this.showing[field] ?? '')
  }

  /** The user has done with a field. */
  check(field: Field): void {
    if (this.isChanged(field.field) && this.problem(field)) this.refused.add(field.field)
  }

  /** Why what was typed can't be saved, once the user has done with it. Rows that share a name may differ in bounds. */
  complaint(field: Field): string | undefined {
    return this.refused.has(field.field) ? this.problem(field) : undefined
  }

  save(row: SavingRow): Save {
    if (row.widget === 'command') {
      // A command leaves nothing behind in its register.
      const command = this.sending(row.write(this), [])
      return 'write' in command ? { ...command, registers: [] } : command
    }
    const save = row.widget === 'form' ? this.saveForm(row) : this.saveSetting(row)
    if ('problem' in save) this.refused.add(save.field)
    // Which settings a device has, and within what bounds, follows from what was read.
    return 'write' in save && !this.words.length ? { notice: 'InvNoResponse' } : save
  }

  private saveSetting(row: SettingRow): Save {
    const problem = this.problem(row)
    if (problem) return { field: row.field, problem }
    const value = this.picked(row.field) ?? ('blank' in row ? row.blank : undefined)
    if (value === undefined || value === '') return { notice: 'InvNoResponse' }
    // A password that the page doesn't show from the device stays in its field alone.
    const isSecret = row.widget === 'entry' && row.keyboard === 'password' && !row.read
    const kept = isSecret ? [] : (row.together ?? [row.field])
    return this.sending(row.write(value, this), kept)
  }

  private saveForm(form: FormRow): Save {
    for (const field of form.fields) {
      const problem = this.problem(field)
      const shows = field.when?.(this) !== false
      if (problem && shows) return { field: field.field, problem }
      // Hidden fields go out too: as typed, or as read where the text is no good.
      if (problem) this.dropDraft(field.field)
      if (shows && field.widget !== 'entry' && this.picked(field.field) === undefined)
        return { notice: 'InvNoResponse' }
    }
    return this.sending(
      form.write(this),
      form.fields.map(({ field }) => field),
    )
  }

  /** Why the text of an entry can't be saved. */
  private problem(field: Field): string | undefined {
    return field.widget === 'entry' ? field.problem(String(this.picked(field.field) ?? ''), this) : undefined
  }

  private sending(write: Write | undefined, fields: readonly string[]): Save {
    if (!write) return { notice: 'InvNoResponse' }
    const brings: Record<string, Value> = {}
    for (const field of fields) {
      const value = this.picked(field)
      if (value !== undefined) brings[field] = value
    }
    return { write, brings, registers: 'registers' in write ? write.registers : [] }
  }

  /** The device has taken a write: what it brought is in force now. */
  confirm({ brings, registers }: Omit<Taken, 'write'>): void {
    for (const { reg, val } of registers) this.told[reg] = Number(val) & 0xffff
    for (const [field, value] of Object.entries(brings)) {
      this.saved[field] = numeric(value)
      this.showing[field] = value
      if (this.drafts[field] === value) delete this.drafts[field]
    }
  }
}

/** A typed number is in force as a number; times and addresses stay the texts they are. */
const numeric = (value: Value): Value => (/^-?\d+(\.\d+)?$/.test(String(value)) ? Number(value) : value)
