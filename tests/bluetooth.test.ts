import type { Page } from '@playwright/test'
import { expect, test } from './fixture'

const button = (page: Page, name: string) => page.getByRole('button', { name })

async function openMenu(page: Page, inverter: string) {
  await page.goto('/')
  await button(page, 'Local').tap()
  await button(page, 'Bluetooth').tap()
  await button(page, `Conectar ${inverter}`).tap()
  await expect(page.getByText('MWh')).toBeVisible()
  await button(page, 'Configurações').tap()
}

async function unlock(page: Page, level: string, password: string) {
  await button(page, level).tap()
  await page.getByPlaceholder('Senha').fill(password)
  await button(page, 'OK').tap()
}

test('a protection limit set over Bluetooth shows at the dongle', async ({ page, writes }) => {
  await openMenu(page, 'H100J23060412')
  await unlock(page, 'Avançado', '1234')
  await expect(page.getByText('Desbloqueio falhou')).toBeVisible()
  await unlock(page, 'Avançado', '2222')

  await button(page, 'Rede').first().tap()
  const limit = page.getByRole('textbox', { name: 'Proteção de tensão máx. 2 (V)' })
  await expect(limit).toHaveValue('253')
  await limit.fill('255,5')
  await button(page, 'Salvar Proteção de tensão máx. 2').tap()
  await expect(page.getByText('Configurado com sucesso')).toBeVisible()
  expect((await writes()).at(-1)).toMatchObject({ road: 'bluetooth', registers: [{ reg: 24, val: 2555 }] })
  await button(page, 'Controle de potência e suporte à rede').tap()
  const factor = page.getByRole('textbox', { name: 'Ajuste do fator de potência' })
  // It can be tapped once the group has unfolded.
  await factor.tap()
  await factor.fill('-0,9')
  await button(page, 'Salvar Ajuste do fator de potência').tap()
  await expect.poll(async () => (await writes()).at(-1)).toMatchObject({ registers: [{ reg: 73, val: -900 }] })

  await page.request.post('/simulator/phone', { data: { network: 'Wifi_SWKR7M2100' } })
  const block = await page.request.post('/simulator/dongle/1/', { data: 'optType=ReadSetData&pwd=admin' })
  expect((await block.json())[31]).toBe(2555)
})

test('what goes wrong over Bluetooth is said, and a lost connection opens the list', async ({ page, request }) => {
  const fail = (kind: string, match: string) => request.post('/simulator/faults', { data: { kind, match } })
  await request.post('/simulator/phone', { data: { bluetooth: 'refused' } })
  await page.goto('/#/bluetoothlist')
  await expect(page.getByText('O app não pode usar o Bluetooth')).toBeVisible()
  await request.post('/simulator/phone', { data: { bluetooth: 'on' } })
  await page.reload()
  await button(page, 'Conectar ***').tap()
  await expect(page.getByText('Falha na conexão Bluetooth')).toBeVisible()
  await button(page, 'OK').tap()

  await openMenu(page, 'H020H21050118')
  await button(page, 'Avançado').tap()
  await expect(page.getByText('Entre primeiro na sua conta')).toBeVisible()
  await fail('cut', 'settings')
  await button(page, 'Básico').tap()
  await expect(page.getByText('O inversor não respondeu')).toBeVisible()
  await button(page, 'Voltar').tap()
  await button(page, 'Básico').tap()
  await button(page, 'EPS').tap()
  await fail('refusal', 'write')
  await button(page, 'Salvar Frequência').tap()
  await expect(page.getByText('Configuração falhou')).toBeVisible()
  await fail('expired', 'write')
  await button(page, 'Salvar Frequência').tap()
  await expect(page.getByText('A conexão Bluetooth com o inversor caiu')).toBeVisible()
  await button(page, 'OK').tap()
  await expect(button(page, 'Conectar H020H21050118')).toBeVisible()
  await page.goBack()
  await page.waitForURL('**/localin')
})
