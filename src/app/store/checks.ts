import { type AttrItem } from '@/platform/bridge'
import {
  amount,
  code,
  endpoint,
  form,
  id,
  label,
  listOf,
  mapOf,
  optional,
  record,
  text,
  UNFIT,
  words,
  type Check,
} from '@/platform/checks'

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

const tile = form<TileRecord>({
  tile: id,
  svcs: listOf(form<TileRecord['svcs'][number]>({ devId: text, ep: endpoint })),
  ...words('hide', 'num', 'name'),
})
const tiles = listOf(tile)

/** What lists of the house have in common. */
const listed = { name: label, ...words('icon', 'num', 'state', 'favorites') }

type Slices = DevStore & GwStore & UserStore

/**
 * What the store takes from outside, by field: the home's lists and what was kept since the last
 * start. An entry that no screen could show is left out, so that it costs nothing but itself. The
 * device map has its own way, as it would take too long to look through it at each report.
 */
const ofSlices = {
  roomlist: listOf(
    form<RoomInfo>({ zoneId: id, ...listed, ...words('floorId', 'masterZone', 'isSub', 'fnum') }),
  ),
  floorlist: listOf(form<FloorInfo>({ floorId: id, ...listed })),
  scenelist: listOf(
    form<SceneInfo>({
      sceneId: id,
      ...listed,
      ...words('zoneId', 'zoneCtrl', 'type', 'userId', 'startRecomm', 'endRecomm', 'recommId'),
    }),
  ),
  timeTaskList: listOf(
    form<TimeTask>({ iftttId: id, ...listed, triggers: optional(listOf(record)) }),
  ),
  linkageTaskList: listOf(form<LinkageTask>({ programId: id, ...listed })),
  tileInfo: mapOf(form<TileSet>({ zoneId: id, tiles, cbTiles: optional(tiles) })),
  houseInfo: form<HouseInfo>(
    words('mainGwId', 'houseId', 'isAdmin', 'houseName', 'gwState', 'innerIp'),
  ),
  members: listOf(
    form<HouseMember>({
      uid: id,
      ...words('username', 'nickname', 'avatar', 'role', 'houseNickname'),
    }),
  ),
  houseModeMapList: listOf(
    form<HouseModeRow>(
      words('deviceId', 'floorName', 'roomName', 'roomIcon', 'devName', 'devIcon', 'svcName'),
    ),
  ),
  configSvcSet: listOf(text),
  houseInviteList: listOf(form<HouseInvitation>(words('houseId', 'houseName', 'grant_username'))),
  gwSecurityStatus: id,
  userinfo: form<UserInfo>(words('user', 'pass', 'uid', 'token', 'secretKey')),
  mqttData: listOf(record),
} satisfies { [Field in keyof Slices]?: Check }

/** What of a service screens draw or look into; all else may be anything. */
const ofService = {
  svcId: optional(code),
  state: optional(code),
  ...words('devType', 'devName', 'devIcon', 'devOwner', 'rssi', 'addTime'),
  ...words('svcName', 'svcIcon', 'zone', 'linkDev'),
  category: amount,
  shortcut: amount,
  selfTile: amount,
  cmds: listOf(code),
} satisfies { [Field in keyof SvcRecord]?: Check }

const listItem = { devId: text, ep: endpoint, flag: id }

/** Entries of the lists that bring a phone up to date, by the hash that they come with. */
export const listItems = {
  featureHash: form<FeatureListItem>({ ...listItem, attrs: optional(record) }),
  attrHash: form<AttrListItem>({
    ...listItem,
    attrs: optional(listOf(form<AttrItem>({ attrId: code }))),
  }),
}

/** The fields as the checks take them; what is of no use is left out. */
function fitting<Fields extends object>(fields: Fields, checks: Record<string, Check>): Fields {
  let fit: Record<string, unknown> = fields as Record<string, unknown>
  for (const [name, value] of Object.entries(fields)) {
    const taken = Object.hasOwn(checks, name) ? checks[name]!(value) : value
    if (taken === value) continue
    const { [name]: _, ...others } = fit
    fit = taken === UNFIT ? others : { ...others, [name]: taken }
  }
  return fit as Fields
}

export const fittingSlice = <Slice extends object>(changes: Slice) => fitting(changes, ofSlices)
export const fittingService = <Fields extends object>(fields: Fields) => fitting(fields, ofService)
