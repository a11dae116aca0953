import { expect, test } from './fixture'

test('an owner looks from the site list down to an inverter’s day', async ({ page, signIn }) => {
  await signIn()
  const site = page.getByRole('button', { name: 'Casa Vila Mariana' })
  await expect(site).toContainText(/Produção do dia: [\d.]+kWh/)
  await site.click()

  // By day or by night, the house draws power from somewhere.
  await expect(page.getByRole('img', { name: /→ Consumo/ })).toBeVisible()
  await expect(page.getByText(/^[\d.]+kWh$/)).toBeVisible()
  await expect(page.getByText('Injetada na rede')).toBeVisible()

  // Coming back from a node's details, the owner finds the page as it was.
  const year = page.getByRole('button', { name: 'Ano' })
  await year.click()
  await page.getByRole('button', { name: /^Solar/ }).click()
  await expect(page.getByText('Potência instalada')).toBeVisible()
  await page.getByRole('button', { name: 'Voltar' }).last().click()
  await expect(page).toHaveURL(/#\/sitedetail$/)
  await page.getByRole('button', { name: /^Consumo/ }).click()
  await expect(page.getByText('Consumo do dia')).toBeVisible()
  await page.goBack()
  await expect(page.getByText('Consumo do dia'), "the phone's back key closes the details").toBeHidden()
  await expect(page.getByRole('button', { name: 'Ano', pressed: true })).toBeVisible()

  const lastYear = String(new Date().getFullYear() - 1)
  await page.getByRole('button', { name: /^20/ }).click()
  await page.getByRole('button', { name: lastYear }).click()
  await page.getByRole('button', { name: 'OK' }).click()
  await expect(page.getByRole('button', { name: lastYear }).first()).toBeVisible()
  await page.getByRole('button', { name: 'Total' }).click()
  await page.getByRole('tab', { name: 'Consumo' }).click()
  await year.click()
  await expect(page.getByRole('button', { name: lastYear }), 'the other tab knows the chosen year').toBeVisible()

  await page.getByRole('button', { name: /^Inversor/ }).click()
  await expect(page.getByText('SN do Wi-Fi: SWKR7M2015')).toBeVisible()
  await page.getByRole('button', { name: 'Gráficos' }).click()
  await expect(page.getByText('H015J23060412')).toBeVisible()
  await expect(page.getByText('Potência fotovoltaica (W)')).toBeVisible()

  await page.getByRole('button', { name: 'Voltar' }).click()
  await page.getByRole('button', { name: 'Configurações' }).click()
  await expect(page).toHaveURL(/fennicset$/)
})

test('the inverters of one site never stand under another', async ({ page, request, signIn }) => {
  await signIn()
  const openInverters = async (site: string) => {
    await page.getByRole('button', { name: site }).click()
    await page.getByRole('button', { name: /^Inversor/ }).click()
  }
  await openInverters('Casa Vila Mariana')
  await expect(page.getByText('H015J23060412')).toBeVisible()
  await page.getByRole('button', { name: 'Voltar' }).click()
  await page.getByRole('button', { name: 'Voltar' }).click()

  await request.post('/simulator/faults', { data: { kind: 'refusal', match: 'getInverterInfo' } })
  await openInverters('Sítio Boa Vista')
  await expect(page.getByText('A operação falhou')).toBeVisible()
  await expect(page.getByText('H015J23060412')).toHaveCount(0)
  await expect(page.getByText('Sem dados'), 'what failed is not empty').toHaveCount(0)
  await page.getByRole('button', { name: 'Clique para recarregar' }).click()
  await expect(page.getByRole('article').first()).toBeVisible()
})

test('sites that could not be loaded are no account without sites', async ({ page, request, signIn }) => {
  await signIn()
  const site = page.getByRole('button', { name: 'Casa Vila Mariana' })
  const addSite = page.getByRole('button', { name: 'Adicionar um site' })
  await expect(site).toBeVisible()
  for (const kind of ['refusal', 'status']) {
    await request.post('/simulator/faults', { data: { kind, match: 'getPage2' } })
    await page.reload()
    const retry = page.getByRole('main').getByRole('button', { name: 'Clique para recarregar' })
    await expect(retry).toBeVisible()
    await expect(addSite).toHaveCount(0)
    await retry.click()
    await expect(site).toBeVisible()
    await expect(addSite).toBeVisible()
  }
})

test('a charge that the owner stops in the popup has stopped in the list behind it', async ({
  page,
  request,
  signIn,
  writes,
}) => {
  await signIn()
  await page.getByRole('button', { name: 'Casa Vila Mariana' }).click()
  await page.getByRole('button', { name: /^Carregador de EV/ }).click()
  const charger = page.getByRole('article').filter({ hasText: 'SC22J23080217' })
  await expect(charger).toContainText('Carregando')
  await charger.getByRole('button', { name: 'Configurações' }).click()
  const stop = page.getByRole('button', { name: 'Parar' })
  await expect(page.getByRole('button', { name: 'Iniciar', pressed: true })).toBeVisible()

  await request.post('/simulator/faults', { data: { kind: 'refusal', match: 'paramSet' } })
  await stop.click()
  await expect(page.getByText('Configuração falhou')).toBeVisible()
  await expect(stop, 'a refused order changes nothing').toHaveAttribute('aria-pressed', 'false')

  await page.getByRole('button', { name: '08:00' }).click()
  await page.getByRole('button', { name: 'OK' }).click()
  await stop.click()
  await expect(stop).toHaveAttribute('aria-pressed', 'true')
  expect(await writes()).toMatchObject([
    { registers: [{ reg: 30, val: 8 * 256 }] },
    { registers: [{ reg: 29, val: 0 }] },
  ])
  await page.mouse.click(10, 10)
  await expect(charger).toContainText('Parado')
})
