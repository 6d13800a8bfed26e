import { type ReactNode } from 'react'
import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native'

import { Colors, Page, Space, Text, Type } from '@/ui'

interface TipProps {
  title: string
  picture?: ImageSourcePropType
  /** At the picture's corner, such as how long a wait may still last. */
  badge?: ReactNode
  heading?: string
  /** What the user has to do, or to look at, each with a dot in front. */
  steps?: string[]
  /** What is told without a dot. */
  text?: string
  children?: ReactNode
  /** The ways on. */
  foot?: ReactNode
}

const isNumbered = (step: string) => /^\d/.test(step)

/** Tells in a picture and a few words what is to be done with a new device. */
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
