import { expect, test } from 'vitest'
import { nextSlide } from './slide'

test.each([
  { visits: ['A'], slide: 'forward', seen: ['A'] },
  { visits: ['A', 'B', 'C', 'B'], slide: 'back', seen: ['A', 'B'] },
  { visits: ['A', 'B', 'C', 'D', 'B'], slide: 'back', seen: ['A', 'B', 'D'] },
  { visits: ['A', 'B', 'C', 'D', 'B', 'D'], slide: 'back', seen: ['A', 'B', 'D'] },
  { visits: [undefined, 'A', undefined], slide: 'back', seen: [undefined] },
])('visits $visits end with the slide $slide', ({ visits, slide, seen }) => {
  const end = visits.reduce((step, name) => nextSlide(step.seen, name), { slide: 'forward', seen: [] } as ReturnType<
    typeof nextSlide
  >)
  expect(end).toEqual({ slide, seen })
})
