import { parseJsonValue } from '../normalize'

import { type AttrReport, type SevMapUpdate } from './types'
import { HOUSE_ATTR, type RoomsReport } from './wire'

type Records = Record<string, Record<string, unknown>>

/**
 * Gateway attribute → store action for the list that this attribute reports, such as all scenes of
 * the house.
 */
const lists: Record<string, Omit<SevMapUpdate, 'pramsValue'>> = {
  [HOUSE_ATTR.floors]: { type: 'REQ_FLOORLIST', pramskey: 'floorlist' },
  [HOUSE_ATTR.scenes]: { type: 'REQ_SCENELIST', pramskey: 'sceneList' },
  [HOUSE_ATTR.timers]: { type: 'REQ_TIMETASKLIST', pramskey: 'timeTaskList' },
  [HOUSE_ATTR.routines]: { type: 'REQ_LINKAGETASKLIST', pramskey: 'linkageTaskList' },
  [HOUSE_ATTR.tiles]: { type: 'SAVE_TILE_INFO', pramskey: 'info' },
  [HOUSE_ATTR.security]: { type: 'GW_SECURITY_STATUS', pramskey: 'securityStatus' },
}

function updateRooms({ operate, zoneId, rooms }: RoomsReport, sevmap: Records): SevMapUpdate {
  if (Number(operate) !== 3)
    return { type: 'REQ_ROOMLIST', pramskey: 'roomlist', pramsValue: rooms }
  const withoutRoom = Object.entries(sevmap).map(([key, record]) => [
    key,
    record.zone === zoneId ? { ...record, zone: '', featureHash: undefined } : record,
  ])
  return {
    type: 'REQ_HOME_ROOM_DELETE',
    pramskey: 'deldeHome_romList',
    pramsValue: { roomList: rooms, sevMap: Object.fromEntries(withoutRoom) },
  }
}

/**
 * Returns the action that stores a report of the gateway's own services. Removes the hash of each
 * changed record, as the record no longer matches the last full sync.
 */
export function updateSevMap(state: unknown, report: unknown): SevMapUpdate {
  const { sevmap } = (state as { devStore: { sevmap: Records } }).devStore
  const { devId, attrsInfo = [] } = report as AttrReport
  // A change of the house is reported as a single attribute. A report with several attributes is
  // the reply to a query about a new gateway.
  const [first] = attrsInfo
  if (first?.svcId === '103' && attrsInfo.length === 1) {
    const { attrId, attrValue } = first
    const list = lists[attrId]
    if (list) return { ...list, pramsValue: parseJsonValue(attrValue) ?? attrValue }
    if (attrId === HOUSE_ATTR.rooms)
      return updateRooms(parseJsonValue(attrValue) as RoomsReport, sevmap)
  }

  const merged = { ...sevmap }
  for (const { endpoint, attrId, attrValue } of attrsInfo) {
    const key = `${devId}_${endpoint}`
    merged[key] = { ...merged[key], attrHash: undefined, [`attrId${attrId}`]: attrValue }
  }
  return { type: 'REQ_SERVICEATTRS', pramskey: 'request_updatesvcAttributes', pramsValue: merged }
}
