import { SvcType, type SvcId } from '@/app/store/svcType'
import { type TextKey } from '@/i18n'

/** Option in the sheet that adds items to the panel. */
interface AddOption {
  name: TextKey
  /** Type of the unit (a block on the panel) that is created for the item. */
  type: string
  /** The panel's own name for the content, such as "socket". */
  mivoType?: string
  from: 'device' | 'scene' | 'tile'
  services?: SvcId[]
}

const curtainMotors: SvcId[] = [SvcType.svcCurtainMotor, SvcType.svcCurtainMotorDevice]

export const addOptions = {
  light: {
    name: 'home_light',
    type: 'switch1',
    mivoType: 'light',
    from: 'device',
    services: [
      SvcType.svcSwitch,
      SvcType.svcDimmingBtn,
      SvcType.svcSwitchRelated,
      SvcType.svcCircuitBreaker,
      SvcType.svcColorLight,
    ],
  },
  socket: {
    name: 'device_socket',
    type: 'switch1',
    mivoType: 'socket',
    from: 'device',
    services: [SvcType.svcSocket],
  },
  scene: { name: 'smart_scenes', type: 'switch1', mivoType: 'scene', from: 'scene' },
  group: { name: 'zuzezi_complex', type: 'switch1', mivoType: 'class', from: 'tile' },
  moodLight: {
    name: 'zuzezi_ambient_light',
    type: 'light1',
    from: 'device',
    services: [SvcType.svcDimmingBtn, SvcType.svcColorLight, SvcType.svcWarmLight],
  },
  moodGroup: {
    name: 'home_shortcut_color_light',
    type: 'light2',
    mivoType: 'light2',
    from: 'tile',
  },
  climate: {
    name: 'device_hvac',
    type: 'ac1',
    from: 'device',
    services: [
      SvcType.svcAirConditioner,
      SvcType.svcFreshAirController,
      SvcType.svcFloorHeatingController,
    ],
  },
  lock: {
    name: 'device_smartlock',
    type: 'lock1',
    from: 'device',
    services: [SvcType.svcSmartLock],
  },
  shade: { name: 'zuzezi_curtain_4', type: 'curtain1', from: 'device', services: curtainMotors },
  middle: { name: 'zuzezi_curtain_1', type: 'curtain2', from: 'device', services: curtainMotors },
  left: { name: 'zuzezi_curtain_2', type: 'curtain3', from: 'device', services: curtainMotors },
  right: { name: 'zuzezi_curtain_3', type: 'curtain4', from: 'device', services: curtainMotors },
} satisfies Record<string, AddOption>

export type AddOptionName = keyof typeof addOptions
export const addOptionOf = (name: AddOptionName): AddOption => addOptions[name]
export const allAddOptions = Object.keys(addOptions) as AddOptionName[]

/** Unit types for air conditioning, ventilation and underfloor heating, by service. */
export const climateTypes: Partial<Record<SvcId, string>> = {
  [SvcType.svcAirConditioner]: 'ac1',
  [SvcType.svcFreshAirController]: 'vmc1',
  [SvcType.svcFloorHeatingController]: 'ufh1',
}

interface UnitKind {
  slots: 1 | 2
  /** Kinds of items that can be added to a free slot. */
  takes: AddOptionName[]
  /** Columns and rows of the panel's grid that the unit fills. */
  size: [columns: number, rows: number]
  /** Width of the unit's column in the editor. */
  width: number
  picture?: 'square' | 'wide'
  /** Added by the panel itself, so the user can't remove it. */
  isFixed?: true
}

const switches: AddOptionName[] = ['light', 'socket', 'scene', 'group']
const moodLight: UnitKind = {
  slots: 1,
  takes: ['moodLight', 'moodGroup'],
  size: [1, 2],
  width: 130,
}
const large: UnitKind = {
  slots: 1,
  takes: ['climate', 'lock', 'shade'],
  size: [2, 2],
  width: 260,
}
const curtains: Omit<UnitKind, 'takes'> = { slots: 2, size: [4, 2], width: 442, picture: 'wide' }

const kinds: Partial<Record<string, UnitKind>> = {
  switch1: { slots: 2, takes: switches, size: [1, 1], width: 150 },
  light1: moodLight,
  light2: moodLight,
  ac1: large,
  vmc1: large,
  ufh1: large,
  lock1: large,
  music1: { ...large, takes: switches, isFixed: true },
  curtain1: { ...large, takes: ['shade'], picture: 'square' },
  curtain2: { ...curtains, takes: ['middle'] },
  curtain3: { ...curtains, takes: ['left'] },
  curtain4: { ...curtains, takes: ['right'] },
}

/**
 * Returns `undefined` for a unit that this version of the app doesn't know. Such units are written
 * back unchanged.
 */
export const kindOf = ({ type }: { type?: string }) => kinds[type ?? '']

/** Width of the column with the "Add" button, and of units that this version of the app doesn't know. */
const NARROW = 95
export const widthOf = (unit: { type?: string }) => kindOf(unit)?.width ?? NARROW

export const sizeOf = (type: string) => kindOf({ type })?.size ?? [1, 1]
