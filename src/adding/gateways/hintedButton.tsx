import { type ComponentProps } from 'react'
import { StyleSheet, View } from 'react-native'

import { Button, Colors, Space, Text, Type } from '@/ui'

interface WayProps extends ComponentProps<typeof Button> {
  /** What it leads to. */
  hint?: string
}

/** One of several ways into a house. */
export const HintedButton = ({ hint, ...button }: WayProps) => (
  <View style={styles.way}>
    <Button {...button} />
    {!!hint && <Text style={styles.hint}>{hint}</Text>}
  </View>
)

const styles = StyleSheet.create({
  way: { gap: Space.s },
  hint: { ...Type.hint, color: Colors.threeFsColor, textAlign: 'center' },
})
