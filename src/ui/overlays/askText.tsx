/*
 * Asks the user for a text in a dialog and hands the answer back as a promise. The field keeps its
 * own state for display and reports each change to a variable beside the promise, which the
 * confirm button and the keyboard's submit key both read. Only the first call of `resolve` counts,
 * so the text must be passed on before the dialog reports that it has closed.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { Space } from '../sizes'
import { TextField } from '../textField'

import { ZMDialog } from './dialog'

interface Question {
  title: string
  placeholder?: string
  /** Initial text. */
  text?: string
  maxLength?: number
}

interface FieldProps extends Question {
  onChange(text: string): void
  onDone(): void
}

function Field({ title, text: former = '', onChange, onDone, ...input }: FieldProps) {
  const [text, setText] = useState(former)
  return (
    <View style={styles.field}>
      <TextField
        autoFocus
        isName
        aria-label={title}
        {...input}
        value={text}
        onChangeText={(typed) => {
          setText(typed)
          onChange(typed)
        }}
        onSubmitEditing={onDone}
      />
    </View>
  )
}

/**
 * Dialog with a text field for a name; resolves with the typed text, or undefined if the user
 * cancels.
 */
export const askText = (question: Question) =>
  new Promise<string | undefined>((resolve) => {
    // The dialog's buttons can't see the field's state, so the text is mirrored here. An untouched
    // field gives the initial text, an emptied one gives '' and not undefined.
    let text = question.text ?? ''
    const done = () => resolve(text)
    const dialog = new ZMDialog({
      title: question.title,
      body: (
        <Field
          {...question}
          onChange={(typed) => {
            text = typed
          }}
          onDone={() => {
            done()
            dialog.close()
          }}
        />
      ),
      confirmCallback: done,
      // Also runs after a confirmed answer, but has no effect then, as the promise is already
      // settled.
      onClosed: () => resolve(undefined),
    })
    dialog.open()
  })

const styles = StyleSheet.create({
  field: { paddingHorizontal: Space.xl, paddingBottom: Space.l },
})
