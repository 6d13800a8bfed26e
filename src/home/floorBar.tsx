import { memo, useRef } from 'react'
import { Pressable, StyleSheet, View, type ScrollView } from 'react-native'

import { isRTL, lan_str } from '@/i18n'
import { Colors, Radius, Text, Type } from '@/ui'

import { FadingStrip } from './fadingStrip'
import { type FloorTab } from './floors'
import { Heading } from './heading'

/** A browser shows an element whole by itself. */
type Tab = Partial<Pick<Element, 'scrollIntoView'>>

interface FloorBarProps {
  tabs: FloorTab[]
  selected: number
  onSelect(index: number): void
}

/** The title over the rooms, and a tab for each floor where there are several. */
export const FloorBar = memo(function FloorBar({ tabs, selected, onSelect }: FloorBarProps) {
  const strip = useRef<ScrollView>(null)
  const places = useRef<number[]>([])

  function select(index: number, tab: Tab) {
    onSelect(index)
    if (tab.scrollIntoView) {
      tab.scrollIntoView({ behavior: 'smooth', inline: 'center', block: 'nearest' })
    } else if (!isRTL) {
      strip.current?.scrollTo({ x: (places.current[index] ?? 0) - 60 })
    }
  }
  return (
    <View style={styles.bar}>
      <Heading>{lan_str('home_partition')}</Heading>
      {tabs.length > 1 && (
        <FadingStrip
          ref={strip}
          colour={Colors.grayBgColor}
          fadesAtStart
          role="tablist"
          style={styles.strip}
          contentContainerStyle={styles.tabs}
        >
          {tabs.map(({ floorId, name }, index) => {
            const isSelected = index === selected
            return (
              <Pressable
                key={floorId}
                role="tab"
                aria-selected={isSelected}
                hitSlop={{ top: 6, bottom: 6 }}
                style={({ pressed }) => [
                  styles.tab,
                  isSelected && styles.selected,
                  pressed && styles.pressed,
                ]}
                onPress={({ currentTarget }) => select(index, currentTarget as Tab)}
                onLayout={({ nativeEvent }) => {
                  places.current[index] = nativeEvent.layout.x
                }}
              >
                <Text style={[styles.name, isSelected && styles.selectedName]} numberOfLines={1}>
                  {name}
                </Text>
              </Pressable>
            )
          })}
        </FadingStrip>
      )}
    </View>
  )
})

const styles = StyleSheet.create({
  bar: {
    height: 56,
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: -10,
    paddingHorizontal: 10,
    backgroundColor: Colors.grayBgColor,
  },
  strip: { flex: 1, minWidth: 0, marginEnd: -10 },
  tabs: { flexGrow: 1, justifyContent: 'flex-end', gap: 2, paddingStart: 12, paddingEnd: 18 },
  tab: {
    height: 32,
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
