import { expect, test } from './fixture'

test('a charger’s restrictions stay to be saved until it takes them, and then stand at its dongle too', async ({
  page,
  signIn,
}) => {
  test.slow()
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

test('what a Thermlet refused stays picked, and can be sent again', async ({ page, signIn, writes }) => {
  await signIn()
  await page.getByRole('button', { name: 'Conta' }).tap()
  await page.getByRole('button', { name: 'Dispositivos' }).tap()
  await page.getByRole('button', { name: 'Inversor' }).last().tap()
  await page.getByRole('menuitem', { name: 'Thermlet' }).tap()
  await page.getByRole('button', { name: 'Configurações' }).first().tap()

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
