import { spawnSync } from 'node:child_process'
import { existsSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { fileURLToPath } from 'node:url'

export const root = fileURLToPath(new URL('..', import.meta.url))

/** Installs a folder's locked packages when one is missing or of another version than the lock file names. */
export function installPackages(folder = root) {
  if (packagesMatchLock(folder)) return
  const turn = `${folder}.installing`
  waitForTurn(turn)
  if (!packagesMatchLock(folder)) install(folder)
  rmSync(turn)
}

/** Two commands that install at once would ruin each other's packages. */
function waitForTurn(file) {
  for (;;) {
    try {
      return writeFileSync(file, String(process.pid), { flag: 'wx' })
    } catch (error) {
      if (error.code !== 'EEXIST') throw error
      if (isRunning(Number(readFileSync(file)))) Atomics.wait(new Int32Array(new SharedArrayBuffer(4)), 0, 0, 500)
      else rmSync(file, { force: true })
    }
  }
}

function isRunning(id) {
  try {
    return process.kill(id, 0)
  } catch (error) {
    return error.code === 'EPERM'
  }
}

function install(folder) {
  console.log('Installing packages...')
  const npm = process.env.npm_execpath
  const [command, args] = npm ? [process.execPath, [npm, 'ci']] : ['npm', ['ci']]
  // Where NODE_ENV is "production", npm would leave out the tools.
  const runNpm = () =>
    spawnSync(command, [...args, '--include=dev', '--no-audit', '--no-fund'], {
      cwd: folder,
      stdio: ['ignore', 'inherit', 'inherit'],
      shell: !npm && process.platform === 'win32',
      timeout: 600_000,
      // It would wait with any other signal, too.
      killSignal: 'SIGKILL',
    }).status === 0
  // A connection that stands still would hold npm for good. A new one mostly gets through.
  if (!runNpm() && !runNpm()) {
    console.error('The packages could not be installed. See the messages of npm above.')
    process.exit(1)
  }
}

function packagesMatchLock(folder) {
  const installedLock = `${folder}node_modules/.package-lock.json`
  if (!existsSync(installedLock)) return false
  const packagesOf = file => JSON.parse(readFileSync(file, 'utf8')).packages
  const installed = packagesOf(installedLock)
  return Object.entries(packagesOf(`${folder}package-lock.json`)).every(
    ([path, { version, optional }]) =>
      path === '' || (installed[path] ? installed[path].version === version && existsSync(folder + path) : optional),
  )
}
