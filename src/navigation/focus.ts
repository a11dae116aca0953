/**
 * Keeps keyboard and screen reader where the user is: in what opened last over the screen, until that closes, and then
 * back where they were. The kit shows its popups, menus and questions without that.
 */
const openers = new Map<HTMLElement, Element | null>()
let behind: Element[] = []

/** In the order in which they opened; one that is closing is open no more. */
function openPopups(): HTMLElement[] {
  const popups = document.querySelectorAll<HTMLElement>('.van-popup[role="dialog"]')
  return [...popups]
    .filter(({ style, className }) => style.display !== 'none' && !className.includes('leave-active'))
    .sort((a, b) => Number(a.style.zIndex) - Number(b.style.zIndex))
}

function settle(): void {
  const open = openPopups()
  const closed = [...openers.keys()].filter(popup => !open.includes(popup))
  const opened = open.filter(popup => !openers.has(popup))
  if (!closed.length && !opened.length) return

  const [opener] = closed.map(popup => openers.get(popup))
  for (const popup of closed) openers.delete(popup)
  for (const popup of opened) openers.set(popup, document.activeElement)

  const top = open.at(-1)
  for (const element of behind) element.removeAttribute('inert')
  behind = top ? surroundings(top) : []
  for (const element of behind) element.setAttribute('inert', '')

  if (opened.length) focus(top)
  // A text field would bring up the phone's keyboard.
  else if (!opener?.matches(':read-write')) focus(opener)
}

/** All but the way to it, what takes the taps beside it or a closing one, and the place where messages show. */
function surroundings(popup: Element): Element[] {
  const { parentElement, previousElementSibling } = popup
  if (!parentElement || popup === document.body) return []
  const overlay = previousElementSibling?.matches('.van-overlay') ? previousElementSibling : undefined
  const others = [...parentElement.children]
    .filter(element => element !== popup && element !== overlay)
    .filter(element => !element.matches('[role="status"], .van-overlay[class*="leave-active"]'))
    // The screen itself, not what holds it: Chromium would keep a screen shut off that slides in after the popup.
    .flatMap(element => (element.id === 'app' ? [...element.children] : element))
  return [...others, ...surroundings(parentElement)]
}

const focus = (element: Element | null | undefined) => (element as HTMLElement | null)?.focus({ preventScroll: true })

/** Says the title of a screen that has taken the place of another. */
export const focusScreen = (screen: Element | null): void => focus(screen?.querySelector('h1'))

new MutationObserver(settle).observe(document.body, {
  subtree: true,
  childList: true,
  attributeFilter: ['style', 'class'],
})

// However long Enter is held, it is one press, but for a text of several lines. And the kit takes it on a question for its
// OK: held, or pressed twice, it would agree before the user has read it.
document.addEventListener(
  'keydown',
  event => {
    if (event.key !== 'Enter') return
    const place = event.target as Element
    const isHeld = event.repeat && !place.matches('textarea')
    if (isHeld) event.preventDefault()
    if (isHeld || place.matches('[role="dialog"]')) event.stopPropagation()
  },
  { capture: true },
)

// The kit's controls are no buttons, and heed taps alone.
document.addEventListener('keydown', event => {
  const control = event.target as HTMLElement
  if (!['Enter', ' '].includes(event.key) || !control.matches('[role][tabindex]:not(button, [role="dialog"])')) return
  event.preventDefault()
  if (!event.repeat) control.click()
})

// iPhones show what a finger touches only where somebody listens for touches.
document.addEventListener('touchstart', () => {}, { passive: true })
