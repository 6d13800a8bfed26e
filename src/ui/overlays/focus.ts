import { type View } from 'react-native'

/** The element with the keyboard focus. Phones manage the focus themselves, so there it is undefined. */
export type Focused = unknown

export const focused = (): Focused => undefined

/**
 * Browsers only, does nothing on phones: moves the keyboard focus into a view that has just opened.
 * Returns a function that moves the focus back to the element that opened the view.
 */
export function moveFocusInto(_view: View | null, _openers: Focused[]): (() => void) | undefined {
  return undefined
}
