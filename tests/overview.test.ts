import { expect, test } from './fixture'

test('an installer watches the powers of a customer’s site as they change', async ({ page, request, openPortal }) => {
  await openPortal()
  await page.getByRole('link', { name: 'Usuário' }).click()
  await page.getByPlaceholder('Nome de usuário').fill('Duarte')
  await page.getByRole('button', { name: /Marina Duarte/ }).click()

  // The first connection fails; the next one is made at once.
  await request.post('/simulator/faults', { data: { kind: 'status', match: 'websocket' } })
  let pushed = ''
  page.on('websocket', socket => socket.on('framereceived', ({ payload }) => (pushed = String(payload))))
  await page.getByRole('button', { name: /Casa Vila Mariana.*owner@example.com/ }).click()
  await expect(async () => {
    const { acP } = JSON.parse(pushed).tsVo
    // The panels give as much when no battery charges.
    await expect(page.getByText(`${(acP / 1000).toFixed(2)}kW`).first()).toBeVisible({ timeout: 100 })
    await expect(page.getByRole('button', { name: `Inversor ${acP.toFixed(1)}W` })).toBeVisible({ timeout: 100 })
  }).toPass({ timeout: 15_000 })

  await page.getByRole('button', { name: /^Rede/ }).click()
  await expect(page.getByText('Injetada na rede')).toBeVisible()
  await page.getByRole('button', { name: 'Voltar' }).last().click()
  await expect(page.getByText('Injetada na rede')).toBeHidden()
  await page.getByRole('button', { name: 'Voltar' }).first().click()
  await expect(page).toHaveURL(/agentsitelist$/)
})

test('an owner scrolls through every alarm once, past a failed page, and reads what to do', async ({
  page,
  request,
  signIn,
}) => {
  await signIn()
  await page.getByRole('button', { name: 'Casa Vila Mariana' }).click()
  await page.getByRole('button', { name: 'Alarmes' }).click()
  const alarms = page.getByRole('article')
  await expect(alarms).toHaveCount(10)
  const first = await alarms.allTextContents()

  await request.post('/simulator/faults', { data: { kind: 'status', match: 'getAlarmData' } })
  await alarms.last().scrollIntoViewIfNeeded()
  await page.getByText('Clique para recarregar').click()
  await expect(alarms).toHaveCount(20)
  await alarms.last().scrollIntoViewIfNeeded()
  await expect(page.getByText('Fim da lista')).toBeVisible()
  await expect(alarms, 'those far from the screen are put away').toHaveCount(15)
  expect(new Set([...first, ...(await alarms.allTextContents())]).size).toBe(25)

  await alarms.last().getByRole('button', { name: 'Solução de problemas' }).click()
  const advice = page.getByText('Verifique o cabo entre o inversor e o medidor.')
  await expect(advice).toBeVisible()
  await page.getByRole('button', { name: 'Voltar' }).last().click()
  await expect(advice).toBeHidden()
  await page.goBack()
  await expect(page, "the phone's back key doesn't open it again").toHaveURL(/sitedetail$/)

  const present = page.waitForResponse('**/getAlarmData')
  await page.getByRole('button', { name: 'Alarmes' }).click()
  expect((await present).ok(), 'whoever opens it again sees the present alarms').toBe(true)
})
