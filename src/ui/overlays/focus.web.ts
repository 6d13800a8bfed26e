import { type View } from 'react-native'

export type Focused = unknown

export const focused = (): Focused => document.activeElement

/** Elements of an overlay that can get the keyboard focus when it opens, in order of preference. */
const focusTargets = ['[role=dialog]', '[role=menu]', '[role=progressbar]']

const hasFocus = () => document.activeElement && document.activeElement !== document.body

export function moveFocusInto(view: View | null, openers: Focused[]) {
  const layer = view as unknown as HTMLElement
  if (!layer.contains(document.activeElement)) {
    // Focus the dialog itself, not its first button: screen readers then read the dialog's name
    // first, and a key that is still held down doesn't press the button.
    const found = focusTargets.map((kind) => layer.querySelector<HTMLElement>(kind))
    const dialog = found.find((one) => !!one) ?? layer
    // A menu without a label gets the label of the button that opened it.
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
    // Return the focus to the element that opened this overlay. That element may be gone, for
    // instance because its own sheet was closed: then use the latest opener that is still there.
    const opener = (openers as HTMLElement[]).find(
      (one) => one?.isConnected && !one.closest('[inert]'),
    )
    opener?.focus({ preventScroll: true })
  }
}
