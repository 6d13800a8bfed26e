/*
 * Draws one room as a card: a backdrop, the title with the readings, the scenes, and the tiles of
 * the room and its sub-rooms. The sensors, daylight and the room's sleep times are combined into a
 * theme, which colours the backdrop and tells the bar of readings which value to highlight. The
 * parts below subscribe to the store by `zoneId` themselves, so the card passes them little more
 * than the room and a width. Scenes, notice and sub-rooms disappear when they have nothing to
 * show.
 */
import { memo, useMemo } from 'react'
import { Image, Pressable, ScrollView, StyleSheet, View } from 'react-native'
import { shallowEqual } from 'react-redux'

import { NavigationService } from '@/app/navigation'
import { cachedSelector, useAppSelector, useIsLoaded, useHouse } from '@/app/store'
import { subRoomsOf } from '@/app/utils/floors'
import { byNumber } from '@/app/utils/listSort'
import { lan_str } from '@/i18n'
import { ImageRegistry, Text, Type } from '@/ui'

import { useClock, useDaylight } from '../clock'
import { SceneRunCard } from '../scenes/sceneRunCard'
import { isHidden, RoomTiles, tilesOf } from '../tiles'

import { isSleepTime, cardThemeOf } from './cardTheme'
import { onBackdrop, RoomBackdrop } from './roomBackdrop'
import { RoomEnvironmentBar } from './roomEnvironmentBar'
import { useRoomServices } from './roomServices'
import { RoomTitleBar } from './roomTitleBar'
import { SubRooms } from './subRooms'

/**
 * Used for the padding, the inner width and the strip of scenes, which must agree: a card 360 wide
 * leaves 328 for the tiles.
 */
const MARGIN = 16

/** Scenes shown on the room's card; a tap runs one. */
function RoomScenes({ zoneId }: { zoneId: string }) {
  const { mainGwId = '' } = useHouse()
  const scenes = useAppSelector(({ devStore }) => devStore.scenelist)
  // Ids and flags are compared as strings, so 1 and '1' both match. `filter` makes a new array, so
  // sorting can't reorder the list in the store.
  const shown = useMemo(
    () =>
      byNumber(
        scenes.filter((scene) => String(scene.zoneId) === zoneId && String(scene.zoneCtrl) === '1'),
      ),
    [scenes, zoneId],
  )
  if (!shown.length) return null
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
      contentContainerStyle={styles.scenes}
    >
      {shown.map((scene) => (
        <SceneRunCard
          key={scene.sceneId}
          curGwId={mainGwId}
          sceneData={scene}
          style={styles.scene}
        />
      ))}
    </ScrollView>
  )
}

/** Sub-rooms that have tiles to show. */
function useSubRooms(zoneId: string) {
  // The selector is kept for as long as the room stays the same, since a new one on each render
  // would lose what it has cached.
  const select = useMemo(
    () =>
      cachedSelector(({ devStore: { roomlist, tileInfo } }) =>
        subRoomsOf(roomlist, zoneId).filter((room) =>
          tilesOf(tileInfo[room.zoneId]).some((tile) => !isHidden(tile, true)),
        ),
      ),
    [zoneId],
  )
  // The filtered list can be a new array with the same rooms in it; comparing its items avoids a
  // render in that case.
  return useAppSelector(select, shallowEqual)
}

/** Text shown if the room has no visible tiles. */
function Notice({ zoneId, hasSubTiles }: { zoneId: string; hasSubTiles: boolean }) {
  const set = useAppSelector(({ devStore }) => devStore.tileInfo[zoneId])
  const hasArrived = useIsLoaded(!!set, 'rooms')
  const tiles = useMemo(() => tilesOf(set), [set])
  // The order of these checks matters. A visible tile needs no notice; if all tiles are hidden,
  // the text says so even when sub-rooms have tiles. Only a room without any tiles stays silent
  // because of its sub-rooms.
  if (tiles.some((tile) => !isHidden(tile))) return null
  if (tiles.length) return <Text style={styles.notice}>{lan_str('home_partition_all_hide')}</Text>
  if (hasSubTiles) return null
  // The frame appears at once, but its text waits until the data has loaded, so that a room isn't
  // called empty too early.
  return (
    <View style={styles.frame}>
      <Image
        source={ImageRegistry.homeView.home_dashedLine}
        resizeMode="stretch"
        style={styles.dashes}
      />
      <Text style={styles.notice}>{hasArrived && lan_str('home_no_device')}</Text>
    </View>
  )
}

interface RoomCardProps {
  zoneId: string
  /**
   * Outer width of the card, including its margins.
   */
  width: number
}

/** Card of a room with its climate, scenes and tiles. A long press opens the tile editor. */
export const RoomCard = memo(function RoomCard({ zoneId, width }: RoomCardProps) {
  // Compares the room's fields, so a new object with the same values doesn't render the card
  // again.
  const room = useAppSelector(
    ({ devStore }) => devStore.roomlist.find((one) => one.zoneId === zoneId),
    shallowEqual,
  )
  const subRooms = useSubRooms(zoneId)
  const { mainGwId = '' } = useHouse()
  const sensors = useRoomServices(zoneId)
  const isDay = useDaylight()
  const isAsleep = useClock((now) => isSleepTime(room, now))
  // Sleep time affects only the small picture, and only if air and temperature are fine; the
  // background follows daylight instead.
  const { backgroundType, imgState } = cardThemeOf(sensors, isDay, isAsleep)
  const inner = width - 2 * MARGIN

  // Must stay below the hooks, which have to run in the same order on every render. The room is
  // missing if the list doesn't contain it.
  if (!room) return null
  const edit = () => NavigationService.navigate('Home_RoomTileEdit', { zoneId, zoneData: room })
  // `accessible={false}` keeps the card from becoming one single element for screen readers, so
  // the controls inside stay reachable.
  return (
    <Pressable
      testID={`room_${zoneId}`}
      role="group"
      aria-label={room.name}
      accessible={false}
      tabIndex={-1}
      delayLongPress={500}
      onLongPress={edit}
      style={[styles.card, { width }]}
    >
      <RoomBackdrop backgroundType={backgroundType} imgState={imgState} icon={room.icon} />
      <View>
        <RoomTitleBar data={room} editMode="none" onEdit={edit} />
        <RoomEnvironmentBar data={room} editMode="none" mainState={backgroundType} />
      </View>
      <RoomScenes zoneId={zoneId} />
      <Notice zoneId={zoneId} hasSubTiles={!!subRooms.length} />
      <RoomTiles zoneId={zoneId} width={inner} />
      {!!subRooms.length && (
        <SubRooms gwId={mainGwId} zoneId={zoneId} rooms={subRooms} width={inner} />
      )}
    </Pressable>
  )
})

/**
 * The strip's negative margin lets scenes scroll to the card's edges, while its padding lines up
 * the first scene with the tiles. `overflow` clips the backdrop to the rounded corners.
 */
const styles = StyleSheet.create({
  card: {
    gap: 12,
    padding: MARGIN,
    paddingTop: 8,
    borderRadius: 20,
    overflow: 'hidden',
    ...{ cursor: 'auto', contain: 'content' },
  },
  strip: { height: 60, marginHorizontal: -MARGIN },
  scenes: { gap: 10, paddingHorizontal: MARGIN },
  scene: { width: 150, height: 60 },
  frame: { height: 72, alignItems: 'center', justifyContent: 'center' },
  dashes: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  notice: { ...onBackdrop, ...Type.body, paddingVertical: 8, lineHeight: 20, textAlign: 'center' },
})
