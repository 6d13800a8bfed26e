/*
 * Checks that changes made on one phone reach the phone of another member of the same house. Most
 * tests send a house command from `one`, then wait for the list or event that arrives at `other`.
 * The home is created once and shared, so the tests depend on their order: rooms, floors and moved
 * devices stay as the previous test left them.
 */
import { HOUSE_ATTR, type RoomsReport } from '../../src/platform/bridge/wire'
import { createHome, phoneAt, type TestHome } from '../testing/home'
import { type ApiClient } from '../testing/phone'
import { type RoomInfo, type TileSet } from './records'

let home: TestHome
let one: ApiClient
let other: ApiClient

beforeAll(async () => {
  home = await createHome({
    member: true,
    devices: [
      { svcId: '1', name: 'Ceiling', room: 'Den', more: [{ svcId: '1', name: 'Lamp' }] },
      { svcId: '12', name: 'Curtain', room: 'Den' },
      { svcId: '10', name: 'Old sensor', room: 'Den' },
      { svcId: '10', name: 'New sensor', room: 'Den', favourite: false },
    ],
  })
  one = await phoneAt(home)
  other = await phoneAt(home, home.member)
})

/**
 * Empties `heard` before the command, so that an event from an earlier step can't pass for the
 * result of this one.
 */
const send = async (cmdId: string, value: unknown) => {
  other.heard.length = 0
  const answer = await one.house(home.gwId, cmdId, value)
  return { status: answer?.status, content: answer?.content as Record<string, string> }
}
const rooms = async () => {
  const report = (await other.reported(home.gwId, HOUSE_ATTR.rooms)) as RoomsReport
  return { ...report, rooms: report.rooms as RoomInfo[] }
}
const tiles = async () =>
  (await other.reported(home.gwId, HOUSE_ATTR.tiles)) as Record<string, TileSet>
/**
 * Ceiling and Lamp are endpoints 1 and 2 of one device, so they share a `devId` and only `ep`
 * tells them apart.
 */
const ids = (name: string) => {
  const service = home.services.find((candidate) => candidate.name === name)
  if (!service) throw new Error(`There is no ${name}.`)
  return { devId: service.devId, ep: service.ep }
}

test('the other phone gets an event for every change to floors and rooms', async () => {
  expect((await send('51', { floorId: '', name: 'Attic' })).status).toBe(0)
  const floors = (await other.reported(home.gwId, HOUSE_ATTR.floors)) as { floorId: string }[]
  const floorId = floors[1]?.floorId

  // Shower gives neither a floor nor a main room; the checks below expect it to take both from
  // Bath, the entry before it.
  const sub = { name: 'Shower', isSub: '1' }
  const { content: bath } = await send('59', [{ zoneId: '', name: 'Bath', floorId }, sub])
  const added = await rooms()
  expect(added.rooms.map(({ name }) => name)).toEqual(['Den', 'Bath', 'Shower'])
  expect(added.rooms[2]).toMatchObject({ isSub: '1', masterZone: bath.zoneId, floorId })
  expect((await send('59', [{ zoneId: '', name: 'Bath', floorId }])).status).toBe(-10049)
  expect((await send('16', { zoneId: bath.zoneId, name: 'Spa' })).status).toBe(0)
  expect((await rooms()).rooms[1]).toMatchObject({ name: 'Spa', floorId })

  // The order is stored in `num`, while the list keeps its sequence: Den stays first but gets 2,
  // and Spa, named first in the command, gets 1.
  await send('73', [bath.zoneId, '1'])
  expect((await rooms()).rooms.map(({ num }) => num).slice(0, 2)).toEqual(['2', '1'])
  await send('53', floorId)
  expect((await rooms()).operate).toBe(3)
  expect((await one.house(home.gwId, '14'))?.content).toHaveLength(1)

  // One floor is left after the deletion, so these four make five, and the next is refused.
  for (const name of ['2', '3', '4', '5']) await send('51', { name })
  expect((await send('51', { name: '6' })).status).toBe(-10048)
})

