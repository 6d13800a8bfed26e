/*
 * Shows the devices of one home screen tile as a scrolling list, with the shared brightness slider
 * above and the colour and white pages below. The list itself selects only device keys from the
 * store, while header and footer select the light records on their own. A changed light state
 * therefore re-renders those controls and not the whole list. Scrolling and the gesture around the
 * list are reported to the page object supplied by the parent.
 */
import { memo, useMemo, useRef } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'
import { GestureDetector } from 'react-native-gesture-handler'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { shallowEqual } from 'react-redux'

import { NavigationService, useWhenOnTop } from '@/app/navigation'
import { sevKey, useAppSelector, type SvcRecord } from '@/app/store'
import { lan_str } from '@/i18n'
import { Colors, EmptyState, ImageRegistry, Text, type ModalControl } from '@/ui'

import { AddTileModal } from '../addTile/addTileModal'
import { roomName, withFloor } from '../../rooms/roomNames'

import { GroupBrightness } from '../lights/groupBrightness'
import { groupsOf, haveBrightness, isLightTile } from '../lights/groupLights'
import { LightPager } from '../lights/lightPager'
import { TitleBar, TitleButton } from '../titleBar'
import { type ScrollPage } from '../useSheetDrag'

import { filterSvcMap, type Tile } from './tileServices'
import { TileSvcListItem } from './tileSvcListItem'

const { homeView, deviceIcon, common } = ImageRegistry

function useRoomTitle(zoneId = '') {
  // An unknown or missing zone gives an empty title. The result is a string, so the selector needs
  // no comparison function of its own.
  return useAppSelector(({ devStore: { roomlist, floorlist } }) => {
    const room = roomlist.find((other) => other.zoneId === zoneId)
    return room ? withFloor(roomName(room, roomlist), room, floorlist) : ''
  })
}

/** Lights of a tile, by type; empty for tiles of other devices. */
function useLightGroups(tile: Tile) {
  // The selector can return a new array on each run, as it does for tiles without lights.
  // shallowEqual compares the elements instead, so a re-render happens only when a record was
  // added, removed, moved or replaced.
  const lights = useAppSelector(
    ({ devStore }) => (isLightTile(tile.tileId) ? filterSvcMap(devStore.sevmap, tile) : []),
    shallowEqual,
  )
  // Works because shallowEqual keeps the previous array while its elements are the same; the
  // groups are then reused too.
  return useMemo(() => groupsOf(lights), [lights])
}

/**
 * A component of its own, so that the subscription to the light records stays out of ServiceList.
 */
function TileBrightness({ tile }: { tile: Tile }) {
  const groups = useLightGroups(tile)
  return haveBrightness(groups) ? <GroupBrightness lights={groups.dimmable} /> : null
}

const TileLightPager = ({ tile }: { tile: Tile }) => <LightPager groups={useLightGroups(tile)} />

/** True for tiles whose devices can get custom tiles: lights, sockets and curtains. */
const canBeSplit = ({ tileData }: Tile) => [1, 9, 2].includes(Number(tileData?.tile))

/**
 * Button that opens the sheet to create a custom tile. After a tile was created, the home screen
 * opens.
 */
function AddTileButton({ tile }: { tile: Tile }) {
  const modal = useRef<ModalControl>(null)
  const whenOnTop = useWhenOnTop()
  const services = useAppSelector(
    ({ devStore }) => filterSvcMap(devStore.sevmap, tile),
    shallowEqual,
  )
  return (
    <>
      <TitleButton
        label={lan_str('home_add_shortcut')}
        picture={common.icon_create_tile}
        onPress={() => modal.current?.open()}
      />
      <AddTileModal
        ref={modal}
        listData={services}
        zoneId={tile.zoneId ?? ''}
        cancelable={false}
        onClosed={(reason) => {
          // The sheet closes whatever the reason is; only the way to the home screen depends on
          // it.
          modal.current?.close()
          if (reason !== 'backClick') whenOnTop(() => NavigationService.navigate('Home'))
        }}
      />
    </>
  )
}

interface ServiceListProps {
  tile: Tile & { tileName?: string }
  /**
   * Both parts are needed: its gesture wraps the list, and its onScroll gets the vertical offset.
   * The list doesn't bounce or overscroll.
   */
  page: ScrollPage
  onOpen(service: SvcRecord): void
  onClose(): void
}

/**
 * List of the devices in a home screen tile. Tapping a device switches it; the tile's lights also
 * have shared controls.
 */
export const ServiceList = memo(function ServiceList({
  tile,
  page,
  onOpen,
  onClose,
}: ServiceListProps) {
  const { zoneId = '', tileName = '', tileData } = tile
  // Keys are plain strings, so shallowEqual finds the new array equal as long as the same devices
  // are listed in the same order. Selecting the records here would re-render the list on each
  // state change.
  const keys = useAppSelector(
    ({ devStore }) => filterSvcMap(devStore.sevmap, tile).map(({ devId, ep }) => sevKey(devId, ep)),
    shallowEqual,
  )
  // Keeps the same object until the tile type or the room changes, so the rows don't get a new
  // `tile` prop on every render.
  const starred = useMemo(() => ({ tile: tileData?.tile, zoneId }), [tileData?.tile, zoneId])
  const { bottom } = useSafeAreaInsets()

  return (
    <View style={styles.page}>
      <TitleBar
        title={useRoomTitle(zoneId)}
        subtitle={tileName}
        end={
          <>
            {canBeSplit(tile) && <AddTileButton tile={tile} />}
            <TitleButton
              label={lan_str('app_close')}
              picture={homeView.svc_icon_close}
              onPress={onClose}
            />
          </>
        }
      />
      <GestureDetector gesture={page.gesture}>
        <FlatList
          data={keys}
          keyExtractor={(key) => key}
          bounces={false}
          overScrollMode="never"
          scrollEventThrottle={16}
          onScroll={({ nativeEvent }) => page.onScroll(nativeEvent.contentOffset.y)}
          contentContainerStyle={[styles.content, { paddingBottom: 24 + bottom }]}
          ListHeaderComponent={
            <>
              {!!keys.length && (
                <Text style={styles.hint}>{lan_str('home_partition_collection')}</Text>
              )}
              <TileBrightness tile={tile} />
            </>
          }
          ListEmptyComponent={
            <EmptyState
              picture={deviceIcon.icon_notDevice}
              text={lan_str('home_partition_no_device')}
            />
          }
          ListFooterComponent={<TileLightPager tile={tile} />}
          renderItem={({ item }) => {
            // Splits the key into device id and endpoint at the last underscore, because the id
            // may contain some itself: "a_b_2" gives "a_b" and 2.
            const split = item.lastIndexOf('_')
            return (
              <TileSvcListItem
                devId={item.slice(0, split)}
                epNum={Number(item.slice(split + 1))}
                tile={starred}
                tapGesActive={onOpen}
              />
            )
          }}
        />
      </GestureDetector>
    </View>
  )
})

/**
 * flexGrow lets the content fill the list even when it is short, which gives the empty state the
 * full height.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { flexGrow: 1 },
  hint: {
    marginHorizontal: 16,
    marginTop: 8,
    marginBottom: 12,
    color: Colors.threeFsColor,
    fontSize: 13,
  },
})
