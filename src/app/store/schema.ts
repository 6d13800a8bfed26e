import { type AttrItem } from '@/platform/bridge'
import {
  anything,
  numeric,
  code,
  endpoint,
  object,
  id,
  printable,
  arrayOf,
  mapOf,
  optional,
  record,
  text,
  INVALID,
  scalars,
  type Schema,
} from '@/platform/schema'

import { type AttrListItem, type FeatureListItem } from './reports'
import type {
  DevStore,
  FloorInfo,
  GwStore,
  HouseInfo,
  HouseInvitation,
  HouseMember,
  HouseModeRow,
  LinkageTask,
  RoomInfo,
  SceneInfo,
  SvcRecord,
  TileRecord,
  TileSet,
  TimeTask,
  UserInfo,
  UserStore,
} from './types'

const tile = object<TileRecord>({
  tile: id,
  svcs: arrayOf(object<TileRecord['svcs'][number]>({ devId: text, ep: endpoint })),
  ...scalars('hide', 'num', 'name'),
})
const tiles = arrayOf(tile)

/** Fields that rooms, floors, scenes, timers and routines have in common. */
const listed = { name: printable, ...scalars('icon', 'num', 'state', 'favorites') }

type Slices = DevStore & GwStore & UserStore

/**
 * Schemas of the store's fields, for the gateway's lists and the persisted state. If a list has
 * invalid entries, only these are dropped, not the whole list. The device map isn't validated here:
 * checking all of it after each report would take too long.
 */
const ofSlices = {
  roomlist: arrayOf(
    object<RoomInfo>({
      zoneId: id,
      ...listed,
      ...scalars('floorId', 'masterZone', 'isSub', 'fnum'),
    }),
  ),
  floorlist: arrayOf(object<FloorInfo>({ floorId: id, ...listed })),
  scenelist: arrayOf(
    object<SceneInfo>({
      sceneId: id,
      ...listed,
      ...scalars('zoneId', 'zoneCtrl', 'type', 'userId', 'startRecomm', 'endRecomm', 'recommId'),
    }),
  ),
  timeTaskList: arrayOf(
    object<TimeTask>({ iftttId: id, ...listed, triggers: optional(arrayOf(record)) }),
  ),
  linkageTaskList: arrayOf(object<LinkageTask>({ programId: id, ...listed })),
  tileInfo: mapOf(object<TileSet>({ zoneId: id, tiles, cbTiles: optional(tiles) })),
  houseInfo: object<HouseInfo>(
    scalars('mainGwId', 'houseId', 'isAdmin', 'houseName', 'gwState', 'innerIp'),
  ),
  members: arrayOf(
    object<HouseMember>({
      uid: id,
      ...scalars('username', 'nickname', 'avatar', 'role', 'houseNickname'),
    }),
  ),
  houseModeMapList: arrayOf(
    object<HouseModeRow>(
      scalars('deviceId', 'floorName', 'roomName', 'roomIcon', 'devName', 'devIcon', 'svcName'),
    ),
  ),
  configSvcSet: arrayOf(text),
  houseInviteList: arrayOf(object<HouseInvitation>(scalars('houseName', 'grant_username'))),
  gwSecurityStatus: code,
  userinfo: object<UserInfo>(scalars('user', 'pass', 'uid', 'token', 'secretKey')),
  mqttData: arrayOf(record),
} satisfies { [Field in keyof Slices]?: Schema }

/** Schema of the service fields that screens use; all others may hold anything. */
const ofService = {
  svcId: optional(code),
  state: optional(code),
  ...scalars('devType', 'devName', 'devIcon', 'devOwner', 'rssi', 'addTime'),
  ...scalars('svcName', 'svcIcon', 'zone', 'linkDev'),
  category: numeric,
  shortcut: numeric,
  selfTile: numeric,
  cmds: arrayOf(code),
} satisfies { [Field in keyof SvcRecord]?: Schema }

const listItem = { devId: text, ep: endpoint, flag: id }

/**
 * Schemas for the entries of a full sync: `featureHash` for a sync of features, `attrHash` for a
 * sync of attributes.
 */
export const listItems = {
  featureHash: object<FeatureListItem>({ ...listItem, attrs: mapOf(anything) }),
  attrHash: object<AttrListItem>({
    ...listItem,
    attrs: arrayOf(object<AttrItem>({ attrId: code })),
  }),
}

/**
 * Converts the fields with their schemas and drops invalid and empty fields: these must not remove
 * the stored type or state of a service. Returns the same object if nothing changes.
 */
function validated<Fields extends object>(fields: Fields, checks: Record<string, Schema>): Fields {
  let result: Record<string, unknown> = fields as Record<string, unknown>
  for (const [name, value] of Object.entries(fields)) {
    const converted = Object.hasOwn(checks, name) ? checks[name]!(value) : value
    if (converted === value) continue
    const { [name]: _, ...others } = result
    const isDropped = converted === INVALID || converted === undefined
    result = isDropped ? others : { ...others, [name]: converted }
  }
  return result as Fields
}

export const validSlice = <Slice extends object>(changes: Slice) => validated(changes, ofSlices)
export const validService = <Fields extends object>(fields: Fields) => validated(fields, ofService)
