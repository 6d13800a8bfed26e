import { type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { Space } from '../sizes'
import { Text } from '../text'

interface SheetHeaderProps {
  title: string
  /** What stands at either end: a `HeaderButton`, a `BackButton`. */
  start?: ReactNode
  end?: ReactNode
}

/** The head of every sheet: its title in the middle, and a way out and on at the sides. */
export const SheetHeader = ({ title, start, end }: SheetHeaderProps) => {
  const side = start || end ? styles.side : styles.margin
  return (
    <View style={styles.header}>
      <View style={side}>{start}</View>
      <Text role="heading" style={styles.title} numberOfLines={2}>
        {title}
      </Text>
      <View style={[side, styles.end]}>{end}</View>
    </View>
  )
}

const styles = StyleSheet.create({
  header: { height: 66, flexDirection: 'row', alignItems: 'center' },
  // Equal for common buttons, so that the title stands in the middle; a wider one moves it.
  side: { minWidth: '20%', alignItems: 'flex-start' },
  margin: { width: Space.l },
  end: { alignItems: 'flex-end' },
  // A long word breaks, and doesn't push out what stands beside it.
  title: {
    flex: 1,
    minWidth: 0,
    fontSize: 20,
    fontWeight: '600',
    lineHeight: 24,
    textAlign: 'center',
  },
})
