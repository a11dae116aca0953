/** Signs in the owner of a home and waits for the list of sites. */
export async function signIn(page) {
  await page.goto('/')
  await page.getByPlaceholder('Conta de login').fill('owner@example.com')
  await page.getByPlaceholder('Senha').fill('sunshine1')
  await page.getByRole('button', { name: 'Entrar' }).click()
  await page
    .getByText(/Produção do dia: [\d.]+kWh/)
    .first()
    .waitFor()
}

/**
 * Taps, and gives in ms the time until the page shows what `isShown` looks for, and the longest task of the processor
 * on the way.
 */
export async function tap(page, target, isShown) {
  await page.evaluate(`window.isShown = ${isShown}`)
  await page.evaluate(() => {
    const tasks = []
    new PerformanceObserver(list => tasks.push(...list.getEntries())).observe({ type: 'longtask' })
    window.opening = new Promise(resolve => {
      const begin = ({ timeStamp: start }) => {
        const watch = () =>
          window.isShown()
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
  await target.tap()
  return page.evaluate(() => window.opening)
}
