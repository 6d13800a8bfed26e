import { type TileRecord, type TileSet } from '@/app/store'
import { getTileName, tileKinds, type TileKind } from '@/app/utils/tileKinds'
import { lan_str } from '@/i18n'

import { kinds } from './kinds/table'

/**
 * The id of a tile says what the tile contains: all devices of one kind (ids below `SINGLE`), a
 * single device (from `SINGLE` on), or a group that the user has created (from `COMBINED` on).
 */
const SINGLE = 1000
const COMBINED = 1_000_000

const sizeOf = (id: number) => (id >= COMBINED ? COMBINED : id >= SINGLE ? SINGLE : 1)

export const isKindTile = ({ tile }: TileRecord) => tile < SINGLE
export const isCombined = ({ tile }: TileRecord) => tile >= COMBINED

/**
 * Kind of a tile, derived from its id. Undefined if the app doesn't know the kind; such a tile
 * isn't shown.
 */
export function kindOf({ tile }: TileRecord): TileKind | undefined {
  const kind = Math.floor(tile / sizeOf(tile))
  return kind in kinds ? (kind as TileKind) : undefined
}

/** Name of a tile; if its device is gone, the name of its kind. */
export function tileName(tile: TileRecord): string {
  const kind = kindOf(tile)
  return getTileName(tile) || (kind ? lan_str(tileKinds[kind].name) : '')
}

/** A tile without a saved value for `hide` counts as hidden, except in a sub-room. */
export const isHidden = ({ hide }: TileRecord, isInSubRoom = false) =>
  Number(hide ?? !isInSubRoom) !== 0

/**
 * Default sort rank of tiles without a saved position: tiles for a whole kind of device, then
 * single devices, then the user's groups.
 */
function defaultRank(tile: TileRecord): number {
  const kind = kindOf(tile)
  const size = sizeOf(tile.tile)
  return (kind ? kinds[kind].rank : 0) * size + (size > 1 ? tile.tile % size : 0)
}

/** Sorts tiles as the user saved them. Those without a saved position come first, by default rank. */
function sortTiles(tiles: TileRecord[]): TileRecord[] {
  const number = ({ num }: TileRecord) => Number(num) || 0
  return [...tiles].sort(
    (a, b) => number(a) - number(b) || (number(a) ? 0 : defaultRank(a) - defaultRank(b)),
  )
}

const list = <Item>(value: Item[] | undefined): Item[] =>
  Array.isArray(value) ? value.filter(Boolean) : []

/** All tiles of a room that can be shown, sorted. Missing lists count as empty. */
export function tilesOf(set: TileSet | undefined): TileRecord[] {
  const known = [...list(set?.tiles), ...list(set?.cbTiles)].filter(kindOf)
  return sortTiles(known.map((tile) => ({ ...tile, svcs: list(tile.svcs) })))
}
