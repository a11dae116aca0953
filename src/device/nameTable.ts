/** Names by the device's own numbers; a number may also come as its decimal text. */
export type NameTable = Readonly<Record<number | string, string>>

/** Without a prototype, so that a text such as "constructor" finds no name. */
export const nameTable = (names: Record<number, string>): NameTable => Object.assign(Object.create(null), names)
