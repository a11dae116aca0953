export interface Readings {
  labels: readonly string[]
  series: readonly { name: string; values: readonly (string | number | null)[] }[]
}

const most = 31

/** What a chart shows, for those who don't see it: what stands out of the axis, of a whole day at every full hour. */
export function readOut({ labels, series }: Readings): string {
  const isTold = (label: string) => labels.length <= most || label.endsWith(':00')
  const told = series.map(({ name, values }) => {
    const readings = labels.map((label, index) => [label, values[index]] as const)
    const shown = readings.filter(([label, value]) => Number(value) && isTold(label)).map(reading => reading.join(' '))
    return `${name}: ${shown.join(', ') || 0}`
  })
  return told.join('. ')
}
