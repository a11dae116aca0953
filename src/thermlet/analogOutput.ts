/** Of tenths of a volt. The output gives less than ten volts: anything else is no reading. */
export function analogOutput(tenths: number | null | undefined): string {
  if (tenths === 0) return '0 V'
  return tenths && Math.abs(tenths) < 100 ? `${(tenths / 10).toFixed(1)} V` : '-'
}
