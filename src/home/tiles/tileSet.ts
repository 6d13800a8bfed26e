import { type TileRecord, type TileSet } from '@/app/store'
import { getTileName, tileKinds, type TileKind } from '@/app/utils/tileKinds'
import { lan_str } from '@/i18n'

import { kinds } from './kinds/table'

/** Ids up to here stand for a kind, ids from the next limit on for a group of the user's own. */
const SINGLE = 1000
const COMBINED = 1_000_000

const sizeOf = (id: number) => (id >= COMBINED ? COMBINED : id >= SINGLE ? SINGLE : 1)

export const isKindTile = ({ tile }: TileRecord) => tile < SINGLE
export const isCombined = ({ tile }: TileRecord) => tile >= COMBINED

/** Nothing for an id that no kind belongs to; such a tile isn't drawn. */
export function kindOf({ tile }: TileRecord): TileKind | undefined {
  const kind = Math.floor(tile / sizeOf(tile))
  return kind in kinds ? (kind as TileKind) : undefined
}

/** Its name to the user; a device that is gone leaves the word for its kind. */
export function tileName(tile: TileRecord): string {
  const kind = kindOf(tile)
  return getTileName(tile) || (kind ? lan_str(tileKinds[kind].name) : '')
}

/** A tile that doesn't say is hidden, unless it belongs to a room within another. */
export const isHidden = ({ hide }: TileRecord, isInSubRoom = false) =>
  Number(hide ?? !isInSubRoom) !== 0

/** Among tiles without a number of their own: kinds first, then devices, then groups. */
function defaultRank(tile: TileRecord): number {
  const kind = kindOf(tile)
  const size = sizeOf(tile.tile)
  return (kind ? kinds[kind].rank : 0) * size + (size > 1 ? tile.tile % size : 0)
}

/** As the user ordered them; those that nobody has ordered come first, in the order of their kinds. */
function sortTiles(tiles: TileRecord[]): TileRecord[] {
  const number = ({ num }: TileRecord) => Number(num) || 0
  return [...tiles].sort(
    (a, b) => number(a) - number(b) || (number(a) ? 0 : defaultRank(a) - defaultRank(b)),
  )
}

const list = <Item>(value: Item[] | undefined): Item[] =>
  Array.isArray(value) ? value.filter(Boolean) : []

/** All tiles of a room that can be drawn, in their order. Whatever a record lacks counts as empty. */
export function tilesOf(set: TileSet | undefined): TileRecord[] {
  const known = [...list(set?.tiles), ...list(set?.cbTiles)].filter(kindOf)
  return sortTiles(known.map((tile) => ({ ...tile, svcs: list(tile.svcs) })))
}
