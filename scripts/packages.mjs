import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { appendFileSync, existsSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs'
import { setTimeout as pause } from 'node:timers/promises'
import { fileURLToPath } from 'node:url'

export const root = fileURLToPath(new URL('..', import.meta.url))

/** Installs a folder's locked packages when one is missing or of another version than the lock file names. */
export async function installPackages(folder = root) {
  if (packagesMatchLock(folder)) return
  console.log('Installing packages...')
  const turn = `${folder}.installing`
  await takeTurn(turn)
  const signOfLife = setInterval(() => appendFileSync(turn, '.'), 1_000)
  const installed = packagesMatchLock(folder) || (await install(folder))
  clearInterval(signOfLife)
  rmSync(turn, { force: true })
  if (installed) return
  console.error('The packages could not be installed. See the messages of npm above.')
  process.exit(1)
}

/** Two commands that install at once would ruin each other's packages: one waits for as long as the other's file grows. */
async function takeTurn(file) {
  for (;;) {
    const lastSign = statSync(file, { throwIfNoEntry: false })?.mtimeMs
    if (Date.now() - lastSign > 10_000) rmSync(file, { force: true })
    try {
      return writeFileSync(file, '', { flag: 'wx' })
    } catch (error) {
      if (error.code !== 'EEXIST') throw error
    }
    await pause(500)
  }
}

async function install(folder) {
  const npm = process.env.npm_execpath
  const [command, args] = npm ? [process.execPath, [npm, 'ci']] : ['npm', ['ci']]
  // Where NODE_ENV is "production", npm would leave out the tools.
  const runNpm = async () => {
    const run = spawn(command, [...args, '--include=dev', '--no-audit', '--no-fund'], {
      cwd: folder,
      stdio: ['ignore', 'inherit', 'inherit'],
      shell: !npm && process.platform === 'win32',
      timeout: 600_000,
      // It would wait with any other signal, too.
      killSignal: 'SIGKILL',
    })
    const [status] = await once(run, 'exit')
    return status === 0
  }
  // A connection that stands still would hold npm for good. A new one mostly gets through.
  return (await runNpm()) || runNpm()
}

function packagesMatchLock(folder) {
  const installedLock = `${folder}node_modules/.package-lock.json`
  if (!existsSync(installedLock)) return false
  const packagesOf = file => JSON.parse(readFileSync(file, 'utf8')).packages
  const installed = packagesOf(installedLock)
  return Object.entries(packagesOf(`${folder}package-lock.json`)).every(
    ([path, { version, optional }]) =>
      path === '' ||
      (installed[path] ? installed[path].version === version && existsSync(`${folder}${path}/package.json`) : optional),
  )
}
