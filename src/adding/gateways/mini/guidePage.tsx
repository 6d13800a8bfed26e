/*
 * Provides the layout and the controls for instructions about a mini gateway: a picture on a white
 * band, a list of dotted lines, and whatever the caller puts below. It keeps no state; the caller
 * holds the value of the checkbox and decides what the foot does with it.
 */
import { type ReactNode } from 'react'
import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native'

import { Colors, Page, Pressable, RowCheck, Row, Space, Text, Type } from '@/ui'

interface GuidePageProps {
  title: string
  picture: ImageSourcePropType
  /**
   * The texts also serve as React keys, so no two lines of a page may be equal.
   */
  lines: string[]
  foot: ReactNode
  children?: ReactNode
}

/** Shows a mini gateway, and what to do with it. */
export const GuidePage = ({ title, picture, lines, foot, children }: GuidePageProps) => (
  <Page title={title} foot={foot}>
    <View style={styles.band}>
      <Image source={picture} style={styles.picture} resizeMode="contain" />
    </View>
    <View style={styles.lines}>
      {lines.map((line) => (
        <View key={line} style={styles.line}>
          <View style={styles.dot} />
          <Text style={styles.text}>{line}</Text>
        </View>
      ))}
    </View>
    {children}
  </Page>
)

interface DoneProps {
  label: string
  isDone: boolean
  /**
   * Gets the new value, not the old one: pressing a ticked row passes false. The tick changes only
   * when the caller passes the new `isDone` back.
   */
  onChange(isDone: boolean): void
}

/** The user has done it. */
export const Done = ({ label, isDone, onChange }: DoneProps) => (
  <Row isChosen={isDone} style={styles.done} onPress={() => onChange(!isDone)}>
    <RowCheck />
    <Text style={styles.confirmation}>{label}</Text>
  </Row>
)

export const Link = ({ label, onPress }: { label: string; onPress(): void }) => (
  <Pressable role="link" style={styles.link} onPress={onPress}>
    <Text style={styles.linkText}>{label}</Text>
  </Pressable>
)

/**
 * The dot is 6 high and starts 8 down, so its middle is at 11, close to the middle of a first text
 * line of height 21.
 */
const styles = StyleSheet.create({
  band: { alignItems: 'center', padding: Space.l, backgroundColor: Colors.white },
  picture: { width: 240, height: 200 },
  lines: { gap: Space.m, padding: Space.xl },
  line: { flexDirection: 'row', gap: Space.m },
  dot: { width: 6, height: 6, marginTop: 8, borderRadius: 3, backgroundColor: Colors.green },
  text: { ...Type.body, flex: 1, color: Colors.threeFsColor, lineHeight: 21 },
  done: { borderBottomWidth: 0 },
  confirmation: { ...Type.body, flex: 1, color: Colors.greenText },
  link: { paddingHorizontal: Space.xl, paddingVertical: Space.m },
  linkText: { ...Type.body, color: Colors.greenText },
})
