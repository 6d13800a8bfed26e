/*
 * Runs `createTemplateRooms` against a simulated gateway and compares the floors and rooms it ends
 * up with. `startGateway` makes its house the current one, then replaces the bridge's request
 * method with one that reads and fills a `home` object, so it must run before the code under test.
 * The tests share one store, which is why each starts a gateway with an id of its own. Names are
 * compared as the gateway keeps them, cut and trimmed.
 */
import { devActions, gwActions } from '@/app/actions'
import { noHouse } from '@/app/sign-in/loginProcess'
import { store, type HouseModeRow, type SvcRecord } from '@/app/store'
import { awaitSleep } from '@/app/utils/async'
import { TovikSDKManager, type SvcCmdAnswer } from '@/platform/bridge'

import { createTemplateRooms } from './steps'
import { sceneOf } from './templates'

interface Entry {
  name: string
  floorId: string
  zoneId?: string
}

/** Simulates a gateway that trims names and cuts them to `length` characters. */
function startGateway(gwId: string, length: number, floors: string[] = [], rooms: string[] = []) {
  store.dispatch(gwActions.REQUEST_HOUSE_CHANGE({ ...noHouse, houseId: gwId, mainGwId: gwId }))
  store.dispatch({ type: 'HOUSE_READ', read: { gwId, unread: [] } })
  /** `staleLists`: how many lists of floors still lack the new ones. */
  const home = { floors: [] as Entry[], rooms: [] as Entry[], staleLists: 0 }
  // Ids are positions in the list, counted from 1. A floor gets its id as `floorId`; a room brings
  // its own `floorId`, which wins through the spread, and gets the id as `zoneId`. The second
  // `trim` matters if the cut falls behind a space: "First floor west" cut to 12 characters still
  // ends in one.
  const add = (list: Entry[], { name, ...entry }: Partial<Entry>) => {
    const id = String(list.length + 1)
    const stored = { name: name!.trim().slice(0, length).trim(), floorId: id, ...entry }
    list.push(list === home.rooms ? { ...stored, zoneId: id } : stored)
  }
  floors.forEach((name) => add(home.floors, { name }))
  rooms.forEach((name) => add(home.rooms, { name, floorId: '1' }))
  jest.spyOn(TovikSDKManager, 'dev_svcCmdsRequest').mockImplementation(async (devId, commands) => ({
    devId,
    info: commands.map((command): SvcCmdAnswer => {
      const { name, floorId } = (command.cmdValue ?? {}) as Entry
      if (command.cmdId === '51') add(home.floors, { name })
      if (command.cmdId === '15') add(home.rooms, { name, floorId })
      // Evaluated from left to right, so `staleLists` counts down only for a floor list requested
      // after a floor exists. Reading the empty house beforehand uses up none.
      const isStale = command.cmdId === '50' && home.floors.length > 0 && home.staleLists-- > 0
      const content = isStale ? [] : { 50: home.floors, 14: home.rooms }[command.cmdId]
      return { ...command, status: 0, content: content && [...content] } as SvcCmdAnswer
    }),
  }))
  return home
}

const rows = (plan: Record<string, string[]>) =>
  Object.entries(plan).flatMap(([floorName, rooms]) =>
    rooms.map((roomName) => ({ floorName, roomName }) as HouseModeRow),
  )
const namesOf = (home: { floors: Entry[]; rooms: Entry[] }) =>
  home.floors.map(({ name, floorId }) => [
    name,
    home.rooms.filter((room) => room.floorId === floorId).map((room) => room.name),
  ])

const lampIn = (zone?: string) =>
  ({ devId: `lamp ${zone}`, ep: '1', svcId: '1', svcName: 'Lamp', zone }) as unknown as SvcRecord

const plan = rows({
  'Ground floor, house': ['Hall', 'Children room 1', 'Children room 2'],
  'Ground floor, barn ': ['Workshop '],
})

