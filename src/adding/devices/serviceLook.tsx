/*
 * Shows the form for a service and, in a house without rooms or floors, replaces its room field
 * with one that offers suggested rooms.
 */
import { useState } from 'react'

import { currentGatewayId } from '@/app/gateway/requests'
import { isLoaded, useAppSelector, type SvcRecord } from '@/app/store'
import { showFailure } from '@/device'
import { RoomField } from '@/device/rooms'
import { SvcDetailView, useDevice } from '@/device/settings'
import { lan_str } from '@/i18n'

import { assignRoom } from '../rooms/place'
import { suggestedRooms } from '../rooms/suggestedRooms'

/**
 * Room field for a house without rooms: selecting a suggested room creates it and assigns the
 * device to it.
 */
function FirstRoom({ record }: { record: SvcRecord }) {
  const [zoneId, setZoneId] = useState('')
  const { records } = useDevice(record.devId)
  const rooms = suggestedRooms()

  async function choose(id: string) {
    const room = rooms.find((one) => one.zoneId === id)
    if (!room) return
    // Shows the choice before the request finishes; a failure below clears it again.
    setZoneId(id)
    const goesWhole = String(record.roomAutoLink) === '1'
    // With `roomAutoLink` 1, a device with endpoints 1 and 2 moves as a whole, giving [1, 2].
    // Otherwise, the form for endpoint 2 gives just [2].
    const endpoints = (goesWhole ? records : [record]).map(({ ep }) => Number(ep))
    const status = await assignRoom(room, {
      devId: record.devId,
      host: currentGatewayId(),
      endpoints,
    })
    if (status >= 0) return
    setZoneId('')
    showFailure(status)
  }

  // The suffix is added to copies for the list, so `assignRoom` gets the room with its plain name.
  return (
    <RoomField
      room={rooms.find((room) => room.zoneId === zoneId)}
      rooms={rooms.map((room) => ({ ...room, name: room.name + lan_str('vudavo_suggest_name') }))}
      floors={[]}
      onChoose={(id) => void choose(id)}
    />
  )
}

/** Form for a new service: its room, purpose, picture and name. */
export function ServiceForm({ record }: { record: SvcRecord }) {
  // Lists that haven't loaded yet may be empty too, so both must be loaded before the house counts
  // as having no rooms.
  const isBare = useAppSelector(
    (state) =>
      isLoaded(state, 'rooms', 'floors') &&
      !state.devStore.roomlist.length &&
      !state.devStore.floorlist.length,
  )
  return <SvcDetailView record={record} room={isBare && <FirstRoom record={record} />} />
}
