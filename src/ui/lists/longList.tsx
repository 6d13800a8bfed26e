import { type Ref } from 'react'
import { FlatList, StyleSheet, View, type FlatListProps } from 'react-native'

import { closeSwipedRow } from '../rows'
import { useDeferredRender } from '../deferred'

/**
 * `FlatList` settings that keep the app responsive: the list renders only a few rows at a time, and
 * none that are more than two screens away.
 */
export const renderLimits = { initialNumToRender: 10, maxToRenderPerBatch: 4, windowSize: 5 }

export interface LongListProps<Item> extends FlatListProps<Item> {
  ref?: Ref<FlatList<Item>>
  /** Height of each row, if all rows are equally high. The list then doesn't have to measure them. */
  rowHeight?: number
}

/**
 * Virtualised list: renders only the rows that are in view or near it. Make the rows with
 * `memoRow`, so that they don't re-render whenever the list does.
 */
export function LongList<Item>({ rowHeight, ...list }: LongListProps<Item>) {
  const isDrawn = useDeferredRender()
  if (!isDrawn) return <View style={[styles.container, list.style]} />
  return (
    <FlatList
      {...renderLimits}
      // Clipping is off from the start in a list with sticky rows. Otherwise React Native would
      // turn it off on Android when the first sticky row appears, and then lose the rows that
      // aren't measured yet.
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
