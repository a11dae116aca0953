import { beforeEach, expect, test, vi } from 'vitest'
import { addressOfDongle } from '@/services/dongleNetwork'
import { tipsShow } from '@/services/feedback'
import { localSession } from '@/services/localSession'
import { SETAPI } from '@/services/setapi'
import { perLaunch, persistent } from '@/services/stored'
import { signIn } from './signIn'

vi.mock('@/services/feedback', () => ({ tipsShow: vi.fn(), loadingShow: vi.fn() }))
vi.mock('@/services/dongleNetwork')

const dongle = vi.spyOn(SETAPI, 'LocalIn')

/** The user stays on the screen. */
const enter = async (password: string, ...replies: unknown[]) => {
  for (const reply of replies) dongle.mockResolvedValueOnce(reply as never)
  const home = signIn(password, request => request)
  await vi.runAllTimersAsync()
  return home
}

beforeEach(() => {
  vi.useFakeTimers()
  vi.resetAllMocks()
  vi.mocked(addressOfDongle).mockResolvedValue(1)
  localSession.password = 'last'
  perLaunch.clear()
  persistent.set('inverterType', '15')
})

test.each(['a&optType=setReg', 'a\nb'])('sends no password that would add fields: %j', async password => {
  expect(await enter(password)).toBeUndefined()
  expect(tipsShow).toHaveBeenCalledWith('LoginFailed')
  expect(dongle).not.toHaveBeenCalled()
})

test('keeps the last password when the dongle refuses the new one', async () => {
  expect(await enter('wrong', 'N')).toBeUndefined()
  expect(tipsShow).toHaveBeenCalledWith('LoginFailed')
  expect(localSession.password).toBe('last')
  expect(perLaunch.get('LocalDomain')).toBe('1')
})

test.each([
  ['an inverter', { SN: 'H0', Information: [0, 3, 0, 0, 0, 0, 0, 0, 0, 2], Data: [] }, '/local/localflow', '3'],
  ['an EV charger', { sn: 'SC07', Information: [0, 3], Data: [] }, '/evlocal/localflow', null],
  ['what tells its number twice', { SN: 'H0', sn: 'SC07' }, '/local/localflow', null],
  ['what answers with a text', 'busy', '/local/localflow', null],
  ['what doesn’t answer', null, undefined, null],
])('opens the home of %s and forgets the last inverter', async (_, reply, home, inverterType) => {
  expect(await enter(' padded ', 'Y', reply)).toBe(home)
  expect(dongle).toHaveBeenLastCalledWith({ optType: 'ReadRealTimeData', pwd: ' padded ' }, 1)
  expect(persistent.get('inverterType')).toBe(inverterType)
  expect(perLaunch.get('startSetTime')).toBe(home === '/evlocal/localflow' ? 'startSetTime' : null)
})
