import { spawnSync } from 'node:child_process'
import { existsSync, readFileSync } from 'node:fs'
import { fileURLToPath } from 'node:url'

export const root = fileURLToPath(new URL('..', import.meta.url))

/** Installs a folder's locked packages when one is missing or of another version than the lock file names. */
export function installPackages(folder = root) {
  if (packagesMatchLock(folder)) return
  console.log('Installing packages...')
  const npm = process.env.npm_execpath
  const [command, args] = npm ? [process.execPath, [npm, 'ci']] : ['npm', ['ci']]
  // Where NODE_ENV is "production", npm would leave out the tools.
  const install = () =>
    spawnSync(command, [...args, '--include=dev', '--no-audit', '--no-fund'], {
      cwd: folder,
      stdio: ['ignore', 'inherit', 'inherit'],
      shell: !npm && process.platform === 'win32',
      timeout: 600_000,
      // It would wait with any other signal, too.
      killSignal: 'SIGKILL',
    }).status === 0
  // A connection that stands still would hold npm for good. A new one mostly gets through.
  if (!install() && !install()) {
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
      path === '' || (installed[path] ? installed[path].version === version : optional),
  )
}
