import type { MessageKey } from '@/messages'

/** A label, or its message key, and the value that stands beside it. */
export type Line = readonly [label: string, value: string]

/** With a message key, which then needs a text. */
export type KeyLine = readonly [label: MessageKey, value: string]
