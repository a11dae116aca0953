/** Opens a site from the list; times begin with the tap. */
async function openSite(page) {
  await page.goto('/')
  await page.getByPlaceholder('Conta de login').fill('owner@example.com')
  await page.getByPlaceholder('Senha').fill('sunshine1')
  await page.getByRole('button', { name: 'Entrar' }).click()
  await page
    .getByText(/^Produção do dia ：[\d.]+kwh$/)
    .first()
    .waitFor()

  await page.evaluate(() => {
    const tasks = []
    new PerformanceObserver(list => tasks.push(...list.getEntries())).observe({ type: 'longtask' })
    const isDrawn = () =>
      document.querySelector('main svg[role=img] .arrow') &&
      [...document.querySelectorAll('main svg text')].some(({ textContent }) => textContent === 'Injetada na rede')
    window.opening = new Promise(resolve => {
      const begin = ({ timeStamp: start }) => {
        const watch = () =>
          isDrawn()
            ? // The frame that shows it has to be painted, and the observer hears of a task only after its end.
              requestAnimationFrame(() => {
                const time = performance.now() - start
                setTimeout(() => {
                  const longest = Math.max(
                    0,
                    ...tasks.filter(({ startTime }) => startTime >= start).map(({ duration }) => duration),
                  )
                  resolve({ time, longest })
                }, 300)
              })
            : requestAnimationFrame(watch)
        watch()
      }
      document.addEventListener('click', begin, { capture: true, once: true })
    })
  })
  await page.getByRole('button', { name: 'Casa Vila Mariana' }).tap()
  return page.evaluate(() => window.opening)
}

export const time = async page => (await openSite(page)).time
export const longestTask = async page => (await openSite(page)).longest
