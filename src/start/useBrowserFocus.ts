import { useEffect, useState } from 'react'
import { Platform } from 'react-native'

const REMEMBERED = 100
/** A page may still have to be loaded before it has a heading. */
const [STEP, STEPS] = [50, 30]

const isReachable = (element: HTMLElement) =>
  element.isConnected && !element.closest('[inert]') && element.checkVisibility()

function isLost() {
  const { activeElement } = document
  return !activeElement || activeElement === document.body || !!activeElement.closest('[inert]')
}

/** Nobody chose a button that a page begins with: it is framed once a key is pressed. */
function withoutFocusRing(button: HTMLElement) {
  button.style.outline = 'none'
  const frame = () => button.style.removeProperty('outline')
  document.addEventListener('keydown', frame, { capture: true, once: true })
  return button
}

/** What the page begins with; the name of a house is a button too. */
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

/** A picture that fills the screen has no heading. */
const firstButton = () =>
  Array.from(document.querySelectorAll<HTMLElement>('button, [role=button]')).find(isReachable)

function watchFocus() {
  /** Where the keyboard has been, the latest last. */
  let trail: HTMLElement[] = []
  let isTouched = false
  /** Before that no focus is lost, and one that moves by itself would be drawn around the first button. */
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
    // Whoever goes on by himself may also leave the page at its end.
    if (!isLost()) clearInterval(timer)
  }
  /** A field that is come back to by a touch would bring up the phone's keyboard. */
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
      // A page that opens another at once takes the focus along when it is covered.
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
 * A browser drops the keyboard's focus with the page that held it, and with a button that rests while it
 * is busy. It goes to the heading of what opens, and back to where it was when that closes. Gives what is
 * to be called whenever another page shows.
 */
export function useBrowserFocus() {
  const [focus] = useState(() => (Platform.OS === 'web' ? watchFocus() : undefined))
  useEffect(() => focus?.start(), [focus])
  return focus?.settle
}
