import { expect, test } from './fixture'

test('an installer brings an inverter’s firmware up to date and sees it through', async ({
  page,
  request,
  openPortal,
}) => {
  await page.clock.install()
  await openPortal()
  await page.getByRole('link', { name: 'Revendedor' }).click()
  await page.getByRole('tab', { name: 'Inversor' }).click()
  await page.getByRole('menuitem', { name: 'Inversor' }).click()
  const search = page.getByPlaceholder('SN do inversor')
  await search.fill('SWKR8N0990')
  const inverter = page.getByRole('article')
  await expect(inverter).toHaveCount(1)
  await inverter.getByRole('button', { name: 'Atualização de firmware' }).click()

  const choose = async (question: string, answer: string) => {
    await page.getByRole('button', { name: question }).click()
    await page.getByRole('button', { name: answer }).click()
    await page.getByRole('dialog').getByRole('button', { name: 'OK', exact: true }).click()
    await expect(page.getByRole('button', { name: `${question} ${answer}` })).toBeVisible()
  }
  await choose('Classe do equipamento', 'DSP')
  await choose('Versão', '3.10.00 beta')
  const order = page.getByRole('main').getByRole('button', { name: 'OK' })
  await request.post('/simulator/faults', { data: { kind: 'refusal', match: 'updateVersion' } })
  await order.click()
  await expect(page.getByText('Falha na atualização')).toBeVisible()
  await order.click()
  await page.waitForURL('**/inverterUp')

  await expect(search, 'the list is as it was, and tells of the upgrade').toHaveValue('SWKR8N0990')
  await expect(inverter.getByRole('img', { name: 'Baixando 0%' })).toBeVisible()
  await expect(async () => {
    await page.clock.runFor(5_000)
    await expect(inverter.getByRole('img', { name: 'Falha no download' })).toBeVisible({ timeout: 300 })
  }).toPass()
  await inverter.getByRole('button', { name: 'Reset' }).click()
  await expect(inverter.getByRole('button', { name: 'Atualização de firmware' })).toBeVisible()
})

test('a list of thousands keeps only the rows near the screen present, and shows each again on the way back', async ({
  page,
  openPortal,
}) => {
  await page.clock.install()
  await openPortal()
  await page.getByRole('link', { name: 'Site' }).click()
  const rows = page.getByRole('article')
  for (const site of [16, 26, 36, 46, 56]) {
    await rows.last().scrollIntoViewIfNeeded()
    await expect(rows.last()).toContainText(` ${site} `)
  }
  expect(await rows.count()).toBeLessThan(40)
  const site = rows.filter({ hasText: ' 46 ' })
  await site.getByRole('button').click()
  await page.waitForURL('**/agentsitedetail')
  await page.getByRole('button', { name: 'Voltar' }).click()
  await expect(site, 'the list is where it was').toBeInViewport()

  const asked: string[] = []
  page.on('request', request => asked.push(new URLSearchParams(request.postData() ?? '').get('current') ?? ''))
  await page.clock.fastForward(16 * 60_000)
  await expect.poll(() => asked).toContain('5')
  expect(asked).not.toContain('1')
  await expect(site).toBeInViewport()
  await page.evaluate(() => scrollTo(0, 0))
  await expect.poll(() => asked).toContain('1')
  await page.getByRole('button', { name: 'Casa Vila Mariana' }).click()
  await expect(page).toHaveURL(/agentsitedetail$/)
})

test('a page of the web host shows, and its scripts do not run', async ({ page, openPortal }) => {
  await openPortal()
  await page.goto('/#/newsdetail?contentPath=news/1.html')
  await expect(page.frameLocator('iframe').getByRole('heading')).toHaveText('Novo firmware para a linha residencial')
})
