/*
 * Provides the labelled text inputs of the light and dimmer forms, in three layers. The innermost
 * draws the field, the next limits typing to whole numbers up to a maximum, and the outermost
 * converts between text and a percentage. Values stay with the caller.
 */
import { useState } from 'react'
import { StyleSheet, View, type TextInputProps } from 'react-native'

import { withUnit } from '@/i18n'
import { Colors, Height, Radius, Space, Text, TextInput, Type } from '@/ui'

/** Text field with its label above; several fit side by side. */
export const StateField = ({ label, ...input }: TextInputProps & { label: string }) => (
  <View style={styles.field}>
    <Text style={styles.label} numberOfLines={1}>
      {label}
    </Text>
    <TextInput aria-label={label} returnKeyType="done" {...input} style={styles.input} />
  </View>
)

interface NumberFieldProps {
  label: string
  value: string | number
  unit?: string
  /**
   * Inclusive; a number above it leaves the value unchanged rather than being cut down to it.
   */
  max: number
  isEnabled?: boolean
  /** Called with an empty string when the field is cleared. */
  onChange(value: string): void
}

/** Text field for a whole number between 0 and a maximum; any other input is ignored. */
export function NumberField(props: NumberFieldProps) {
  const { label, value, unit = '', max, isEnabled = true, onChange } = props
  // The unit is hidden during typing; otherwise the first backspace would remove only the "%" and
  // leave the number as it was.
  const [isFocused, setFocused] = useState(false)

  function type(text: string) {
    // Leading zeros and trailing characters are dropped, so "05" becomes 5 and "12a" becomes 12.
    // Text without a leading number gives NaN, which fails both comparisons below.
    const number = parseInt(text, 10)
    if (text === '') onChange('')
    else if (number >= 0 && number <= max) onChange(String(number))
  }

  return (
    <StateField
      label={label}
      keyboardType="number-pad"
      editable={isEnabled}
      value={isFocused || value === '' ? String(value) : withUnit(value, unit)}
      onChangeText={type}
      onFocus={() => setFocused(true)}
      onBlur={() => setFocused(false)}
    />
  )
}

interface PercentFieldProps extends Pick<NumberFieldProps, 'label' | 'isEnabled'> {
  value: number
  onChange(value: number): void
}

/**
 * `Number('')` is 0, so clearing the field sets 0 %.
 */
export const PercentField = ({ onChange, ...field }: PercentFieldProps) => (
  <NumberField {...field} unit="%" max={100} onChange={(text) => onChange(Number(text))} />
)

const styles = StyleSheet.create({
  field: { flex: 1, gap: Space.xs },
  label: { ...Type.hint, color: Colors.threeFsColor },
  input: {
    ...Type.row,
    height: Height.touch,
    paddingHorizontal: Space.m,
    borderWidth: 1,
    borderRadius: Radius.tile,
    backgroundColor: Colors.grayBgColor,
    color: Colors.twoFsColor,
  },
})
