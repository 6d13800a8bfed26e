import { type FloorInfo, type RoomInfo, type SceneInfo } from '@/app/store'
import { lan_str } from '@/i18n'

import { byNumber } from './listSort'

export interface SceneGroup {
  /** Id of the room; empty for scenes of the whole house. */
  zoneId: string
  title: string
  scenes: SceneInfo[]
}

interface House {
  scenelist: SceneInfo[]
  roomlist: RoomInfo[]
  floorlist: FloorInfo[]
}

/** Groups scenes by room: first those of the whole house, then floor by floor. */
export function sceneGroups({ scenelist, roomlist, floorlist }: House): SceneGroup[] {
  const byRoom = new Map<string, SceneInfo[]>()
  for (const scene of scenelist) {
    const zoneId = scene.zoneId ?? ''
    byRoom.set(zoneId, [...(byRoom.get(zoneId) ?? []), scene])
  }
  const groups = [...byRoom].map(([zoneId, scenes]) => {
    const room = roomlist.find((one) => one.zoneId === zoneId)
    const floor = room && floorlist.find(({ floorId }) => floorId === room.floorId)
    const names = [floor?.name, room?.name].filter(Boolean)
    return {
      zoneId,
      title: zoneId ? names.join('/') : lan_str('smart_public'),
      scenes: byNumber(scenes),
      // Scenes of the whole house come before all floors.
      order: zoneId ? [Number(floor?.num) || 0, Number(room?.num) || 0] : [-Infinity, 0],
    }
  })
  groups.sort((a, b) => a.order[0]! - b.order[0]! || a.order[1]! - b.order[1]!)
  return groups.map(({ order: _, ...group }) => group)
}
