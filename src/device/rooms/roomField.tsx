import { useRef, useState } from 'react'

import { type FloorInfo, type RoomInfo } from '@/app/store'
import { lan_str } from '@/i18n'

import { LinkRow } from '../linkRow'
import { measureRowBottom } from '../measureRowBottom'

import { roomName, withFloor } from './roomNames'
import { RoomSelectModal, type RoomSelectControl } from './roomSelectModal'

interface RoomFieldProps {
  /** Where it is; none so far. */
  room: RoomInfo | undefined
  rooms: RoomInfo[]
  floors: FloorInfo[]
  /** Nobody knows yet which rooms there are. */
  isLoading?: boolean
  onChoose(zoneId: string): void
}

/** Shows a room, and lets the user choose another one under its row. */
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
