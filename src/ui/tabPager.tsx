import { Children, useRef, useState, type ReactNode } from 'react'
import { ScrollView, StyleSheet, View, type StyleProp, type TextStyle } from 'react-native'
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated'

import { isRTL } from '@/i18n'

import { Colors } from './colors'
import { Pressable } from './pressable'
import { inertProps } from './inertProps'
import { scrollFromStart } from './horizontalScroll'
import { Text } from './text'
import { useScrollShadow } from './useScrollShadow'

const TAB_WIDTH = 80
const HEIGHT = 350
/**
 * After a press on a tab, the tab bar scrolls until at most this many other tabs are visible before
 * it.
 */
const LAST_PLACE = 3

const forward = isRTL ? -1 : 1

interface TabLooks {
  tabHeight?: number
  tabTextStyle?: StyleProp<TextStyle>
  tabBarActiveTextColor?: string
  tabBarInactiveTextColor?: string
  tabBarBackgroundColor?: string
}

interface ScrollableTabBarProps extends TabLooks {
  width: number
  tabNames: string[]
  selected: number
  /** Position of the underline as a tab index, with fractions while the pages slide. */
  position: SharedValue<number>
  onTabPress(index: number): void
}

export function ScrollableTabBar({
  width,
  tabNames,
  selected,
  position,
  onTabPress,
  tabHeight = 50,
  tabTextStyle,
  tabBarActiveTextColor = Colors.greenText,
  tabBarInactiveTextColor = Colors.twoFsColor,
  tabBarBackgroundColor,
}: ScrollableTabBarProps) {
  const strip = useRef<ScrollView>(null)
  const underline = useAnimatedStyle(() => ({
    transform: [{ translateX: position.value * TAB_WIDTH * forward }],
  }))

  function press(index: number) {
    const longest = Math.max(0, tabNames.length * TAB_WIDTH - width)
    scrollFromStart(strip.current, Math.max(0, index - LAST_PLACE) * TAB_WIDTH, longest)
    onTabPress(index)
  }

  return (
    <ScrollView
      ref={strip}
      horizontal
      role="tablist"
      showsHorizontalScrollIndicator={false}
      overScrollMode="never"
      keyboardDismissMode="on-drag"
      style={[styles.strip, { height: tabHeight, backgroundColor: tabBarBackgroundColor }]}
    >
      {tabNames.map((name, index) => (
        <Pressable
          key={name}
          role="tab"
          aria-selected={index === selected}
          style={[styles.tab, { height: tabHeight }]}
          onPress={() => press(index)}
        >
          <Text
            numberOfLines={1}
            style={[
              { color: index === selected ? tabBarActiveTextColor : tabBarInactiveTextColor },
              tabTextStyle,
            ]}
          >
            {name}
          </Text>
        </Pressable>
      ))}
      <Animated.View style={[styles.underline, underline]} />
    </ScrollView>
  )
}

function PagerPage({ children }: { children: ReactNode }) {
  const { watch, fade } = useScrollShadow()
  return (
    <>
      <ScrollView bounces={false} {...watch}>
        {children}
      </ScrollView>
      {fade}
    </>
  )
}

interface TabPagerViewProps extends TabLooks {
  titles: string[]
  width: number
  selectItem(index: number): void
  /** One page for each title. */
  children: ReactNode
}

/**
 * Pages side by side under a tab bar. The user changes the page by pressing a tab; swiping has no
 * effect.
 */
export function TabPagerView({ titles, width, selectItem, children, ...looks }: TabPagerViewProps) {
  const [selected, setSelected] = useState(0)
  const position = useSharedValue(0)
  const slide = useAnimatedStyle(() => ({
    transform: [{ translateX: -position.value * width * forward }],
  }))

  function select(index: number) {
    setSelected(index)
    position.value = withTiming(index)
    selectItem(index)
  }

  return (
    <View style={[styles.pager, { width }]}>
      <ScrollableTabBar
        tabBarActiveTextColor="#686868"
        tabBarInactiveTextColor="#cccccc"
        {...looks}
        width={width}
        tabNames={titles}
        selected={selected}
        position={position}
        onTabPress={select}
      />
      <Animated.View style={[styles.pages, slide]}>
        {Children.map(children, (page, index) => (
          <View style={{ width }} {...(index !== selected && inertProps)}>
            <PagerPage>{page}</PagerPage>
          </View>
        ))}
      </Animated.View>
    </View>
  )
}

const styles = StyleSheet.create({
  strip: { flexGrow: 0 },
  tab: { width: TAB_WIDTH, alignItems: 'center', justifyContent: 'center' },
  underline: {
    position: 'absolute',
    start: 0,
    bottom: 0,
    width: TAB_WIDTH,
    height: 2,
    backgroundColor: Colors.green,
  },
  // Shrinks on a small phone, where the pages then scroll.
  pager: { height: HEIGHT, flexShrink: 1, overflow: 'hidden' },
  pages: { flex: 1, flexDirection: 'row' },
})
