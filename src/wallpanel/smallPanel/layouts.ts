import { SvcType, type SvcId } from '@/app/store/svcType'
import { lan_str, type TextKey } from '@/i18n'
import { ImageRegistry } from '@/ui'

import { type ScreenPage } from '../records'

/** Position and size of a cell, in sixths of the screen's width and height. */
type CellRect = [x: number, y: number, width: number, height: number]

interface Layout {
  name: TextKey
  picture: 's_5' | 's_6' | '2_1' | '1_1' | '1_2' | '1_3' | '2_2' | '3_3'
  spots: CellRect[]
  /** The panel shows the page only if every cell is filled. */
  needsAllCells?: true
  /** Text that says what the cells can hold. */
  supportText: TextKey
  /**
   * Services that a cell accepts: those in `any` from all devices, those in `own` only from the
   * panel itself.
   */
  services(cell: number): { any: SvcId[]; own?: SvcId[] }
  /** Numbers of the cells that accept devices only, no scenes. */
  deviceCells?: number[]
}

const switches: SvcId[] = [
  SvcType.svcSwitch,
  SvcType.svcSocket,
  SvcType.svcDimmingBtn,
  SvcType.svcSwitchRelated,
  SvcType.svcCircuitBreaker,
  SvcType.svcColorLight,
  SvcType.svcWarmLight,
  SvcType.svcWarmLightController,
  SvcType.svcColorLightController,
]
const curtains: SvcId[] = [
  SvcType.svcCurtainMotor,
  SvcType.svcCurtainController,
  SvcType.svcCurtainMotorDevice,
]
const large: SvcId[] = [
  SvcType.svcAirConditioner,
  SvcType.svcFreshAirController,
  SvcType.svcFloorHeatingController,
  SvcType.svcDimmingBtn,
  SvcType.svcFreshAir,
  SvcType.svcColorLight,
  SvcType.svcWarmLight,
  SvcType.svcAmericanThermostat,
  SvcType.svcFanHeatingThermostat,
  SvcType.svcWarmLightController,
  SvcType.svcColorLightController,
]

const forSwitches = () => ({ any: switches })

const inGrid = (columns: number, rows: number): CellRect[] =>
  Array.from({ length: columns * rows }, (_, index) => {
    const [width, height] = [6 / columns, 6 / rows]
    return [(index % columns) * width, Math.floor(index / columns) * height, width, height]
  })

const besideLarge: CellRect[] = [
  [0, 0, 4, 4],
  [4, 0, 2, 2],
  [4, 2, 2, 2],
]

/** Layouts for a page, in the order in which they are offered. */
export const layouts = {
  s_5: {
    name: 'device_lms_smart_1',
    picture: 's_5',
    spots: [...besideLarge, [0, 4, 4, 2], [4, 4, 2, 2]],
    supportText: 'vudavo_support_1',
    services: (cell) =>
      cell === 1
        ? { any: large }
        : cell === 4
          ? { any: curtains, own: [SvcType.svcBackgroundMusic] }
          : forSwitches(),
    deviceCells: [1, 4],
  },
  s_6: {
    name: 'device_lms_smart_2',
    picture: 's_6',
    spots: [...besideLarge, ...inGrid(3, 3).slice(6)],
    supportText: 'vudavo_support_3',
    services: (cell) => (cell === 1 ? { any: large } : forSwitches()),
    deviceCells: [1],
  },
  '2_1': {
    name: 'device_lms_smart_3',
    picture: '2_1',
    spots: inGrid(1, 2),
    needsAllCells: true,
    supportText: 'home_curtain',
    services: () => ({ any: curtains }),
    deviceCells: [1, 2],
  },
  '1_1': {
    name: 'vudavo_smart_screen_1',
    picture: '1_1',
    spots: inGrid(1, 1),
    needsAllCells: true,
    supportText: 'vudavo_support_1',
    services: () => ({
      any: [
        ...new Set<SvcId>([
          SvcType.svcSmartLock,
          SvcType.svcDoorPhone,
          ...switches,
          ...curtains,
          ...large,
        ]),
      ],
      own: [SvcType.svcBackgroundMusic, SvcType.svcBackgroundMusicB8],
    }),
  },
  '1_2': {
    name: 'vudavo_smart_screen_2',
    picture: '1_2',
    spots: inGrid(2, 1),
    needsAllCells: true,
    supportText: 'vudavo_support_2',
    services: forSwitches,
  },
  '1_3': {
    name: 'vudavo_smart_screen_4',
    picture: '1_3',
    spots: inGrid(3, 1),
    needsAllCells: true,
    supportText: 'vudavo_support_2',
    services: forSwitches,
  },
  '2_2': {
    name: 'vudavo_smart_screen_5',
    picture: '2_2',
    spots: inGrid(2, 2),
    needsAllCells: true,
    supportText: 'vudavo_support_2',
    services: forSwitches,
  },
  '3_3': {
    name: 'vudavo_smart_screen_8',
    picture: '3_3',
    spots: inGrid(3, 3),
    supportText: 'vudavo_support_2',
    services: forSwitches,
  },
} satisfies Record<string, Layout>

export type LayoutType = keyof typeof layouts

export const layoutTypes = Object.keys(layouts) as LayoutType[]

/** `undefined` for a layout that this version of the app doesn't know. */
export const layoutOf = (type: string): Layout | undefined =>
  (layouts as Partial<Record<string, Layout>>)[type]

export const layoutPicture = ({ picture }: Layout) =>
  ImageRegistry.deviceIcon[`icon_lumeo_${picture}`]

/** Error text if the page can't be saved yet. */
export function pageError({ type, devs }: ScreenPage): string | undefined {
  const layout = layoutOf(type)
  const filled = Object.keys(devs).length
  if (layout?.needsAllCells && filled < layout.spots.length) return lan_str('lumeo_page_toast')
  return filled ? undefined : lan_str('lumeo_notPage')
}
