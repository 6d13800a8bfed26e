import { useState } from 'react'

import { isLoaded, useAppSelector } from '@/app/store'
import { byNumber } from '@/app/utils/listSort'
import { RoomField } from '@/device/rooms'
import { lan_str } from '@/i18n'

import { isSuggested, suggestedRooms } from './suggestedRooms'

/**
 * Returns the room that the user has selected for a new device, and the form row to select it. If
 * the house has no rooms, the row offers suggested ones.
 */
export function useRoomChoice() {
  const [zoneId, setZoneId] = useState('')
  const roomlist = useAppSelector(({ devStore }) => devStore.roomlist)
  const floorlist = useAppSelector(({ devStore }) => devStore.floorlist)
  const isKnown = useAppSelector((state) => isLoaded(state, 'rooms', 'floors'))
  const isBare = isKnown && !roomlist.length && !floorlist.length
  const rooms = isBare ? suggestedRooms() : byNumber(roomlist)
  // `undefined` if the user had selected a suggested room, but somebody has created real rooms
  // since: they replace the suggested ones.
  const room = rooms.find((one) => one.zoneId === zoneId)
  const field = (
    <RoomField
      room={room}
      rooms={rooms.map((one) =>
        isSuggested(one) ? { ...one, name: one.name + lan_str('vudavo_suggest_name') } : one,
      )}
      floors={byNumber(floorlist)}
      isLoading={!isKnown}
      onChoose={setZoneId}
    />
  )
  return { room, field }
}
