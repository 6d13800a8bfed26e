import { FlatList, type FlatListProps } from 'react-native'

import { closeSwipedRow } from '../rows'

export interface LongListProps<Item> extends FlatListProps<Item> {
  ref?: React.Ref<FlatList<Item>>
  /** Where all rows are equally high: then nothing has to be measured. */
  rowHeight?: number
}

/**
 * Any number of rows, of which only those in sight and near it are drawn. They stay as they are when the list
 * is drawn anew if they are made with `keptRow`.
 */
export const LongList = <Item,>({ rowHeight, ...list }: LongListProps<Item>) => (
  <FlatList
    // A phone draws a few rows between two frames, and what is two screens away waits until it comes nearer.
    maxToRenderPerBatch={4}
    windowSize={5}
    onScrollBeginDrag={closeSwipedRow}
    getItemLayout={
      rowHeight === undefined
        ? undefined
        : (_, index) => ({ index, length: rowHeight, offset: rowHeight * index })
    }
    {...list}
  />
)
