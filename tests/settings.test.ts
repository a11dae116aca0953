import type { Locator, Page } from '@playwright/test'
import { expect, test } from './fixture'

async function openSettings(page: Page, serial: string) {
  await page.getByRole('button', { name: 'Mostruário Ipê' }).tap()
  await page.getByRole('button', { name: 'Inversor' }).tap()
  const inverter = page.getByRole('article').filter({ hasText: serial })
  await inverter.getByRole('button', { name: 'Configurações' }).tap()
}

async function unlock(page: Page, level: string, password: string) {
  await page.getByRole('button', { name: level }).tap()
  await page.getByPlaceholder('Senha').fill(password)
  await page.getByRole('button', { name: 'OK' }).tap()
}

test('a meter address set through the cloud shows through the dongle', async ({ page, signIn, writes }) => {
  const button = (name: string) => page.getByRole('button', { name })
  await signIn()
  await openSettings(page, 'H003J23060412')

  await unlock(page, 'Avançado', '1234')
  await expect(page.getByText('Desbloqueio falhou')).toBeVisible()
  await unlock(page, 'Avançado', '2222')
  await page.waitForURL('**/brommetadvancedPT')
  await button('Voltar').tap()

  await unlock(page, 'Medidor', '2222')
  await button('Endereço do medidor 1').tap()
  const address = page.getByRole('textbox', { name: 'Endereço do medidor 1' })
  await expect(address).toHaveValue('1')
  await address.fill('201')
  await button('Salvar Endereço do medidor 1').tap()
  await expect(page.getByRole('alert')).toContainText('1 ~ 200')
  await address.fill('17')
  await button('Salvar Endereço do medidor 1').tap()
  await expect(page.getByText('Configurado com sucesso')).toBeVisible()
  expect((await writes()).at(-1)).toMatchObject({ road: 'cloud', registers: [{ reg: 141, val: 17 }] })

  await page.request.post('/simulator/phone', { data: { network: 'Wifi_SWKR7M2003' } })
  await page.goto('/#/localin')
  await page.getByRole('textbox', { name: 'Senha' }).fill('admin')
  await button('Entrar').tap()
  await button('Configurações').tap()
  await unlock(page, 'Medidor', '2222')
  await button('Endereço do medidor 1').tap()
  await expect(address).toHaveValue('17')
})

test('a list of grid codes that failed to come comes at a tap', async ({ page, signIn }) => {
  const button = (name: string) => page.getByRole('button', { name, exact: true })
  await signIn()
  await openSettings(page, 'H010J23060412')
  await unlock(page, 'Avançado', '2222')
  await page.request.post('/simulator/faults', { data: { kind: 'status', match: 'getDictionary' } })
  await page.getByText('Código de rede').tap()
  await expect(page.getByText('Não foi possível conectar')).toBeVisible()
  await button('Código de rede 0').tap()
  await expect(button('PUERTO RICO')).toBeVisible()
})

test('what has just come takes no tap before it can have been read', async ({ page, signIn, writes }) => {
  const button = (name: string) => page.getByRole('button', { name })
  await signIn()
  await openSettings(page, 'H019J23060412')
  await unlock(page, 'Avançado', '2222')
  await button('Reset').tap()

  // Slowed down, so that the second tap is quick enough on a busy machine too.
  const motion = await page.context().newCDPSession(page)
  const play = (playbackRate: number) => motion.send('Animation.setPlaybackRate', { playbackRate })
  const tapBoth = async (first: Locator, second: Locator) => {
    await first.click({ trial: true })
    await play(0.01)
    await first.tap()
    const { x, y, width, height } = (await second.boundingBox())!
    await page.touchscreen.tap(x + width / 2, y + height / 2)
    await play(1)
  }
  const unlocked = await writes()
  await tapBoth(button('Nova senha'), button('Salvar Limpar').first())
  await tapBoth(button('Salvar Restaurar'), button('OK'))
  await expect(button('OK')).toBeVisible()
  expect(await writes()).toEqual(unlocked)
  await button('OK').tap()
  await expect.poll(writes).toHaveLength(unlocked.length + 1)
})
