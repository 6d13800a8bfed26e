import { useEffect, useState } from 'react'
import { Keyboard, Platform, StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'
import { Colors, Directed, Radius, Text, TextInput } from '@/ui'

export const CODE_LENGTH = 4

/**
 * Extracts the digits from a text that was typed, pasted or autofilled. A pasted message may contain
 * other numbers: if only one has exactly four digits, it is the code.
 */
export function codeIn(text: string) {
  const numbers = text.match(/\d+/g) ?? []
  const [code, another] = numbers.filter(({ length }) => length === CODE_LENGTH)
  return code && !another ? code : numbers.join('')
}

interface CodeFieldProps {
  code: string
  onChange(code: string): void
}

/**
 * Input for a verification code, with a box for each digit. An invisible text field covers the
 * boxes, so that the user can paste a code with a long press.
 */
export function CodeField({ code, onChange }: CodeFieldProps) {
  const [isFocused, setFocused] = useState(false)

  // Blurs the field when the user closes the keyboard: tapping a field that is still focused
  // wouldn't open the keyboard again.
  useEffect(() => {
    const listener = Keyboard.addListener('keyboardDidHide', Keyboard.dismiss)
    return () => listener.remove()
  }, [])

  return (
    // Codes are read from left to right in every language.
    <Directed to="ltr" style={styles.row}>
      {Array.from({ length: CODE_LENGTH }, (_, index) => (
        <View
          key={index}
          aria-hidden
          style={[styles.box, isFocused && index === code.length && styles.next]}
        >
          <Text style={styles.digit}>{code[index]}</Text>
        </View>
      ))}
      <TextInput
        autoFocus
        caretHidden
        aria-label={lan_str('registered_Verification_code')}
        value={code}
        onChangeText={(text) => onChange(codeIn(text))}
        keyboardType="number-pad"
        returnKeyType="done"
        // In browsers, a second Enter that was meant for the previous page arrives in this field,
        // and would take the focus from it.
        blurOnSubmit={Platform.OS !== 'web'}
        textContentType="oneTimeCode"
        autoComplete="one-time-code"
        selectionColor={Colors.clear}
        style={styles.field}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
      />
    </Directed>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between' },
  box: {
    width: 60,
    height: 50,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Radius.sheet,
    borderWidth: 2,
    borderColor: Colors.classBgColor,
    backgroundColor: Colors.classBgColor,
  },
  next: { borderColor: Colors.green, backgroundColor: Colors.white },
  digit: { color: Colors.black, fontSize: 24 },
  field: {
    ...StyleSheet.absoluteFill,
    color: Colors.clearText,
    backgroundColor: Colors.clear,
    fontSize: 24,
  },
})
