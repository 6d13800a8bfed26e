import { type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { Space } from '../sizes'
import { Text } from '../text'

interface SheetHeaderProps {
  title: string
  /** Buttons at either end: a `HeaderButton` or a `BackButton`. */
  start?: ReactNode
  end?: ReactNode
}

/** Header of a sheet: the title in the middle, and buttons at the sides. */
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
  // The same minimum width on both sides centres the title, unless a button is wider.
  side: { minWidth: '20%', alignItems: 'flex-start' },
  margin: { width: Space.l },
  end: { alignItems: 'flex-end' },
  // `minWidth: 0` lets a long word break, instead of pushing the buttons out.
  title: {
    flex: 1,
    minWidth: 0,
    fontSize: 20,
    fontWeight: '600',
    lineHeight: 24,
    // Room for Thai tone marks, which are higher than the line.
    paddingTop: 5,
    marginTop: -5,
    textAlign: 'center',
  },
})
