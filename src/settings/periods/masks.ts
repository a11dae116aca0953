export const days = ['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday', 'Sunday'] as const
export const months = [
  ...['January', 'February', 'March', 'April', 'May', 'June'],
  ...['July', 'August', 'September', 'October', 'November', 'December'],
] as const

/** The names whose bits are set; the first name has bit 0. */
export const chosen = (names: readonly string[], mask: number): string[] =>
  names.filter((_, index) => (mask >> index) & 1)
