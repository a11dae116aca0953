import { beforeEach, expect, test, vi } from 'vitest'
import { joinDongle, LocationOff } from './dongleNetwork'

// What the plugins answer on the phones that there are.
const plugins = vi.hoisted(() => ({
  wifi: { connect: vi.fn(), disconnect: vi.fn(), getSsid: vi.fn() },
  location: { checkPermissions: vi.fn(), getCurrentPosition: vi.fn() },
  getPlatform: vi.fn(),
}))
vi.mock('@capacitor/core', () => ({ Capacitor: plugins }))
vi.mock('@capgo/capacitor-wifi', () => ({ CapacitorWifi: plugins.wifi }))
vi.mock('@capacitor/geolocation', () => ({ Geolocation: plugins.location }))
vi.mock('@/bridge/simulatedPhone', () => ({ simulatedPhone: undefined }))

const { wifi, location } = plugins
const granted = { location: 'granted', coarseLocation: 'granted' }
const join = () => joinDongle('SW1', new AbortController().signal)

beforeEach(() => {
  vi.resetAllMocks()
  vi.useFakeTimers()
  plugins.getPlatform.mockReturnValue('android')
  location.checkPermissions.mockResolvedValue(granted)
  location.getCurrentPosition.mockRejectedValue(new Error('Could not obtain location in time.'))
  wifi.getSsid.mockResolvedValue({ ssid: 'Wifi_SW1' })
  for (const change of [wifi.connect, wifi.disconnect]) change.mockResolvedValue(undefined)
})

test('Android 7 to 9 have only begun to join when they say so, and any Android has to leave first', async () => {
  wifi.getSsid.mockResolvedValueOnce({ ssid: 'Casa' }).mockResolvedValueOnce({ ssid: '<unknown ssid>' })
  const joining = join()
  await vi.runAllTimersAsync()
  await joining
  expect(wifi.getSsid).toHaveBeenCalledTimes(3)
  expect(wifi.disconnect).toHaveBeenCalledBefore(wifi.connect)
})

test.each([
  ['the exact place', [granted], true],
  ['the exact place, once asked', [{ location: 'prompt', coarseLocation: 'prompt' }, granted], true],
  ['the approximate place only', Array(2).fill({ location: 'denied', coarseLocation: 'granted' }), false],
])('a phone that tells %s', async (_, answers, joins) => {
  for (const answer of answers) location.checkPermissions.mockResolvedValueOnce(answer)
  const joining = join()
  if (joins) await joining
  else await expect(joining).rejects.toThrow(LocationOff)
  expect(wifi.connect).toHaveBeenCalledTimes(joins ? 1 : 0)
  expect(location.getCurrentPosition).toHaveBeenCalledTimes(answers.length - 1)
})

test('a phone whose location is off joins nothing', async () => {
  location.checkPermissions.mockRejectedValue(new Error('Location services are not enabled.'))
  await expect(join()).rejects.toThrow(LocationOff)
})
