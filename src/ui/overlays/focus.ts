import { type View } from 'react-native'

/** The element with the keyboard focus. Phones manage the focus themselves, so there it is undefined. */
export type Focused = unknown

export const focused = (): Focused => undefined

/**
 * Does nothing on phones. In browsers it moves the keyboard focus into an opened view, and returns
 * a function that gives it back to the opener.
 */
export function moveFocusInto(_view: View | null, _openers: Focused[]): (() => void) | undefined {
  return undefined
}
