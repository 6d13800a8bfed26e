import { useRef, useState } from 'react'
import { Image, ScrollView, StyleSheet, View } from 'react-native'

import { pictureOf } from '@/device'
import {
  Colors,
  FittingText,
  Height,
  ImageRegistry,
  Pressable,
  Space,
  Text,
  Type,
  useTimer,
} from '@/ui'

import { type Category, type DeviceType } from './catalogue'

/** Time after the last scroll event until a programmatic scroll counts as finished (ms). */
const SCROLL_SETTLE_TIME = 200

interface TypeCellProps {
  type: DeviceType
  onPress(): void
}

const TypeCell = ({ type: { icon, name }, onPress }: TypeCellProps) => (
  <Pressable role="button" aria-label={name} style={styles.cell} onPress={onPress}>
    <Image
      source={pictureOf(icon) ?? ImageRegistry.deviceIcon.addDevice_devIcon_bg}
      style={styles.picture}
      resizeMode="contain"
    />
    <FittingText numberOfLines={3} style={styles.name}>
      {name}
    </FittingText>
  </Pressable>
)

interface CatalogueViewProps {
  categories: Category[]
  onChoose(type: DeviceType): void
}

/**
 * All device types by category, beside a list of the categories. A tap on a category scrolls to its
 * device types, and the category in view is highlighted.
 */
export function CatalogueView({ categories, onChoose }: CatalogueViewProps) {
  const [selected, setSelected] = useState(0)
  const [height, setHeight] = useState(0)
  const page = useRef<ScrollView>(null)
  const tops = useRef<number[]>([])
  const programmaticScroll = useTimer()

  function scrollToCategory(index: number) {
    setSelected(index)
    programmaticScroll.start(() => {}, SCROLL_SETTLE_TIME)
    page.current?.scrollTo({ y: tops.current[index] ?? 0 })
  }
  function highlightVisible(y: number) {
    // During a programmatic scroll to a category, don't highlight the categories that are scrolled
    // past.
    if (programmaticScroll.isRunning())
      return programmaticScroll.start(() => {}, SCROLL_SETTLE_TIME)
    setSelected(
      Math.max(
        0,
        tops.current.findLastIndex((top) => top <= y + 1),
      ),
    )
  }

  return (
    <View style={styles.view}>
      <ScrollView role="tablist" style={styles.categories}>
        {categories.map(({ categoryKey, categoryName }, index) => (
          <Pressable
            key={categoryKey}
            role="tab"
            aria-selected={index === selected}
            style={[styles.category, index === selected && styles.selected]}
            onPress={() => scrollToCategory(index)}
          >
            <FittingText
              numberOfLines={2}
              style={[styles.categoryName, index === selected && styles.selectedName]}
            >
              {categoryName}
            </FittingText>
          </Pressable>
        ))}
      </ScrollView>
      <ScrollView
        ref={page}
        style={styles.types}
        scrollEventThrottle={32}
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
        onScroll={({ nativeEvent }) => highlightVisible(nativeEvent.contentOffset.y)}
      >
        {categories.map(({ categoryKey, categoryName, deviceTypes }, index) => (
          <View
            key={categoryKey}
            // Makes the last category at least as tall as the view, so that it can be scrolled to
            // the top as well.
            style={index === categories.length - 1 && { minHeight: height }}
            onLayout={({ nativeEvent }) => (tops.current[index] = nativeEvent.layout.y)}
          >
            <Text role="heading" style={styles.heading}>
              {categoryName}
            </Text>
            <View style={styles.grid}>
              {deviceTypes.map((type) => (
                <TypeCell key={type.devType} type={type} onPress={() => onChoose(type)} />
              ))}
            </View>
          </View>
        ))}
      </ScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  view: { flex: 1, flexDirection: 'row' },
  categories: { width: '27%', flexGrow: 0, flexShrink: 0, backgroundColor: Colors.grayBgColor },
  category: { height: Height.row, justifyContent: 'center', paddingHorizontal: Space.s },
  selected: { backgroundColor: Colors.white },
  categoryName: { ...Type.hint, color: Colors.threeFsColor, textAlign: 'center' },
  selectedName: { color: Colors.greenText, fontWeight: '600' },
  types: { flex: 1, backgroundColor: Colors.white },
  heading: { ...Type.body, margin: Space.m, marginBottom: Space.s, fontWeight: '600' },
  grid: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: Space.xs },
  cell: {
    width: '33.3%',
    alignItems: 'center',
    gap: Space.s,
    padding: Space.xs,
    paddingBottom: Space.m,
  },
  picture: { width: 52, height: 52 },
  name: { ...Type.tiny, lineHeight: 14, textAlign: 'center' },
})
