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
  SortArea,
  Space,
  TabStrip,
  Text,
  Type,
} from '@/ui'

import { askToDelete } from './askToDelete'
import { FloorName } from './floorName'
import { addFloor, deleteFloor, houseOrder, sortFavourites, sortRooms } from './floors'
import { SortedRows } from './roomRows'

/** The floors of the house and the rooms on each: made, named, put in order, removed. */
export function RoomManagementView() {
  const roomlist = useAppSelector(({ devStore }) => devStore.roomlist)
  const floorlist = useAppSelector(({ devStore }) => devStore.floorlist)
  const tabs = floorTabsOf({ roomlist, floorlist })
  const [selected, setSelected] = useState(0)
  const index = selected < tabs.length ? selected : 0
  const tab = tabs[index]!
  const isFavourites = tab.floorId === 'favoriteRooms'
  const floor = floorlist.find(({ floorId }) => floorId === tab.floorId)
  const ownFloor = floorlist.length > 1 ? floor : undefined
  const rooms = tab.rooms.flatMap((id) => roomlist.find(({ zoneId }) => zoneId === id) ?? [])

  const sort = (ids: string[]) =>
    isFavourites
      ? void sortFavourites(ids.flatMap((id) => rooms.find(({ zoneId }) => zoneId === id) ?? []))
      : void sortRooms(houseOrder(tabs, { ...tab, rooms: ids }, roomlist))

  async function add() {
    if (await addFloor()) setSelected(floorTabsOf(store.getState().devStore).length - 1)
  }
  async function remove() {
    if (!ownFloor) return
    const title = `${lan_str('message_delete')} ${ownFloor.name}?`
    const isSure = await askToDelete(title, lan_str('floor_manage_delete_floor_hint'))
    if (isSure && (await deleteFloor(ownFloor.floorId))) setSelected(0)
  }

  return (
    <Page
      isFixed
      title={lan_str('verireri_room_management')}
      end={
        <HeaderButton label={lan_str('house_fulfill')} onPress={() => NavigationService.goBack()} />
      }
      foot={<Button outlined label={lan_str('floor_manage_add')} onPress={() => void add()} />}
    >
      <SortArea contentContainerStyle={styles.content}>
        <Text style={styles.hint}>{lan_str('room_manage_add_hint')}</Text>
        {tabs.length > 1 && (
          <View style={styles.tabs}>
            <TabStrip
              tabs={tabs.map(({ floorId, name }) => ({ id: floorId, name }))}
              selected={index}
              onSelect={setSelected}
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
        {(rooms.length > 0 || !isFavourites) && (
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
      </SortArea>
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
