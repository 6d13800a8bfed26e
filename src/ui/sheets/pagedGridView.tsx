/*
 * Splits the items into pages as wide as the grid and lays these side by side in a horizontal
 * scroll view that stops at whole pages. Scrolling is the only source of the current page: a press
 * on a dot just scrolls the strip, and the scroll events then move the highlight. With a single
 * page there are no dots, but their height stays reserved.
 */
import { useRef, useState, type ReactNode } from 'react'
import { ScrollView, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { Colors } from '../colors'
import { chunk } from '../chunk'
import { Pressable } from '../pressable'
import { scrolledFromStart, scrollFromStart } from '../horizontalScroll'

const DOTS_HEIGHT = 16
/**
 * Extends the touch area of a dot to 10 + 16 + 18 = 44 points in height.
 */
const DOT_HIT_SLOP = { top: 10, bottom: 18 }

interface PagedGridViewProps<Item> {
  /**
   * Pages and cells are keyed by position, so after a change of `data` a cell's state stays with
   * its place, not with its item.
   */
  data: Item[]
  renderItem(item: Item): ReactNode
  onClickItem?(item: Item): void
  /**
   * Sets only `aria-pressed`; `renderItem` has to draw the selection itself.
   */
  isChosen?(item: Item): boolean
  /**
   * Not derived from the rows and columns: above `pageRows * itemsPerRow`, the surplus items wrap
   * into a row below the visible height.
   */
  pageItemCount?: number
  pageRows?: number
  itemsPerRow?: number
  style?: ViewStyle & { width: number; height: number }
  indicatorColor?: string
  indicatorStyle?: StyleProp<ViewStyle>
}

/** Grid of items on pages that are swiped horizontally. */
export function PagedGridView<Item>({
  data,
  renderItem,
  onClickItem,
  isChosen,
  pageItemCount = 8,
  pageRows = 2,
  itemsPerRow = 4,
  style = { width: 320, height: 156 },
  indicatorColor = Colors.yellowGreen,
  indicatorStyle,
}: PagedGridViewProps<Item>) {
  const strip = useRef<ScrollView>(null)
  // Changes 10 points before a page is fully reached: at a width of 320, an offset of 309 still
  // gives page 0 and 310 gives page 1.
  const [current, setCurrent] = useState(0)
  const { width, height } = style
  const pages = chunk(data, pageItemCount)
  // With the defaults, a cell is 320 / 4 = 80 wide and (156 - 16) / 2 = 70 high.
  const item = { width: width / itemsPerRow, height: (height - DOTS_HEIGHT) / pageRows }

  return (
    <View style={[styles.grid, style]}>
      <ScrollView
        ref={strip}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        style={{ height: height - DOTS_HEIGHT }}
        scrollEventThrottle={64}
        onScroll={({ nativeEvent }) =>
          setCurrent(Math.floor((scrolledFromStart(nativeEvent) + 10) / width))
        }
      >
        {pages.map((items, page) => (
          <View key={page} style={[styles.page, { width }]}>
            {items.map((entry, index) => (
              <Pressable
                key={index}
                role="button"
                {...{ 'aria-pressed': isChosen?.(entry) }}
                style={item}
                disabled={!onClickItem}
                onPress={() => onClickItem?.(entry)}
              >
                {renderItem(entry)}
              </Pressable>
            ))}
          </View>
        ))}
      </ScrollView>
      {pages.length > 1 && (
        <View style={styles.dots}>
          {pages.map((_, page) => (
            <Pressable
              key={page}
              role="button"
              aria-label={`${page + 1}/${pages.length}`}
              aria-current={page === current || undefined}
              hitSlop={DOT_HIT_SLOP}
              style={styles.dotPlace}
              onPress={() =>
                scrollFromStart(strip.current, page * width, (pages.length - 1) * width)
              }
            >
              <View
                style={[
                  styles.dot,
                  indicatorStyle,
                  page === current && { backgroundColor: indicatorColor },
                ]}
              />
            </Pressable>
          ))}
        </View>
      )}
    </View>
  )
}

/**
 * The rows come from `flexWrap`: once the cells fill the page's width, the next one starts a new
 * row.
 */
const styles = StyleSheet.create({
  grid: { backgroundColor: Colors.gray },
  page: { flexDirection: 'row', flexWrap: 'wrap', alignContent: 'flex-start' },
  dots: {
    height: DOTS_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
  dotPlace: { height: DOTS_HEIGHT, justifyContent: 'center', paddingHorizontal: 10 },
  dot: { width: 10, height: 10, borderRadius: 5, backgroundColor: '#E9E9E9' },
})
