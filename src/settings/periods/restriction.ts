/** What a charger may do meanwhile; the names are the same in every language. */
export const restriction = (type: number): string => ['-', 'ban', 'limit'][type] ?? '-'
