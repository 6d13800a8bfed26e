/*
 * Gathers the picture tables of all groups into one record, keyed by group name.
 */
import { type PictureTable } from '../picture'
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
import { weather } from './weather'

/**
 * The shorthand entries take their key from the import, so renaming an import renames its group.
 * `tabbar` is a group without any pictures.
 */
export const groups: Record<string, PictureTable> = {
  deviceIcon,
  tabbar: {},
  sceneIcon,
  common,
  deviceStateImg,
  mine,
  homeView,
  weather,
  smart,
  message,
  houseImg,
  JDStore,
  introduction,
  security,
  customize,
}
