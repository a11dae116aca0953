import { spawnSync } from 'node:child_process'
import { accessSync, constants } from 'node:fs'
import { delimiter, join } from 'node:path'

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']
/** macOS and Windows don't put it on PATH. */
const places = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  join(process.env.PROGRAMFILES ?? '', 'Google/Chrome/Application/chrome.exe'),
]

/** The Chromium that CHROMIUM names or that is installed; as root on Debian it gets installed when there is none. */
export function findChromium() {
  const found = process.env.CHROMIUM || onPath(names) || places.find(isExecutable)
  if (found) return found
  if (process.getuid?.() === 0 && onPath(['apt-get'])) {
    console.log('Installing Chromium...')
    const aptGet = (...args) =>
      spawnSync('apt-get', args, {
        stdio: ['ignore', 'ignore', 'inherit'],
        env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
      })
    aptGet('update')
    aptGet('install', '--yes', 'chromium', 'fonts-liberation')
  }
  const installed = onPath(names)
  if (installed) return installed
  throw new Error('No Chromium found. Install Chromium or Chrome, or name its program in the variable CHROMIUM.')
}

function onPath(programs) {
  const folders = (process.env.PATH ?? '').split(delimiter)
  return programs.flatMap(program => folders.map(folder => join(folder, program))).find(isExecutable)
}

function isExecutable(file) {
  try {
    accessSync(file, constants.X_OK)
    return true
  } catch {
    return false
  }
}
