import { type DevStore, type TileRecord } from '@/app/store'
import { byNumber } from '@/app/utils/listSort'
import { withFloor } from '@/device'
import { isCombined, isKindTile, kindOf, tilesOf } from '@/home/tiles'

const MOOD_LIGHTS = 26

/** Lights and sockets, all of a room or a group of the user's own; mood lights need a whole column. */
const fits = (isHalf: boolean) => (tile: TileRecord) =>
  (isKindTile(tile) || isCombined(tile)) &&
  [1, 9, ...(isHalf || isKindTile(tile) ? [] : [MOOD_LIGHTS])].includes(Number(kindOf(tile)))

type Home = Pick<DevStore, 'roomlist' | 'floorlist' | 'tileInfo'>

/** The tiles that panels can show, room by room. */
export const tileGroups = ({ roomlist, floorlist, tileInfo }: Home, isHalf = false) =>
  byNumber(roomlist)
    .map((room) => ({
      zoneId: room.zoneId,
      title: withFloor(room.name, room, floorlist),
      tiles: tilesOf(tileInfo[room.zoneId]).filter(fits(isHalf)),
    }))
    .filter(({ tiles }) => tiles.length)
