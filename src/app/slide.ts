import type { RouteRecordNameGeneric } from 'vue-router'

export type Slide = 'forward' | 'back'

type Names = readonly RouteRecordNameGeneric[]

/** A route seen before slides in from the left and takes the place of the one visited after it. */
export function nextSlide(seen: Names, name: RouteRecordNameGeneric): { slide: Slide; seen: Names } {
  const position = seen.indexOf(name)
  return position < 0
    ? { slide: 'forward', seen: [...seen, name] }
    : { slide: 'back', seen: seen.filter((_, index) => index !== position + 1) }
}
