import { createContext, use, useRef, type ReactNode } from 'react'
import { type StyleProp, type ViewStyle } from 'react-native'
import Animated from 'react-native-reanimated'

import { Directed } from '../directed'
import { closeSwipedRow } from '../rows'

import { useDragScroll, type DragPage } from './useDragScroll'

const DragPageContext = createContext<DragPage | undefined>(undefined)

export function useDragPage() {
  const page = use(DragPageContext)
  if (!page) throw new Error('SortableList must be inside a SortableScrollView')
  return page
}

interface SortableScrollViewProps {
  /** Scrolls horizontally, from left to right in every language; the lists inside run the same way. */
  isSideways?: boolean
  /** Scrolls to the end when the content grows, as new entries are added there. */
  followsEnd?: boolean
  contentContainerStyle?: StyleProp<ViewStyle>
  children: ReactNode
}

/**
 * Scroll view for `SortableList`s: it auto-scrolls while an entry is dragged near an edge of the
 * view.
 */
export function SortableScrollView(props: SortableScrollViewProps) {
  const { isSideways, followsEnd, contentContainerStyle, children } = props
  const { page, scroller } = useDragScroll(isSideways)
  const length = useRef(0)
  function follow(width: number, height: number) {
    const now = isSideways ? width : height
    if (length.current && now > length.current) scroller.ref.current?.scrollToEnd()
    length.current = now
  }
  const scrollView = (
    <DragPageContext value={page}>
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
    </DragPageContext>
  )
  return isSideways ? <Directed to="ltr">{scrollView}</Directed> : scrollView
}
