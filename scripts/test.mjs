import { spawnSync } from 'node:child_process'
import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { findChromium } from './chromium.mjs'
import { installPackages, root } from './packages.mjs'

await installPackages()
await installPackages(`${root}phone/`)
const scratch = mkdtempSync(join(tmpdir(), 'test-'))
const build = join(scratch, 'build')
let passed = 0
let failed = 0

/** Runs a program of the installed packages; what it prints goes straight to the terminal. */
function run(title, program, args, env = {}) {
  console.log(`\n${title}`)
  const { status } = spawnSync(process.execPath, [join(root, 'node_modules', program), ...args], {
    cwd: root,
    stdio: ['ignore', 'inherit', 'inherit'],
    env: { ...process.env, ...env },
    // Whatever hangs has failed.
    timeout: 900_000,
    killSignal: 'SIGKILL',
  })
  return status === 0
}

function check(title, program, args) {
  const succeeded = run(title, program, args)
  if (!succeeded) failed++
  return succeeded
}

/** A runner can fail without a failed test, as when it finds none: that counts as one failure. */
function count(succeeded, readReport) {
  let counts = { passed: 0, failed: 0 }
  try {
    counts = readReport()
  } catch {}
  passed += counts.passed
  failed += succeeded ? counts.failed : Math.max(1, counts.failed)
}

const readJson = name => JSON.parse(readFileSync(join(scratch, name), 'utf8'))

check('Formatting and lint', '@biomejs/biome/bin/biome', ['check', '.'])
check('Types', 'vue-tsc/bin/vue-tsc.js', ['--noEmit'])

const unitTests = ['run', '--reporter=default', '--reporter=json', `--outputFile.json=${join(scratch, 'unit.json')}`]
count(run('Unit tests', 'vitest/vitest.mjs', unitTests), () => {
  const { numPassedTests, numFailedTests, testResults } = readJson('unit.json')
  const unloaded = testResults.filter(file => file.status === 'failed' && file.assertionResults.length === 0)
  return { passed: numPassedTests, failed: numFailedTests + unloaded.length }
})

if (
  check('Production build', 'vite/bin/vite.js', ['build', '--outDir', build, '--emptyOutDir', '--logLevel', 'warn'])
) {
  try {
    const env = {
      CHROMIUM: findChromium(),
      JOURNEYS_BUILD: build,
      PLAYWRIGHT_JSON_OUTPUT_FILE: join(scratch, 'journeys.json'),
    }
    count(run('Journeys', '@playwright/test/cli.js', ['test', '--reporter=list,json'], env), () => {
      const { expected, flaky, unexpected } = readJson('journeys.json').stats
      return { passed: expected + flaky, failed: unexpected }
    })
  } catch (error) {
    console.error(error.message)
    failed++
  }
}

rmSync(scratch, { recursive: true, force: true })
console.log(`\n${passed} passed, ${failed} failed`)
process.exitCode = failed ? 1 : 0
