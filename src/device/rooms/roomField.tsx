/*
 * Joins a link row to a room picker. A press measures the bottom edge of the row, stores it as the
 * top of the picker and then opens the picker through its ref. The selected room goes to onChoose;
 * the field itself keeps no selection and shows the room that the parent passes in.
 */
import { useRef, useState } from 'react'

import { type FloorInfo, type RoomInfo } from '@/app/store'
import { lan_str } from '@/i18n'

import { LinkRow } from '../linkRow'
import { measureRowBottom } from '../measureRowBottom'

import { roomName, withFloor } from './roomNames'
import { RoomSelectModal, type RoomSelectControl } from './roomSelectModal'

interface RoomFieldProps {
  /** Current room; undefined if none is set. */
  room: RoomInfo | undefined
  rooms: RoomInfo[]
  /**
   * With two or more floors the row shows "Upstairs/Kitchen", with one floor just "Kitchen".
   */
  floors: FloorInfo[]
  /** True until the rooms are loaded. */
  isLoading?: boolean
  /**
   * Gets an empty id if the picker is confirmed without any rooms.
   */
  onChoose(zoneId: string): void
}

/** Row that shows the current room; a press opens a room picker below it. */
export function RoomField({ room, rooms, floors, isLoading, onChoose }: RoomFieldProps) {
  const picker = useRef<RoomSelectControl>(null)
  const [top, setTop] = useState(0)
  return (
    <>
      <LinkRow
        label={lan_str('room_manage_room')}
        value={
          room
            ? withFloor(roomName(room, rooms), room, floors)
            : lan_str(isLoading ? 'smart_loading' : 'device_details_not_set')
        }
        isUnset={!room}
        onPress={(event) => {
          // Until the rooms are loaded, the picker may have nothing to select from.
          if (isLoading) return
          measureRowBottom(event, (bottom) => {
            setTop(bottom)
            picker.current?.pickOpen()
          })
        }}
      />
      <RoomSelectModal
        ref={picker}
        offSetY={top}
        zoneId={room?.zoneId}
        floorList={floors}
        roomList={rooms}
        configRoom={(_, zoneId) => onChoose(zoneId)}
      />
    </>
  )
}
