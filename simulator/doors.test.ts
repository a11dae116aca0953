import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { openWorld } from './doors.ts'
import { digest } from './world.ts'

let answer: ReturnType<typeof openWorld>
let tokenId: string

const post = (path: string, body: string) => answer({ method: 'POST', path: `/${path}`, query: '', body, tokenId })
const bodyOf = (reply: ReturnType<typeof answer>) => (typeof reply === 'string' ? reply : reply.body)
const cloud = (path: string, fields: Record<string, string>, region = 1) =>
  bodyOf(post(`cloud/${region}/app_api/${path}`, new URLSearchParams(fields).toString())) as Record<string, unknown>
const dongle = (body: string, address = 0) => bodyOf(post(`dongle/${address}/`, body))
const join = (network: string) => post('phone', JSON.stringify({ network }))

const fennic = { sn: 'SWKR7M2015', inverterSn: 'H015J23060412', deviceType: '1' }
const setRegisters = (...registers: { reg: number; val: number | string }[]) => ({
  ...fennic,
  optType: 'setReg',
  num: String(registers.length),
  Data: JSON.stringify(registers),
})

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(2024, 4, 5, 14, 7) })
  answer = openWorld()
  const reply = cloud('/login/loginNew', { userName: 'owner@example.com', password: digest('sunshine1') })
  tokenId = (reply.result as { tokenId: string }).tokenId
})

afterEach(() => {
  vi.useRealTimers()
})

describe('the simulated world', () => {
  it('shows on one road what was written by the other', () => {
    expect(cloud('/settingnew/paramSet', setRegisters({ reg: 28, val: 3 }, { reg: 90, val: -1000 }))).toMatchObject({
      success: true,
    })
    join('Wifi_SWKR7M2015')
    const words = dongle('optType=ReadSetData&pwd=admin') as number[]
    expect([words[27], words[89]]).toEqual([3, 64536])

    expect(dongle('optType=setReg&pwd=admin&data={"num":1,"Data":[{"reg":28,"val":"1"}]}')).toBe('Y')
    expect((cloud('/settingnew/paramInit', fennic).result as number[])[27]).toBe(1)
    expect(bodyOf(answer({ method: 'GET', path: '/writes', query: '', body: '' }))).toEqual([
      {
        road: 'cloud',
        device: fennic.inverterSn,
        optType: 'setReg',
        registers: [
          { reg: 28, val: 3 },
          { reg: 90, val: -1000 },
        ],
      },
      { road: 'dongle', device: fennic.inverterSn, optType: 'setReg', registers: [{ reg: 28, val: 1 }] },
    ])
  })

  it.each([
    ['a Fennic', fennic, 24, [30 << 8, (2 << 8) | 9, (26 << 8) | 1]],
    ['a Brommet', { sn: 'SWKR7M2003', inverterSn: 'H003J23060412' }, 25, [30, 9, 2, 1, 26]],
    ['a Lunnet', { sn: 'SWKR7M2102', inverterSn: 'H102J23060412' }, 0, [(26 << 8) | 1, (2 << 8) | 9, 30 << 8]],
  ])('keeps the clock of %s going', (_, device, word, words) => {
    const clock = { optType: 'setRTC', YMDHMS: '26,01,02,09,20' }
    expect(cloud('/settingnew/paramSet', { ...device, ...clock }).success).toBe(true)
    vi.advanceTimersByTime(10 * 60_000)
    const block = cloud('/settingnew/paramInit', device).result as number[]
    expect(block.slice(word, word + words.length)).toEqual(words)
  })

  it('holds both protocols of an older inverter in one memory', () => {
    join('Wifi_SWCT4P9003')
    expect(dongle('VacMinValue=1955&optType=VacMin&pwd=admin')).toBe('Y')
    expect(dongle('optType=newParaSetting&subOption=H/LVRT&Value=1&pwd=admin')).toBe('Y')
    expect(dongle('optType=NoSuchItem&NoSuchItemValue=1&pwd=admin')).toBe('N')
    const device = { sn: 'SWCT4P9003', inverterSn: 'H003F19110738' }
    const values = JSON.parse(cloud('/setting/paramInit', device).result as string)
    expect([values[0], values[170]]).toEqual([195.5, 1])
  })

  it.each([
    ['a register beyond the block', { reg: 9000, val: 1 }],
    ['more than 16 bits', { reg: 28, val: 65536 }],
    ['a text that is no number', { reg: 28, val: '' }],
    ['a wrong password', { reg: 0, val: '1234' }],
  ])('refuses %s and then changes nothing', (_, register) => {
    const before = cloud('/settingnew/paramInit', fennic).result
    expect(cloud('/settingnew/paramSet', setRegisters({ reg: 28, val: 2 }, register)).success).toBe(false)
    expect(cloud('/settingnew/paramInit', fennic).result).toEqual(before)
  })

  it('takes the password that was set last, and shows none in the list of writes', () => {
    const unlock = (val: string) => cloud('/settingnew/paramSet', setRegisters({ reg: 0, val })).success
    expect(cloud('/settingnew/paramSet', setRegisters({ reg: 80, val: '0042' })).success).toBe(true)
    expect([unlock('0042'), unlock('2222'), unlock('1111'), unlock('3333')]).toEqual([true, false, true, true])
    expect(JSON.stringify(bodyOf(answer({ method: 'GET', path: '/writes', query: '', body: '' })))).not.toMatch(
      /42"|1111/,
    )
  })

  it('runs commands without touching the words that share their numbers', () => {
    const before = cloud('/settingnew/paramInit', fennic).result
    expect(cloud('/settingnew/paramSet', setRegisters({ reg: 23, val: 1 })).success).toBe(true)
    expect(cloud('/settingnew/paramInit', fennic).result).toEqual(before)
  })

  it('reads raw dongle values with signs that separate fields elsewhere', () => {
    expect(dongle('optType=newParaSetting&subOption=pwd&Value=admin')).toBe('unreachable')
    join('Wifi_SWKR7M2015')
    expect(dongle('optType=newParaSetting&subOption=pwd&Value=admin', 1)).toBe('unreachable')
    expect(dongle('optType=newParaSetting&subOption=pwd&Value=admin')).toBe('Y')
    expect(dongle('optType=newParaSetting&subOption=pwd&Value=admin&x=1%26')).toBe('N')
    expect(dongle('optType=setNet&pwd=admin&Data={IP:"10,0,0,20",GW:"10,0,0,1",SU:"255,255,255,0"}')).toBe('Y')
    expect(dongle('optType=ReadSetData&pwd=wrong')).toBe('N')
  })

  it('keeps the regions apart and ends a sign-in that it does not know', () => {
    expect(cloud('/login/loginNew', { userName: 'owner@example.com', password: '' }, 0).exception).toBe(0)
    expect(cloud('/mysite/getPage2', {}, 0).result).toBe('tokenId不合法!登陆过期!')
  })

  it('fails the next requests as told', () => {
    post('faults', JSON.stringify({ kind: 'text', match: 'paramInit' }))
    expect(cloud('/settingnew/paramSet', setRegisters({ reg: 28, val: 1 })).success).toBe(true)
    expect(cloud('/settingnew/paramInit', fennic)).toBeTypeOf('string')
    expect(cloud('/settingnew/paramInit', fennic).success).toBe(true)
  })
})
