/*
 * Answers requests by hand, in any order, and checks after each answer that period and reply still
 * belong together.
 */
import { expect, test, vi } from 'vitest'
import { openScreen } from '@/navigation/testScreen'
import { useShownPeriod } from './shownPeriod'

vi.mock('@/services/feedback')

test('heading and figures change together, or not at all', async () => {
  const replies: Record<string, (reply?: string | Promise<string>) => void> = {}
  const ask = (month: string) =>
    new Promise<string | undefined>(resolve => {
      // Keeps the way to answer each month's latest request, so that the test decides when it
      // ends.
      replies[month] = resolve
    })
  let present = 'March'
  const [{ shown, period, load }] = openScreen(() => useShownPeriod<string, string>(() => present, ask))
  const answer = async (month: string, reply?: string | Promise<string>) => {
    replies[month]!(reply)
    // Gives the promises behind the reply time to settle before the values are read.
    await new Promise(resolve => setTimeout(resolve))
    return [period.value, shown.value.reply]
  }
  load()
  expect(await answer('March', '22 kWh')).toEqual(['March', '22 kWh'])

  period.value = 'April'
  expect(await answer('April')).toEqual(['March', '22 kWh'])
  period.value = 'May'
  expect(await answer('May', Promise.reject(new Error('time-out')))).toEqual(['March', '22 kWh'])
  // The refused and the failed choice were both dropped, so this asks for the present month again.
  load()
  expect(await answer('March', '23 kWh')).toEqual(['March', '23 kWh'])

  present = 'April'
  load()
  expect(await answer('April', '1 kWh'), 'a new month has begun').toEqual(['April', '1 kWh'])

  // The second choice outdates the first, whose late answer must change nothing.
  period.value = 'June'
  period.value = 'July'
  expect(await answer('July', '7 kWh')).toEqual(['July', '7 kWh'])
  expect(await answer('June', '6 kWh')).toEqual(['July', '7 kWh'])

  present = 'August'
  load()
  expect(await answer('July', '8 kWh'), 'a month that was chosen stays').toEqual(['July', '8 kWh'])
})
