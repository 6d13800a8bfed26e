import { useState } from 'react'
import { StyleSheet, type TextInputChangeEvent, type TextInputProps } from 'react-native'

import { Colors, Directed, Radius, Space, TextInput, Type } from '@/ui'

import { caretAfter, shownData, typedData, type Format } from './instructions'

interface DataFieldProps extends Pick<TextInputProps, 'placeholder' | 'aria-label'> {
  format: Format
  data: string
  onChange(data: string): void
}

/** Where the caret stood right after the change: phones tell it with the event, browsers by the field. */
function caretIn({ nativeEvent, target }: TextInputChangeEvent): number {
  const { selection } = nativeEvent as { selection?: { end: number } }
  const field = target as unknown as { selectionEnd?: number | null }
  return selection?.end ?? field.selectionEnd ?? nativeEvent.text.length
}

/** Takes what goes over a serial line. */
export function DataField({ format, data, onChange, ...input }: DataFieldProps) {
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
        value={shownData(format, data)}
        selection={caret === undefined ? undefined : { start: caret, end: caret }}
        onSelectionChange={() => setCaret(undefined)}
        onChange={(event) => {
          const { text } = event.nativeEvent
          const next = typedData(format, text, data)
          const isAsTyped = shownData(format, next) === text
          setCaret(isAsTyped ? undefined : caretAfter(format, text, caretIn(event), next))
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
    borderWidth: 1,
    borderRadius: Radius.tile,
    backgroundColor: Colors.grayBgColor,
    color: Colors.twoFsColor,
    textAlign: 'left',
    textAlignVertical: 'top',
  },
})
