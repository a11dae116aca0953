import type { RouteRecordNameGeneric } from 'vue-router'

export type Slide = 'forward' | 'back'

interface Step {
  slide: Slide
  /** Names of the routes seen so far; those without a name count as one. */
  seen: RouteRecordNameGeneric[]
}

/** A route seen before slides in from the left and makes the app forget the one first seen after it. */
export function nextSlide(seen: RouteRecordNameGeneric[], name: RouteRecordNameGeneric): Step {
  const position = seen.indexOf(name)
  return position < 0
    ? { slide: 'forward', seen: [...seen, name] }
    : { slide: 'back', seen: seen.filter((_, index) => index !== position + 1) }
}
