import { expect, test } from './fixture'

test('an owner signs in after a mistyped password, and finds the sites again at the next start', async ({ page }) => {
  const siteList = page.getByText('Meus sites')
  await page.goto('/')
  await page.getByPlaceholder('Conta de login').fill('owner@example.com')
  await page.getByPlaceholder('Senha').fill('sunshine')
  await page.getByText('Lembrar a senha').tap()
  await page.getByRole('button', { name: 'Entrar' }).tap()
  await expect(page.getByText('Usuário ou senha incorretos')).toBeVisible()

  await page.getByPlaceholder('Senha').fill('sunshine1')
  await page.getByRole('button', { name: 'Entrar' }).tap()
  await expect(siteList).toBeVisible()

  await page.goto('about:blank')
  await page.goto('/')
  await expect(siteList).toBeVisible()
})

test('behind the screens that an account begins and ends with the back key finds nothing', async ({ page, signIn }) => {
  await signIn()
  await page.goBack()
  await expect(page).toHaveURL('about:blank')

  await page.goto('/')
  await page.getByRole('button', { name: 'Adicionar um Site' }).tap()
  await page.getByRole('button', { name: 'Voltar' }).tap()
  await page.getByRole('button', { name: 'Conta' }).tap()
  await page.getByRole('button', { name: 'Sair' }).tap()
  await expect(page.getByPlaceholder('Conta de login')).toHaveValue('owner@example.com')
  await page.goBack()
  await expect(page).toHaveURL('about:blank')
})

test('without a connection the sign-in says so and can be tried again', async ({ page }) => {
  await page.goto('/')
  await page.getByPlaceholder('Conta de login').fill('owner@example.com')
  await page.getByPlaceholder('Senha').fill('sunshine1')
  await page.route('**/loginNew', route => route.abort())
  await page.getByRole('button', { name: 'Entrar' }).tap()
  await expect(page.getByText('Não foi possível conectar')).toBeVisible()

  await page.unrouteAll()
  await page.getByRole('button', { name: 'Entrar' }).tap()
  await expect(page.getByText('Meus sites')).toBeVisible()
})

test('whoever signs in after an expired sign-in sees the own site', async ({ page, signIn }) => {
  await signIn()
  await page.request.post('/simulator/faults', { data: { kind: 'expired', match: 'pdtsite/exist' } })
  await page.getByText('Casa Vila Mariana').tap()
  await page.getByRole('dialog').getByRole('button', { name: 'OK' }).tap()

  await page.getByPlaceholder('Conta de login').fill('estate@example.com')
  expect(await page.evaluate(() => localStorage.getItem('tokenId')), 'nothing is left of the last sign-in').toBeNull()
  await page.getByPlaceholder('Senha').fill('sunshine1')
  await page.getByRole('button', { name: 'Entrar' }).tap()
  await page.waitForURL('**/siteList')
  await page.goto('/#/main/sitedetail')
  await expect(page.getByRole('button', { name: 'Alarmes' })).toBeVisible()
  await expect(page.getByText('Condomínio Águas Claras')).toBeVisible()
})

test('a remembered owner is not shown the sign-in while the app loads', async ({ page, signIn }) => {
  await signIn()
  await page.route(/(start-.*\.js|main\.ts)$/, () => {})
  await page.goto('/', { waitUntil: 'commit' })
  await page.locator('template + script').waitFor({ state: 'attached' })
  await expect(page.locator('#app')).toBeEmpty()
})
