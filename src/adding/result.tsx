/*
 * Shows the outcome of a flow from its props alone: picture and name, then the error message if
 * there is one, then the hints. Success and error share this layout and differ only in what the
 * caller passes, including the buttons, which go to the foot of the page.
 */
import { type ReactNode } from 'react'
import { Image, StyleSheet, type ImageSourcePropType } from 'react-native'

import { Colors, Page, Space, Text, Type } from '@/ui'

interface ResultProps {
  title?: string
  picture: ImageSourcePropType
  name: string
  /** Error message. */
  failure?: string
  /**
   * Each hint is also its React key, so the texts must differ from each other.
   */
  hints?: string[]
  /** Buttons at the bottom. */
  children: ReactNode
}

/** Success or error page at the end of a flow. */
export const ResultPage = ({
  title = '',
  picture,
  name,
  failure,
  hints = [],
  children,
}: ResultProps) => (
  <Page title={title} contentStyle={styles.content} foot={children}>
    <Image source={picture} style={styles.picture} resizeMode="contain" />
    <Text role="heading" style={styles.name}>
      {name}
    </Text>
    {!!failure && <Text style={styles.failure}>{failure}</Text>}
    {hints.map((hint) => (
      <Text key={hint} style={styles.hint}>
        {hint}
      </Text>
    ))}
  </Page>
)

/**
 * The content grows to fill the free height, without which there would be nothing to centre it in.
 */
const styles = StyleSheet.create({
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Space.m,
    padding: Space.xl,
  },
  picture: { width: 90, height: 90 },
  name: { ...Type.title, textAlign: 'center' },
  failure: { ...Type.row, color: Colors.red, textAlign: 'center' },
  hint: { ...Type.body, color: Colors.threeFsColor, lineHeight: 20, textAlign: 'center' },
})
