import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import * as longList from './bench/longList.mjs'
import * as settings from './bench/settings.mjs'
import * as siteHome from './bench/siteHome.mjs'
import * as start from './bench/start.mjs'
import { findChromium } from './chromium.mjs'
import { installPackages, root } from './packages.mjs'

/** Every measure has an entry here: `run` takes a fresh page of the build and returns a number. */
const measures = [
  { name: 'Scripts and styles before the sign-in form, gzipped', unit: 'kB', limit: 120, run: start.size },
  { name: 'Their number', unit: 'files', limit: 12, run: start.files },
  {
    name: 'First text of the sign-in form, against the bare framework',
    unit: 'times',
    rounds: 11,
    run: page => start.ratio(page, newPage, bare.resolvedUrls.local[0]),
  },
  {
    name: 'First text for an owner who is remembered, against the same',
    unit: 'times',
    rounds: 11,
    run: page => start.ownersRatio(page, newPage, bare.resolvedUrls.local[0]),
  },
  { name: 'Tap on a site to its drawn power flow and chart, processor slowed 4 times', unit: 'ms', run: siteHome.time },
  { name: 'Longest task of the processor on the way', unit: 'ms', limit: 200, run: siteHome.longestTask },
  { name: 'Tap to the settings of a Fennic, read, processor slowed 4 times', unit: 'ms', run: settings.pageTime },
  { name: 'Tap to the longest group among them', unit: 'ms', limit: 200, run: settings.groupTime },
  // Takes its samples itself.
  { name: 'A list 1,000 rows in, against its start', unit: 'times', limit: 1.5, rounds: 1, run: longList.ratio },
]

await installPackages()
const { build, preview } = await import('vite')
const { chromium } = await import('@playwright/test')

const scratch = mkdtempSync(join(tmpdir(), 'bench-'))
async function serve(root, name, options) {
  const outDir = join(scratch, name)
  await build({ root, ...options, build: { outDir, emptyOutDir: true }, logLevel: 'warn' })
  return preview({ root, ...options, build: { outDir }, preview: { port: 0 }, logLevel: 'warn' })
}
const server = await serve(root, 'app')
const bare = await serve(join(root, 'scripts/bench/bare'), 'bare', { configFile: false })
const browser = await chromium.launch({ executablePath: findChromium() })

/** A phone that has never seen the app. */
async function newPage() {
  const context = await browser.newContext({
    baseURL: server.resolvedUrls.local[0],
    viewport: { width: 390, height: 844 },
    isMobile: true,
    hasTouch: true,
    locale: 'pt-BR',
  })
  const page = await context.newPage()
  const session = await context.newCDPSession(page)
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  return page
}

for (const { name, unit, limit, rounds = 5, run } of measures) {
  const results = []
  for (let round = 0; round < rounds; round++) {
    const page = await newPage()
    results.push(await run(page))
    await page.context().close()
  }
  const median = results.sort((a, b) => a - b)[Math.floor(rounds / 2)]
  const over = limit !== undefined && median > limit
  if (over) process.exitCode = 1
  const verdict = limit === undefined ? '' : ` (${over ? 'over' : 'within'} the limit of ${limit} ${unit})`
  console.log(`${name}: ${Math.round(median * 10) / 10} ${unit}${verdict}`)
}

await browser.close()
await server.close()
await bare.close()
rmSync(scratch, { recursive: true, force: true })
