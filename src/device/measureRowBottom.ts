import { type GestureResponderEvent } from 'react-native'

/** Tells where a pressed row ends, for what drops down under it. */
export function measureRowBottom(
  { currentTarget }: GestureResponderEvent,
  open: (bottom: number) => void,
) {
  currentTarget.measureInWindow((_x, y, _width, height) => open(y + height))
}
