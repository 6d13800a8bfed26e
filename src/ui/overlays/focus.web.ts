import { type View } from 'react-native'

export type Focused = unknown

export const focused = (): Focused => document.activeElement

/** What a layer is about: first whatever names itself. */
const focusTargets = ['[role=dialog]', '[role=menu]', '[role=progressbar]']

const hasFocus = () => document.activeElement && document.activeElement !== document.body

export function moveFocusInto(view: View | null, openers: Focused[]) {
  const layer = view as unknown as HTMLElement
  if (!layer.contains(document.activeElement)) {
    // The dialog itself, so that its name is read first and no key held down presses its first button.
    const found = focusTargets.map((kind) => layer.querySelector<HTMLElement>(kind))
    const dialog = found.find((one) => !!one) ?? layer
    // A menu is called what its button is.
    const opener = openers[0] as HTMLElement | undefined
    if (dialog.role === 'menu' && !dialog.ariaLabel && opener) {
      dialog.ariaLabel = opener.ariaLabel ?? opener.textContent
    }
    dialog.tabIndex = -1
    dialog.style.outline = 'none'
    // It may still be on its way into the window, which must not scroll to meet it.
    dialog.focus({ preventScroll: true })
  }
  return () => {
    if (hasFocus()) return
    // What has opened this may have gone in the meantime, with a sheet of its own.
    const opener = (openers as HTMLElement[]).find(
      (one) => one?.isConnected && !one.closest('[inert]'),
    )
    opener?.focus({ preventScroll: true })
  }
}
