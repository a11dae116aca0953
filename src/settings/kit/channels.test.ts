/*
 * Checks what each road puts on the wire for a write and what it makes of the replies, with the
 * methods of `SETAPI` replaced by spies. The writers between a channel and `SETAPI` run for real,
 * so whole parameter lists are compared. `cloud` and `dongle` build a new channel to the same
 * inverter on each call, and `dongleAnswers` plays the device, whose serial is confirmed before
 * each dongle read or write. The last two tests cover an inverter connected by Bluetooth, first
 * through the cloud and then directly.
 */
import { afterEach, expect, test, vi } from 'vitest'
import type { ConnectedInverter } from '@/services/connectedInverter'
import { loginAgain } from '@/services/feedback'
import { connectInverter } from '@/services/presentDevice'
import { SETAPI } from '@/services/setapi'
import { channels, toConnected } from './channels'
import type { Write } from './page'

// Vitest hoists this above the imports, so the channels get the mocked module too, and
// `loginAgain` can be asserted on.
vi.mock('@/services/feedback')

const address = { sn: 'W1', inverterSn: 'INV1', deviceType: 1, tokenId: 'T' } as const
const cloud = (protocol?: 'older') => channels.cloud({ region: '0', address }, protocol)
/**
 * The serial has to match the SN that `dongleAnswers` reports, or the check before each request
 * rejects.
 */
const dongle = (protocol?: 'older') => channels.dongle({ address: '1', pwd: 'dongle', serial: 'INV1' }, protocol)

/** The device says who it is whenever it is asked, and gives these answers to all else. */
function dongleAnswers(...answers: unknown[]) {
  const ask = vi.spyOn(SETAPI, 'LocalIn')
  // Only requests other than the identity check use up an answer, so a test lists one per read or
  // write. Once the list is empty the reply is undefined.
  ask.mockImplementation(
    async ({ optType }) => (optType === 'ReadRealTimeData' ? { SN: 'INV1' } : answers.shift()) as never,
  )
  return ask
}

afterEach(() => vi.restoreAllMocks())

const inverter = 'sn=W1 inverterSn=INV1 deviceType=1 tokenId=T'
/**
 * One value is a number and one a text with leading zeros: '0042' must arrive as it stands, not as
 * 42.
 */
const registers = [
  { reg: 5, val: 2300 },
  { reg: 6, val: '0042' },
]
const clock: Write = { clock: [2024, 5, 5, 9, 7] }
const network: Write = { address: '192.168.1.20', gateway: '192.168.1.1', mask: '255.255.255.0' }
const item: Write = { item: 'VacMin', fields: { VacMinValue: 1900 } }

