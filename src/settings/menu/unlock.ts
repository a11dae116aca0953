import { configuration } from '@/configuration'
import { useWhileShown } from '@/navigation/whileShown'
import { act } from '@/services/act'
import { tipsShow } from '@/services/feedback'
import type { Channel } from '../kit/channels'
import type { Protocol, Write } from '../kit/page'
import type { Level } from './levels'

const passwordWrites: Record<Protocol, (password: string) => Write> = {
  register: password => ({ registers: [{ reg: 0, val: password }], spelled: 'record' }),
  older: PasswordValue => ({ item: 'Password', fields: { PasswordValue }, bare: true }),
}

/**
 * To be called while the screen is set up: gives what tells whether a password opens a level, and tells the user when it
 * doesn't.
 */
export function useUnlock(channel: Channel, protocol: Protocol) {
  const whileShown = useWhileShown()

  /** The device decides, but has no say in the manufacturer's level of the register protocol. */
  const opens = (password: string, level?: Level): Promise<boolean> =>
    level === 'super' && protocol === 'register'
      ? Promise.resolve(password === configuration.superLevelAccessCode)
      : whileShown(act(() => channel.send(passwordWrites[protocol](password))))

  return async (password: string, level?: Level): Promise<boolean> => {
    try {
      const isRight = await opens(password, level)
      if (!isRight) tipsShow('UnlockFaild')
      return isRight
    } catch {
      return false // No reply came, and the user has been told.
    }
  }
}
