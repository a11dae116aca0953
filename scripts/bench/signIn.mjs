import { gzipSync } from 'node:zlib'

/** Opens the app and gives the time from navigation until the form can be typed into, in ms. */
export async function time(page) {
  await page.addInitScript(() => {
    window.formShown = new Promise(resolve => {
      const look = () =>
        document.querySelector('input[type=password]') ? resolve(performance.now()) : requestAnimationFrame(look)
      look()
    })
  })
  await page.goto('/')
  return page.evaluate(() => window.formShown)
}

/** What the browser had asked for by then, in kB. */
export async function size(page) {
  const shown = await time(page)
  const addresses = await page.evaluate(
    shown => performance.getEntriesByType('resource').flatMap(({ name, startTime }) => (startTime < shown ? name : [])),
    shown,
  )
  const codeAndStyles = addresses.filter(address => /\.(js|css)$/.test(address))
  const bodies = await Promise.all(codeAndStyles.map(async address => (await page.request.get(address)).body()))
  return bodies.reduce((sum, body) => sum + gzipSync(body).length, 0) / 1000
}
