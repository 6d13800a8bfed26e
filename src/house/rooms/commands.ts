import { showNoAnswer } from '@/app/cloud'
import { requestHouseList } from '@/app/gateway/houseLists'
import { sendToGateway, currentGatewayId, houseCmd, NO_ANSWER } from '@/app/gateway/requests'
import { type RoomItem } from '@/app/saving/roomList'
import { GONE } from '@/app/saving/saveEntry'
import { store, type RoomInfo } from '@/app/store'
import { lan_str, listText } from '@/i18n'
import { UI } from '@/ui'

const NAME_TAKEN = -10049
const TOO_MANY_SUB_ROOMS = -10104

const refusals: Record<number, () => string> = {
  [GONE]: () => lan_str('device_is_delete'),
  [NAME_TAKEN]: () => lan_str('room_manage_edit_existed'),
  [TOO_MANY_SUB_ROOMS]: () => lan_str('device_add_quantity', { name: '5' }),
}

/**
 * Whether the gateway has accepted the command. Errors with a known reason, such as a name that is
 * in use, show a toast. If a `name` is given, every error shows a toast, which begins with that
 * name.
 */
function accepted(status: number, name = ''): boolean {
  const refusal = refusals[status] ?? (name && (() => lan_str('home_add_failure')))
  if (refusal)
    UI.Toast([name, refusal()].filter(Boolean).join('\n'), name ? 2000 : 1000, true, 'top')
  return status === 0
}

/** Shows a toast with the reason why a room wasn't saved. Shows none if the reason is unknown. */
export function showRoomError(status: number) {
  if (status === NO_ANSWER) showNoAnswer()
  else accepted(status)
}

/** After a timeout: reloads the rooms to see whether the change was applied. */
async function wasApplied(shows: (rooms: RoomInfo[]) => boolean): Promise<boolean> {
  const rooms = await requestHouseList('rooms', currentGatewayId())
  if (rooms && shows(rooms)) return true
  showNoAnswer()
  return false
}

/** Creates rooms. Each list starts with a room; the other entries become its sub-rooms. */
export async function createRooms(...lists: RoomItem[][]): Promise<boolean> {
  const answers = await sendToGateway(...lists.map((list) => houseCmd('59', list)))
  if (answers.every(({ status }) => status === NO_ANSWER)) {
    const isThere = (rooms: RoomInfo[], { name, floorId }: RoomItem) =>
      rooms.some((room) => room.name === name && (room.floorId ?? '') === floorId)
    return wasApplied((rooms) => lists.flat().every((item) => isThere(rooms, item)))
  }
  const rejected = lists.filter((_, index) => answers[index]!.status !== 0)
  const [first] = rejected
  if (!first) return true
  // If several rooms were to be created, the toast names those that were rejected.
  const names = lists.length > 1 ? listText(rejected.map(([room]) => room?.name)) : ''
  return accepted(answers[lists.indexOf(first)]!.status, names)
}

/** Whether the room doesn't exist any more; somebody else may have deleted it. */
const isGone = (zoneId: string, rooms = store.getState().devStore.roomlist) =>
  !rooms.some((room) => room.zoneId === zoneId)

export async function deleteRoom(zoneId: string): Promise<boolean> {
  const [{ status }] = await sendToGateway(houseCmd('17', zoneId))
  if (status === NO_ANSWER) return wasApplied((rooms) => isGone(zoneId, rooms))
  return status === 0 || isGone(zoneId)
}
