/*
 * Edits an existing room, or creates one when the route carries no `roomInfo`. Name, picture and
 * favourite are kept in a draft until "Done" calls `finish`, which saves them through the entry
 * saver. Sub-rooms bypass that draft: their order is sent as soon as it changes, and their names
 * are edited on another screen. For a new room, the presets ticked earlier are created first, and
 * the room itself is saved only if that succeeded.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'

import {
  leaveWithoutPrompt,
  NavigationService,
  useWhenOnTop,
  useResult,
  type ScreenProps,
} from '@/app/navigation'
import { itemOf, roomList } from '@/app/saving/roomList'
import { useEntrySaver } from '@/app/saving/useEntrySaver'
import { useAppSelector, type RoomInfo } from '@/app/store'
import { subRoomsOf } from '@/app/utils/floors'
import { lan_str } from '@/i18n'
import {
  Button,
  Colors,
  HeaderButton,
  Page,
  Row,
  RowArrow,
  RowText,
  Section,
  SortableScrollView,
  Space,
  Switch,
  Text,
  Type,
  UI,
  useDraft,
  useOptimisticValue,
} from '@/ui'

import { createRooms, showRoomError } from './commands'
import { sortRooms } from './floors'
import { mayHaveSubRooms, roomsToMake, type Tick } from './presets'
import { confirmAndDeleteRoom, RoomName } from './roomForm'
import { RoomPicture } from './roomPicture'
import { sortedByIds, SortedRows } from './roomRows'

export interface EditRoomParams {
  viewType: 'Add' | 'Edit'
  /**
   * Room to edit. Without it, the screen creates a new room and hides the sub-rooms and the delete
   * button.
   */
  roomInfo?: RoomInfo
  /** Floor of a new room. */
  floorId?: string
  /**
   * Presets that the user has ticked on the previous screen. They are created together with the new
   * room.
   */
  ticks?: Tick[]
  /** Number of the room picture that the user has selected on the screen with all pictures. */
  picked?: string
}

/**
 * The row for adding a sub-room is shown with 4 sub-rooms and hidden with 5. The toast for too
 * many sub-rooms in `commands.ts` has the same number written out, so the two must change
 * together.
 */
const MOST_SUB_ROOMS = 5

