import type { MessageKey } from '@/messages'
import { alert } from '@/services/feedback'
import { returnTo } from './steps'
import { useInView } from './whileShown'

/**
 * Gives what leads on once the user has read an alert: what it tells of is over. Who has left the screen before keeps his
 * place. To be called while the screen is set up.
 */
export function usePopAndJump() {
  const isInView = useInView()
  return async (key: MessageKey, path: string): Promise<void> => {
    const leadsOn = isInView()
    await alert(key)
    if (leadsOn) returnTo(path)
  }
}
