import { createContext, use, useRef, type ReactNode } from 'react'
import { type StyleProp, type ViewStyle } from 'react-native'
import Animated from 'react-native-reanimated'

import { Directed } from '../directed'
import { closeSwipedRow } from '../rows'

import { useDragScroll, type DragPage } from './useDragScroll'

const Area = createContext<DragPage | undefined>(undefined)

export function useSortArea() {
  const page = use(Area)
  if (!page) throw new Error('a SortableList stands in a SortArea')
  return page
}

interface SortableScrollViewProps {
  /** Scrolls from left to right, in every language, and so do the lists in it run. */
  isSideways?: boolean
  /** Goes to its end when something was added, as that is where. */
  followsEnd?: boolean
  contentContainerStyle?: StyleProp<ViewStyle>
  children: ReactNode
}

/** Scroll view for `SortableList`s: it auto-scrolls while an entry is dragged near its edge. */
export function SortableScrollView(props: SortableScrollViewProps) {
  const { isSideways, followsEnd, contentContainerStyle, children } = props
  const { page, scroller } = useDragScroll(isSideways)
  const length = useRef(0)
  function follow(width: number, height: number) {
    const now = isSideways ? width : height
    if (length.current && now > length.current) scroller.ref.current?.scrollToEnd()
    length.current = now
  }
  const area = (
    <Area value={page}>
      <Animated.ScrollView
        {...scroller}
        horizontal={isSideways}
        onContentSizeChange={followsEnd ? follow : undefined}
        onScrollBeginDrag={closeSwipedRow}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={contentContainerStyle}
      >
        {children}
      </Animated.ScrollView>
    </Area>
  )
  return isSideways ? <Directed to="ltr">{area}</Directed> : area
}
