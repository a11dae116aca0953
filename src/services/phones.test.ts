/*
 * Plays different phones against the code that joins a dongle's network and looks for its address,
 * with the plugins and the requests mocked. The defaults describe an Android phone that has
 * granted location and is on the dongle's network, and a test overrides only what differs. Timers
 * are fake, so a test whose code waits starts the call, runs the timers and only then awaits the
 * result.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { addressOfDongle, joinDongle, LocationOff } from './dongleNetwork'
import { reachDongle } from './http'

// What the plugins answer on the phones that there are.
const plugins = vi.hoisted(() => ({
  wifi: { connect: vi.fn(), disconnect: vi.fn(), getSsid: vi.fn(), getIpAddress: vi.fn() },
  location: { checkPermissions: vi.fn(), getCurrentPosition: vi.fn() },
  getPlatform: vi.fn(),
}))
// Vitest lifts these calls above the imports, so `plugins` has to come from `vi.hoisted`.
vi.mock('@capacitor/core', () => ({ Capacitor: plugins }))
vi.mock('@capgo/capacitor-wifi', () => ({ CapacitorWifi: plugins.wifi }))
vi.mock('@capacitor/geolocation', () => ({ Geolocation: plugins.location }))
vi.mock('@/bridge/simulatedPhone', () => ({ simulatedPhone: undefined }))
vi.mock('./http')

const { wifi, location } = plugins
const granted = { location: 'granted', coarseLocation: 'granted' }
const join = () => joinDongle('SW1', new AbortController().signal)

beforeEach(() => {
  // Also drops `Once` answers that an earlier test left unused, so the defaults have to be set
  // after it.
  vi.resetAllMocks()
  vi.useFakeTimers()
  plugins.getPlatform.mockReturnValue('android')
  location.checkPermissions.mockResolvedValue(granted)
  location.getCurrentPosition.mockRejectedValue(new Error('Could not obtain location in time.'))
  wifi.getSsid.mockResolvedValue({ ssid: 'Wifi_SW1' })
  for (const change of [wifi.connect, wifi.disconnect]) change.mockResolvedValue(undefined)
})

test('Android 7 to 9 have only begun to join when they say so, and any Android has to leave first', async () => {
  // Read in turn: "Casa", "<unknown ssid>", then the default "Wifi_SW1", which ends the wait at
  // the third call.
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
  // One position request lies between two permission checks: one answer gives 0 requests, two give
  // 1. The request fails by default, yet the second row still joins.
  expect(location.getCurrentPosition).toHaveBeenCalledTimes(answers.length - 1)
})

test('a phone whose location is off joins nothing', async () => {
  location.checkPermissions.mockRejectedValue(new Error('Location services are not enabled.'))
  await expect(join()).rejects.toThrow(LocationOff)
})

test.each(['fe80::1c2b:192:168', '192.168.10.150'])(
  'an iPhone at %s refuses until its user has allowed the local network',
  async ipAddress => {
    plugins.getPlatform.mockReturnValue('ios')
    wifi.getIpAddress.mockResolvedValue({ ipAddress })
    const allowed = Date.now() + 4000
    // Only address 1 answers, and only after 4 s of fake time, so the search has to keep trying.
    vi.mocked(reachDongle).mockImplementation(async address => {
      if (address !== 1 || Date.now() < allowed) throw new Error('The Internet connection appears to be offline.')
    })
    const address = addressOfDongle()
    await vi.runAllTimersAsync()
    expect(await address).toBe(1)

    vi.mocked(reachDongle).mockRejectedValue(new Error())
    // The expectation is attached before the timers run; otherwise the rejection would come while
    // nothing handles it.
    const nowhere = expect(addressOfDongle()).rejects.toThrow()
    await vi.runAllTimersAsync()
    await nowhere
  },
)
