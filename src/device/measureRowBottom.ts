import { type GestureResponderEvent } from 'react-native'

/** Measures where a pressed row ends on the screen, to open a menu below it. */
export function measureRowBottom(
  { currentTarget }: GestureResponderEvent,
  open: (bottom: number) => void,
) {
  currentTarget.measureInWindow((_x, y, _width, height) => open(y + height))
}
