import { type SvcRecord } from '@/app/store'
import { isOneOf, SvcType, type SvcId } from '@/app/store/svcType'
import { type TileKind } from '@/app/utils/tileKinds'
import { type TextKey } from '@/i18n'

/** Kind of devices that a tile can switch together. */
export interface ButtonKind {
  name: TextKey
  detail: TextKey
  /** Kind of tile whose picture is used. */
  tile: TileKind
  services: SvcId[]
  /**
   * Filter for the device picker: a category, and in `svcs` the service types within it. An empty
   * `svcs` means all types.
   */
  category: string
  svcs: SvcId[]
}

export const buttonKinds: ButtonKind[] = [
  {
    name: 'home_light',
    detail: 'home_button_mode_light',
    tile: 1,
    services: [
      SvcType.svcSwitch,
      SvcType.svcDimmingBtn,
      SvcType.svcColorLight,
      SvcType.svcWarmLight,
    ],
    category: '3',
    svcs: [],
  },
  {
    name: 'zuzezi_ambient_light',
    detail: 'home_button_mode_ambient_light',
    tile: 26,
    services: [SvcType.svcDimmingBtn, SvcType.svcColorLight, SvcType.svcWarmLight],
    category: '3',
    svcs: [SvcType.svcDimmingBtn, SvcType.svcColorLight, SvcType.svcWarmLight],
  },
  {
    name: 'device_socket',
    detail: 'home_button_mode_socket',
    tile: 9,
    services: [SvcType.svcSocket],
    category: '4',
    svcs: [],
  },
  {
    name: 'home_curtain',
    detail: 'home_button_mode_curtain',
    tile: 10,
    services: [SvcType.svcCurtainMotor, SvcType.svcCurtainMotorDevice],
    category: '5',
    svcs: [SvcType.svcCurtainMotor, SvcType.svcCurtainMotorDevice],
  },
]

/** Service types whose devices can have a tile of their own. */
const isSingle = isOneOf(
  SvcType.svcSwitch,
  SvcType.svcSmartLock,
  SvcType.svcAirConditioner,
  SvcType.svcFreshAirController,
  SvcType.svcFloorHeatingController,
  SvcType.svcInfraredDetector,
  SvcType.svcDoorWindowDetector,
  SvcType.svcSocket,
  SvcType.svcCurtainMotor,
  SvcType.svcCurtainController,
  SvcType.svcDimmingBtn,
  SvcType.svcSoundLightAlarm,
  SvcType.svcFreshAir,
  SvcType.svcExhaust,
  SvcType.svcFan,
  SvcType.svcWaterPump,
  SvcType.svcTV,
  SvcType.svcWaterHeater,
  SvcType.svcElectricKettle,
  SvcType.svcAirPurifierDevice,
  SvcType.svcLeCameraDevice,
  SvcType.svcCircuitBreaker,
  SvcType.svcMechanicalHand,
  SvcType.svcRobotVacuum,
  SvcType.svcInfraredLearning,
  SvcType.svcColorLight,
  SvcType.svcWarmLight,
  SvcType.svcOutputEndpoint,
  SvcType.svcSerialTranslator,
  SvcType.svcRangeHood,
  SvcType.svcBackgroundMusic,
  SvcType.svcCurtainMotorDevice,
  SvcType.svcBackgroundMusicB8,
)

/**
 * Whether a device can be selected for the new tile. A tile for several devices accepts only those
 * of the room itself, not of its sub-rooms.
 */
export const isOfferedFor = (
  kind: ButtonKind | undefined,
  { svcId, zone }: SvcRecord,
  zoneId: string,
  subRooms: string[],
) =>
  kind
    ? zone === zoneId && kind.services.some((service) => service === svcId)
    : [zoneId, ...subRooms].includes(zone ?? '') && isSingle(svcId)
