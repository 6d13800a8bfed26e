/*
 * Fills a gateway with numbered tasks that act on its lamps. Each round saves one task per kind
 * and registers its id with a house command. Without a service of type 1, nothing is added.
 */
import { type Gateway } from '../gateway/gateway'
import { type TaskActuator, type TaskTrigger } from '../tasks/task'
import { houseCommander } from './houseCommander'

const startDate = '2025-03-01'
const everyDay = { type: 2, intervalDay: 0, startDate }

/** Adds `count` scenes, timers and routines each, for testing long lists. */
export function addManyTasks(gateway: Gateway, userId: string, count: number) {
  const house = houseCommander(gateway, userId, 'Olivia')
  const lamps = [...gateway.services()].filter(({ type }) => type.svcId === '1')
  if (!lamps.length) return
  const turnsOn = (number: number): TaskActuator => {
    // Wraps around when there are more tasks than lamps: with 3 lamps, index 3 uses the first lamp
    // again.
    const { device, ep, type } = lamps[number % lamps.length]!
    const place = { devId: device.devId, endpoint: ep, svcId: type.svcId }
    return { type: 1, actuator: { delayTime: '0', ...place, cmdId: '1', cmdValue: '' } }
  }
  const all = Array.from({ length: count }, (_, number) => turnsOn(number))
  const save = (type: number, triggers: TaskTrigger[], actions: TaskActuator[]) =>
    gateway.smart.saveTask('', type, triggers, actions).taskId

  for (const [index, action] of all.entries()) {
    const number = index + 1
    // Start times run from 08:00 to 19:00 and then repeat: index 12 gives 08:00 again.
    const startTime = `${String(8 + (index % 12)).padStart(2, '0')}:00`
    const at: TaskTrigger = { type: 1, groupId: 1, trigger: { ...everyDay, startTime } }
    const fields = { icon: '', num: '', state: '0' }
    // Only the first scene holds all `count` actions, which gives one long scene among short ones.
    const sceneId = save(1, [], index ? [action] : all)
    house('19', { sceneId, name: `Scene ${number}`, type: 0, userId, ...fields })
    house('26', { iftttId: save(2, [at], [action]), name: `Timer ${number}`, ...fields })
    house('34', { programId: save(2, [at], [action]), name: `Routine ${number}`, ...fields })
  }
}
