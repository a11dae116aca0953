import { test as base, expect, type Page } from '@playwright/test'

export { expect }

interface Helpers {
  /** Signs the owner in through the form and waits for the site list. */
  signIn(): Promise<void>
  /** Signs the installer in and starts the app anew, which then opens the portal. */
  openPortal(): Promise<void>
  /** What the devices were told since the test began, oldest first. */
  writes(): Promise<unknown[]>
}

/** A page of the app at phone size. Every worker has a simulated world of its own, and every test starts it afresh. */
export const test = base.extend<Helpers, { address: string }>({
  address: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright reads a fixture's needs from this pattern.
    async ({}, use, { parallelIndex }) => {
      const server = await serve(parallelIndex)
      await use(server.address)
      await server.close()
    },
    { scope: 'worker', timeout: 60_000 },
  ],
  baseURL: ({ address }, use) => use(address),
  page: async ({ page, request }, use) => {
    await request.post('/simulator/reset')
    const errors: Error[] = []
    page.on('pageerror', error => errors.push(error))
    await use(page)
    expect(errors, 'errors that no code caught').toEqual([])
  },
  signIn: ({ page }, use) =>
    use(async () => {
      await fillIn(page, 'owner@example.com')
      await page.waitForURL('**/siteList')
    }),
  openPortal: ({ page }, use) =>
    use(async () => {
      await fillIn(page, 'installer@example.com')
      await expect.poll(() => page.evaluate(() => localStorage.getItem('role'))).toBe('3')
      await page.goto('/')
      await page.waitForURL('**/agentIndex/news')
    }),
  writes: ({ request }, use) => use(async () => (await request.get('/simulator/writes')).json()),
})

/** The build when the whole test command runs; the sources as they stand when a journey is run by itself. */
async function serve(worker: number) {
  const { createServer, preview } = await import('vite')
  const outDir = process.env.JOURNEYS_BUILD
  const server = outDir
    ? await preview({ build: { outDir }, preview: { port: 0 }, logLevel: 'warn' })
    : await (
        await createServer({ cacheDir: `node_modules/.vite/journeys-${worker}`, server: { port: 0 }, logLevel: 'warn' })
      ).listen()
  return { address: server.resolvedUrls!.local[0]!, close: () => server.close() }
}

async function fillIn(page: Page, account: string) {
  await page.goto('/')
  await page.getByPlaceholder('Conta de login').fill(account)
  await page.getByPlaceholder('Senha').fill('sunshine1')
  await page.getByText('Lembrar a senha').click()
  await page.getByRole('button', { name: 'Entrar' }).click()
}
