const markWidth = 17
const gap = 10
const lineHeight = 20

let pen: CanvasRenderingContext2D | null | undefined

function textWidth(text: string): number {
  pen ??= document.createElement('canvas').getContext('2d')
  if (!pen) return 0
  pen.font = '12px sans-serif'
  return pen.measureText(text).width
}

/** What the legend at a chart's foot needs: the chart library breaks it into lines, but leaves no room for them. */
export function legendHeight(names: readonly string[], chartWidth: number): number {
  let lines = 1
  let end = 0
  for (const name of names) {
    const width = markWidth + textWidth(name)
    if (end && end + gap + width > chartWidth - 2 * gap) {
      lines++
      end = width
    } else end += gap + width
  }
  return lines * lineHeight + 24
}