test('the template gets each of its rooms once, also if the gateway cuts their names', async () => {
  const home = startGateway('A', 13)
  // Cut to 13 characters, both floors get the same name, and so do two rooms. Comparing full names
  // would miss them in the second run and create them again.
  const created = [
    ['Ground floor,', ['Hall', 'Children room', 'Children room']],
    ['Ground floor,', ['Workshop']],
  ]
  expect(await createTemplateRooms(plan)).toBe(true)
  expect(namesOf(home)).toEqual(created)
  // After a restart of the app, before the step was recorded as done.
  expect(await createTemplateRooms(plan)).toBe(true)
  expect(namesOf(home)).toEqual(created)

  const lamps = home.rooms.map(({ zoneId }) => lampIn(zoneId))
  const services = [{ svcName: 'Lamp', cmdId: '1', cmdValue: '' }]
  const floors = plan.map(({ floorName, roomName }) => ({
    floorName,
    rooms: [{ roomName, features: [{ services }] }],
  }))
  const sevmap = Object.fromEntries(lamps.map((lamp) => [lamp.devId, lamp]))
  const { content } = sceneOf(
    { sceneName: 'Evening', floors },
    { ...store.getState().devStore, sevmap, planned: plan },
  )
  // Each room has one lamp, and the order counts here. Lamps of rooms with equal names would be
  // swapped or repeated if planned rooms were matched by name alone.
  expect(content.actuators).toMatchObject(lamps.map(({ devId }) => ({ actuator: { devId } })))
})

test('a floor whose name was cut at a space gets its rooms', async () => {
  const home = startGateway('C', 12)
  expect(await createTemplateRooms(rows({ 'First floor west': ['Hall'] }))).toBe(true)
  expect(namesOf(home)).toEqual([['First floor', ['Hall']]])
})

test('rooms are created although their new floor is listed late', async () => {
  const home = startGateway('D', 12)
  // With one list per reload, the reload after the creation and the first retry still lack the
  // floor; the second retry finds it, well within the time limit.
  home.staleLists = 2
  expect(await createTemplateRooms(rows({ Attic: ['Den'] }))).toBe(true)
  expect(namesOf(home)).toEqual([['Attic', ['Den']]])
})

test('an existing floor is not created again while the report queue is busy', async () => {
  const home = startGateway('E', 100, ['Loft'])
  jest.spyOn(TovikSDKManager, 'svc_updateSevMap').mockImplementationOnce(async () => {
    await awaitSleep(50)
    return { type: 'REQ_SCENELIST', pramskey: 'sceneList', pramsValue: [] }
  })
  const attrsInfo = [{ endpoint: 1, svcId: '100', attrId: '1', attrValue: '1' }]
  // This report occupies the queue for 50 ms. If the floors were compared before the queue is
  // merged, "Loft" could look missing and be created twice.
  store.dispatch(devActions.request_updatesvcAttributes({ devId: 'E', attrsInfo }))
  expect(await createTemplateRooms(rows({ Loft: ['Studio'] }))).toBe(true)
  expect(namesOf(home)).toEqual([['Loft', ['Studio']]])
})

// The existing names are beginnings of planned ones, but the limit of 100 characters cuts nothing,
// so they must count as different.
test.each([
  ['Ground', 'Bedroom', 'Ground floor', ['Bedroom 2']],
  ['Attic', 'Living room', 'Basement', ['Living rooms']],
  ['Ground floor', 'Guest bedroom', 'Ground floor', ['Guest bedroom 1', 'Guest bedroom 2']],
])('%s and %s are not taken for planned ones', async (floor, room, plannedFloor, plannedRooms) => {
  const home = startGateway(`B ${floor}`, 100, [floor], [room])
  expect(await createTemplateRooms(rows({ [plannedFloor]: plannedRooms }))).toBe(true)
  const all = namesOf(home).flatMap(([name, inside]) => [name, inside].flat())
  expect(all).toEqual([...new Set([floor, room, plannedFloor, ...plannedRooms])])
})
