import { type View } from 'react-native'

/** What has the keyboard's focus; phones move it by themselves. */
export type Focused = unknown

export const focused = (): Focused => undefined

/** Moves the keyboard into a view that has opened; what it returns gives the focus back. */
export function moveFocusInto(_view: View | null, _openers: Focused[]): (() => void) | undefined {
  return undefined
}
