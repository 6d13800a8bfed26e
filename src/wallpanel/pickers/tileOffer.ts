import { type DevStore, type TileRecord } from '@/app/store'
import { byNumber } from '@/app/utils/listSort'
import { withFloor } from '@/device'
import { isCombined, isKindTile, kindOf, tilesOf } from '@/home/tiles'

const MOOD_LIGHTS = 26

const isMoodLights = (tile: TileRecord) => isCombined(tile) && Number(kindOf(tile)) === MOOD_LIGHTS

/**
 * Whether a panel can show the tile. Panels show tiles for all lights or all sockets of a room, and
 * groups that the user has made. A group of mood lights needs a whole column, so it doesn't fit if
 * `isHalf` is set.
 */
const fits = (isHalf: boolean) => (tile: TileRecord) =>
  isMoodLights(tile)
    ? !isHalf
    : (isKindTile(tile) || isCombined(tile)) && [1, 9].includes(Number(kindOf(tile)))

type Home = Pick<DevStore, 'roomlist' | 'floorlist' | 'tileInfo'>

export interface OfferedTile {
  /** Id of the tile's own room. This may be a sub-room of the room under which the tile is offered. */
  zoneId: string
  tile: TileRecord
}

interface TileOptions {
  isHalf?: boolean
  ofSubRooms?: 'all' | 'moodLights'
}

/** Tiles that panels can show, by room. */
export function tileGroups(home: Home, { isHalf = false, ofSubRooms }: TileOptions = {}) {
  const rooms = byNumber(home.roomlist)
  const offeredBy = (zoneId: string): OfferedTile[] =>
    tilesOf(home.tileInfo[zoneId])
      .filter(fits(isHalf))
      .map((tile) => ({ zoneId, tile }))
  const offeredWithin = (zoneId: string) =>
    rooms
      .filter(({ masterZone }) => ofSubRooms && masterZone === zoneId)
      .flatMap((room) => offeredBy(room.zoneId))
      .filter(({ tile }) => ofSubRooms === 'all' || isMoodLights(tile))
  return rooms
    .map((room) => ({
      zoneId: room.zoneId,
      title: withFloor(room.name, room, home.floorlist),
      tiles: [...offeredBy(room.zoneId), ...offeredWithin(room.zoneId)],
    }))
    .filter(({ tiles }) => tiles.length)
}
