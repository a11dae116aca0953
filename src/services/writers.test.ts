/*
 * Checks what the device writers send and what the user is expected to be told. The first table
 * stubs all three SETAPI transports, runs one write and compares its single request, in field
 * order, with a line of text. The second gathers event bus values and feedback calls in one list,
 * so that their order counts too. Both tables start from the serials, addresses and password that
 * beforeEach stores.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { eventBus } from '@/app/eventBus'
import * as feedback from './feedback'
import { localSession } from './localSession'
import { SETAPI } from './setapi'
import { type PersistentKey, perLaunch, persistent } from './stored'
import * as writers from './writers'

// Vitest hoists this above the imports, so the feedback functions are mocks by the time a test
// gives them implementations.
vi.mock('./feedback')

/**
 * The serials differ for inverter, charger and Thermlet, so a request addressed to the wrong
 * device can't match its expected line.
 */
const stored: Partial<Record<PersistentKey, string>> = {
  domain: '0',
  tokenId: 'T',
  wifiSN: 'W1',
  sn: 'INV1',
  pileWifiSn: 'W2',
  pileSn: 'EV1',
  adapterWifiSn: 'W3',
}

beforeEach(() => {
  // Object.entries widens the keys to string, hence the cast.
  for (const [key, value] of Object.entries(stored)) persistent.set(key as PersistentKey, value)
  perLaunch.set('LocalDomain', '1')
  localSession.password = 'dongle'
})
afterEach(() => vi.restoreAllMocks())

/**
 * The address fields in the order they are expected on the wire. The charger's line has its own
 * serials and deviceType 4; the Thermlet's has an empty inverterSn and no deviceType.
 */
const inverter = 'sn=W1 inverterSn=INV1 deviceType=1 tokenId=T'
const octets = (text: string) => text.split('.')
const network = [octets('192.168.1.20'), octets('192.168.1.1'), octets('255.255.255.0')] as const

test.each([
  [
    'registers of the inverter',
    () =>
      writers.setDataPT(2, [
        { reg: 5, val: 2300 },
        { reg: 6, val: '1' },
      ]),
    `optType=setReg num=2 ${inverter} Data=[{"reg":5,"val":2300},{"reg":6,"val":"1"}]`,
  ],
  [
    'a register of the charger',
    () => writers.setEVDataPT(1, [{ reg: 19, val: 1 }]),
    'optType=setReg num=1 sn=W2 inverterSn=EV1 deviceType=4 tokenId=T Data=[{"reg":19,"val":1}]',
  ],
  [
    'a register of the Thermlet',
    () => writers.setAdapterDataPT(1, [{ reg: 3, val: 7 }]),
    'optType=setReg num=1 sn=W3 inverterSn= tokenId=T Data=[{"reg":3,"val":7}]',
  ],
  ['the clock', () => writers.setDateTime([24, 5, '05', 9, '07']), `optType=setRTC ${inverter} YMDHMS=24,05,05,09,07`],
  [
    'the network',
    () => writers.setIP(...network),
    `optType=setNet ${inverter} IP=192,168,1,20 GW=192,168,1,1 SU=255,255,255,0`,
  ],
  ['an item of the older protocol', () => writers.setData('RTC', { Value: 3 }), `Value=3 optType=RTC ${inverter}`],
  [
    'registers through the dongle',
    () => writers.bdSetDataPT(1, [{ reg: 5, val: '2300' }]),
    'optType=setReg pwd=dongle data={"num":1,"Data":[{"reg":5,"val":"2300"}]}',
  ],
  [
    'the clock through the dongle',
    () => writers.bdSetDateTime([24, 5, '05', 9, '07']),
    'optType=setRTC pwd=dongle Data={"YMDHMS":[24,5,5,9,7]}',
  ],
  [
    'the network through the dongle',
    () => writers.bdSetIP(...network),
    'optType=setNet pwd=dongle Data={IP:"192,168,1,20",GW:"192,168,1,1",SU:"255,255,255,0"}',
  ],
  [
    'an item of the older protocol through the dongle',
    () => writers.bdSetData('newParaSetting', { subOption: 'VacMin', Value: 190 }),
    'subOption=VacMin Value=190 optType=newParaSetting pwd=dongle',
  ],
])('%s as the wire has them', async (_, write, expected) => {
  // Every transport is stubbed with a reply that means success, whichever one the write under test
  // uses.
  const cloud = vi.spyOn(SETAPI, 'setInvMachinePT').mockResolvedValue({ success: true, result: null })
  const older = vi.spyOn(SETAPI, 'setInvMachine').mockResolvedValue({ success: true, result: null })
  const dongle = vi.spyOn(SETAPI, 'LocalIn').mockResolvedValue('Y')
  await write()
  // The cloud calls take the region first and the request second, LocalIn the other way round;
  // both are brought to one shape here.
  const sent = [
    ...[...cloud.mock.calls, ...older.mock.calls].map(([region, request]) => ({ to: region, request })),
    ...dongle.mock.calls.map(([request, address]) => ({ to: address, request })),
  ]
  expect(sent).toHaveLength(1)
  // '1' is the stored LocalDomain and '0' the stored domain, so this tells a dongle's address from
  // a cloud region.
  expect(sent[0]?.to).toBe(dongle.mock.calls.length ? '1' : '0')
  // Entries come in insertion order, so a moved field fails the test. Outside JSON the template
  // hides the type, as 2 and '2' both give num=2; inside Data the quotes still show it.
  const fields = Object.entries(sent[0]?.request ?? {})
  expect(fields.map(([name, value]) => `${name}=${value}`).join(' ')).toBe(expected)
})

