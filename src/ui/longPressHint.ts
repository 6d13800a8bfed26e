import { type AccessibilityActionEvent } from 'react-native'

const HOLD = 'longpress'

/**
 * Props that name what a long press does: as an accessibility action for screen readers, and in
 * browsers as a hint on keyboard focus. The long press itself needs its own handler.
 */
export const longPressHint = (purpose: string, act: () => void) => ({
  accessibilityActions: [{ name: HOLD, label: purpose }],
  onAccessibilityAction({ nativeEvent }: AccessibilityActionEvent) {
    if (nativeEvent.actionName === HOLD) act()
  },
  dataSet: { held: purpose },
})
