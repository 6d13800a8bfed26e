import { SvcType, type SvcId } from '@/app/store/svcType'
import { lan_str, type TextKey } from '@/i18n'

import { type CurtainPage } from '../records'

interface Category {
  name: TextKey
  /**
   * Services that the pages of this category can show; `undefined` if the panel fills the category
   * itself.
   */
  services?: SvcId[]
}

export const lights: SvcId[] = [
  SvcType.svcDimmingBtn,
  SvcType.svcColorLight,
  SvcType.svcWarmLight,
  SvcType.svcWarmLightController,
  SvcType.svcColorLightController,
]
/** Services whose devices take half a column on a switch page. Lights take a whole column. */
export const switches: SvcId[] = [
  SvcType.svcSwitch,
  SvcType.svcSocket,
  SvcType.svcSwitchRelated,
  SvcType.svcCircuitBreaker,
]

/** Categories of a large panel, in their default order. */
const table = {
  scene: { name: 'lmx_scenes_name' },
  music: { name: 'scene_music' },
  switch: { name: 'home_light', services: [...switches, ...lights] },
  curtain: {
    name: 'home_curtain',
    services: [SvcType.svcCurtainMotor, SvcType.svcCurtainMotorDevice],
  },
  ac: { name: 'scene_air_conditioning', services: [SvcType.svcAirConditioner] },
  vmc: { name: 'home_magnet_centilation', services: [SvcType.svcFreshAirController] },
  ufh: { name: 'device_floorheat_home_name', services: [SvcType.svcFloorHeatingController] },
  asc: { name: 'device_name_hint', services: [SvcType.svcAmericanThermostat] },
  tsc: { name: 'device_name_2_1', services: [SvcType.svcFanHeatingThermostat] },
  lock: { name: 'home_doorlock', services: [SvcType.svcSmartLock] },
  trans: { name: 'device_add_translator', services: [SvcType.svcSerialTranslator] },
  curCtrl: { name: 'lmx_add_curtain', services: [SvcType.svcCurtainController] },
  access: { name: 'device_name_dahua_88', services: [SvcType.svcDoorPhone] },
} satisfies Record<string, Category>

type CategoryName = keyof typeof table

export const categories: Record<CategoryName, Category> = table
export const categoryNames = Object.keys(table) as CategoryName[]

/** Categories whose content the user can edit. */
export type EditableCategory = Exclude<CategoryName, 'scene' | 'music'>
/** Categories that show one device on each page. */
export type DeviceCategory = Exclude<EditableCategory, 'switch' | 'curtain'>

export const isEditable = (name: string): name is EditableCategory =>
  !!categories[name as CategoryName]?.services
export const deviceCategories = categoryNames.filter(
  (name): name is DeviceCategory => isEditable(name) && name !== 'switch' && name !== 'curtain',
)

/**
 * Title of a category. Newer firmware may have categories that this version of the app doesn't
 * know: their title is the name that the panel uses.
 */
export const categoryTitle = (name: string) =>
  name in categories ? lan_str(categories[name as CategoryName].name) : name

export const MOST_COLUMNS = 9
export const MOST_PAGES = 6
export const mostOf = (name: EditableCategory) => (name === 'switch' ? MOST_COLUMNS : MOST_PAGES)

/** Curtain types, by the direction in which they move. */
export const curtainTypes = {
  curtain_mid: { name: 'zuzezi_curtain_1', picture: 'mid' },
  curtain_top: { name: 'zuzezi_curtain_4', picture: 'top' },
  curtain_left: { name: 'zuzezi_curtain_2', picture: 'left' },
  curtain_right: { name: 'zuzezi_curtain_3', picture: 'right' },
} as const

export type CurtainType = keyof typeof curtainTypes

export const isSingle = ({ type }: CurtainPage) => type === 'curtain_top'