test.each<[string, Write, inCloud: string, byDongle: string]>([
  [
    'registers',
    { registers },
    `optType=setReg num=2 ${inverter} Data=[{"reg":5,"val":2300},{"reg":6,"val":"0042"}]`,
    'optType=setReg pwd=dongle data={"num":2,"Data":[{"reg":5,"val":"2300"},{"reg":6,"val":"0042"}]}',
  ],
  [
    'registers that want another spelling',
    { registers: [{ reg: 61, val: 9 }], spelled: 'Data', bare: true },
    'optType=setReg num=1 sn=W1 inverterSn=INV1 tokenId=T Data=[{"reg":61,"val":9}]',
    'optType=setReg pwd=dongle Data={"num":1,"Data":[{"reg":61,"val":"9"}]}',
  ],
  [
    'registers as a record',
    { registers: [{ reg: 0, val: '0042' }], spelled: 'record' },
    `optType=setReg ${inverter} num=1 Data=[{"reg":0,"val":"0042"}]`,
    'optType=setReg pwd=dongle Data={"num":1,"Data":[{"reg":0,"val":"0042"}]}',
  ],
  [
    'the packed clock',
    { registers: [{ reg: 3, val: 6149 }], spelled: 'numbers' },
    `optType=setReg num=1 ${inverter} Data=[{"reg":3,"val":6149}]`,
    'optType=setReg pwd=dongle data={"num":1,"Data":[{"reg":3,"val":6149}]}',
  ],
  [
    'the clock',
    clock,
    `optType=setRTC ${inverter} YMDHMS=24,05,05,09,07`,
    'optType=setRTC pwd=dongle Data={"YMDHMS":[24,5,5,9,7]}',
  ],
  [
    'the network',
    network,
    `optType=setNet ${inverter} IP=192,168,1,20 GW=192,168,1,1 SU=255,255,255,0`,
    'optType=setNet pwd=dongle Data={IP:"192,168,1,20",GW:"192,168,1,1",SU:"255,255,255,0"}',
  ],
  [
    'an item of the older protocol',
    item,
    `VacMinValue=1900 optType=VacMin ${inverter}`,
    'VacMinValue=1900 optType=VacMin pwd=dongle',
  ],
  [
    'a record of the older protocol',
    { item: 'Password', fields: { PasswordValue: '0042' }, bare: true },
    'optType=Password sn=W1 inverterSn=INV1 tokenId=T PasswordValue=0042',
    'optType=Password PasswordValue=0042 pwd=dongle',
  ],
])('%s as the wire has them', async (_, write, inCloud, byDongle) => {
  const accepted = { success: true, result: null } as const
  // The order of the spies is the order of the expected calls: both cloud methods first, then the
  // dongle.
  const sent = [
    vi.spyOn(SETAPI, 'setInvMachinePT').mockResolvedValue(accepted),
    vi.spyOn(SETAPI, 'setInvMachine').mockResolvedValue(accepted),
    dongleAnswers('Y'),
  ]
  expect([await cloud().send(write), await dongle().send(write)]).toEqual([true, true])
  // Each write uses one of the two cloud methods, and the other adds nothing here. For the dongle
  // the last call is the write, as the identity check comes before it.
  const calls = sent.flatMap(({ mock }) => mock.calls.slice(-1) as unknown as [string, object][])
  // Fields are joined in insertion order, so a field that moves fails the comparison just as a
  // changed value does.
  const text = (fields: object) => Object.entries(fields).map(([name, value]) => `${name}=${value}`)
  // The cloud methods take the region before the fields, while `LocalIn` takes the fields before
  // the address.
  expect(calls.map(call => call.map(part => (typeof part === 'object' ? text(part).join(' ') : part)))).toEqual([
    ['0', inCloud],
    [byDongle, '1'],
  ])
})

test('a refusal is none of success, and silence rejects', async () => {
  const order = vi.spyOn(SETAPI, 'setInvMachinePT')
  for (const reply of [{ success: false }, null, '<html>']) {
    order.mockResolvedValueOnce(reply as never)
    expect(await cloud().send(clock)).toBe(false)
  }
  // Only the bare text 'Y' counts as success, so an object with a key of that name is refused too.
  const refusals = ['N', '', null, { Y: 1 }]
  const local = dongleAnswers(...refusals)
  for (const _ of refusals) expect(await dongle().send(clock)).toBe(false)
  // A one-time rejection goes ahead of the standing answers, so it is the identity check that
  // fails here, and `send` passes that on.
  local.mockRejectedValueOnce(new Error('timeout'))
  await expect(dongle().send(clock)).rejects.toThrow('timeout')
})

test('only a dongle that was told to end its Wi-Fi may leave the answer out', async () => {
  const write: Write = { registers: [{ reg: 138, val: 1 }], cutsLink: true }
  const fail = (code: string) => {
    const ask = vi.spyOn(SETAPI, 'LocalIn')
    // The first reply satisfies the identity check, and the error then meets the write itself.
    ask.mockResolvedValueOnce({ SN: 'INV1' } as never).mockRejectedValueOnce(Object.assign(new Error(code), { code }))
  }
  fail('ERR_NETWORK')
  expect(await dongle().send(write)).toBe(true)
  fail('ERR_BAD_RESPONSE')
  await expect(dongle().send(write)).rejects.toThrow('ERR_BAD_RESPONSE')
  // Here the identity check fails, before the write goes out. This error has no code, which
  // `lostLink` would take for a yes, so the check has to stay outside that catch.
  vi.spyOn(SETAPI, 'LocalIn').mockRejectedValue(new Error('out of reach'))
  await expect(dongle().send(write)).rejects.toThrow('out of reach')
  // The cloud ignores `cutsLink`: its answer doesn't travel over the link that ends.
  vi.spyOn(SETAPI, 'setInvMachinePT').mockRejectedValue(new Error('timeout'))
  await expect(cloud().send(write)).rejects.toThrow('timeout')
})

