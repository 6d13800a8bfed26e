/*
 * Ties one scroll view to the drag state that `useDragScroll` makes for it: the ref, animated
 * props and layout handler go to the scroll view, while the page goes down through context to
 * whatever calls the hook below.
 */
import { createContext, use, type ReactNode } from 'react'
import { type StyleProp, type ViewStyle } from 'react-native'
import Animated from 'react-native-reanimated'

import { closeSwipedRow } from '../rows'

import { useDragScroll, type DragPage } from './useDragScroll'

const Area = createContext<DragPage | undefined>(undefined)

export function useSortArea() {
  const page = use(Area)
  // Without a provider the context is undefined; throwing here also narrows the type, so callers
  // get a `DragPage` without a check.
  if (!page) throw new Error('a SortableList stands in a SortArea')
  return page
}

interface SortAreaProps {
  contentContainerStyle?: StyleProp<ViewStyle>
  children: ReactNode
}

/** Scrolls what it holds, sortable lists among it, also under an entry that is dragged to its edge. */
export function SortArea({ contentContainerStyle, children }: SortAreaProps) {
  const { page, scroller } = useDragScroll()
  return (
    <Area value={page}>
      <Animated.ScrollView
        {...scroller}
        onScrollBeginDrag={closeSwipedRow}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={contentContainerStyle}
      >
        {children}
      </Animated.ScrollView>
    </Area>
  )
}
