import { router } from './router'

// The steps that the phone's back key goes back.
const { history } = router.options

let last: Promise<unknown> = Promise.resolve()

/** The web view takes its time for a step back: what changes the steps waits for its turn. */
export function inTurn(change?: () => unknown): Promise<unknown> {
  last = last.then(change)
  return last
}

/** The router takes no notice. Nothing tells of a step that the web view doesn't take: the user goes on without it. */
export async function stepBack(steps: number): Promise<void> {
  if (steps <= 0) return
  const arrival = new Promise(resolve => {
    addEventListener('popstate', resolve, { once: true })
    setTimeout(resolve, 2_000)
  })
  history.go(-steps, false)
  await arrival
}

/** The app's addresses behind the present one, the last at the end. Older iPhones tell only that; they have no such key. */
function addressesBehind(): string[] {
  const { back } = history.state
  if (!('navigation' in window)) return back ? [`#${back}`] : []
  const before = navigation.entries().slice(0, navigation.currentEntry!.index)
  return before.filter(({ sameDocument }) => sameDocument).map(({ url }) => String(url))
}

/**
 * Back to the screen at this path, as it was opened: what the user did since is over, and doesn't come back. Where there
 * is none to return to, the account begins anew with it.
 */
export async function returnTo(path: string): Promise<void> {
  await inTurn()
  const behind = addressesBehind()
  const place = behind.findLastIndex(address => address.split(/[#?]/)[1] === path)
  if (place < 0) {
    // With the phone's back key the user can have got there before.
    if (history.location.split('?')[0] !== path) await startOver(path)
    return
  }
  await inTurn(() => stepBack(behind.length - place))
  await router.replace(history.location)
}

/**
 * Opens the first screen of an account, or the sign-in after its last. The phone's back key leaves the app from there: it
 * would bring back a sign-in that is over, or the screens of another account.
 */
export async function startOver(path: string): Promise<void> {
  await inTurn(() => stepBack(addressesBehind().length))
  await router.replace(path)
}

// Where a detour leads to the screen behind it, the back key would seem dead.
router.afterEach((to, _from, failure) => {
  const isBehind = addressesBehind().at(-1)?.split('#')[1] === to.fullPath
  if (!failure && to.redirectedFrom && isBehind) inTurn(() => stepBack(1))
})
