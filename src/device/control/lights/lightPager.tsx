/*
 * Shows one page for each kind of light that the tile contains, side by side in a paging scroll
 * view, with a row of dots as tabs. The scroll position decides which dot is highlighted: pressing
 * a dot only scrolls, and the resulting scroll events update the highlight. With a single page
 * there are no dots and no swiping, and without pages nothing is drawn.
 */
import { useRef, useState } from 'react'
import { Pressable, ScrollView, StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'
import { Colors, scrolledFromStart, scrollFromStart, useFrame } from '@/ui'

import { type LightGroups } from './groupLights'
import { ColourPage, MixPage, WarmthPage } from './lightPages'

/**
 * The order here is the order of pages and dots. Each `of` must be a key of LightGroups, since it
 * selects the lights for its page.
 */
const pages = [
  { of: 'colour', Page: ColourPage, label: 'device_0_10v_mode_spec_1' },
  { of: 'warmth', Page: WarmthPage, label: 'device_0_10v_thermostat_data' },
  { of: 'mixed', Page: MixPage, label: 'device_0_10v_thermostat' },
] as const

/**
 * Swipeable pages to set all lights of a tile together: colour, colour temperature, and the mix of
 * warm and cool white.
 */
export function LightPager({ groups }: { groups: LightGroups }) {
  const { width } = useFrame()
  const scroll = useRef<ScrollView>(null)
  // Index among the shown pages, not in `pages`. It is rounded to the nearest page, so at a width
  // of 400 an offset of 620 gives 1.55 and highlights index 2.
  const [current, setCurrent] = useState(0)
  const shown = pages.filter(({ of }) => groups[of].length)
  // Has to stay below the hooks, which must run in the same order on every render.
  if (!shown.length) return null

  return (
    <View style={styles.pager}>
      <ScrollView
        ref={scroll}
        horizontal
        pagingEnabled
        scrollEnabled={shown.length > 1}
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={32}
        onScroll={({ nativeEvent }) =>
          setCurrent(Math.round(scrolledFromStart(nativeEvent) / width))
        }
      >
        {shown.map(({ of, Page }) => (
          <View key={of} style={[styles.page, { width }]}>
            <Page lights={groups[of]} />
          </View>
        ))}
      </ScrollView>
      {shown.length > 1 && (
        <View role="tablist" style={styles.dots}>
          {shown.map(({ of, label }, index) => (
            <Pressable
              key={of}
              role="tab"
              aria-label={lan_str(label)}
              aria-selected={index === current}
              style={styles.cell}
              onPress={() =>
                scrollFromStart(scroll.current, index * width, (shown.length - 1) * width)
              }
            >
              <View style={[styles.dot, index === current && styles.current]} />
            </Pressable>
          ))}
        </View>
      )}
    </View>
  )
}

/**
 * The cell is much larger than the dot inside it, which gives the small dot a comfortable area to
 * press.
 */
const styles = StyleSheet.create({
  pager: { marginTop: 12, paddingTop: 12, borderTopWidth: 1, borderTopColor: Colors.borderColor },
  page: { paddingHorizontal: 16 },
  dots: { flexDirection: 'row', justifyContent: 'center' },
  cell: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: Colors.littleGray },
  current: { backgroundColor: Colors.green },
})
