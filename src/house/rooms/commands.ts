import { askHouse, houseCmd } from '@/app/gateway/requests'
import { store } from '@/app/store'
import { lan_str } from '@/i18n'
import { UI } from '@/ui'

const NAME_TAKEN = -10049
const TOO_MANY_SUB_ROOMS = -10104

/** A room as the gateway takes it: all texts. */
export interface RoomItem {
  /** Empty for a room that is made. */
  zoneId: string
  name: string
  icon: string
  personal: '0'
  floorId: string
  favorites: string
  fnum?: string
  num?: string
  isSub?: string
  masterZone?: string
}

const refusals: Record<number, () => string> = {
  [NAME_TAKEN]: () => lan_str('room_manage_edit_existed'),
  [TOO_MANY_SUB_ROOMS]: () => lan_str('device_add_quantity', { name: '5' }),
}

/** True when the gateway has done it; says why not, as far as the user can do something about it. */
function accepted(status: number, name = ''): boolean {
  const refusal = refusals[status] ?? (name && (() => lan_str('home_add_failure')))
  if (refusal)
    UI.Toast([name, refusal()].filter(Boolean).join('\n'), name ? 2000 : 1000, true, 'top')
  return status === 0
}

/** Each list begins with a room, which the others in it then belong to. */
export async function createRooms(...lists: RoomItem[][]): Promise<boolean> {
  const answers = await askHouse(...lists.map((list) => houseCmd('59', list)))
  const refused = lists.filter((_, place) => answers[place]!.status !== 0)
  const [first] = refused
  if (!first) return true
  // With several rooms it has to be said which one was meant.
  const names = lists.length > 1 ? refused.map(([room]) => room?.name).join(', ') : ''
  return accepted(answers[lists.indexOf(first)]!.status, names)
}

/** Somebody else may have removed the room while it was edited here. */
const isGone = (zoneId: string) =>
  !store.getState().devStore.roomlist.some((room) => room.zoneId === zoneId)

/** False while there is something left to try again. */
export async function editRoom(room: RoomItem): Promise<boolean> {
  const [{ status }] = await askHouse(houseCmd('16', room))
  return accepted(status) || isGone(room.zoneId)
}

export async function deleteRoom(zoneId: string): Promise<boolean> {
  const [{ status }] = await askHouse(houseCmd('17', zoneId))
  return status === 0 || isGone(zoneId)
}
