import { expect, test } from './fixture'

test("a new site's dongles can be tried again one by one, and left at any moment", async ({ page, signIn, writes }) => {
  const phone = (data: object) => page.request.post('/simulator/phone', { data })
  await signIn()
  await page.evaluate(() => sessionStorage.setItem('wifiConfigArr', 'SWNEW24002,SWNEW24003'))
  await page.goto('/#/sitecurrentwifi')
  await expect(page.getByRole('textbox', { name: 'Rede Wi-Fi' })).toHaveValue('Casa Duarte')
  await phone({ staysHome: true })
  await page.clock.install()
  await page.getByRole('button', { name: 'Próximo' }).tap()
  const failures = page.getByText('Falha na conexão Wi-Fi')
  await expect(async () => {
    await page.clock.runFor(5000)
    await expect(failures).toHaveCount(2, { timeout: 500 })
  }).toPass()
  await expect(page.getByRole('button', { name: 'OK' })).toBeEnabled()

  await phone({ staysHome: false })
  const again = page.getByRole('button', { name: 'Clique para recarregar' })
  await again.first().tap()
  await expect(again.last()).toBeDisabled()
  await expect(async () => {
    await page.clock.runFor(5000)
    await expect(again).toHaveCount(1, { timeout: 500 })
  }).toPass()
  await again.tap()
  await expect(failures).toHaveCount(0)
  await page.getByRole('button', { name: 'Pular' }).tap()
  await page.waitForURL('**/main/sitedetail')
  await page.clock.runFor(60_000)
  expect(await writes()).toMatchObject([{ device: 'SWNEW24002', optType: 'ssidAndPwd' }])
  expect(await (await page.request.get('/simulator/phone')).json()).toMatchObject({ network: 'Casa Duarte' })
})
