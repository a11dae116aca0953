import { configuration } from '@/configuration'
import { showPwd } from '@/services/validators'
import type { Device } from '../kit/page'
import type { QuickSettings } from './quickSettings'

/** The level that a password opens, 1 for the user's; a password that was never read opens none. */
export function levelOf(password: string, { user, installer }: QuickSettings['passwords'], device: Device) {
  const isHeld = (word = -1) => {
    const held = device.word(word)
    return held !== undefined && showPwd(held) === password
  }
  if (isHeld(user)) return 1
  if (isHeld(installer)) return 2
  return password === configuration.superLevelAccessCode ? 3 : undefined
}
