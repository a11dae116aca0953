import { signIn, tap } from './tap.mjs'

/** Shows only once the inverter has answered. */
const isRead = () =>
  [...document.querySelectorAll('.van-collapse-item__title')].some(({ textContent }) => textContent === 'Conexão PV')
const fillsScreen = () => document.querySelectorAll('.van-collapse-item input').length > 6

/** Opens the page with the most settings from a Fennic's levels. */
async function openAdvanced(page) {
  await signIn(page)
  await page.evaluate(() => {
    Object.assign(localStorage, { sn: 'H015J23060412', wifiSN: 'SWKR7M2015', inverterType: '15', transportType: '1' })
    sessionStorage.setOption = '2'
    location.hash = '#/fennicsetlist'
  })
  return tap(page, page.getByText('Avançado', { exact: true }), isRead)
}

export const pageTime = async page => (await openAdvanced(page)).time
export async function groupTime(page) {
  await openAdvanced(page)
  return (await tap(page, page.getByText('Parâmetros da rede'), fillsScreen)).time
}
