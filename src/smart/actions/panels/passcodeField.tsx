/*
 * Draws a passcode as dots with a blinking cursor, while an invisible text input on top takes the
 * typing. The text lives in the parent: the input reports it through `onChange`, and the dots
 * follow `value`.
 */
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, {
  cancelAnimation,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated'

import { lan_str } from '@/i18n'
import { Colors, Height, Space, TextInput } from '@/ui'

/**
 * The index is enough as a key, since the dots are identical and only their number changes.
 */
export const Dots = ({ count }: { count: number }) => (
  <View style={styles.dots}>
    {Array.from({ length: count }, (_, place) => (
      <View key={place} style={styles.dot} />
    ))}
  </View>
)

/**
 * Stands in for the input's own caret, which is hidden.
 */
function Cursor() {
  const opacity = useSharedValue(0)
  useEffect(() => {
    // Fades from 0 to 1 in 300 ms and back in another 300 ms; -1 repeats this without end, so the
    // cleanup has to cancel it.
    opacity.set(withRepeat(withTiming(1, { duration: 300 }), -1, true))
    return () => cancelAnimation(opacity)
  }, [opacity])
  const blink = useAnimatedStyle(() => ({ opacity: opacity.value }))
  return <Animated.View style={[styles.cursor, blink]} />
}

interface PasscodeFieldProps {
  value: string
  /**
   * While true, the text can't be edited, but the dots and the cursor stay visible.
   */
  isFixed: boolean
  onChange(value: string): void
}

/** Shows a dot for each character, where phones would show the last one for a moment. */
export const PasscodeField = ({ value, isFixed, onChange }: PasscodeFieldProps) => (
  <View style={styles.field}>
    <Dots count={value.length} />
    <Cursor />
    <TextInput
      aria-label={lan_str('smart_set_unlock_password')}
      autoFocus
      secureTextEntry
      autoComplete="off"
      keyboardType="number-pad"
      returnKeyType="done"
      editable={!isFixed}
      value={value}
      onChangeText={onChange}
      caretHidden
      style={styles.input}
    />
  </View>
)

/**
 * `input` fills the field absolutely with opacity 0, so it takes no space in the row and the dots
 * stay centred.
 */
const styles = StyleSheet.create({
  field: {
    minHeight: Height.button,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 1,
    borderBottomColor: Colors.borderColor,
  },
  dots: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: Space.s },
  dot: { width: 12, height: 12, borderRadius: 6, backgroundColor: Colors.twoFsColor },
  cursor: { width: 2, height: 22, marginStart: Space.xs, backgroundColor: Colors.green },
  input: { ...StyleSheet.absoluteFill, opacity: 0 },
})
