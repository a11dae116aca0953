import { t } from '@/messages'

const names: Readonly<Record<number, string>> = { 1: 'NoCharging', 2: 'PowerLimit' }

/** What a charger may do meanwhile. */
export const restriction = (type: number): string => t(names[type] ?? '-')
