/*
 * Lays out a page of instructions purely from its props: a picture with an optional badge over it,
 * the lines as bullet points, then any children, and a button at the foot. It keeps no state, so
 * the caller decides what a press does and when the button is busy.
 */
import { type ReactNode } from 'react'
import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native'

import { Button, Colors, Page, Space, Text, Type } from '@/ui'

interface GuideProps {
  title: string
  picture: ImageSourcePropType | undefined
  /**
   * Each line is also its React key, so two equal lines in one guide would clash.
   */
  lines: string[]
  /** Over the picture's corner. */
  badge?: ReactNode
  /** Under the lines. */
  children?: ReactNode
  /**
   * Without it the page gets no foot; otherwise its fields go to the button unchanged.
   */
  button?: { label: string; onPress(): void; busy?: boolean }
}

/** One step on the way of a device into the house: a picture, what to do, and a button. */
export const Guide = ({ title, picture, lines, badge, children, button }: GuideProps) => (
  <Page
    title={title}
    style={styles.page}
    contentStyle={styles.content}
    foot={button && <Button {...button} />}
  >
    <View>
      <Image source={picture} style={styles.picture} resizeMode="contain" />
      <View style={styles.badge}>{badge}</View>
    </View>
    {lines.map((line) => (
      <View key={line} style={styles.line}>
        <View style={styles.dot} />
        <Text style={styles.text}>{line}</Text>
      </View>
    ))}
    {children}
  </Page>
)

const styles = StyleSheet.create({
  page: { backgroundColor: Colors.white },
  content: { gap: Space.m, paddingHorizontal: Space.l },
  picture: { width: '100%', aspectRatio: 750 / 588 },
  badge: { position: 'absolute', top: Space.m, end: 0 },
  line: { flexDirection: 'row', gap: Space.m },
  dot: { width: 8, height: 8, marginTop: 8, borderRadius: 4, backgroundColor: Colors.green },
  text: { ...Type.row, flex: 1, lineHeight: 24 },
})
