import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { NavigationService } from '@/app/navigation'
import { store, useAppSelector } from '@/app/store'
import { floorTabsOf } from '@/app/utils/floors'
import { lan_str } from '@/i18n'
import {
  Button,
  Colors,
  HeaderButton,
  ImageRegistry,
  Page,
  PictureButton,
  SortableScrollView,
  Space,
  TabStrip,
  Text,
  Type,
  UI,
  useBusy,
  useOptimisticValues,
} from '@/ui'

import { askToDelete } from './askToDelete'
import { FloorName } from './floorName'
import { addFloor, deleteFloor, houseOrder, sortFavourites, sortRooms } from './floors'
import { sortedByIds, SortedRows } from './roomRows'

/** Floors of the house and their rooms: add, rename, sort and delete. */
export function RoomManagementView() {
  const roomlist = useAppSelector(({ devStore }) => devStore.roomlist)
  const floorlist = useAppSelector(({ devStore }) => devStore.floorlist)
  const reported = floorTabsOf({ roomlist, floorlist })
  const orders = useOptimisticValues(
    Object.fromEntries(reported.map((tab) => [tab.floorId, tab.rooms])),
  )
  const tabs = reported.map((tab) => ({ ...tab, rooms: orders.shown[tab.floorId]! }))

  // The selected tab is stored by id, not by index, as somebody else may add or delete floors.
  const [selected, setSelected] = useState(tabs[0]!.floorId)
  const index = Math.max(
    tabs.findIndex(({ floorId }) => floorId === selected),
    0,
  )
  const tab = tabs[index]!
  const isFavourites = tab.floorId === 'favoriteRooms'
  const floor = floorlist.find(({ floorId }) => floorId === tab.floorId)
  const ownFloor = floorlist.length > 1 ? floor : undefined
  const roomsOf = (ids: string[]) => sortedByIds(ids, roomlist, ({ zoneId }) => zoneId)
  const rooms = roomsOf(tab.rooms)
  const [isAdding, runAdding] = useBusy()

  function sort(ids: string[]) {
    const sorted = tabs.map((one) => (one === tab ? { ...tab, rooms: ids } : one))
    void orders.setValues({ [tab.floorId]: ids }, () =>
      isFavourites ? sortFavourites(ids) : sortRooms(houseOrder(sorted, roomlist)),
    )
  }
  async function add() {
    if (!(await addFloor())) return
    const added = floorTabsOf(store.getState().devStore).at(-1)!.floorId
    // Stays on a tab that the user has selected meanwhile.
    setSelected((current) => (current === selected ? added : current))
  }
  async function remove() {
    if (!ownFloor) return
    const title = lan_str('floor_manage_delete_floor_title', { name: ownFloor.name })
    const isSure = await askToDelete(title, lan_str('floor_manage_delete_floor_hint'))
    if (isSure) await UI.Loading.during(() => deleteFloor(ownFloor.floorId))
  }

  return (
    <Page
      noScrollView
      title={lan_str('verireri_room_management')}
      headerEnd={
        <HeaderButton label={lan_str('house_fulfill')} onPress={() => NavigationService.goBack()} />
      }
      foot={
        <Button
          outlined
          busy={isAdding}
          label={lan_str('floor_manage_add')}
          onPress={() => void runAdding(add)}
        />
      }
    >
      <SortableScrollView contentContainerStyle={styles.content}>
        <Text style={styles.hint}>{lan_str('room_manage_add_hint')}</Text>
        {tabs.length > 1 && (
          <View style={styles.tabs}>
            <TabStrip
              tabs={tabs.map(({ floorId, name }) => ({ id: floorId, name }))}
              selected={index}
              onSelect={(index) => setSelected(tabs[index]!.floorId)}
            />
            <PictureButton
              label={lan_str('floor_manage_sort')}
              picture={ImageRegistry.common.icon_houseManage_sort}
              tintColor={Colors.threeFsColor}
              onPress={() => NavigationService.navigate('House_FloorSortView')}
            />
          </View>
        )}
        {ownFloor && <FloorName key={ownFloor.floorId} floor={ownFloor} />}
        {/* Hides the text "no rooms" while the first floor is being created, as the existing
            rooms haven't been moved to it yet. */}
        {(rooms.length > 0 || (!isFavourites && !isAdding)) && (
          <Text role="heading" style={styles.caption}>
            {lan_str(rooms.length ? 'room_manage_room' : 'floor_manage_no_room')}
          </Text>
        )}
        <SortedRows
          key={`rooms ${tab.floorId}`}
          rows={rooms.map(({ zoneId, name }) => ({ id: zoneId, name }))}
          onOrder={sort}
          onEdit={(id) => {
            const roomInfo = rooms.find(({ zoneId }) => zoneId === id)
            NavigationService.navigate('House_EditRoomView', { viewType: 'Edit', roomInfo })
          }}
        />
        {!isFavourites && (
          <Button
            label={lan_str('room_manage_add_room')}
            style={styles.button}
            onPress={() =>
              NavigationService.navigate('House_ChooseRoomView', { floorId: floor?.floorId ?? '' })
            }
          />
        )}
        {ownFloor && (
          <Text role="button" style={styles.remove} onPress={() => void remove()}>
            {lan_str('floor_manage_delete_floor')}
          </Text>
        )}
      </SortableScrollView>
    </Page>
  )
}

const styles = StyleSheet.create({
  content: { paddingBottom: Space.xl },
  hint: { ...Type.hint, margin: Space.l, color: Colors.threeFsColor, lineHeight: 18 },
  tabs: { flexDirection: 'row', alignItems: 'center', paddingEnd: Space.s },
  caption: {
    ...Type.hint,
    marginTop: Space.m,
    marginHorizontal: Space.l,
    marginBottom: Space.s,
    color: Colors.threeFsColor,
  },
  button: { margin: Space.l },
  remove: { ...Type.row, padding: Space.m, color: Colors.red, textAlign: 'center' },
})
