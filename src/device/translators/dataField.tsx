import { useState } from 'react'
import { StyleSheet, type TextInputChangeEvent, type TextInputProps } from 'react-native'

import { Colors, Directed, Radius, Space, TextInput, Type } from '@/ui'

import { caretAfter, shownData, typedData, type Format } from './instructions'

interface DataFieldProps extends Pick<TextInputProps, 'placeholder' | 'aria-label'> {
  format: Format
  data: string
  onChange(data: string): void
}

/**
 * Position of the caret right after a change. On phones the event contains it, in browsers the text
 * field does.
 */
function caretIn({ nativeEvent, target }: TextInputChangeEvent): number {
  const { selection } = nativeEvent as { selection?: { end: number } }
  const field = target as unknown as { selectionEnd?: number | null }
  return selection?.end ?? field.selectionEnd ?? nativeEvent.text.length
}

/**
 * Whether text was inserted; only browsers report it. While an input method composes a word, the
 * field shows the typed text without the added spaces, which would look like deleted spaces.
 */
function isInsertion({ nativeEvent }: TextInputChangeEvent): boolean {
  const { isComposing, inputType } = nativeEvent as { isComposing?: boolean; inputType?: string }
  return !!isComposing || !!inputType?.startsWith('insert')
}

/** Text field for data that is sent over a serial line. */
export function DataField({ format, data, onChange, ...input }: DataFieldProps) {
  /**
   * Caret position to force after the text was reformatted; otherwise the caret would jump to the
   * end.
   */
  const [caret, setCaret] = useState<number>()
  // Bytes are written from left to right in every language, so this field isn't mirrored.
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
          const next = typedData(format, text, data, isInsertion(event))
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
