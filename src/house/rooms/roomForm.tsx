import { useMaxNameLength } from '@/app/utils/maxNameLength'
import { lan_str, type TextKey } from '@/i18n'
import { Row, Section, TextField, UI } from '@/ui'

import { askToDelete } from './askToDelete'
import { deleteRoom } from './commands'

interface RoomNameProps {
  caption: TextKey
  placeholder: TextKey
  value: string
  onChange(name: string): void
}

/** A room's name; the gateway keeps fewer signs of those that need more room. */
export function RoomName({ caption, placeholder, value, onChange }: RoomNameProps) {
  return (
    <Section title={lan_str(caption)}>
      <Row>
        <TextField
          isInRow
          isName
          placeholder={lan_str(placeholder)}
          value={value}
          maxLength={useMaxNameLength()}
          onChangeText={onChange}
        />
      </Row>
    </Section>
  )
}

/** Asks first. True when the room is no more; its devices then are in none. */
export const confirmAndDeleteRoom = async (zoneId: string, name: string) =>
  (await askToDelete(
    lan_str('room_manage_delete_room_1', { name }),
    lan_str('room_manage_delete_room_2', { name }),
  )) && UI.Loading.during(() => deleteRoom(zoneId))
