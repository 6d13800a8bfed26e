import { type ReactNode } from 'react'
import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native'

import { Colors, Space, Text, Type } from '@/ui'

import { PanelScroll } from './panelFrame'

interface StatePictureProps {
  picture?: ImageSourcePropType
  /** Name of the state that the picture shows. */
  text?: string
  color: string
  /** Text at the bottom of the panel. */
  hint?: string
  /** Buttons below the text. */
  children?: ReactNode
}

/**
 * Panel with one large picture of the device's state. The picture also shows that the device is
 * offline, so this panel needs no `PanelFrame`.
 */
export const StatePicture = ({ picture, text, color, hint, children }: StatePictureProps) => (
  <PanelScroll>
    <View style={styles.content}>
      <Image source={picture} style={styles.picture} resizeMode="contain" />
      <Text style={[styles.text, { color }]}>{text}</Text>
      {children}
    </View>
    {!!hint && <Text style={styles.hint}>{hint}</Text>}
  </PanelScroll>
)

const styles = StyleSheet.create({
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Space.l,
    padding: Space.l,
  },
  picture: { width: 200, height: 200 },
  text: { ...Type.title, minHeight: 24, textAlign: 'center' },
  hint: {
    ...Type.hint,
    paddingHorizontal: Space.xl,
    paddingVertical: Space.s,
    color: Colors.faintText,
    textAlign: 'center',
  },
})
