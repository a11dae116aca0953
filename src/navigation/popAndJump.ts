import type { MessageKey } from '@/messages'
import { alert } from '@/services/feedback'
import { router } from './router'

/** Leads on once the user has read an alert. */
export async function popAndJump(key: MessageKey, path: string): Promise<void> {
  await alert(key)
  router.push(path)
}
