import { lan_str, type TextKey } from '@/i18n'

import { sevKey, store, type SevMap, type TileRecord } from '../store'
import { type SvcId } from '../store/svcType'

interface TileKindRow {
  name: TextKey
  /** Types of service that a tile of this kind contains. */
  services: SvcId[]
}

const rows = {
  1: { name: 'home_light', services: ['1', '26', '30', '52', '53', '85', '86'] },
  2: { name: 'home_curtain', services: ['12', '79'] },
  3: { name: 'device_details_ac', services: ['3'] },
  4: { name: 'scene_music', services: ['68'] },
  5: { name: 'home_doorlock', services: ['2'] },
  6: { name: 'home_magnet_tv', services: ['40'] },
  7: { name: 'home_magnet_centilation', services: ['4', '34'] },
  8: { name: 'device_lock_camera', services: ['45', '55', '84', '88'] },
  9: { name: 'device_socket', services: ['9'] },
  10: { name: 'home_curtain', services: ['22'] },
  11: { name: 'device_security', services: ['6', '7', '8', '15', '16', '23'] },
  12: { name: 'device_floorheat_home_name', services: ['5'] },
  13: { name: 'home_magnet_exhaust', services: ['35'] },
  14: { name: 'home_magnet_fan', services: ['36'] },
  15: { name: 'home_magnet_water_pump', services: ['37'] },
  16: { name: 'home_magnet_water_heater', services: ['41'] },
  17: { name: 'home_magnet_kettle', services: ['42'] },
  18: { name: 'device_manipulator', services: ['47'] },
  19: { name: 'device_air_switch', services: ['46'] },
  20: { name: 'device_air_purifier', services: ['43'] },
  21: { name: 'device_sweeping_home', services: ['49'] },
  22: { name: 'home_magnet_remote', services: ['51'] },
  23: { name: 'device_add_translator', services: ['54'] },
  24: { name: 'device_add_translator', services: ['56'] },
  25: { name: 'device_range_hood', services: ['60'] },
  26: { name: 'zuzezi_ambient_light', services: ['26', '52', '53'] },
  27: { name: 'device_name_hint', services: ['75', '76'] },
  28: { name: 'device_name_drying_rack', services: ['82'] },
  29: { name: 'scene_music', services: ['83'] },
} satisfies Record<number, TileKindRow>

export type TileKind = keyof typeof rows

/** Tiles that show all devices of one kind. The keys are the gateway's numbers for these kinds. */
export const tileKinds: Record<TileKind, TileKindRow> = rows

const isKind = (tile: number): tile is TileKind => tile in tileKinds

const FIRST_DEVICE = 1000
const FIRST_COMBINED = 1_000_000

/**
 * Name of a tile: the name of its kind, the name of its single device, or the name that the user
 * has entered for a group.
 */
export function getTileName(
  { tile, svcs, name = '' }: TileRecord,
  sevmap: SevMap = store.getState().devStore.sevmap,
): string {
  if (isKind(tile)) return lan_str(tileKinds[tile].name)
  if (tile >= FIRST_COMBINED) return name
  const [first] = tile >= FIRST_DEVICE ? svcs : []
  return (first && sevmap[sevKey(first.devId, first.ep)]?.svcName) ?? ''
}

/**
 * Whether a name belongs to a built-in kind of tile. Users can't give these names to their own
 * tiles, except "Drying rack" (28).
 */
export const checkIsDefaultTileName = (name: string) =>
  Object.entries(tileKinds).some(([kind, row]) => Number(kind) < 28 && lan_str(row.name) === name)
