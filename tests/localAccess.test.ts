import { expect, test } from './fixture'

test('at a dongle the device there shows, whichever was chosen in the cloud, and only until the sign-out', async ({
  page,
  signIn,
}) => {
  const tab = (name: string) => page.getByRole('tab', { name })
  await signIn()
  await page.request.post('/simulator/phone', { data: { network: 'Wifi_SWKR7M2007' } })
  await page.goto('/#/main/user')
  await page.getByText('Acesso local').tap()
  await page.getByRole('textbox', { name: 'Senha' }).fill('admin')
  await page.getByRole('button', { name: 'Entrar' }).tap()
  await tab('Alarmes').tap()
  await expect(page.getByText('FanFault')).toBeVisible()

  await page.goto('/#/main/device')
  await page.getByRole('button', { name: 'Configurações' }).first().tap()
  await page.waitForURL('**/setting')
  await page.goBack()
  await page.goBack()
  await page.waitForURL('**/local/alarm')
  await tab('Dados').tap()
  await page.getByRole('button', { name: 'Rede' }).tap()
  await expect(page.getByText('Tensão 3')).toBeVisible()
  await tab('Alarmes').tap()
  await expect(page.getByText('FanFault')).toBeVisible()

  await page.goto('/#/main/user')
  await page.getByText('Sair').tap()
  await page.waitForURL('**/login')
  await page.goto('/#/local/alarm')
  await page.waitForURL('**/localin')
})
