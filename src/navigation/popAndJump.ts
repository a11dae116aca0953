import { alert } from '@/services/feedback'
import { router } from './router'

/** Leads on once the user has read an alert. */
export async function popAndJump(key: string, path: string): Promise<void> {
  await alert(key)
  router.push(path)
}
