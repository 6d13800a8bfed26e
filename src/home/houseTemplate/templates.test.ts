/*
 * Passes small templates to `sceneOf`, `timerOf` and `routineOf` and checks the triggers,
 * actuators and entries they build. All tests read the same `home`, in which two floors have a
 * room of the same name, so a device is found correctly only if its floor counts as well.
 */
import { type SceneInfo, type SvcRecord } from '@/app/store'

import { routineOf, sceneOf, timerOf } from './templates'

/**
 * The service name doubles as `devId`, so both lamps share it and only `svcId` tells them apart.
 */
const record = (svcName: string, svcId: string, zone: string) =>
  ({ devId: svcName, ep: '2', svcId, svcName, zone }) as unknown as SvcRecord
const home = {
  sevmap: {
    a: record('Lamp', '1', '7'),
    b: record('Lamp', '12', '8'),
  },
  roomlist: [
    { zoneId: '7', name: 'Den', floorId: '1', num: 1 },
    { zoneId: '8', name: 'Den', floorId: '2', num: 2 },
  ],
  floorlist: [
    { floorId: '1', name: 'Ground', num: 1 },
    { floorId: '2', name: 'Upper', num: 2 },
  ],
  scenelist: [{ sceneId: '9', name: 'Evening' } as SceneInfo],
  planned: [],
}
const lamp = { floorName: 'Ground', roomName: 'Den', svcName: 'Lamp' }

test('a scene of the template finds its devices by room, and can be switched off if it only turns on', () => {
  // `service` is spread last, so each check below overrides just the field it is about.
  const scene = (service: object) =>
    sceneOf(
      {
        sceneName: 'Reading',
        floors: [
          {
            floorName: 'Ground',
            rooms: [
              {
                roomName: 'Den',
                features: [{ services: [{ ...lamp, cmdId: '1', cmdValue: '', ...service }] }],
              },
            ],
          },
        ],
      },
      home,
    )
  expect(scene({}).content.actuators).toMatchObject([{ actuator: { svcId: '1', endpoint: 2 } }])
  expect(scene({}).entry).toMatchObject({ type: 1, icon: 'scene_icon_01' })
  expect(scene({ delayTime: 5 }).entry).toMatchObject({ type: 0 })
  expect(scene({ cmdId: '3' }).entry).toMatchObject({ type: 0 })
  expect(scene({ svcName: 'Gone' }).content.actuators).toEqual([])
})

test('timers of the template run once or weekly', () => {
  const timer = (executeType: string, executeValue: string) =>
    timerOf(
      {
        timingName: 'Dusk',
        executeType,
        executeValue,
        executeTime: '18:00',
        sceneServices: [{ sceneName: 'Evening' }, { sceneName: 'Unknown' }],
      },
      home,
    ).content
  expect(timer('1', '2026/05/06')).toMatchObject({
    triggers: [{ trigger: { type: 1, startDate: '2026-05-06' } }],
    actuators: [{ type: 2, actuator: { sceneId: '9', delayTime: '0' } }],
  })
  // The week pattern is passed on as it is; an unknown type such as "5" gives no trigger at all.
  expect(timer('2', '1:0:0:0:0:0:0').triggers).toMatchObject([{ trigger: { type: 3 } }])
  expect(timer('5', '').triggers).toEqual([])
})

// Types 1 and 2 start with the added all-day window in group 1. Type 3 has no such window, and its
// areas are numbered by first appearance: B gets 2 and A gets 3.
test.each([
  ['1', [1, 2, 3]],
  ['2', [1, 2, 2]],
  ['3', [2, 3]],
])('conditions of a template routine of type %s get the groups %j', (executeType, groups) => {
  const condition = { ...lamp, endpoint: 1, attrId: '1', devType: 'x' }
  const touchServices = [
    { ...condition, area: 'B' },
    { ...condition, floorName: 'Upper', area: 'A' },
  ]
  const { triggers } = routineOf({ linkageName: 'R', executeType, touchServices }, home).content
  expect(triggers.map(({ groupId }) => groupId)).toEqual(groups)
  // The routine runs every day, not only on the day of the set-up.
  if (executeType !== '3') expect(triggers[0]).toMatchObject({ type: 1, trigger: { type: 2 } })
})
