import { lan_str, type TextKey } from '@/i18n'

import { sevKey, store, type SevMap, type TileRecord } from '../store'

/** Tiles that show every device of one kind, by the number that the gateway gives the kind. */
export const tileKinds = {
  1: 'home_light',
  2: 'home_curtain',
  3: 'device_details_ac',
  4: 'scene_music',
  5: 'home_doorlock',
  6: 'home_magnet_tv',
  7: 'home_magnet_centilation',
  8: 'device_lock_camera',
  9: 'device_socket',
  10: 'home_curtain',
  11: 'device_security',
  12: 'device_floorheat_home_name',
  13: 'home_magnet_exhaust',
  14: 'home_magnet_fan',
  15: 'home_magnet_water_pump',
  16: 'home_magnet_water_heater',
  17: 'home_magnet_kettle',
  18: 'device_manipulator',
  19: 'device_air_switch',
  20: 'device_air_purifier',
  21: 'device_sweeping_home',
  22: 'home_magnet_remote',
  23: 'device_add_translator',
  24: 'device_add_translator',
  25: 'device_range_hood',
  26: 'zuzezi_ambient_light',
  27: 'device_name_hint',
  28: 'device_name_drying_rack',
  29: 'scene_music',
} as const satisfies Record<number, TextKey>

export type TileKind = keyof typeof tileKinds

const isKind = (tile: number): tile is TileKind => tile in tileKinds

const FIRST_DEVICE = 1000
const FIRST_COMBINED = 1_000_000

/** A kind's own word, the name of a single device, or the name that the user gave. */
export function getTileName(
  { tile, svcs, name = '' }: TileRecord,
  sevmap: SevMap = store.getState().devStore.sevmap,
): string {
  if (isKind(tile)) return lan_str(tileKinds[tile])
  if (tile >= FIRST_COMBINED) return name
  const [first] = tile >= FIRST_DEVICE ? svcs : []
  return (first && sevmap[sevKey(first.devId, first.ep)]?.svcName) ?? ''
}

/** Words of the kinds that a tile of the user's own may not take; a drying rack is free to. */
export const checkIsDefaultTileName = (name: string) =>
  Object.entries(tileKinds).some(([kind, key]) => Number(kind) < 28 && lan_str(key) === name)
