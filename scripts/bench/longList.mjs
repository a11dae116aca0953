import { tap } from './tap.mjs'

const pageSize = 10
const samples = 5

async function signInInstaller(page) {
  await page.goto('/')
  await page.getByPlaceholder('Conta de login').fill('installer@example.com')
  await page.getByPlaceholder('Senha').fill('sunshine1')
  await page.getByRole('button', { name: 'Entrar' }).click()
  await page.waitForFunction(() => localStorage.role === '3')
}

/** Scrolls to the end of the list, and gives in ms the time until the next rows stand there. */
const nextPage = page =>
  page.evaluate(
    () =>
      new Promise(resolve => {
        const { scrollHeight } = document.documentElement
        const start = performance.now()
        const watch = () =>
          document.documentElement.scrollHeight > scrollHeight + 500
            ? requestAnimationFrame(() => resolve(performance.now() - start))
            : requestAnimationFrame(watch)
        scrollTo(0, scrollHeight)
        watch()
      }),
  )

const isOpen = () => location.hash === '#/inverterdetail' && document.querySelector('.van-nav-bar__title')

/** Opens the list of inverters, scrolls so many rows in, and gives what the next page and opening a row then take. */
async function listTimes(page, rows, slow) {
  await page.goto('/#/agentHome/inverter')
  const cards = page.getByRole('article')
  await cards.nth(pageSize - 1).waitFor()
  // It comes back as it was left: start over.
  await page.getByRole('button', { name: 'Clique para recarregar' }).click()
  await page.waitForFunction(size => document.querySelectorAll('article').length === size, pageSize)
  await slow(1)
  for (let shown = pageSize; shown < rows; shown += pageSize) await nextPage(page)
  await slow(4)
  // The first waits for the list to slide in.
  await nextPage(page)
  const next = await nextPage(page)
  const { time: opening } = await tap(page, cards.last().getByRole('button').first(), isOpen)
  return { next, opening }
}

const median = numbers => numbers.toSorted((a, b) => a - b)[Math.floor(numbers.length / 2)]

/** How many times as long as at the start it takes 1,000 rows in: the next page or the opening of a row, the worse one. */
export async function ratio(page) {
  const session = await page.context().newCDPSession(page)
  const slow = rate => session.send('Emulation.setCPUThrottlingRate', { rate })
  await signInInstaller(page)
  // The first time loads more than the list.
  await listTimes(page, pageSize, slow)
  const [start, depth] = [[], []]
  for (let sample = 0; sample < samples; sample++) {
    start.push(await listTimes(page, pageSize, slow))
    depth.push(await listTimes(page, 1000, slow))
  }
  const growth = measure => median(depth.map(measure)) / median(start.map(measure))
  return Math.max(
    growth(({ next }) => next),
    growth(({ opening }) => opening),
  )
}
