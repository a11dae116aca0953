/*
 * Checks chart options as plain objects, without drawing. Most tests call the tooltip's formatter
 * as the chart library would and compare the lines it returns, the heading first and then one per
 * series.
 */
import { expect, test } from 'vitest'
import { batteryCurve, type ChartOption, curves, timeline, yieldBars } from './chartOptions'

/** The lines of the tooltip at a category, given the series shown there. */
function tooltip(option: ChartOption, name: string, ...series: [seriesName: string, value?: string][]) {
  const { formatter } = option.tooltip as { formatter: (points: unknown) => string }
  return formatter(series.map(([seriesName, value]) => ({ name, seriesName, value }))).split('<br/>')
}

// The period may be a number or its text, as both find the same key. 4 has no entry of its own and
// gets the fallback, Year.
test.each([
  [2, 'Day'],
  ['2', 'Day'],
  [3, 'Month'],
  [4, 'Year'],
])('bars of period %s are a %s each', (period, word) => {
  const bars = yieldBars(period, ['15'], [])
  expect(tooltip(bars, '15', ['SelfUse', '12.50'], ['FeedInEnergy', '3.00'])).toEqual([
    `15(${word})`,
    'SelfUse: 12.50kWh',
    'FeedInEnergy: 3.00kWh',
  ])
})

test('names and labels from the server stay text in a tooltip', () => {
  const bars = yieldBars(4, [], [])
  // `tooltip` has already split at the line breaks that the formatter adds itself, so a bracket
  // left here could only come from a name or label.
  expect(tooltip(bars, '<b>', ['<img src="x">', '1']).join()).not.toMatch(/[<>"]/)
})

test('a point of a timeline says when it was, and shows nothing where there is no value', () => {
  const option = timeline({
    ...{ type: 'bar', name: 'Yield', colour: '#000', unit: 'kWh' },
    labels: ['9', '10'],
    values: [null, '4.00'],
    timeOf: label => `2024-03-${label}`,
  })
  expect(option.series).toMatchObject([{ data: [null, '4.00'] }])
  expect(tooltip(option, '10', ['Yield', '4.00'])).toEqual(['2024-03-10', 'Yield: 4.00kWh'])
  // The heading is escaped after `timeOf` has built it, and `<` has character code 60. A missing
  // value shows a dash without the unit.
  expect(tooltip(option, '<9', ['Yield', undefined])).toEqual(['2024-03-&#60;9', 'Yield: -'])
})

test('a battery curve has the unit of its series', () => {
  const units = [0, 1, 2, 3, 4].map(index => tooltip(batteryCurve('#000', index, [], 'x', []), '08:05', ['x', '7'])[1])
  expect(units).toEqual(['x: 7V', 'x: 7A', 'x: 7W', 'x: 7℃', 'x: 7%'])
  expect(tooltip(batteryCurve('#000', 3, [], 'x', [], '℉'), '08:05', ['x', '77'])[1]).toBe('x: 77℉')
})

test('without categories the chart says so and draws nothing', () => {
  const line = { type: 'line' as const, data: [1] }
  // The categories decide: the line has data and is dropped all the same.
  expect(curves([], [line])).toMatchObject({ title: { show: true, text: 'NoData' }, series: [] })
  expect(curves(['08:05'], [line])).toMatchObject({ title: { show: false }, series: [line] })
})
