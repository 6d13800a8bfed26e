import { shallowEqual } from 'react-redux'

import { sevKey, useAppSelector, type DevStore } from '@/app/store'
import { getTileName } from '@/app/utils/tileKinds'
import { roomName, withFloor } from '@/device'
import { lan_str, type TextKey } from '@/i18n'

import { type PanelItem } from './records'

type Home = Pick<DevStore, 'sevmap' | 'scenelist' | 'tileInfo' | 'roomlist' | 'floorlist'>

export interface Label {
  name: string
  /** Name of the item's room; empty if the item is in no room. */
  room: string
  /** Id of the item's room. */
  zone?: string
}

function labelIn(zone: string | undefined, name: string, { roomlist, floorlist }: Home): Label {
  const room = roomlist.find(({ zoneId }) => zoneId === zone)
  return { name, zone, room: room ? withFloor(roomName(room, roomlist), room, floorlist) : '' }
}

const deletedLabel = (key: TextKey): Label => ({ name: lan_str(key), room: '' })

/** Name and room of an item on a panel. A deleted item gets a text such as "Scene deleted". */
export function labelOf(shown: PanelItem, home: Home): Label {
  if ('sceneId' in shown) {
    const scene = home.scenelist.find(({ sceneId }) => String(sceneId) === String(shown.sceneId))
    return scene ? { name: scene.name, room: '' } : deletedLabel('smart_scenes_delete')
  }
  if ('tileId' in shown) {
    // Checks that the room still exists, as the store may still hold the tiles of a deleted room.
    const room = home.roomlist.find(({ zoneId }) => zoneId === String(shown.zoneId))
    const { tiles = [], cbTiles = [] } = (room && home.tileInfo[room.zoneId]) || {}
    const tile = [...tiles, ...cbTiles].find((one) => Number(one.tile) === Number(shown.tileId))
    const name = tile && (tile.name || getTileName(tile, home.sevmap))
    return name ? labelIn(room?.zoneId, name, home) : deletedLabel('device_is_delete')
  }
  const record = home.sevmap[sevKey(shown.devId, shown.ep)]
  // A record without a type belongs to a deleted device: a late report has left it in the store.
  return record?.svcId
    ? labelIn(record.zone, record.svcName ?? '', home)
    : deletedLabel('device_delete_1')
}

export const useLabel = (shown: PanelItem) =>
  useAppSelector(({ devStore }) => labelOf(shown, devStore), shallowEqual)
