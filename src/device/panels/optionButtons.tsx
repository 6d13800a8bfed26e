import { StyleSheet, View } from 'react-native'

import { Colors, FittingText, Height, Pressable, Radius, Space, Type } from '@/ui'

interface OptionButtonsProps<Code> {
  /** Accessibility label of the group, such as the name of the setting. */
  label: string
  options: readonly (readonly [code: Code, name: string])[]
  /** Active option, or an array if several can be active at once. */
  chosen?: Code | readonly Code[]
  disabled?: boolean
  perRow?: number
  onPress(code: Code): void
}

/** The options of a setting as a grid of buttons, the active ones highlighted. */
export function OptionButtons<Code extends string>(props: OptionButtonsProps<Code>) {
  const { label, options, chosen = [], disabled, perRow = 3, onPress } = props
  const isChosen = (code: Code) => chosen.includes(code)
  const width = `${100 / perRow}%` as const
  return (
    <View role="group" aria-label={label} style={styles.buttons}>
      {options.map(([code, name]) => (
        <View key={code} style={[styles.place, { width }]}>
          <Pressable
            role="button"
            aria-label={name}
            aria-pressed={isChosen(code)}
            disabled={disabled}
            onPress={() => onPress(code)}
            style={[styles.button, isChosen(code) && styles.chosen]}
          >
            <FittingText
              style={[styles.name, disabled && styles.faint, isChosen(code) && styles.light]}
              numberOfLines={2}
            >
              {name}
            </FittingText>
          </Pressable>
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: Space.m },
  place: { padding: Space.xs },
  button: {
    minHeight: Height.touch,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: Space.xs,
    borderRadius: Radius.tile,
    backgroundColor: Colors.grayBgColor,
  },
  chosen: { backgroundColor: Colors.greenGround },
  name: { ...Type.body, textAlign: 'center' },
  faint: { color: Colors.faintText },
  light: { color: Colors.white },
})
