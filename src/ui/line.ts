/** A label, or its message key, and the value that stands beside it. */
export type Line = readonly [label: string, value: string]
