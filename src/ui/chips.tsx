/*
 * Lays out small selectable tiles, each with a label and an optional hint. A chip holds no state:
 * it draws the `isChosen` it is given and reports presses, so the caller decides whether one or
 * several can be chosen. The container supplies the wrapping row and the gaps, while the chips'
 * own widths produce the three columns.
 */
import { type ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { Colors } from './colors'
import { FittingText } from './fittingText'
import { memoRow } from './lists/memoRow'
import { Pressable } from './pressable'
import { Height, Radius, Space, Type } from './sizes'
import { Text } from './text'

interface ChipsProps {
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** Container for `Chip`s: arranges them in rows of three. */
export const Chips = ({ style, children }: ChipsProps) => (
  <View style={[styles.chips, style]}>{children}</View>
)

interface ChipProps {
  label: string
  /** Second line, in smaller grey text. */
  hint?: string
  isChosen: boolean
  disabled?: boolean
  onPress(): void
}

/**
 * An empty `hint` adds no second line. `off` changes only the opacity, so a disabled chip still
 * shows whether it is chosen.
 */
export const Chip = memoRow(({ label, hint, isChosen, disabled, onPress }: ChipProps) => (
  <Pressable
    role="checkbox"
    aria-checked={isChosen}
    disabled={disabled}
    style={[styles.chip, isChosen && styles.chosen, disabled && styles.off]}
    onPress={onPress}
  >
    <FittingText numberOfLines={2} style={[styles.label, isChosen && styles.chosenText]}>
      {label}
    </FittingText>
    {!!hint && (
      <Text style={styles.hint} numberOfLines={1}>
        {hint}
      </Text>
    )}
  </Pressable>
))

/**
 * Three bases of 30% fit in a row and a fourth would need 120%, so it wraps. `maxWidth` stops one
 * or two chips in the last row from growing across it.
 */
const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: Space.s },
  chip: {
    flexBasis: '30%',
    flexGrow: 1,
    maxWidth: '32%',
    minHeight: Height.touch,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Radius.dialog,
    // Narrow padding, as long words need the width.
    paddingHorizontal: 2,
    paddingVertical: Space.xs,
    backgroundColor: Colors.grayBgColor,
  },
  chosen: { backgroundColor: '#DDF6EC' },
  off: { opacity: 0.4 },
  label: { ...Type.small, textAlign: 'center' },
  chosenText: { color: Colors.greenText, fontWeight: '600' },
  hint: { ...Type.tiny, color: Colors.threeFsColor },
})
