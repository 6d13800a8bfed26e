import { store, type SceneInfo } from '@/app/store'
import { isSwitchable } from '@/app/store/svcType'
import { type StoredTask, type TaskActuator } from '@/app/tasks/types'
import { clockText } from '@/ui'

import { type SceneRecommInfo } from './useHabits'

/** Sleep times of the user, as far as the gateway knows them. */
type DayTimes = Partial<SceneRecommInfo>

/**
 * 1 if the scene can be switched off again: its commands only turn switchable devices on, without a
 * delay. Otherwise 0.
 */
export function sceneTypeOf(actuators: TaskActuator[]): 0 | 1 {
  const devices = actuators.flatMap(({ type, actuator }) => (type === 1 ? [actuator] : []))
  const canBeUndone = devices.every(
    ({ svcId, cmdId, delayTime }) =>
      isSwitchable(svcId) && Number(delayTime) === 0 && cmdId !== '2' && cmdId !== '3',
  )
  return canBeUndone && devices.some(({ cmdId }) => cmdId === '1' || cmdId === '4') ? 1 : 0
}

/** Moves a time of day by minutes, across midnight if needed; undefined if it isn't a time. */
export function addMinutes(time: string | undefined, minutes: number): string | undefined {
  const [, hour, minute] = /^(\d{1,2}):(\d{2})/.exec(time ?? '') ?? []
  if (!hour || !minute) return undefined
  const day = 24 * 60
  const moved = (Number(hour) * 60 + Number(minute) + minutes + day) % day
  return clockText([Math.floor(moved / 60), moved % 60])
}

const always = { priority: -1, startRecomm: '00:00', endRecomm: '00:00' }

type TimeOfDay = (times: DayTimes) => string | undefined
const afterWaking: TimeOfDay = ({ recommWakeup }) => addMinutes(recommWakeup, 30)
const beforeWaking: TimeOfDay = ({ recommWakeup }) => addMinutes(recommWakeup, -30)
const bedtime: TimeOfDay = ({ recommSleep }) => recommSleep
const beforeBed: TimeOfDay = ({ recommSleep }) => addMinutes(recommSleep, -30)
const dawn: TimeOfDay = () => '06:20'

/**
 * Number of a suggested scene → its priority on the home screen, and the start and end of the time
 * in which it is shown there.
 */
const suggestions: Partial<Record<string, [priority: number, start: TimeOfDay, end: TimeOfDay]>> = {
  1: [8, afterWaking, bedtime],
  2: [9, beforeWaking, bedtime],
  3: [2, beforeBed, dawn],
  4: [3, beforeBed, afterWaking],
  5: [4, beforeBed, dawn],
  6: [1, beforeBed, afterWaking],
  7: [5, beforeBed, afterWaking],
}

/** When the home screen suggests the scene; all day if the user's sleep times are unknown. */
export function suggestionOf(recommId: string, times: DayTimes) {
  const [priority, start, end] = suggestions[recommId] ?? []
  const startRecomm = start?.(times)
  const endRecomm = end?.(times)
  if (priority === undefined || !startRecomm || !endRecomm) return always
  return { priority, startRecomm, endRecomm }
}

/**
 * Fields of a scene's list entry that the editor doesn't show. They stay the same when the scene is
 * saved.
 */
export const preservedFields = (scene: Partial<SceneInfo>) => ({
  userId: scene.userId,
  startRecomm: scene.startRecomm,
  endRecomm: scene.endRecomm,
  priority: scene.priority,
  recommId: scene.recommId,
  num: scene.num,
  favorites: scene.favorites,
  zoneCtrl: scene.zoneCtrl,
})

/**
 * List entry for a scene that was deleted elsewhere and is created again: without its position, and
 * neither a favourite nor shown in its room.
 */
export const asRecreated = (scene: Partial<SceneInfo>): Partial<SceneInfo> => ({
  ...scene,
  num: '',
  favorites: '0',
  zoneCtrl: '0',
})

export const newScene = (recommId: string, times: DayTimes) => ({
  userId: store.getState().userStore.userinfo.uid,
  recommId,
  num: '',
  ...suggestionOf(recommId, times),
})

interface OpenedScene {
  sceneId?: string
  taskType?: number
  tasks: TaskActuator[]
}

/** Converts an opened scene to the form that the task saver expects. Scenes have no triggers. */
export const storedScene = ({ sceneId = '', taskType = 1, tasks }: OpenedScene): StoredTask => ({
  taskId: sceneId,
  taskType: Number(taskType),
  triggersInfo: [],
  actuatorsInfo: tasks,
})
