import { StyleSheet } from 'react-native'

import { Colors } from './colors'
import { Pressable } from './pressable'
import { Height, Type } from './sizes'
import { Text } from './text'

interface LinkProps {
  label: string
  onPress(): void
}

/** Text link to help or settings, below the main action. */
export const Link = ({ label, onPress }: LinkProps) => (
  <Pressable role="link" style={styles.link} onPress={onPress}>
    <Text style={styles.text}>{label}</Text>
  </Pressable>
)

const styles = StyleSheet.create({
  link: { minHeight: Height.touch, alignSelf: 'center', justifyContent: 'center' },
  text: {
    ...Type.body,
    color: Colors.greenText,
    textAlign: 'center',
    textDecorationLine: 'underline',
  },
})
