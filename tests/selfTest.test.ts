import { readFile } from 'node:fs/promises'
import { expect, test } from './fixture'

test("an installer without internet tests an inverter's grid protection and keeps the report", async ({ page }) => {
  await page.emulateMedia({ reducedMotion: 'reduce' })
  const button = (name: string) => page.getByRole('button', { name })
  await page.request.post('/simulator/phone', { data: { network: 'Wifi_SWKR7M2015' } })
  // Grid code 9 is the Italian one, which asks for this test.
  const italian = 'optType=setReg&pwd=admin&data={"num":1,"Data":[{"reg":61,"val":"9"}]}'
  await page.request.post('/simulator/dongle/0/', { data: italian })

  await page.goto('/')
  await button('Local').tap()
  await page.waitForURL('**/localin')
  await page.getByRole('textbox', { name: 'Senha' }).fill('admin')
  await button('Entrar').tap()
  await expect(page.getByText('Normal')).toBeVisible()

  const settingsRead = page.waitForResponse(reply => reply.request().postData()?.includes('ReadSetData') ?? false)
  await button('Configurações').tap()
  await settingsRead
  await button('Configurações').tap()
  await page.getByPlaceholder('Senha').fill('2222')
  await button('OK').tap()
  await button('Avançado').tap()
  await button('Autoteste').tap()
  await button('Iniciar o autoteste').tap()
  await button('Fase R').tap()
  await expect(page.getByRole('cell', { name: 'OK', exact: true }).first()).toBeVisible()
  await expect(page.getByText('Teste concluído. Confira os resultados.')).toBeVisible({ timeout: 20_000 })

  await button('Confirmar').tap()
  await expect(page.getByRole('cell', { name: 'OK', exact: true })).toHaveCount(8)
  const [picture] = await Promise.all([page.waitForEvent('download'), button('Exportar').tap()])
  const png = await readFile(await picture.path())
  const [width, height] = [png.readUInt32BE(16), png.readUInt32BE(20)]
  expect(height / width, 'the whole report, not only what the screen shows').toBeGreaterThan(4)

  await button('Voltar').tap()
  await page.waitForURL('**/bdfennicadvanced')
  await page.goBack()
  expect(page.url(), "the phone's back key doesn't come upon the test, which would start again").toMatch(/advanced$/)
  for (const path of ['bdfennicsetlist', 'bdfennicset', 'local/localflow', 'localin', 'login']) {
    await button('Voltar').tap()
    await page.waitForURL(`**/${path}`)
  }
})
