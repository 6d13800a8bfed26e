import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native'

import { Button } from '../button'
import { Colors } from '../colors'
import { Space, Type } from '../sizes'
import { Text } from '../text'

interface EmptyStateProps {
  picture: ImageSourcePropType
  text: string
  /** Button below the text, for instance to retry or to add the first entry. */
  action?: { label: string; onPress(): void }
}

/** Placeholder for a list that is empty or couldn't be loaded. */
export const EmptyState = ({ picture, text, action }: EmptyStateProps) => (
  <View style={styles.box}>
    <Image source={picture} style={styles.picture} resizeMode="contain" />
    <Text style={styles.text}>{text}</Text>
    {action && <Button {...action} style={styles.button} />}
  </View>
)

const styles = StyleSheet.create({
  box: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 32 },
  picture: { width: 200, height: 160 },
  text: {
    ...Type.body,
    marginTop: Space.l,
    color: Colors.threeFsColor,
    lineHeight: 20,
    textAlign: 'center',
  },
  button: { marginTop: Space.xl, minWidth: 180 },
})
