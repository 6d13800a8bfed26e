import { type DevStore, type RoomInfo } from '@/app/store'
import { lan_str } from '@/i18n'

import { byNumber } from './listSort'

export interface FloorTab {
  floorId: string
  name: string
  /** Ids of the floor's rooms, without sub-rooms. A sub-room is shown inside its main room. */
  rooms: string[]
}

const isOne = (flag: unknown) => String(flag) === '1'

const idsOf = (rooms: RoomInfo[]) => rooms.map(({ zoneId }) => zoneId)

/**
 * One tab per floor, after a tab for the favourite rooms if there are any. Houses without floors
 * have one tab with all rooms.
 */
export function floorTabsOf({
  roomlist,
  floorlist,
}: Pick<DevStore, 'roomlist' | 'floorlist'>): FloorTab[] {
  const rooms = byNumber(roomlist).filter(({ isSub }) => !isOne(isSub))
  const favourites = byNumber(
    rooms.filter(({ favorites }) => isOne(favorites)),
    'fnum',
  )
  const floors = byNumber(floorlist).map(({ floorId, name }) => ({
    floorId,
    name,
    rooms: idsOf(rooms.filter((room) => room.floorId === floorId)),
  }))
  const all = floors.length ? floors : [{ floorId: 'AllRooms', name: '', rooms: idsOf(rooms) }]
  if (!favourites.length) return all

  const only = all.length === 1 && all[0]
  return [
    { floorId: 'favoriteRooms', name: lan_str('home_space_used'), rooms: idsOf(favourites) },
    ...(only ? [{ ...only, name: lan_str('message_all') }] : all),
  ]
}

type Part = Pick<RoomInfo, 'isSub' | 'masterZone'>

/** The room that a sub-room is part of. */
export const masterRoomOf = <Room extends Pick<RoomInfo, 'zoneId'>>(
  { isSub, masterZone }: Part,
  rooms: Room[],
) => (isOne(isSub) && masterZone ? rooms.find(({ zoneId }) => zoneId === masterZone) : undefined)

/** Sub-rooms of this room, in the user's own order. */
export const subRoomsOf = (roomlist: RoomInfo[], zoneId: string) =>
  byNumber(roomlist).filter(
    ({ masterZone, isSub }) => isOne(isSub) && String(masterZone) === String(zoneId),
  )
