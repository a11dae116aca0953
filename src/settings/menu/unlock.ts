import { useWhileShown } from '@/navigation/whileShown'
import { act } from '@/services/act'
import { tipsShow } from '@/services/feedback'
import type { Channel } from '../kit/channels'
import type { Protocol, Write } from '../kit/page'

const passwordWrites: Record<Protocol, (password: string) => Write> = {
  register: password => ({ registers: [{ reg: 0, val: password }], spelled: 'record' }),
  older: PasswordValue => ({ item: 'Password', fields: { PasswordValue }, bare: true }),
}

/** To be called while the screen is set up: asks the device whether it takes a password, and tells when it doesn't. */
export function useUnlock(channel: Channel, protocol: Protocol) {
  const whileShown = useWhileShown()
  return async (password: string): Promise<boolean> => {
    try {
      const accepted = await whileShown(act(() => channel.send(passwordWrites[protocol](password))))
      if (!accepted) tipsShow('UnlockFaild')
      return accepted
    } catch {
      return false // No reply came, and the transport has said so.
    }
  }
}
