/*
 * Checks who decides whether a password opens a level: the inverter, or the configured code for
 * the super level of the register protocol. Each case also checks whether the inverter was asked
 * and whether the user was told of a refusal.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { configuration } from '@/configuration'
import { tipsShow } from '@/services/feedback'
import type { Channel } from '../kit/channels'
import type { Protocol } from '../kit/page'
import type { Level } from './levels'
import { useUnlock } from './unlock'

vi.mock('@/services/feedback')
beforeEach(() => vi.clearAllMocks())

const code = configuration.superLevelAccessCode

// The inverter's answer is set against the expected result in both register 'super' rows, which
// shows that it isn't consulted there.
test.each<[Protocol, Level, password: string, inverterSays: boolean, opens: boolean, isAsked: boolean]>([
  ['register', 'advanced', '2222', true, true, true],
  ['register', 'advanced', code, false, false, true],
  ['register', 'super', '2222', true, false, false],
  ['register', 'super', code, false, true, false],
  ['older', 'super', '2222', true, true, true],
  ['older', 'super', code, false, false, true],
])(
  'in the %s protocol the level "%s" takes %s, when the inverter says %s: %s',
  async (protocol, level, password, inverterSays, opens, isAsked) => {
    const send = vi.fn(async () => inverterSays)
    // The scope takes the place of a screen's setup, during which `useUnlock` is to be called.
    const unlocks = effectScope().run(() => useUnlock({ send } as Partial<Channel> as Channel, protocol))!
    expect(await unlocks(password, level)).toBe(opens)
    expect(send).toHaveBeenCalledTimes(isAsked ? 1 : 0)
    expect(tipsShow).toHaveBeenCalledTimes(opens ? 0 : 1)
  },
)
