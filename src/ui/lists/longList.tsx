import { type Ref } from 'react'
import { FlatList, StyleSheet, View, type FlatListProps } from 'react-native'

import { closeSwipedRow } from '../rows'
import { useDeferredRender } from '../deferred'

/**
 * `FlatList` settings that render little at once: a few rows per frame, and rows up to two screens
 * away.
 */
export const renderLimits = { initialNumToRender: 10, maxToRenderPerBatch: 4, windowSize: 5 }

export interface LongListProps<Item> extends FlatListProps<Item> {
  ref?: Ref<FlatList<Item>>
  /** Height of each row, if all are equally high: then no row has to be measured. */
  rowHeight?: number
}

/**
 * Virtualised list: renders only the rows in view and near it. Rows made with `memoRow` don't
 * re-render with the list.
 */
export function LongList<Item>({ rowHeight, ...list }: LongListProps<Item>) {
  const isDrawn = useDeferredRender()
  if (!isDrawn) return <View style={[styles.container, list.style]} />
  return (
    <FlatList
      {...renderLimits}
      // Clipping is off from the start: on Android, React Native would turn it off once there is a
      // sticky row, and then lose the rows that aren't measured yet.
      {...(list.stickyHeaderIndices && { removeClippedSubviews: false })}
      onScrollBeginDrag={closeSwipedRow}
      getItemLayout={
        rowHeight === undefined
          ? undefined
          : (_, index) => ({ index, length: rowHeight, offset: rowHeight * index })
      }
      {...list}
    />
  )
}

const styles = StyleSheet.create({ container: { flexGrow: 1, flexShrink: 1 } })
