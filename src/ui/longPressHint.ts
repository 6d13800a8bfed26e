import { type AccessibilityActionEvent } from 'react-native'

const HOLD = 'longpress'

/**
 * Props that name the action of a long press: screen readers offer it as an accessibility action,
 * and browsers show it as a hint on keyboard focus. The long press itself needs a handler of its
 * own, such as `onLongPress`.
 */
export const longPressHint = (purpose: string, act: () => void) => ({
  accessibilityActions: [{ name: HOLD, label: purpose }],
  onAccessibilityAction({ nativeEvent }: AccessibilityActionEvent) {
    if (nativeEvent.actionName === HOLD) act()
  },
  dataSet: { held: purpose },
})
