import { type ComponentProps } from 'react'
import { StyleSheet, View } from 'react-native'

import { Button, Colors, Space, Text, Type } from '@/ui'

interface HintedButtonProps extends ComponentProps<typeof Button> {
  hint?: string
}

/** Button with a text below it that explains what the button does. */
export const HintedButton = ({ hint, ...button }: HintedButtonProps) => (
  <View style={styles.container}>
    <Button {...button} />
    {!!hint && <Text style={styles.hint}>{hint}</Text>}
  </View>
)

const styles = StyleSheet.create({
  container: { gap: Space.s },
  hint: { ...Type.hint, color: Colors.threeFsColor, textAlign: 'center' },
})
