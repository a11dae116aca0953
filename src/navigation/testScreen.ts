import { createApp } from 'vue'

/** For tests: what a screen makes when it is set up, and the way to leave it. */
export function openScreen<Made>(setUp: () => Made): [Made, leave: () => void] {
  let made: Made
  const app = createApp({
    setup() {
      made = setUp()
      return () => null
    },
  })
  app.mount(document.createElement('div'))
  return [made!, () => app.unmount()]
}
