import { type View } from 'react-native'

export type Focused = unknown

export const focused = (): Focused => document.activeElement

/** Elements of a layer that get the focus, in order of preference. */
const focusTargets = ['[role=dialog]', '[role=menu]', '[role=progressbar]']

const hasFocus = () => document.activeElement && document.activeElement !== document.body

export function moveFocusInto(view: View | null, openers: Focused[]) {
  const layer = view as unknown as HTMLElement
  if (!layer.contains(document.activeElement)) {
    // Focuses the dialog itself: screen readers read its name first, and a key that is held down
    // doesn't press its first button.
    const found = focusTargets.map((kind) => layer.querySelector<HTMLElement>(kind))
    const dialog = found.find((one) => !!one) ?? layer
    // A menu without a label gets that of the button that opened it.
    const opener = openers[0] as HTMLElement | undefined
    if (dialog.role === 'menu' && !dialog.ariaLabel && opener) {
      dialog.ariaLabel = opener.ariaLabel ?? opener.textContent
    }
    dialog.tabIndex = -1
    dialog.style.outline = 'none'
    // The view may still be sliding in: without `preventScroll` the browser would scroll to it.
    dialog.focus({ preventScroll: true })
  }
  return () => {
    if (hasFocus()) return
    // The element that opened this layer may be gone, for instance with its own sheet: take the
    // latest one that is still there.
    const opener = (openers as HTMLElement[]).find(
      (one) => one?.isConnected && !one.closest('[inert]'),
    )
    opener?.focus({ preventScroll: true })
  }
}
