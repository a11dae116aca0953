import { format } from 'node:util'

// For unit tests: a warning, as of Vue, is a failure. Where one is meant to come, the test replaces the function.
for (const kind of ['warn', 'error']) {
  console[kind] = (...words) => {
    throw new Error(format(...words))
  }
}
