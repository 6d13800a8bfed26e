import { dataOrUndefined, HttpClient, withErrorToast } from '@/app/cloud'
import { type DevStore, type SvcRecord } from '@/app/store'
import { listsort } from '@/app/utils/listSort'
import { sortKey } from '@/app/utils/sortKey'
import { roomName } from '@/device'
import { lan_str } from '@/i18n'
import { chunk } from '@/ui/chunk'

import { BATCH_SIZE } from '../list/requests'

const PATH = '/iot/v7/user/push/info/device/ep'

/** Whether an endpoint may send push notifications. */
export interface DevicePushInfo {
  deviceId: string
  epNum: number | string
  serviceId: string
  /** "1": push notifications are on. */
  pushFlag: string
}

/**
 * Endpoints of the house, each as "<device id>-<endpoint>-<service type>", sorted by service type
 * and name.
 */
export function endpointList(services: SvcRecord[]): string[] {
  const sorted = services.map(({ devId, ep, svcId, svcName = '' }) => ({
    svcId: String(svcId),
    name: sortKey(svcName),
    devId,
    ep: Number(ep),
  }))
  listsort(sorted, {
    svcId: 'ascending',
    name: 'ascending',
    devId: 'ascending',
    ep: 'ascending',
  })
  return sorted.map(({ devId, ep, svcId }) => `${devId}-${ep}-${svcId}`)
}

interface PushQuery {
  houseId: string
  /** "1" alarms, "2" reminders. */
  alarmType: '1' | '2'
}

/** Push settings of these endpoints; `undefined` if a request failed. */
export async function readDeviceSwitches(endpoints: string[], query: PushQuery) {
  const parts = await Promise.all(
    chunk(endpoints, BATCH_SIZE).map((part) =>
      dataOrUndefined(
        HttpClient.get<{ pushInfos?: DevicePushInfo[] }>(PATH, { ...query, data: part.join(',') }),
      ),
    ),
  )
  if (parts.includes(undefined)) return undefined
  return parts.flatMap((part) => part?.pushInfos ?? [])
}

export async function saveDeviceSwitch(info: DevicePushInfo, { houseId, alarmType }: PushQuery) {
  const { deviceId, epNum, serviceId, pushFlag } = info
  const body = { houseId, deviceId, epNum, serviceId, alarmType, pushFlag }
  return !!(await withErrorToast(HttpClient.post(PATH, body)))
}

/** Full path of a room, such as "First floor/Suite/Bedroom". */
export function fullPlace(
  zone: string | undefined,
  { roomlist, floorlist }: Pick<DevStore, 'roomlist' | 'floorlist'>,
): string {
  const room = roomlist.find(({ zoneId }) => zoneId === zone)
  if (!room) return lan_str('device_unpartitioned')
  const floor = floorlist.find(({ floorId }) => floorId === room.floorId)
  return [floor?.name, roomName(room, roomlist)].filter(Boolean).join('/')
}
