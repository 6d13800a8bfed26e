import { useState } from 'react'
import { StyleSheet, type TextInputProps } from 'react-native'

import { Colors, Directed, Radius, Space, TextInput, Type } from '@/ui'

import { caretAfter, shownData, typedData, type Format } from './instructions'

interface DataFieldProps extends Pick<TextInputProps, 'placeholder' | 'aria-label'> {
  format: Format
  data: string
  onChange(data: string): void
}

/** Takes what goes over a serial line. */
export function DataField({ format, data, onChange, ...input }: DataFieldProps) {
  const shown = shownData(format, data)
  /** A text that is shown otherwise than it was typed would send the next sign to its end. */
  const [caret, setCaret] = useState<number>()
  // Bytes follow each other from the left in every language.
  return (
    <Directed to="ltr">
      <TextInput
        {...input}
        multiline
        autoCapitalize="none"
        autoCorrect={false}
        spellCheck={false}
        value={shown}
        selection={caret === undefined ? undefined : { start: caret, end: caret }}
        onSelectionChange={() => setCaret(undefined)}
        onChangeText={(text) => {
          const next = typedData(format, text, data)
          if (shownData(format, next) !== text) setCaret(caretAfter(format, text, shown, next))
          onChange(next)
        }}
        style={styles.input}
      />
    </Directed>
  )
}

const styles = StyleSheet.create({
  input: {
    ...Type.row,
    minHeight: 72,
    padding: Space.m,
    borderRadius: Radius.tile,
    backgroundColor: Colors.grayBgColor,
    color: Colors.twoFsColor,
    textAlign: 'left',
    textAlignVertical: 'top',
    outlineColor: Colors.green,
  },
})
