import { useEffect, useState } from 'react'
import { Platform } from 'react-native'

const REMEMBERED = 100
/**
 * Interval (ms) and number of attempts to find the heading of a new page, which may still be
 * loading.
 */
const [STEP, STEPS] = [50, 30]

const isReachable = (element: HTMLElement) =>
  element.isConnected &&
  !element.closest('[inert]') &&
  // Safari has this function from 17.4 on.
  element.checkVisibility?.() !== false

function isLost() {
  const { activeElement } = document
  return !activeElement || activeElement === document.body || !!activeElement.closest('[inert]')
}

/** Hides the focus ring of a button that was focused automatically, until a key is pressed. */
function withoutFocusRing(button: HTMLElement) {
  button.style.outline = 'none'
  const frame = () => button.style.removeProperty('outline')
  document.addEventListener('keydown', frame, { capture: true, once: true })
  return button
}

/** The page's heading, made focusable. On the home page it is a button (the house's name). */
function pageHeading() {
  const headings = Array.from(document.querySelectorAll<HTMLElement>('[role=heading]'))
  const heading = headings.find((one) => !!one.textContent && isReachable(one))
  const button = heading?.closest('button')
  if (button) return withoutFocusRing(button)
  if (!heading) return undefined
  if (!heading.hasAttribute('tabindex')) heading.tabIndex = -1
  heading.style.outline = 'none'
  return heading
}

/** Fallback for pages without a heading, such as a full-screen picture. */
const firstButton = () =>
  Array.from(document.querySelectorAll<HTMLElement>('button, [role=button]')).find(isReachable)

function watchFocus() {
  /** Elements that have had the focus, from the oldest to the most recent. */
  let trail: HTMLElement[] = []
  let isTouched = false
  /**
   * Whether the user has pressed a key or touched the page yet. Before that, the focus isn't moved,
   * as this would only draw a needless focus ring.
   */
  let isUsed = false
  let timer: ReturnType<typeof setInterval> | undefined

  const remember = ({ target }: FocusEvent) => {
    const element = target as HTMLElement
    trail = [...trail.filter((one) => one !== element && one.isConnected), element].slice(
      -REMEMBERED,
    )
  }
  const press = ({ type }: Event) => {
    isTouched = type === 'pointerdown'
    isUsed = true
    // Stops restoring the focus once the user goes on from a focused element. Otherwise the Tab key
    // could never move the focus out of the page, for example to the address bar.
    if (!isLost()) clearInterval(timer)
  }
  /** After a touch, text fields aren't focused again: that would open the phone's keyboard. */
  const canReturnTo = (element: HTMLElement) =>
    isReachable(element) && !(isTouched && element.matches('input, textarea'))

  function settle() {
    clearInterval(timer)
    if (!isUsed) return
    let steps = 0
    timer = setInterval(() => {
      if (isLost()) {
        const isLate = steps > STEPS / 2
        const next = trail.findLast(canReturnTo) ?? pageHeading() ?? (isLate && firstButton())
        if (next) next.focus({ preventScroll: true })
      }
      // Keeps checking after the focus is restored: if the new page opens another page at once, the
      // focus is lost again.
      if (++steps === STEPS) clearInterval(timer)
    }, STEP)
  }

  const woken = new MutationObserver((changes) => {
    const last = trail.at(-1)
    if (!last || !changes.some(({ target }) => target === last)) return
    if (!last.hasAttribute('disabled') && isLost() && isReachable(last)) last.focus()
  })

  function start() {
    document.addEventListener('focusin', remember)
    document.addEventListener('pointerdown', press, true)
    document.addEventListener('keydown', press, true)
    woken.observe(document.body, { subtree: true, attributeFilter: ['disabled'] })
    return () => {
      document.removeEventListener('focusin', remember)
      document.removeEventListener('pointerdown', press, true)
      document.removeEventListener('keydown', press, true)
      woken.disconnect()
      clearInterval(timer)
    }
  }
  return { start, settle }
}

/**
 * Restores the keyboard focus. Browsers drop it when the page of the focused element closes, or the
 * element is disabled. Moves the focus to the heading of a new page, and back when that page
 * closes. Returns the function to call after each navigation.
 */
export function useBrowserFocus() {
  const [focus] = useState(() => (Platform.OS === 'web' ? watchFocus() : undefined))
  useEffect(() => focus?.start(), [focus])
  return focus?.settle
}
