import { readFileSync, writeFileSync } from 'node:fs'
import { join, resolve } from 'node:path'
import { pathToFileURL } from 'node:url'
import { Window } from 'happy-dom'
import { populateGlobal } from 'vitest/runtime'

// Starts a build without a browser, and puts what it draws first, the sign-in, into its page.
const [, , build] = process.argv
const file = join(build, 'index.html')
const page = readFileSync(file, 'utf8')
const [, script] = /<script type="module".* src="(.+?)"/.exec(page)

const window = new Window({ url: 'http://localhost/', settings: { device: { prefersReducedMotion: 'reduce' } } })
populateGlobal(globalThis, window, { bindFunctions: true })
document.body.innerHTML = '<div id="app"></div>'
await import(pathToFileURL(resolve(build, script)))
await new Promise(done => setTimeout(done))

const app = document.querySelector('#app')
if (!app.querySelector('input[type=password]')) throw new Error('The app drew no sign-in')
// Taps and text are for the app itself, which takes its place.
app.firstElementChild.setAttribute('inert', '')
writeFileSync(
  file,
  page.replace('<template>', tag => tag + app.innerHTML),
)
process.exit()
