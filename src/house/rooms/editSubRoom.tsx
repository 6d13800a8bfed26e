import { useState } from 'react'
import { StyleSheet } from 'react-native'

import { useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { type RoomInfo } from '@/app/store'
import { lan_str } from '@/i18n'
import { Button, HeaderButton, Page, Space, UI } from '@/ui'

import { createRooms, editRoom } from './commands'
import { itemOf } from './floors'
import { askToDeleteRoom, RoomName } from './roomForm'

export interface EditSubRoomParams {
  viewType: 'Add' | 'Edit'
  /** The sub-room, or the room that gets a new one. */
  roomInfo: RoomInfo
}

/** A room within a room: only a name. */
export function EditSubRoomView({ route, navigation }: ScreenProps<'House_EditLittleRoom'>) {
  const { viewType, roomInfo } = route.params
  const isNew = viewType === 'Add'
  const whenOnTop = useWhenOnTop()
  const [name, setName] = useState(isNew ? '' : roomInfo.name)

  async function save() {
    const { fnum: _, ...room } = itemOf(roomInfo)
    const { zoneId: masterZone, icon, personal, floorId } = room
    const sub = {
      zoneId: '',
      name,
      icon,
      personal,
      floorId,
      favorites: '0',
      isSub: '1',
      masterZone,
    }
    const work = () => (isNew ? createRooms([sub]) : editRoom({ ...room, name }))
    if (await UI.Loading.during(work)) whenOnTop(navigation.goBack)
  }
  async function remove() {
    if (await askToDeleteRoom(roomInfo.zoneId, name)) whenOnTop(navigation.goBack)
  }

  return (
    <Page
      title={lan_str(isNew ? 'space_add_room' : 'space_edit_room')}
      end={
        <HeaderButton
          label={lan_str('house_fulfill')}
          disabled={!name || (!isNew && name === roomInfo.name)}
          onPress={() => void save()}
        />
      }
    >
      <RoomName
        caption="space_room_name"
        placeholder="home_space_enter_name"
        value={name}
        onChange={setName}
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
