/*
 * Runs rows of the basic pages through PageState and checks what saving them gives, with no
 * channel involved.
 */
import { expect, test } from 'vitest'
import { PageState, type SavingRow } from '../kit/pageState'
import { brommetBasic, brommetBasicPT } from './brommet/basic'

test('the battery’s minimum bounds other capacities, and nothing passes while it is unknown', () => {
  const row = brommetBasicPT.groups
    .flatMap(({ rows }) => rows)
    .find(row => 'field' in row && row.field === 'EpsBatMinCapacity')
  // Nothing has been received yet, so the first save has no minimum to check against.
  const state = new PageState(brommetBasicPT, 'cloud')
  const save = (capacity: string) => {
    state.draft('EpsBatMinCapacity', capacity)
    return state.save(row as SavingRow)
  }
  expect(save('50')).toMatchObject({ problem: 'InvNoResponse' })
  // Every word is 20, the minimum included, so 19 is refused and 20 passes.
  state.receive(Array(200).fill(20))
  expect(save('19')).toMatchObject({ problem: 'Range: 20 ~ 100' })
  expect(save('20')).toMatchObject({ write: { registers: [{ reg: 70, val: 20 }] } })
})

test('the older protocol takes the backup window at once', () => {
  const form = brommetBasic.groups.flatMap(({ rows }) => rows).findLast(({ widget }) => widget === 'form')
  const state = new PageState(brommetBasic, 'cloud')
  // Words 135 and 137 supply the flag 1 and the start minute '30'; the drafted 06:05 replaces the
  // stored end. The form writes all five fields together.
  state.receive(Object.assign(Array(200).fill(0), { 135: 1, 137: 30, 138: 5 }))
  state.draft('BackupEndTime', '06:05')
  expect(state.save(form as SavingRow)).toMatchObject({
    write: {
      item: 'BackupSet',
      fields: {
        wBackup_GridChargeFlag: 1,
        wBackUp_Chr_Start_H: '00',
        wBackUp_Chr_Start_M: '30',
        wBackUp_Chr_End_H: '06',
        wBackUp_Chr_End_M: '05',
      },
    },
  })
})
