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

/** Text field for the name of a room. The maximum length depends on the language. */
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

/**
 * Deletes the room after a confirmation. Its devices stay in the house, without a room. Returns
 * true if the room was deleted.
 */
export const confirmAndDeleteRoom = async (zoneId: string, name: string) =>
  (await askToDelete(
    lan_str('room_manage_delete_room_1', { name }),
    lan_str('room_manage_delete_room_2', { name }),
  )) && UI.Loading.during(() => deleteRoom(zoneId))
