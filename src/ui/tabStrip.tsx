import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native'

import { Colors } from './colors'
import { FadingStrip } from './fadingStrip'
import { Pressable } from './pressable'
import { useScrollToSelected } from './horizontalScroll'
import { Height, Radius, Type } from './sizes'
import { Text } from './text'

const HEIGHT = 32
/** Height (points) by which a tab's touch area extends above and below the tab. */
const HIT_SLOP = (Height.touch - HEIGHT) / 2

interface TabStripProps {
  tabs: { id: string; name: string }[]
  selected: number
  onSelect(index: number): void
  style?: StyleProp<ViewStyle>
}

/** Horizontally scrolling tabs, for the grey background of pages. */
export function TabStrip({ tabs, selected, onSelect, style }: TabStripProps) {
  const { row, entry } = useScrollToSelected(tabs[selected]?.id)
  return (
    <FadingStrip
      {...row}
      colour={Colors.grayBgColor}
      fadesAtStart
      role="tablist"
      style={[styles.strip, style]}
      contentContainerStyle={styles.tabs}
    >
      {tabs.map(({ id, name }, index) => {
        const isSelected = index === selected
        return (
          <Pressable
            key={id}
            role="tab"
            aria-selected={isSelected}
            hitSlop={{ top: HIT_SLOP, bottom: HIT_SLOP }}
            style={({ pressed }) => [
              styles.tab,
              isSelected && styles.selected,
              pressed && styles.pressed,
            ]}
            onPress={() => onSelect(index)}
            {...entry(id)}
          >
            <Text style={[styles.name, isSelected && styles.selectedName]} numberOfLines={1}>
              {name}
            </Text>
          </Pressable>
        )
      })}
    </FadingStrip>
  )
}

const styles = StyleSheet.create({
  strip: { flex: 1, minWidth: 0, height: Height.touch, marginVertical: -HIT_SLOP },
  tabs: {
    flexGrow: 1,
    justifyContent: 'flex-end',
    gap: 2,
    paddingStart: 12,
    paddingEnd: 18,
    // A scroll view clips its content, including touch areas. This padding makes room for the touch
    // areas of the tabs, which are higher than the tabs themselves.
    paddingVertical: HIT_SLOP,
  },
  tab: {
    height: HEIGHT,
    maxWidth: 160,
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderRadius: Radius.card,
  },
  selected: { backgroundColor: Colors.filter_bg_sl },
  pressed: { opacity: 0.5 },
  name: { ...Type.body, color: Colors.threeFsColor },
  selectedName: { color: Colors.greenText, fontWeight: '600' },
})
