import { useMemo, type ComponentType } from 'react'
import { StyleSheet, View } from 'react-native'

import { useAppSelector } from '@/app/store'
import { type TileKind } from '@/app/utils/tileKinds'

import { CameraTile } from './cameraTile'
import { HomeTile, type HomeTileProps } from './homeTile'
import { SecurityTile } from './security/securityTile'
import { isHidden, kindOf, tilesOf } from './tileSet'

const COLUMNS = 3
/** Space between two tiles. `SMALL_GAP` is for the narrowest phones. */
const GAP = 16
const SMALL_GAP = 10

/**
 * Kinds with a component of their own, since they load more than their devices' state. All others
 * use `HomeTile`.
 */
const customTiles: Partial<Record<TileKind, ComponentType<HomeTileProps>>> = {
  8: CameraTile,
  11: SecurityTile,
}

interface RoomTilesProps {
  zoneId: string
  /** Width of the grid, without the margins of the room's card. */
  width: number
  isInSubRoom?: boolean
}

/** Grid with the tiles of one room, three in a row. Renders nothing if no tile is shown. */
export function RoomTiles({ zoneId, width, isInSubRoom }: RoomTilesProps) {
  const set = useAppSelector(({ devStore }) => devStore.tileInfo[zoneId])
  const room = useAppSelector(
    ({ devStore }) => devStore.roomlist.find((one) => one.zoneId === zoneId)?.name,
  )
  const tiles = useMemo(
    () => tilesOf(set).filter((tile) => !isHidden(tile, isInSubRoom)),
    [set, isInSubRoom],
  )
  if (!tiles.length) return null
  const gap = width < 300 ? SMALL_GAP : GAP
  return (
    <View style={[styles.grid, { gap }]}>
      {tiles.map((tile) => {
        const kind = kindOf(tile)!
        const Tile = customTiles[kind] ?? HomeTile
        return (
          <Tile
            key={tile.tile}
            zoneId={zoneId}
            room={room}
            tile={tile}
            kind={kind}
            width={(width - gap * (COLUMNS - 1)) / COLUMNS}
          />
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
})
