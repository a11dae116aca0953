import { signIn, tap } from './tap.mjs'

const isDrawn = () =>
  document.querySelector('main svg[role=img] .arrow') &&
  document.querySelector('main').textContent.includes('Injetada na rede')

async function openSite(page) {
  await signIn(page)
  return tap(page, page.getByRole('button', { name: 'Casa Vila Mariana' }), isDrawn)
}

export const time = async page => (await openSite(page)).time
export const longestTask = async page => (await openSite(page)).longest
