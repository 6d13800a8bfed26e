import { type Ref } from 'react'
import { FlatList, StyleSheet, View, type FlatListProps } from 'react-native'

import { closeSwipedRow } from '../rows'
import { useDeferredRender } from '../deferred'

/** How much a list draws: a few rows between two frames, and what is two screens away when it comes nearer. */
export const renderLimits = { initialNumToRender: 10, maxToRenderPerBatch: 4, windowSize: 5 }

export interface LongListProps<Item> extends FlatListProps<Item> {
  ref?: Ref<FlatList<Item>>
  /** Where all rows are equally high: then nothing has to be measured. */
  rowHeight?: number
}

/**
 * Any number of rows, of which only those in sight and near it are drawn. They stay as they are when the list
 * is drawn anew if they are made with `keptRow`.
 */
export function LongList<Item>({ rowHeight, ...list }: LongListProps<Item>) {
  const isDrawn = useDeferredRender()
  if (!isDrawn) return <View style={[styles.place, list.style]} />
  return (
    <FlatList
      {...renderLimits}
      // A sticky row turns clipping off on Android, which then loses the rows that have no size yet.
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

const styles = StyleSheet.create({ place: { flexGrow: 1, flexShrink: 1 } })
