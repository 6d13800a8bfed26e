import { useRef, useState } from 'react'

import { useAppSelector, type SvcRecord } from '@/app/store'
import { lan_str } from '@/i18n'

import { useDeviceRecords } from '../../control/header/useDevice'
import { roomName, RoomSelectModal, withFloor, type RoomSelectControl } from '../../rooms'
import { LinkRow } from '../linkRow'
import { underRow } from '../underRow'

import { moveTo } from './changes'

/** Where a service is, and a way to put it elsewhere. */
export function RoomRow({ record }: { record: SvcRecord }) {
  const picker = useRef<RoomSelectControl>(null)
  const [top, setTop] = useState(0)
  const records = useDeviceRecords(record.devId)
  const roomlist = useAppSelector(({ devStore }) => devStore.roomlist)
  const floorlist = useAppSelector(({ devStore }) => devStore.floorlist)
  const room = roomlist.find(({ zoneId }) => zoneId === record.zone)
  return (
    <>
      <LinkRow
        label={lan_str('room_manage_room')}
        value={
          room
            ? withFloor(roomName(room, roomlist), room, floorlist)
            : lan_str('device_details_not_set')
        }
        isOpen={!room}
        onPress={(event) =>
          underRow(event, (bottom) => {
            setTop(bottom)
            picker.current?.pickOpen()
          })
        }
      />
      <RoomSelectModal
        ref={picker}
        offSetY={top}
        zoneId={room?.zoneId}
        floorList={floorlist}
        roomList={roomlist}
        configRoom={(_, zoneId) => void moveTo(record, records, zoneId)}
      />
    </>
  )
}