test.each([
  [
    'taken by the cloud',
    () => vi.spyOn(SETAPI, 'setInvMachinePT').mockResolvedValue({ success: true, result: null }),
    writers.setDataPT,
    [3, 'toastSuccess'],
  ],
  [
    'refused by the cloud',
    () => vi.spyOn(SETAPI, 'setInvMachinePT').mockResolvedValue({ success: false }),
    writers.setDataPT,
    ['faild', 'toastFail'],
  ],
  [
    'taken by the dongle',
    () => vi.spyOn(SETAPI, 'LocalIn').mockResolvedValue('YES'),
    writers.bdSetDataPT,
    [3, 'toastSuccess'],
  ],
  [
    'refused by the dongle',
    () => vi.spyOn(SETAPI, 'LocalIn').mockResolvedValue(''),
    writers.bdSetDataPT,
    ['faild', 'toastFail'],
  ],
  [
    'without a reply',
    () => vi.spyOn(SETAPI, 'LocalIn').mockRejectedValue(new Error('timeout')),
    writers.bdSetDataPT,
    [],
  ],
] as const)('a write %s is announced, then shown', async (_, reply, write, expected) => {
  // One list for both sources: separate ones could not show that the bus value comes before the
  // toast.
  const told: unknown[] = []
  const scope = effectScope()
  scope.run(() => eventBus.subscribe('setInv', value => told.push(value)))
  vi.mocked(feedback.loadingShow).mockImplementation(() => void told.push('loadingShow'))
  vi.mocked(feedback.toastSuccess).mockImplementation(() => void told.push('toastSuccess'))
  vi.mocked(feedback.toastFail).mockImplementation(() => void told.push('toastFail'))
  // The spy is made here and not while the table is built, so it belongs to this test and
  // afterEach can restore it.
  reply()
  await write(1, [{ reg: 8, val: 3 }])
  // loadingShow is expected first in each case. A write that is taken then gives the written
  // value, 3, and one that is refused gives 'faild'; without a reply nothing more is expected.
  expect(told).toEqual(['loadingShow', ...expected])
  scope.stop()
})
