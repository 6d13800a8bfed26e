/*
 * Fills the demo home with tasks that refer to its devices by name. Small helpers build triggers
 * and actuators, `save` stores them as a task and returns its id, and a house command then
 * registers that id as a scene, timer, routine or mode. The devices must therefore be in the
 * gateway before this runs, and a scene must be saved before a timer or device can refer to its
 * id.
 */
import { type Service } from '../gateway/device'
import { type Gateway } from '../gateway/gateway'
import { type TaskActuator, type TaskTrigger, type TimeCondition } from '../tasks/task'
import { houseCommander } from './houseCommander'

const today = new Date().toISOString().slice(0, 10)
const everyDay = { type: 2, intervalDay: 0, startDate: today }
const schoolDays = { type: 3, intervalWeek: 0, startDate: today, selectWeek: '1:1:1:1:1:0:0' }
const allDay: TimeCondition = { ...everyDay, startTime: '00:00', deadTime: '23:59' }

/** Adds the demo family's scenes, timers and routines. */
export function addDemoTasks(gateway: Gateway, userId: string) {
  const house = houseCommander(gateway, userId, 'Anna')
  // Takes the first service with this name, so names must be unique in the home. A missing name
  // throws, which stops the setup at once instead of saving a task without a device.
  const named = (name: string): Service => {
    const service = [...gateway.services()].find(({ facts }) => facts.svcName === name)
    if (!service) throw new Error(`The demo home has no "${name}".`)
    return service
  }
  const room = (name: string) => gateway.rooms.find((other) => other.name === name)?.zoneId ?? ''

  const place = (name: string) => {
    const { device, ep, type } = named(name)
    return { devId: device.devId, endpoint: ep, svcId: type.svcId }
  }
  const does = (name: string, cmdId: string, cmdValue = '', delayTime = '0'): TaskActuator => ({
    type: 1,
    actuator: { delayTime, ...place(name), cmdId, cmdValue },
  })
  const says = (msg: string): TaskActuator => ({ type: 3, actuator: { delayTime: '0', msg } })
  const at = (trigger: TimeCondition): TaskTrigger => ({ type: 1, groupId: 1, trigger })
  // Device triggers go into group 2 by default, apart from the time condition that `at` puts into
  // group 1. The hallway routine has both its sensors in group 2.
  const when = (name: string, attrId: string, attrValue: string, groupId = 2): TaskTrigger => ({
    type: 2,
    groupId,
    trigger: { ...place(name), attrId, attrValue },
  })
  const save = (type: number, triggers: TaskTrigger[], actuators: TaskActuator[]) =>
    gateway.smart.saveTask('', type, triggers, actuators).taskId

  // `more` is spread last and overrides the defaults: Film night replaces type 0 with 1. The icon
  // number is padded to two digits, so 8 gives scene_icon_08.
  const scene = (name: string, icon: number, actuators: TaskActuator[], more: object = {}) => {
    const sceneId = save(1, [], actuators)
    const fields = { icon: `scene_icon_${String(icon).padStart(2, '0')}`, type: 0, userId, ...more }
    house('19', { sceneId, name, state: '0', num: '', ...fields })
    return sceneId
  }
  const timer = (name: string, time: TimeCondition, actuators: TaskActuator[]) =>
    house('26', { iftttId: save(2, [at(time)], actuators), name, icon: '', num: '', state: '1' })
  const routine = (name: string, triggers: TaskTrigger[], actuators: TaskActuator[]) =>
    house('34', { programId: save(2, triggers, actuators), name, icon: '', num: '', state: '1' })

  const morning = scene(
    'Good morning',
    8,
    [does('Curtains', '1'), does('Kitchen light', '1'), does('Coffee machine', '1', '', '60')],
    { favorites: '1', startRecomm: '06:00', endRecomm: '09:00', recommId: '1', priority: 1 },
  )
  const leaving = scene(
    'Leaving home',
    2,
    [
      ...['Ceiling light', 'Floor lamp', 'Kitchen light', 'Hallway light'].map((one) =>
        does(one, '2'),
      ),
      does('Air conditioner', '1', '0'),
      does('Robot vacuum', '2', '1', '30'),
    ],
    { favorites: '1' },
  )
  scene(
    'Film night',
    26,
    [does('Curtains', '2'), does('Ceiling light', '2'), does('Shelf light', '1')],
    { favorites: '1', type: 1, zoneId: room('Living room'), zoneCtrl: '1' },
  )
  scene('Good night', 9, [does('Bedroom curtains', '2'), does('Bedside lamps', '16', '20')], {
    zoneId: room('Bedroom'),
    zoneCtrl: '1',
  })
  // This name belongs to a device in the hallway as well as to the scene. `named` searches only
  // services, so the device gets the command, with the id of the scene saved above.
  named('Leaving home').command('1', { sceneId: leaving, operate: 1 })

  timer('Up for school', { ...schoolDays, startTime: '06:45' }, [
    { type: 2, actuator: { delayTime: '0', sceneId: morning } },
  ])
  timer('Balcony light at dusk', { ...everyDay, sunFlag: '2', express: '3', mins: '15' }, [
    does('Balcony light', '1'),
    does('Balcony light', '2', '', '14400'),
  ])

  routine(
    'Light in the hallway',
    [at(allDay), when('Hallway motion', '1', '1'), when('Front door contact', '1', '1')],
    [does('Hallway light', '1'), does('Hallway light', '2', '', '120')],
  )
  routine(
    'Water on the floor',
    [at(allDay), when('Under the sink', '1', '1')],
    [says('There is water on the floor.'), does('Siren', '2', '1')],
  )
  routine(
    'Too warm in the living room',
    [at(allDay), when('Living room climate', '3', '27')],
    [does('Air conditioner', '1', '1')],
  )
  // The trigger is the house itself, addressed by gateway id and service 103 as in houseCommander,
  // so it is written out instead of looked up by name.
  const alarm = { devId: gateway.gwId, endpoint: 1, svcId: '103', attrId: '28', attrValue: '2' }
  routine(
    'Somebody is in the house',
    [at(allDay), { type: 5, groupId: 2, trigger: alarm }],
    [does('Siren', '2', '1'), says('Somebody is in the house.')],
  )

  const window = { ...allDay, isLimit: '1' }
  const sensors = ['Hallway motion', 'Terrace door', 'Front door contact', "Emma's window"]
  // Lists every sensor in each mode, with 0 for those not named, so that a mode states the full
  // result and not just what it arms. Mode 1 has four zeros, mode 2 four ones, and mode 3 has a
  // zero only for Hallway motion.
  const arms = (names: string[]) =>
    sensors.map((name) => does(name, '1', names.includes(name) ? '1' : '0'))
  const modes = { 1: [], 2: sensors, 3: sensors.slice(1) }
  for (const [type, names] of Object.entries(modes))
    house('62', { id: save(2, [at(window)], arms(names)), type: Number(type), state: '0' })
  // Disarm the sensors by changing their attributes directly. Commands would create messages, but
  // the sensors were disarmed before the demo history begins.
  for (const name of sensors) named(name).values[2] = '0'
}
