/*
 * Finds the room of a service among the rooms in the store and passes a newly chosen one to
 * moveTo, with an optimistic value in between.
 */
import { useAppSelector, type SvcRecord } from '@/app/store'
import { useOptimisticValue } from '@/ui'

import { useDeviceRecords } from '../../nameAndIcon/useDevice'
import { RoomField } from '../../rooms'

import { moveTo } from './changes'

/** Row that shows the room of a service and lets the user change it. */
export function RoomRow({ record }: { record: SvcRecord }) {
  // moveTo needs the other endpoints too, because roomAutoLink can move those without a room.
  const records = useDeviceRecords(record.devId)
  const rooms = useAppSelector(({ devStore }) => devStore.roomlist)
  const floors = useAppSelector(({ devStore }) => devStore.floorlist)
  const [zone, move] = useOptimisticValue(record.zone ?? '', (zoneId) =>
    moveTo(record, records, zoneId),
  )
  return (
    <RoomField
      room={rooms.find(({ zoneId }) => zoneId === zone)}
      rooms={rooms}
      floors={floors}
      onChoose={move}
    />
  )
}
