export type Messages = Readonly<Record<string, string>>

let messages: Messages = {}

/** The text of a message key in the language in use; a key that the table lacks shows as itself. */
export const t = (key: string): string => messages[key] ?? key

export function useMessages(table: Messages): void {
  messages = table
}
