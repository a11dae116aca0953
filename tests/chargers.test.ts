import type { Page } from '@playwright/test'
import { expect, test } from './fixture'

test('a charger’s restrictions stay to be saved until it takes them, and then stand at its dongle too', async ({
  page,
  signIn,
}) => {
  const button = (name: string) => page.getByRole('button', { name, exact: true })
  await signIn()
  await page.goto('/#/chargerlist')
  const charger = page.getByRole('article').filter({ hasText: 'SC22J23080218' })
  await charger.getByRole('button', { name: 'Configurações' }).tap()
  await page.getByRole('button', { name: 'Configurações avançadas' }).tap()
  await expect(button('Uso do carregador Carregador comercial (OCPP)')).toBeVisible()
  await page.getByRole('button', { name: 'Restrições de carga' }).tap()
  await page.getByRole('button', { name: 'Remover 07:00-12:00' }).tap()
  await button('OK').tap()
  await page.request.post('/simulator/faults', { data: { kind: 'refusal', match: 'paramSet' } })
  await button('Salvar').tap()
  await expect(page.getByText('Configuração falhou')).toBeVisible()

  const question = page.getByText('O conteúdo da página foi modificado.')
  await button('Voltar').tap()
  await expect(question).toBeVisible()
  await page.goBack()
  await expect(question, "the phone's back key closes the question").toBeHidden()
  await page.goBack()
  await expect(question, 'and then asks it, as the arrow does').toBeVisible()
  await button('OK').tap()
  await expect(page.getByText('Configurado com sucesso')).toBeVisible()

  await page.request.post('/simulator/phone', { data: { network: 'Wifi_SWEV5H8003' } })
  await page.goto('/#/localin')
  await page.getByRole('textbox', { name: 'Senha' }).fill('admin')
  await button('Entrar').tap()
  await button('Configurações').tap()
  await page.getByRole('button', { name: 'Configurações avançadas' }).tap()
  await expect(page.getByRole('textbox', { name: 'ID do carregador' })).toHaveValue('IPE-02')
  await page.getByRole('button', { name: 'Restrições de carga' }).tap()
  await expect(page.getByRole('article')).toHaveText(/18:00-21:30\s*Limite de potência 4200W/)
})

async function openThermlet(page: Page) {
  await page.getByRole('button', { name: 'Conta' }).tap()
  await page.getByRole('button', { name: 'Dispositivos' }).tap()
  await page.getByRole('button', { name: 'Inversor' }).last().tap()
  await page.getByRole('menuitem', { name: 'Thermlet' }).tap()
  await page.getByRole('button', { name: 'Configurações' }).first().tap()
}

test('what a Thermlet refused stays picked, and can be sent again', async ({ page, signIn, writes }) => {
  await signIn()
  await openThermlet(page)
  await page.request.post('/simulator/faults', { data: { kind: 'refusal', match: 'paramSet' } })
  const [step, again] = [page.getByRole('slider'), page.getByRole('button', { name: 'Salvar Ajuste dos estágios' })]
  await expect(step).toHaveValue('2')
  await step.fill('5')
  await again.tap()
  await expect(again).toHaveCount(0)
  expect(await writes()).toMatchObject([{ device: 'TH02J23061290', registers: [{ reg: 8, val: 5 }] }])
  await expect(step).toHaveValue('5')

  await page.getByText('Automático').tap()
  await expect(step).toBeDisabled()
})

test('a finger that scrolls the page over a Thermlet’s scale leaves it alone', async ({ page, signIn, writes }) => {
  await signIn()
  await openThermlet(page)
  const step = page.getByRole('slider')
  await expect(step).toHaveValue('2')
  // What has just come takes no finger yet.
  await page.getByText('2', { exact: true }).click({ trial: true })
  const finger = await page.context().newCDPSession(page)
  const swipe = async (right: number, down: number) => {
    const { x, y, width, height } = (await step.boundingBox())!
    const at = (part: number) => [{ x: x + 0.6 * width + part * right, y: y + height / 2 + part * down }]
    await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: at(0) })
    for (const part of [0.2, 0.4, 0.6, 0.8, 1]) {
      await finger.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: at(part) })
    }
    await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  }
  await swipe(200, 10)
  await expect(page.getByText('Configurado com sucesso')).toBeVisible()
  await page.setViewportSize({ width: 390, height: 400 })
  await swipe(-10, -120)
  await expect.poll(() => page.evaluate(() => scrollY)).toBeGreaterThan(0)
  // As a screen reader does to what its user activates.
  await step.evaluate((scale: HTMLElement) => scale.click())

  await page.getByRole('button', { name: 'Configurações' }).click()
  await page.getByRole('slider', { name: 'Estágio máximo' }).fill('5')
  await page.getByRole('button', { name: 'Voltar' }).click()
  await page.getByText('7', { exact: true }).click()
  await expect(step, 'the device held more than its scale goes to').toHaveValue('5')
  const sent = [
    { reg: 8, val: 7 },
    { reg: 10, val: 5 },
    { reg: 8, val: 5 },
  ]
  await expect.poll(writes).toMatchObject(sent.map(register => ({ registers: [register] })))

  await page.getByText('Automático').click()
  await expect(page.getByRole('button', { name: 'Automático', pressed: true })).toBeVisible()
})
