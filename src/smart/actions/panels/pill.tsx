/*
 * A radio button in the shape of a pill, which holds no state: the parent passes `isChosen` and
 * changes it after `onPress`. The parent also supplies the surrounding radio group.
 */
import { StyleSheet, type PressableProps, type StyleProp, type ViewStyle } from 'react-native'

import { Colors, FittingText, Height, Pressable, Radius, Space, Type } from '@/ui'

/**
 * `onLayout`, `onFocus` and `onPress` reach the `Pressable` together through the rest props.
 */
interface PillProps extends Pick<PressableProps, 'onLayout' | 'onFocus'> {
  label: string
  isChosen: boolean
  /**
   * Applied last, so it overrides the pill's own styles; `LightPanel` sets a width this way,
   * `LightOnOptions` a flex.
   */
  style?: StyleProp<ViewStyle>
  onPress(): void
}

/** Radio button with a short text; several fit in a row. */
export const Pill = ({ label, isChosen, style, ...events }: PillProps) => (
  <Pressable
    role="radio"
    aria-checked={isChosen}
    aria-label={label}
    style={[styles.pill, isChosen && styles.chosen, style]}
    {...events}
  >
    <FittingText style={[styles.label, isChosen && styles.light]} numberOfLines={2}>
      {label}
    </FittingText>
  </Pressable>
)

const styles = StyleSheet.create({
  pill: {
    height: Height.touch,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: Space.m,
    borderRadius: Radius.pill,
    backgroundColor: Colors.grayBgColor,
  },
  chosen: { backgroundColor: Colors.greenGround },
  label: { ...Type.body, textAlign: 'center' },
  light: { color: Colors.white },
})
