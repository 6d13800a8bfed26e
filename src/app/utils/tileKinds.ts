import { lan_str, type TextKey } from '@/i18n'

import { sevKey, store, type SevMap, type TileRecord } from '../store'
import { SvcType, type SvcId } from '../store/svcType'

interface TileKindRow {
  name: TextKey
  /** Types of service that a tile of this kind contains. */
  services: SvcId[]
}

const rows = {
  1: {
    name: 'home_light',
    services: [
      SvcType.svcSwitch,
      SvcType.svcDimmingBtn,
      SvcType.svcSwitchRelated,
      SvcType.svcColorLight,
      SvcType.svcWarmLight,
      SvcType.svcWarmLightController,
      SvcType.svcColorLightController,
    ],
  },
  2: { name: 'home_curtain', services: [SvcType.svcCurtainMotor, SvcType.svcCurtainMotorDevice] },
  3: { name: 'device_details_ac', services: [SvcType.svcAirConditioner] },
  4: { name: 'scene_music', services: [SvcType.svcBackgroundMusic] },
  5: { name: 'home_doorlock', services: [SvcType.svcSmartLock] },
  6: { name: 'home_magnet_tv', services: [SvcType.svcTV] },
  7: {
    name: 'home_magnet_centilation',
    services: [SvcType.svcFreshAirController, SvcType.svcFreshAir],
  },
  8: {
    name: 'device_lock_camera',
    services: [
      SvcType.svcLeCameraDevice,
      SvcType.svcYiKangCamera,
      SvcType.svcXiongmaiCamera,
      SvcType.svcDoorPhone,
    ],
  },
  9: { name: 'device_socket', services: [SvcType.svcSocket] },
  10: { name: 'home_curtain', services: [SvcType.svcCurtainController] },
  11: {
    name: 'device_security',
    services: [
      SvcType.svcInfraredDetector,
      SvcType.svcDoorWindowDetector,
      SvcType.svcWaterLeakDetector,
      SvcType.svcGasDetector,
      SvcType.svcSmokeDetector,
      SvcType.svcEmergencyBtn,
    ],
  },
  12: { name: 'device_floorheat_home_name', services: [SvcType.svcFloorHeatingController] },
  13: { name: 'home_magnet_exhaust', services: [SvcType.svcExhaust] },
  14: { name: 'home_magnet_fan', services: [SvcType.svcFan] },
  15: { name: 'home_magnet_water_pump', services: [SvcType.svcWaterPump] },
  16: { name: 'home_magnet_water_heater', services: [SvcType.svcWaterHeater] },
  17: { name: 'home_magnet_kettle', services: [SvcType.svcElectricKettle] },
  18: { name: 'device_manipulator', services: [SvcType.svcMechanicalHand] },
  19: { name: 'device_air_switch', services: [SvcType.svcCircuitBreaker] },
  20: { name: 'device_air_purifier', services: [SvcType.svcAirPurifierDevice] },
  21: { name: 'device_sweeping_home', services: [SvcType.svcRobotVacuum] },
  22: { name: 'home_magnet_remote', services: [SvcType.svcInfraredLearning] },
  23: { name: 'device_add_translator', services: [SvcType.svcOutputEndpoint] },
  24: { name: 'device_add_translator', services: [SvcType.svcSerialTranslator] },
  25: { name: 'device_range_hood', services: [SvcType.svcRangeHood] },
  26: {
    name: 'zuzezi_ambient_light',
    services: [SvcType.svcDimmingBtn, SvcType.svcColorLight, SvcType.svcWarmLight],
  },
  27: {
    name: 'device_name_hint',
    services: [SvcType.svcAmericanThermostat, SvcType.svcFanHeatingThermostat],
  },
  28: { name: 'device_name_drying_rack', services: [SvcType.svcClothesRack] },
  29: { name: 'scene_music', services: [SvcType.svcBackgroundMusicB8] },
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
