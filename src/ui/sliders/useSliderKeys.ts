import { Platform, type AccessibilityActionEvent } from 'react-native'

import { clamp } from './bounds'
import { useDebouncedCallback } from './useDebouncedCallback'

const steps: Record<string, number> = {
  ArrowUp: 1,
  ArrowDown: -1,
  ArrowRight: 1,
  ArrowLeft: -1,
  PageUp: 10,
  PageDown: -10,
  Home: -Infinity,
  End: Infinity,
}

interface SliderKeys {
  label: string
  value: number
  min: number
  max: number
  /** Text that screen readers read for the value. */
  text?: string
  isEnabled: boolean
  /** Swaps the left and right arrow keys, for RTL. */
  isMirrored?: boolean
  onStep(value: number): void
  onCommit(value: number): void
}

/** Props that make a view a slider for the keyboard and for screen readers. */
export function useSliderKeys(slider: SliderKeys) {
  const { label, value, min, max, text, isEnabled, isMirrored, onStep, onCommit } = slider
  const commit = useDebouncedCallback(onCommit)

  function move(by: number) {
    if (!isEnabled) return
    const next = clamp(value + by, min, max)
    onStep(next)
    commit.call(next)
  }

  const keyboard = {
    tabIndex: isEnabled ? 0 : -1,
    onBlur: commit.flush,
    onKeyDown(event: KeyboardEvent) {
      const step = steps[event.key]
      // Alt+Left is the browser's "back", on a Mac Command+Left.
      if (!step || event.altKey || event.metaKey) return
      event.preventDefault()
      move(isMirrored && /Left|Right/.test(event.key) ? -step : step)
    },
  }

  return {
    accessible: true,
    role: 'slider' as const,
    'aria-label': label,
    'aria-valuemin': min,
    'aria-valuemax': max,
    'aria-valuenow': value,
    'aria-valuetext': text,
    'aria-disabled': !isEnabled,
    accessibilityActions: [{ name: 'increment' }, { name: 'decrement' }],
    onAccessibilityAction: ({ nativeEvent }: AccessibilityActionEvent) =>
      move(nativeEvent.actionName === 'increment' ? 1 : -1),
    ...(Platform.OS === 'web' && (keyboard as object)),
  }
}
