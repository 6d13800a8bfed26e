import { type AccessibilityActionEvent } from 'react-native'

const HOLD = 'longpress'

/**
 * Spread on what does something else when it is held: screen readers offer that by its name, and a
 * browser tells it to whoever comes there with the keyboard.
 */
export const longPressHint = (purpose: string, act: () => void) => ({
  accessibilityActions: [{ name: HOLD, label: purpose }],
  onAccessibilityAction({ nativeEvent }: AccessibilityActionEvent) {
    if (nativeEvent.actionName === HOLD) act()
  },
  dataSet: { held: purpose },
})
