import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { Colors, Text, TextInput, Directed } from '@/ui'

import { codeOf, colourOfCode, typedCode } from './colours'

interface ColourCodeProps {
  colour: string
  onChange(colour: string): void
}

/** Text field for the colour code. A valid code is applied when the field loses the focus. */
export function ColourCode({ colour, onChange }: ColourCodeProps) {
  const [typed, setTyped] = useState<string>()
  const code = codeOf(colour)

  function leave() {
    const entered = typed && colourOfCode(typed)
    if (entered && typed !== code) onChange(entered)
    setTyped(undefined)
  }
  // On phones, a field that is unmounted together with its panel gets no blur event, so apply the
  // colour here.
  const close = useEffectEvent(leave)
  useEffect(() => () => close(), [])

  return (
    <Directed to="ltr">
      <TextInput
        aria-label="RGB"
        style={styles.field}
        value={typed ?? code}
        onChangeText={(text) => setTyped(typedCode(text, typed ?? code))}
        onBlur={leave}
        returnKeyType="done"
        autoCapitalize="characters"
        autoCorrect={false}
        spellCheck={false}
      />
      <View style={styles.labelPlace}>
        <Text style={styles.label}>RGB:</Text>
      </View>
    </Directed>
  )
}

const styles = StyleSheet.create({
  labelPlace: { position: 'absolute', top: 5, width: '100%', pointerEvents: 'none' },
  label: { color: Colors.threeFsColor, fontSize: 11, textAlign: 'center' },
  field: {
    width: 80,
    height: 46,
    paddingTop: 17,
    paddingBottom: 4,
    paddingHorizontal: 0,
    borderWidth: 1,
    borderRadius: 12,
    backgroundColor: Colors.grayBgColor,
    color: Colors.twoFsColor,
    fontSize: 16,
    // Makes room for the widest code, #DDDDDD.
    letterSpacing: -0.5,
    textAlign: 'center',
  },
})
