import { gzipSync } from 'node:zlib'

/** Opens the app, or another at this address, and gives the time from navigation to its first text, in ms. */
async function firstText(page, address = '/') {
  // A page that was just made is busy with itself.
  await page.waitForTimeout(500)
  await page.goto(address)
  return page.evaluate(
    () =>
      new Promise(resolve => {
        new PerformanceObserver(list => {
          const [painted] = list.getEntriesByName('first-contentful-paint')
          if (painted) resolve(painted.startTime)
        }).observe({ type: 'paint', buffered: true })
      }),
  )
}

/**
 * How many times as long it takes as the framework with a single field, since a time alone depends on the machine. The
 * pages are open one after the other: a second one would slow the first.
 */
export async function ratio(page, newPage, bareAddress) {
  const own = await firstText(page)
  await page.context().close()
  const barePage = await newPage()
  const bare = await firstText(barePage, bareAddress)
  await barePage.context().close()
  return own / bare
}

/** The same for an owner who signed in some day and is remembered. */
export async function ownersRatio(page, ...bare) {
  await page.addInitScript(() => Object.assign(localStorage, { remember: 'true', role: '5', tokenId: 'T' }))
  return ratio(page, ...bare)
}

/** The scripts and styles that the browser had asked for by then. */
async function filesBefore(page) {
  const shown = await firstText(page)
  const addresses = await page.evaluate(
    shown => performance.getEntriesByType('resource').flatMap(({ name, startTime }) => (startTime < shown ? name : [])),
    shown,
  )
  return addresses.filter(address => /\.(js|css)$/.test(address))
}

export const files = async page => (await filesBefore(page)).length

/** In kB. */
export async function size(page) {
  const bodies = await Promise.all((await filesBefore(page)).map(async file => (await page.request.get(file)).body()))
  return bodies.reduce((sum, body) => sum + gzipSync(body).length, 0) / 1000
}
