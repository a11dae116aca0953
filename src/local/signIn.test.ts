import { beforeEach, expect, test, vi } from 'vitest'
import { addressOfDongle } from '@/services/dongleNetwork'
import { tipsShow, tipsShowLong } from '@/services/feedback'
import { endLocalSession, localSession } from '@/services/localSession'
import { SETAPI } from '@/services/setapi'
import { perLaunch } from '@/services/stored'
import { signIn } from './signIn'

vi.mock('@/services/feedback')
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
  endLocalSession()
  perLaunch.clear()
})

test.each(['a&optType=setReg', 'a\nb'])('sends no password that would add fields: %j', async password => {
  expect(await enter(password)).toBeUndefined()
  expect(tipsShow).toHaveBeenCalledWith('LoginFailed')
  expect(dongle).not.toHaveBeenCalled()
})

test('a refused password opens nothing', async () => {
  expect(await enter('wrong', 'N')).toBeUndefined()
  expect(tipsShow).toHaveBeenCalledWith('LoginFailed')
  expect(localSession.password).toBe('')
  expect(perLaunch.get('LocalDomain')).toBe('1')
})

test('a phone without Wi-Fi is to join that of the dongle first', async () => {
  vi.mocked(addressOfDongle).mockRejectedValue(new Error())
  expect(await enter('admin')).toBeUndefined()
  expect(tipsShowLong).toHaveBeenCalledWith('LocalTipMsgWifiSet')
  expect(dongle).not.toHaveBeenCalled()
})

test.each([
  ['an inverter', { SN: 'H0', Information: [0, 3, 0, 0, 0, 0, 0, 0, 0, 2], Data: [1] }, '/local/localflow', 3],
  ['an EV charger', { sn: 'SC07', Information: [0, 3], Data: [1] }, '/evlocal/localflow', undefined],
  ['what tells its number twice', { SN: 'H0', sn: 'SC07' }, '/local/localflow', undefined],
  ['what answers with a text', 'busy', '/local/localflow', undefined],
  ['what doesn’t answer', null, undefined, undefined],
])('opens the home of %s', async (_, reply, home, inverterType) => {
  expect(await enter(' padded ', 'Y', reply)).toBe(home)
  expect(dongle).toHaveBeenLastCalledWith({ optType: 'ReadRealTimeData', pwd: ' padded ' }, 1)
  expect([localSession.password, localSession.device?.inverterType]).toEqual([' padded ', inverterType])
  expect(perLaunch.get('startSetTime')).toBe(home === '/evlocal/localflow' ? 'startSetTime' : null)
})
