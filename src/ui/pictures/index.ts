import { type ImageSourcePropType } from 'react-native'
import { JDStore } from './JDStore'
import { common } from './common'
import { customize } from './customize'
import { deviceIcon } from './deviceIcon'
import { deviceStateImg } from './deviceStateImg'
import { homeView } from './homeView'
import { houseImg } from './houseImg'
import { introduction } from './introduction'
import { message } from './message'
import { mine } from './mine'
import { sceneIcon } from './sceneIcon'
import { security } from './security'
import { smart } from './smart'
import { tabbar } from './tabbar'
import { weather } from './weather'

/** All bundled pictures, by group and name. */
export const ImageRegistry = {
  deviceIcon,
  sceneIcon,
  common,
  mine,
  deviceStateImg,
  homeView,
  weather,
  tabbar,
  smart,
  message,
  houseImg,
  JDStore,
  introduction,
  security,
  customize,
} as const

export type PictureGroup = keyof typeof ImageRegistry

/**
 * Finds a picture whose name is built at run time; `undefined` if the group has no picture with
 * this name.
 */
export function findPicture(group: PictureGroup, name: string): ImageSourcePropType | undefined {
  const pictures: Partial<Record<string, ImageSourcePropType>> = ImageRegistry[group]
  return Object.hasOwn(pictures, name) ? pictures[name] : undefined
}
