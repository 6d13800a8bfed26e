/*
 * Draws the row above the room cards: a heading and, from two tabs on, a strip that reports the
 * index of the picked tab through `onSelect`. The selection itself is kept by the caller.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'

import { type FloorTab } from '@/app/utils/floors'
import { lan_str } from '@/i18n'
import { Colors, TabStrip } from '@/ui'

import { Heading } from './heading'

interface FloorBarProps {
  tabs: FloorTab[]
  selected: number
  onSelect(index: number): void
}

/** Heading above the rooms, with a tab for each floor if there are several. */
export const FloorBar = memo(function FloorBar({ tabs, selected, onSelect }: FloorBarProps) {
  const named = tabs.map(({ floorId, name }) => ({ id: floorId, name }))
  return (
    <View style={styles.bar}>
      <Heading>{lan_str('home_partition')}</Heading>
      {tabs.length > 1 && (
        <TabStrip tabs={named} selected={selected} onSelect={onSelect} style={styles.strip} />
      )}
    </View>
  )
})

/**
 * The margins of -10 cancel the list's side padding, so the background hides cards across the full
 * width.
 */
const styles = StyleSheet.create({
  bar: {
    height: 56,
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: -10,
    paddingHorizontal: 10,
    backgroundColor: Colors.grayBgColor,
  },
  strip: { marginEnd: -10 },
})
