import { type ReactNode } from 'react'
import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native'

import { Colors, Page, Space, Text, Type } from '@/ui'

interface TipProps {
  title: string
  picture?: ImageSourcePropType
  /** Content at the picture's corner, such as a countdown. */
  badge?: ReactNode
  heading?: string
  /** Steps or checks for the user, each with a bullet point unless it begins with a number. */
  steps?: string[]
  /** Text without a bullet point. */
  text?: string
  children?: ReactNode
  /** Buttons at the bottom. */
  foot?: ReactNode
}

const isNumbered = (step: string) => /^\d/.test(step)

/** Page with instructions for a new device: a picture and a few steps. */
export const InstructionPage = ({
  title,
  picture,
  badge,
  heading,
  steps = [],
  text,
  children,
  foot,
}: TipProps) => (
  <Page title={title} contentStyle={styles.content} foot={foot}>
    {picture && <Image source={picture} style={styles.picture} resizeMode="contain" />}
    {!!badge && <View style={styles.badge}>{badge}</View>}
    {!!heading && (
      <Text role="heading" style={styles.heading}>
        {heading}
      </Text>
    )}
    {steps.map((step) => (
      <View key={step} style={styles.step}>
        {!isNumbered(step) && <View style={styles.dot} />}
        <Text style={styles.words}>{step}</Text>
      </View>
    ))}
    {!!text && <Text style={styles.text}>{text}</Text>}
    {children}
  </Page>
)

const styles = StyleSheet.create({
  content: { gap: Space.l, padding: Space.xl },
  picture: { alignSelf: 'center', width: '100%', maxWidth: 300, height: 200 },
  badge: { position: 'absolute', top: Space.l, end: Space.l },
  heading: { ...Type.section, textAlign: 'center' },
  step: { flexDirection: 'row', gap: Space.m },
  dot: { width: 8, height: 8, marginTop: 7, borderRadius: 4, backgroundColor: Colors.green },
  words: { ...Type.row, flex: 1, lineHeight: 22 },
  text: { ...Type.row, color: Colors.greenText, lineHeight: 22, textAlign: 'center' },
})
