import { expect, test } from 'vitest'
import { durationText, stateText } from './chargerReading'

test('a charge lasts hours, minutes and seconds, however many hours', () => {
  expect([0, 125, 3600, 360000, undefined].map(durationText)).toEqual([
    '00:00:00',
    '00:02:05',
    '01:00:00',
    '100:00:00',
    '-',
  ])
})

test('a state that nobody knows has no name', () => {
  expect([1, 8, 9, undefined].map(stateText)).toEqual(['Preparing', 'SuspendedEVSE', '-', '-'])
})