test("tiles follow the devices and the user's groups", async () => {
  const { content } = await send('77', {
    zoneId: '1',
    name: 'Evening',
    hide: false,
    svcs: [ids('Ceiling'), ids('Lamp')],
  })
  expect(content).toMatchObject({ zoneId: '1', tile: 1_000_001 })
  // Waits for the report about the new group. Otherwise it could arrive after `send` has emptied
  // `heard` and be taken for the report about the hidden tile.
  await tiles()
  await send('45', { zoneId: '1', tile: 2, hide: true })
  const arranged = (await tiles())['1']
  expect(arranged?.cbTiles[0]).toMatchObject({
    name: 'Evening',
    svcs: [ids('Ceiling'), ids('Lamp')],
  })
  expect(arranged?.tiles.map(({ tile, hide }) => [tile, hide])).toEqual([
    [1, 0],
    [2, 1],
  ])

  // `operate` doesn't go through `send`, so the old events must be cleared here.
  other.heard.length = 0
  const ownTile = { endpoint: 2, featureId: '8', attrId: '10', attrValue: 1 }
  await one.operate('dev_updateFeaturesRequest', ids('Lamp').devId, [ownTile])
  expect((await tiles())['1']?.tiles.map(({ tile }) => tile)).toContain(1001)
  await send('78', [{ zoneId: '1', tile: 1_000_001 }])
  expect((await tiles())['1']?.cbTiles).toEqual([])
})

// A freed id must not be given out again, because settings such as the hidden tile are stored
// under the room's id. If Old was 4, New becomes 5 although 4 is free.
test('a new room inherits nothing from a deleted one', async () => {
  const { content: old } = await send('15', { name: 'Old', floorId: '1' })
  await send('45', { zoneId: old.zoneId, tile: 2, hide: true })
  await send('17', old.zoneId)
  const { content: fresh } = await send('15', { name: 'New', floorId: '1' })
  expect(fresh.zoneId).not.toBe(old.zoneId)
  await send('17', fresh.zoneId)
})

// Items of one request are answered separately: the name is refused because the curtain already
// has it, but the icon is still accepted.
test('names of services are unique in a house', async () => {
  const name = { endpoint: 2, featureId: '8', attrId: '1', attrValue: 'Curtain' }
  const icon = { ...name, attrId: '7', attrValue: 'icon/lamp.png' }
  const { info } = await one.operate('dev_updateFeaturesRequest', ids('Lamp').devId, [name, icon])
  expect(info.map(({ status }) => status)).toEqual([-10044, 0])
})

test('endpoints of a device move together, and a room shows one sensor of a kind', async () => {
  const { devId } = ids('Lamp')
  // Only endpoint 2 is written, yet a single event must report the empty room for endpoints 1 and
  // 2.
  const room = { endpoint: 2, featureId: '8', attrId: '2', attrValue: '' }
  await one.operate('dev_updateFeaturesRequest', devId, [room])
  const moved = await other.hear('dev_featureChangeCallback', ({ featInfos }) =>
    featInfos.some(({ attrId, attrValue }) => attrId === '2' && attrValue === ''),
  )
  expect(new Set(moved.featInfos.map(({ endpoint }) => endpoint))).toEqual(new Set([1, 2]))

  // New sensor starts with `favourite: false` and Old sensor with the default, true. Setting 1 on
  // the new one must therefore reset the old one, of the same type and room, to 0.
  const favourite = { endpoint: 1, featureId: '8', attrId: '9', attrValue: 1 }
  await one.operate('dev_updateFeaturesRequest', ids('New sensor').devId, [favourite])
  const old = ids('Old sensor').devId
  expect(await other.hear('dev_featureChangeCallback', (news) => news.devId === old)).toMatchObject(
    {
      featInfos: [{ attrId: '9', attrValue: 0 }],
    },
  )
})

test('both phones see the same task after a save, and its deletion', async () => {
  const den = { endpoint: ids('Ceiling').ep, devId: ids('Ceiling').devId, svcId: '1' }
  const actuators = [{ type: 1, actuator: { ...den, delayTime: '0', cmdId: '1', cmdValue: '' } }]
  const saved = await one.operate('gw_createTask', home.gwId, [1, [], actuators])
  const { taskId } = saved as unknown as { taskId: string }
  // The task exists already; this command lists it as a scene under the same id. The empty `num`
  // is filled in with 1, as it is the only scene.
  await send('19', { sceneId: taskId, name: 'Bright', type: 0, state: '0', num: '' })
  expect(await other.reported(home.gwId, HOUSE_ATTR.scenes)).toMatchObject([
    { sceneId: taskId, name: 'Bright', num: '1' },
  ])
  expect(await other.operate('gw_queryTask', home.gwId, [taskId])).toMatchObject({
    taskType: 1,
    actuatorsInfo: actuators,
  })
  // State 1 runs the scene, which shows at the device: the ceiling light's attribute 1 turns to 1.
  await send('20', { sceneId: taskId, state: '1', type: 0 })
  expect(await other.reported(den.devId, '1')).toBe('1')
  // Deleting the scene must delete its task too, so a later query for the task fails instead of
  // returning the old actuators.
  await send('21', taskId)
  expect(await other.reported(home.gwId, HOUSE_ATTR.scenes)).toEqual([])
  await expect(other.operate('gw_queryTask', home.gwId, [taskId])).rejects.toThrow()
})
