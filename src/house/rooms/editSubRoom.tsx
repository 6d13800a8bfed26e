/*
 * Creates, renames or deletes a sub-room. The meaning of `roomInfo` depends on `viewType`: it is
 * the sub-room itself when editing and the parent room when adding. The draft, the stored entry
 * and the saved fields therefore all branch on `isNew`.
 */
import { StyleSheet } from 'react-native'

import { leaveWithoutPrompt, useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { itemOf, roomList } from '@/app/saving/roomList'
import { useEntrySaver } from '@/app/saving/useEntrySaver'
import { type RoomInfo } from '@/app/store'
import { lan_str } from '@/i18n'
import { Button, HeaderButton, Page, Space, useDraft } from '@/ui'

import { showRoomError } from './commands'
import { confirmAndDeleteRoom, RoomName } from './roomForm'

export interface EditSubRoomParams {
  viewType: 'Add' | 'Edit'
  /** The sub-room to edit, or the parent room of a new one. */
  roomInfo: RoomInfo
}

/** Editor for a sub-room, which has only a name. */
export function EditSubRoomView({ route, navigation }: ScreenProps<'House_EditLittleRoom'>) {
  const { viewType, roomInfo } = route.params
  const isNew = viewType === 'Add'
  const whenOnTop = useWhenOnTop()
  // A new sub-room starts with an empty name, since `roomInfo.name` is then the parent's name.
  const { draft, edit, isEdited } = useDraft({ name: isNew ? '' : roomInfo.name })
  const { name } = draft
  // `stored` stays undefined for a new sub-room; otherwise the parent room would be taken for the
  // entry being edited.
  const { save, isSaving } = useEntrySaver({
    list: roomList,
    stored: isNew ? undefined : itemOf(roomInfo),
    isEdited,
    tell: showRoomError,
  })

  /** Fields of a new sub-room. Its floor and picture are copied from the parent room. */
  function made() {
    // The parent's own id becomes `masterZone`, which ties the sub-room to it: a parent with
    // `zoneId` 7 on floor 1 gives `masterZone` 7, `floorId` 1 and `isSub` 1.
    const { zoneId: masterZone, icon, personal, floorId } = itemOf(roomInfo)
    return { name, icon, personal, floorId, favorites: '0', isSub: '1', masterZone }
  }
  // Only offered for an existing sub-room: when adding, `roomInfo.zoneId` is the id of the parent
  // room.
  async function remove() {
    if (await confirmAndDeleteRoom(roomInfo.zoneId, name))
      whenOnTop(() => leaveWithoutPrompt(navigation.goBack))
  }

  return (
    <Page
      title={lan_str(isNew ? 'space_add_room' : 'space_edit_room')}
      headerEnd={
        <HeaderButton
          label={lan_str('house_fulfill')}
          disabled={!name || !isEdited || isSaving}
          onPress={() => void save(isNew ? made() : draft)}
        />
      }
    >
      <RoomName
        caption="space_room_name"
        placeholder="home_space_enter_name"
        value={name}
        onChange={(typed) => edit({ name: typed })}
      />
      {!isNew && (
        <Button
          danger
          label={lan_str('space_delete_room')}
          style={styles.button}
          onPress={() => void remove()}
        />
      )}
    </Page>
  )
}

const styles = StyleSheet.create({ button: { margin: Space.l } })
