import { expect, test } from 'vitest'
import type { Value } from '../kit/page'
import { PageState, type SavingRow } from '../kit/pageState'
import { pairing } from './liveRelay'
import { type RelayPage, relays } from './relay'

const { relay1, relay2, relay2PT } = relays

const block = Array<number>(121).fill(0)
const settings = [1500, 25 * 256 + 5, 2, 8 * 256 + 30, 22 * 256, 1]
block.splice(105, 6, ...settings)
block.splice(115, 6, ...settings)

function save(page: RelayPage, drafts: Record<string, Value> = {}, words = block) {
  const state = new PageState(page, 'cloud')
  state.receive(words)
  for (const [field, value] of Object.entries(drafts)) state.draft(field, value)
  const result = state.save(page.groups[0]!.rows[0] as SavingRow)
  return 'write' in result ? result.write : result
}

test('a relay’s settings go back as they were read, times with the hour first', () => {
  expect(save(relay2PT)).toEqual({
    registers: [
      { reg: 115, val: 1 },
      { reg: 110, val: 2 },
      { reg: 108, val: 1500 },
      { reg: 109, val: 25 * 256 + 5 },
      { reg: 111, val: 8 * 256 + 30 },
      { reg: 112, val: 22 * 256 },
    ],
  })
  expect(save(relay1)).toEqual({
    item: 'relay1Setting',
    fields: {
      TrigModeValue: 2,
      ManualControlValue: 1,
      TrigPowerValue: 1500,
      TrigTimeSetValue: 5,
      CloseTimeSetValue: 25,
      StartTime1_H: '08',
      StartTime1_M: '30',
      EndTime1_H: '22',
      EndTime1_M: '00',
    },
  })
})

test.each<[string, Record<string, Value>, unknown]>([
  ['0.3 h as three tenths', { hours: '0.3' }, { fields: { CloseTimeSetValue: 3 } }],
  ['2.55 h rounded to a tenth', { hours: '2.55' }, { fields: { CloseTimeSetValue: 26 } }],
  ['not three decimals', { hours: '24.125' }, { field: 'hours', problem: 'Range: 0.1-24.0' }],
  ['not part of a minute', { minutes: '2.5' }, { field: 'minutes', problem: 'Range: 1-10' }],
  ['what was entered for another mode', { power: '300', mode: 4 }, { fields: { TrigPowerValue: '300' } }],
  ['not what another mode would refuse', { power: '9000', mode: 4 }, { fields: { TrigPowerValue: 1500 } }],
])('the inverter is sent %s', (_, drafts, expected) => {
  expect(save(relay2, drafts)).toMatchObject(expected as object)
})

test('settings that were never read are not saved', () => {
  expect(save(relay2, {}, block.slice(0, 119))).toEqual({ notice: 'InvNoResponse' })
})

test('a relay without an answer is not paired', () => {
  expect([0, 9, 1, '', null, undefined].map(answer => pairing({ answer }))).toEqual([
    'paired',
    'doubtful',
    'unpaired',
    'unpaired',
    'unpaired',
    'unpaired',
  ])
})
