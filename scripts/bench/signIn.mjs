import { gzipSync } from 'node:zlib'

/** Opens the app, or another at this address, and gives the time from navigation until it can be typed into, in ms. */
async function time(page, address = '/') {
  await page.addInitScript(() => {
    window.formShown = new Promise(resolve => {
      const look = () =>
        document.querySelector('input[type=password]') ? resolve(performance.now()) : requestAnimationFrame(look)
      look()
    })
  })
  await page.goto(address)
  return page.evaluate(() => window.formShown)
}

/** How many times as long it takes as the framework with a single field, since a time alone depends on the machine. */
export async function ratio(page, newPage, bareAddress) {
  const barePage = await newPage()
  const bare = await time(barePage, bareAddress)
  await barePage.context().close()
  return (await time(page)) / bare
}

/** The scripts and styles that the browser had asked for by then. */
async function filesBefore(page) {
  const shown = await time(page)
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
