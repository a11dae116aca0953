import type { MessageKey } from '@/messages'
import { alert } from '@/services/feedback'
import { returnTo } from './steps'

/** Leads on once the user has read an alert: what it tells of is over. */
export async function popAndJump(key: MessageKey, path: string): Promise<void> {
  await alert(key)
  returnTo(path)
}
