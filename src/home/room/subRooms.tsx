import { useEffect, useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { type RoomInfo } from '@/app/store'
import { listText } from '@/i18n'
import { storage } from '@/platform/storage'
import { ImageRegistry, Pressable, Text } from '@/ui'

import { RoomTiles } from '../tiles'

import { onBackdrop } from './roomBackdrop'

/**
 * Whether the sub-rooms of each room are expanded. Cached in memory, so that a card that scrolls
 * back into view has its final height at once.
 */
const openStates = new Map<string, boolean>()

/**
 * Whether the sub-rooms of a room are expanded, and a function to toggle this. Persisted on the
 * phone.
 */
function usePersistedOpen(key: string) {
  const [isOpen, setOpen] = useState(openStates.get(key) ?? false)
  useEffect(() => {
    if (openStates.has(key)) return
    storage.get(key).then(
      (value) => {
        if (openStates.has(key)) return
        openStates.set(key, value === 'true')
        setOpen(value === 'true')
      },
      () => undefined,
    )
  }, [key])

  const toggle = () => {
    openStates.set(key, !isOpen)
    setOpen(!isOpen)
    storage.set(key, String(!isOpen)).catch(() => undefined)
  }
  return [isOpen, toggle] as const
}

interface SubRoomsProps {
  gwId: string
  zoneId: string
  /** Only sub-rooms that have tiles to show. */
  rooms: RoomInfo[]
  width: number
}

/** Collapsible list of a room's sub-rooms and their tiles. */
export function SubRooms({ gwId, zoneId, rooms, width }: SubRoomsProps) {
  const [isOpen, toggle] = usePersistedOpen(`${gwId}_${zoneId}_SHOWSUBROOMS`)
  return (
    <View>
      {isOpen &&
        rooms.map((room) => (
          <View key={room.zoneId} style={styles.room}>
            <Text role="heading" style={styles.name} numberOfLines={1}>
              {room.name}
            </Text>
            <RoomTiles zoneId={room.zoneId} width={width} isInSubRoom />
          </View>
        ))}
      <Pressable
        role="button"
        aria-expanded={isOpen}
        aria-label={listText(rooms.map(({ name }) => name))}
        style={styles.toggle}
        onPress={toggle}
      >
        <Image
          source={ImageRegistry.homeView.room_sub_show}
          style={[styles.arrow, isOpen && styles.turned]}
        />
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  room: { paddingBottom: 12, gap: 8 },
  name: { ...onBackdrop, fontSize: 15, lineHeight: 20, fontWeight: '500' },
  toggle: { height: 44, alignItems: 'center', justifyContent: 'center', marginVertical: -10 },
  arrow: { width: 32, height: 20 },
  turned: { transform: [{ rotate: '180deg' }] },
})
