/*
 * Offers the device categories and rooms of the house as chips to tick. The panel keeps no state:
 * the owner holds the ticked options and passes them in as `choice`, and each press hands back a
 * changed copy. Confirm closes the panel and passes on the ticked options, while reset does the
 * same with an empty filter.
 */
import { type RefObject } from 'react'
import { StyleSheet, View } from 'react-native'

import { useHouseSnapshot } from '@/app/store'
import { categoryName } from '@/device/filter'
import { lan_str } from '@/i18n'
import { Button, Chip, Chips, Colors, SidePanel, Space, Text, Type, type ModalControl } from '@/ui'

import { filterChoices, noFilter, type MessageFilter, type RoomChip } from './filter'

interface FilterPanelProps {
  /**
   * Lets the owner open the panel; the panel closes itself through the same ref.
   */
  ref: RefObject<ModalControl | null>
  /** Ticked options, which are applied only on confirm. */
  choice: MessageFilter
  /**
   * Receives the complete new choice and has to store it, otherwise the chip stays as it was.
   */
  onChoose(choice: MessageFilter): void
  onConfirm(filter: MessageFilter): void
}

/**
 * Panel to filter the messages by device category and room. The filter is applied when the user
 * confirms it.
 */
export function FilterPanel({ ref, choice, onChoose, onConfirm }: FilterPanelProps) {
  // Built anew on each render, so the options follow the house. An option that was ticked earlier
  // stays in `choice` even if it is no longer offered.
  const { categories, floors } = filterChoices(useHouseSnapshot())

  // Reset also ends here, so it takes effect at once. It doesn't call `onChoose`: the owner has to
  // clear the ticks when it receives the filter.
  function finish(filter: MessageFilter) {
    ref.current?.close()
    onConfirm(filter)
  }
  function toggleCategory(code: string) {
    // If removing the code made the list shorter, it was ticked and is now dropped; otherwise it
    // is added. With 1 and 4 ticked, pressing 4 leaves 1, and pressing 10 gives 1, 4, 10.
    const others = choice.categories.filter((other) => other !== code)
    const isChosen = others.length < choice.categories.length
    onChoose({ ...choice, categories: isChosen ? others : [...others, code] })
  }
  function toggleRoom(room: RoomChip) {
    // Compares ids, not objects, because the room chips are created again on each render.
    const others = choice.rooms.filter(({ zoneId }) => zoneId !== room.zoneId)
    const isChosen = others.length < choice.rooms.length
    onChoose({ ...choice, rooms: isChosen ? others : [...others, room] })
  }

  return (
    <SidePanel
      ref={ref}
      label={lan_str('device_filter')}
      foot={
        <>
          <Button
            outlined
            label={lan_str('device_reset')}
            style={styles.button}
            onPress={() => finish(noFilter)}
          />
          <Button
            label={lan_str('app_determine')}
            style={styles.button}
            onPress={() => finish(choice)}
          />
        </>
      }
    >
      <Text role="heading" style={styles.title}>
        {lan_str('device_category')}
      </Text>
      <Chips>
        {categories.map((code) => (
          <Chip
            key={code}
            label={categoryName(code)}
            isChosen={choice.categories.includes(code)}
            onPress={() => toggleCategory(code)}
          />
        ))}
      </Chips>
      <Text role="heading" style={styles.title}>
        {lan_str('device_space')}
      </Text>
      {floors.map(({ name, rooms }, index) => (
        <View key={index}>
          {!!name && <Text style={styles.floor}>{name}</Text>}
          <Chips>
            {rooms.map((room) => (
              <Chip
                key={room.zoneId}
                label={room.name}
                hint={room.masterName}
                isChosen={choice.rooms.some(({ zoneId }) => zoneId === room.zoneId)}
                onPress={() => toggleRoom(room)}
              />
            ))}
          </Chips>
        </View>
      ))}
    </SidePanel>
  )
}

const styles = StyleSheet.create({
  title: { ...Type.section, marginTop: Space.m, marginBottom: Space.s },
  floor: { ...Type.hint, marginVertical: Space.s, color: Colors.threeFsColor },
  button: { flex: 1 },
})
