import { expect, test } from './fixture'

test('an owner finds the way to delete the account with the keyboard alone', async ({ page, signIn }) => {
  await signIn()
  const { keyboard } = page
  const heading = (name: string) => page.getByRole('heading', { name, level: 1 })
  await expect(heading('Meus sites'), 'a new screen takes the focus').toBeFocused()

  const account = page.getByRole('button', { name: 'Conta', exact: true })
  await account.focus()
  await keyboard.press('Enter')
  const menu = page.getByRole('dialog', { name: 'Conta' })
  await expect(menu).toBeFocused()
  await keyboard.press('Shift+Tab')
  await expect(page.getByRole('button', { name: 'Voltar' }), 'what lies behind can’t be reached').toBeFocused()
  await page.goBack()
  await expect(account, 'the focus returns').toBeFocused()

  await keyboard.press('Enter')
  await menu.getByRole('button', { name: 'Conta' }).press('Enter')
  await expect(heading('owner@example.com')).toBeFocused()
  await page.getByRole('button', { name: 'Excluir conta' }).press('Enter')
  await page.getByPlaceholder('Código de verificação').fill('123456')
  await page.getByRole('button', { name: 'OK' }).press('Enter')
  await expect(page.getByText('Conta excluída')).toBeVisible()
  await page.waitForURL('**/login')
})
