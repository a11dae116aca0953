/*
 * Checks what the charger and Thermlet roads learn and how they address a write. factsBy reads a
 * charger by one road and merges everything it reports besides its settings. The last test takes a
 * row from a real page, has PageState turn it into a write, sends that through roadsTo and looks
 * at the address in the request.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { API } from '@/services/api'
import { SETAPI } from '@/services/setapi'
import { perLaunch, persistent } from '@/services/stored'
import { roadsTo } from './devices'
import type { Facts } from './kit/page'
import { PageState } from './kit/pageState'
import { settingsPages } from './pages'

// An inverter's serial is stored as well, so a request that used it for the charger or Thermlet
// would show.
beforeEach(() => {
  persistent.set('pileWifiSn', 'W1')
  persistent.set('pileSn', 'SC1')
  persistent.set('adapterWifiSn', 'W2')
  persistent.set('sn', 'H1')
})
afterEach(() => vi.restoreAllMocks())

/** What the charger tells besides its settings, late replies included. */
async function factsBy(road: 'cloud' | 'dongle') {
  let facts: Facts = {}
  await roadsTo.charger[road]().read(more => {
    facts = { ...facts, ...more }
  })
  // The cloud road doesn't wait for the charger's details before read returns, so their reply gets
  // one more turn to arrive.
  await Promise.resolve()
  return facts
}

test('by both roads a charger tells its model and whether a car is plugged in', async () => {
  perLaunch.set('Type_power', 1)
  // Text that is no number is left out, so the cloud facts have no phases.
  perLaunch.set('Tpye_phase', 'undefined')
  vi.spyOn(SETAPI, 'setGetDataPT').mockResolvedValue({ result: [1] })
  vi.spyOn(API, 'getEVdetailChar').mockResolvedValue({ cpState: '2' })
  expect(await factsBy('cloud')).toEqual({ power: 1, connector: 2 })

  persistent.set('sn', 'SC1')
  // Each word holds its own index, so the facts show where they were read: 26, 87 and 88.
  const Data = Array.from({ length: 90 }, (_, word) => word)
  vi.spyOn(SETAPI, 'LocalIn').mockResolvedValue({ SN: 'SC1', Data, OCPPServer: 'ws://a.example' } as never)
  expect(await factsBy('dongle')).toEqual({
    connector: 26,
    power: 87,
    phases: 88,
    OCPPServer: 'ws://a.example',
  })
})

test.each([
  ['/chargersetting', 'GridTransformerType', { sn: 'W1', inverterSn: 'SC1', deviceType: undefined }],
  ['/chargersetting', 'OverVoltSetValue', { sn: 'W1', inverterSn: 'SC1', deviceType: 4 }],
  ['/adaptersettings', 'controltypevalue', { sn: 'W2', inverterSn: '', deviceType: 1 }],
  ['/adaptersettings', 'maxstep', { sn: 'W2', inverterSn: '', deviceType: undefined }],
])('the cloud service hears from %s of %s by the right name', async (path, field, address) => {
  const { page, device } = await settingsPages[path]!()
  const state = new PageState(page, 'cloud')
  state.receive(Array(100).fill(270))
  const row = page.groups.flatMap(({ rows }) => rows).find(row => 'field' in row && row.field === field)
  // Saving gives either a problem or a write; the check below also narrows the type to a write.
  const save = row && 'write' in row && state.save(row)
  if (!save || !('write' in save)) throw new Error(`no ${field}`)
  const sent = vi.spyOn(SETAPI, 'setInvMachinePT').mockResolvedValue({ success: true, result: null })
  await roadsTo[device!].cloud().send(save.write)
  const { sn, inverterSn, deviceType } = sent.mock.lastCall![1]
  // toEqual treats undefined like a missing field, so those rows expect no deviceType.
  expect({ sn, inverterSn, deviceType }).toEqual(address)
})