/** Editor for a room: name, picture, favourite and sub-rooms. */
export function EditRoomView({ route, navigation }: ScreenProps<'House_EditRoomView'>) {
  const { roomInfo, floorId = '', ticks = [] } = route.params
  const roomlist = useAppSelector(({ devStore }) => devStore.roomlist)
  const whenOnTop = useWhenOnTop()

  // `||` makes picture `1` replace an empty string as well as a missing value. `favorites` is
  // turned into a string because the switch and `finish` compare it with `'1'`.
  const { draft, edit, opened, isEdited } = useDraft(() => ({
    name: roomInfo?.name ?? '',
    icon: roomInfo?.icon || '1',
    favorites: String(roomInfo?.favorites ?? '0'),
  }))
  const { name, icon, favorites } = draft
  /**
   * Whether sub-rooms were changed. These changes are already saved, but "Done" is enabled all the
   * same, so that the user can close the screen with it.
   */
  const [hasSubRoomChanges, setHasSubRoomChanges] = useState(false)
  // A picture chosen on the other screen only changes the draft; it is saved with "Done".
  useResult(route, 'picked', (picked) => edit({ icon: picked }))

  const subRooms = roomInfo ? subRoomsOf(roomlist, roomInfo.zoneId) : []
  // Holds ids rather than rooms, so the rows take their current names from the store while their
  // order comes from here.
  const [order, sort] = useOptimisticValue(
    subRooms.map(({ zoneId }) => zoneId),
    sortRooms,
  )
  // A room that has no sub-rooms yet still gets the section if its name is that of a preset with
  // sub-rooms. The stored name counts, so typing in the name field doesn't show or hide the
  // section.
  const hasSubRooms = subRooms.length > 0 || (!!roomInfo && mayHaveSubRooms(roomInfo.name))

  // Creates the ticked presets and returns whether the new room may be saved. Only rooms on the
  // same floor count as existing: a "Kitchen" on another floor doesn't stop a ticked kitchen from
  // being created here.
  async function makeTicked() {
    const lists = roomsToMake(
      ticks,
      roomlist.filter((room) => room.floorId === floorId),
      floorId,
    )
    // Nothing to create counts as success. `createRooms` must not be called without lists, because
    // it would take an empty set of answers for a timeout.
    return !lists.length || createRooms(...lists)
  }
  const { save, isSaving } = useEntrySaver({
    list: roomList,
    stored: roomInfo && itemOf(roomInfo),
    isEdited,
    tell: showRoomError,
    // A new room leads straight to the main screen, past the screen with the presets; an edited
    // one returns to the previous screen.
    leave: () => (roomInfo ? navigation.goBack() : NavigationService.navigate('House_Main')),
  })
  async function finish() {
    if (!roomInfo) {
      // If creating the presets fails, the room isn't saved and the draft stays open. On another
      // attempt, `roomsToMake` leaves out the presets that the room list already contains.
      if (await UI.Loading.during(makeTicked)) void save({ ...draft, personal: '0', floorId })
      return
    }
    // Reached when only sub-rooms were touched: there is nothing in the draft to save.
    if (!isEdited) return navigation.goBack()
    // A room that stops being a favourite also loses `fnum`, its place among the favourites. Going
    // from `'1'` to `'0'` sends `fnum: ''`; going from `'0'` to `'1'`, or no change, leaves `fnum`
    // out.
    const isLeft = favorites !== opened.favorites && favorites !== '1'
    void save({ ...draft, ...(isLeft && { fnum: '' }) })
  }
  // The editor stays open with its draft unless `confirmAndDeleteRoom` returns true.
  async function remove() {
    if (roomInfo && (await confirmAndDeleteRoom(roomInfo.zoneId, name)))
      whenOnTop(() => leaveWithoutPrompt(navigation.goBack))
  }
  // With `'Edit'`, `roomInfo` is the sub-room; with `'Add'`, it is the parent room. Nothing opens
  // if the id of the row is no longer among the sub-rooms.
  function openSubRoom(viewType: 'Add' | 'Edit', roomInfo?: RoomInfo) {
    if (!roomInfo) return
    // Set on opening, whether or not anything is then saved on the other screen.
    setHasSubRoomChanges(true)
    NavigationService.navigate('House_EditLittleRoom', { viewType, roomInfo })
  }

  return (
    <Page
      noScrollView
      title={lan_str(roomInfo ? 'room_manage_edit_room' : 'room_manage_customize')}
      headerEnd={
        <HeaderButton
          label={lan_str('house_fulfill')}
          disabled={!name || !(isEdited || hasSubRoomChanges) || isSaving}
          onPress={() => void finish()}
        />
      }
    >
      <SortableScrollView contentContainerStyle={styles.content}>
        <RoomName
          caption="room_manage_edit_name"
          placeholder="room_manage_edit_room_name"
          value={name}
          onChange={(text) => edit({ name: text })}
        />
        <Section title={lan_str('room_manage_room_image')}>
          <Row onPress={() => NavigationService.navigate('House_ChooseRoomBgView')}>
            <RowText>{lan_str('room_manage_choose_image')}</RowText>
            <RowArrow />
          </Row>
          <RoomPicture icon={icon} style={styles.picture} />
        </Section>
        <Section>
          <Row>
            <RowText>{lan_str('space_set_used')}</RowText>
            <Switch
              label={lan_str('space_set_used')}
              value={favorites === '1'}
              onValueChange={(isOn) => edit({ favorites: isOn ? '1' : '0' })}
            />
          </Row>
        </Section>
        {hasSubRooms && (
          <Section title={lan_str('space_room')}>
            <SortedRows
              rows={sortedByIds(order, subRooms, ({ zoneId }) => zoneId).map((one) => ({
                id: one.zoneId,
                name: one.name,
              }))}
              onOrder={(ids) => {
                // The new order isn't part of the draft, so `isEdited` doesn't notice it; this
                // flag enables "Done" instead.
                setHasSubRoomChanges(true)
                sort(ids)
              }}
              onEdit={(id) =>
                openSubRoom(
                  'Edit',
                  subRooms.find(({ zoneId }) => zoneId === id),
                )
              }
            />
            {subRooms.length < MOST_SUB_ROOMS && (
              <Row onPress={() => openSubRoom('Add', roomInfo)}>
                <RowText>
                  <Text style={styles.add}>{lan_str('space_add_room')}</Text>
                </RowText>
              </Row>
            )}
          </Section>
        )}
        {!!roomInfo && (
          <Button
            danger
            label={lan_str('room_manage_delete_room')}
            style={styles.button}
            onPress={() => void remove()}
          />
        )}
      </SortableScrollView>
    </Page>
  )
}

const styles = StyleSheet.create({
  content: { paddingBottom: Space.xl },
  picture: { height: 150 },
  add: { ...Type.row, color: Colors.greenText },
  button: { margin: Space.l },
})