// A gap stays in the list as undefined, so the words after it keep their positions. At least one
// number is needed for a block.
test.each<[string, unknown, unknown]>([
  ['a list of words', [1, 65535], [1, 65535]],
  ['a list without a number', ['N', null], undefined],
  ['an empty list', [], undefined],
  ['a list with a gap', [1, null], [1, undefined]],
  ['an expired sign-in', 'tokenId不合法!', undefined],
  ['nothing', null, undefined],
])('of %s a settings block is read as %j', async (_, reply, block) => {
  vi.spyOn(SETAPI, 'setGetDataPT').mockResolvedValue({ result: reply as never })
  // The older protocol's result is JSON text that the channel parses first; the other two roads
  // get the reply as a value.
  vi.spyOn(SETAPI, 'setGetData').mockResolvedValue({ success: true, result: JSON.stringify(reply) })
  dongleAnswers(reply)
  expect(await Promise.all([cloud(), cloud('older'), dongle()].map(channel => channel.read()))).toEqual(
    Array(3).fill(block),
  )
})

test('nothing is written to, or read from, another device than the one signed in to', async () => {
  const ask = vi.spyOn(SETAPI, 'LocalIn').mockResolvedValue({ SN: 'INV2' } as never)
  await expect(dongle().send(clock)).rejects.toThrow()
  await expect(dongle().read()).rejects.toThrow()
  // Two identity checks and nothing else: neither the write nor the read of settings went out.
  expect(ask.mock.calls.map(([{ optType }]) => optType)).toEqual(['ReadRealTimeData', 'ReadRealTimeData'])
  expect(loginAgain).toHaveBeenCalledWith('AnotherDevice')
})

test('the cloud finds an inverter that Bluetooth has connected by both its serials, or not at all', async () => {
  const read = vi.spyOn(SETAPI, 'setGetDataPT').mockResolvedValue({ result: [1, 2] })
  const write = vi.spyOn(SETAPI, 'setInvMachinePT').mockResolvedValue({ success: true, result: null })
  connectInverter({ sn: 'INV1', wifiSN: '', inverterType: 19 })
  expect([await toConnected().read(), await toConnected().send({ registers })]).toEqual([undefined, false])
  // While a serial is missing, the channel answers by itself and makes no request.
  expect([read.mock.calls, write.mock.calls]).toEqual([[], []])

  // `toConnected` looks at the serials when it is called, so a new channel is needed after this.
  connectInverter({ sn: 'INV1', wifiSN: 'W1', inverterType: 19 })
  expect([await toConnected().read(), await toConnected().send({ registers })]).toEqual([[1, 2], true])
  // The read leaves out the device type, while the write below keeps it.
  expect(read.mock.calls[0]![1]).toEqual({ sn: 'W1', inverterSn: 'INV1', tokenId: null })
  expect(write.mock.calls[0]![1]).toMatchObject({ sn: 'W1', inverterSn: 'INV1', deviceType: 1 })
})

test('over Bluetooth an inverter takes its clock without the century, and registers up to one that it refuses', async () => {
  const setRegister = vi.fn(async (register: number) => register !== 6)
  const setClock = vi.fn(async () => true)
  const channel = channels.bluetooth({ setRegister, setClock } as Partial<ConnectedInverter> as ConnectedInverter)
  expect(await channel.send(clock)).toBe(true)
  expect(setClock).toHaveBeenCalledWith([24, 5, 5, 9, 7])
  expect(await channel.send({ registers: [...registers, { reg: 7, val: 1 }] })).toBe(false)
  // Register 6 is refused, so 7 is never tried, while 5 has already been written and isn't taken
  // back. Values are passed on unconverted.
  expect(setRegister.mock.calls).toEqual([
    [5, 2300],
    [6, '0042'],
  ])
})
