/*
 * Turns the tasks of a house template, which name devices, rooms and scenes, into task contents
 * with the ids of the actual house. `loadTemplates` fetches the templates; `sceneOf`, `timerOf`
 * and `routineOf` then build one `TemplateTask` each from a template and a `Home`. Devices and
 * scenes that the house lacks are dropped without an error, so a result may have no actuators, and
 * the caller has to check for that. Timers and routines look up scenes in `scenelist`, so the
 * scenes must be created and loaded before.
 */
import { dataOrUndefined, HttpClient } from '@/app/cloud'
import { matchNames } from '@/app/saving/matchNames'
import { store, type DevStore, type HouseModeRow, type SvcRecord } from '@/app/store'
import { isOneOf, isSwitchable, SvcType } from '@/app/store/svcType'
import { type TaskContent } from '@/app/tasks/taskRequests'
import { type CommandItem, type TaskActuator, type TaskTrigger } from '@/app/tasks/types'
import { DateUtil } from '@/app/utils/dateUtil'

/** Device as the house template identifies it: by its name and room. */
interface TemplateDevice {
  /**
   * A missing floor or room name is treated as empty, which matches a device that is in no known
   * room.
   */
  floorName?: string
  roomName?: string
  svcName: string
}

interface DeviceAction extends TemplateDevice {
  cmdId: string
  cmdValue: string
  /** Delay after the start of the task, in seconds. */
  delayTime?: string | number
  /**
   * Passed on only for the service types in `supportsList`; dropped for others.
   */
  cmdValueList?: CommandItem[]
}

interface SceneAction {
  sceneName: string
  sceneDelayTime?: string | number
}

interface Condition extends TemplateDevice {
  endpoint: string | number
  attrId: string
  attrValue?: string
  /** Undefined if the condition is a time. */
  devType?: string
  /**
   * Only its equality matters: conditions with the same value share a group if the routine's type
   * is "3".
   */
  area?: string
  /**
   * This and the two times are used only for a condition without `devType` in a routine of type
   * "3".
   */
  weeks?: string
  startTime?: string
  endTime?: string
}

export interface SceneTemplate {
  sceneName: string
  sceneIconMark?: string
  floors?: {
    floorName: string
    rooms?: { roomName: string; features?: { services?: DeviceAction[] }[] }[]
  }[]
}

export interface TimingTemplate {
  timingName: string
  /** How often the timer runs: "1" once, "2" weekly. */
  executeType: string
  /**
   * For "1" a date with slashes, such as 2026/05/06; for "2" the weekdays, such as 1:0:0:0:0:0:0,
   * which are passed on unchanged.
   */
  executeValue: string
  executeTime: string
  timingServices?: DeviceAction[]
  sceneServices?: SceneAction[]
}

export interface LinkageTemplate {
  linkageName: string
  /**
   * How the conditions are combined: "1" all must hold, "2" any of them, "3" they are grouped by
   * `area`.
   */
  executeType: string
  touchServices?: Condition[]
  linkageServices?: DeviceAction[]
  sceneServices?: SceneAction[]
}

interface Home extends Pick<DevStore, 'sevmap' | 'roomlist' | 'floorlist' | 'scenelist'> {
  /** Rows of the house template. */
  planned: Pick<HouseModeRow, 'floorName' | 'roomName'>[]
}

/** The room that was created for a planned one; the gateway may have cut its name. */
function roomFor({ floorName = '', roomName = '' }: TemplateDevice, home: Home) {
  const { planned, floorlist, roomlist } = home
  // All planned floors are matched together, not just the wanted one: if the gateway has cut two
  // names to the same text, a single name can't show which floor belongs to it.
  const floors = matchNames(
    planned.map((row) => row.floorName),
    floorlist,
  )
  const floorId = floors.get(floorName)?.floorId
  // Only rooms of the matched floor take part, so a room of the same name on another floor is not
  // picked.
  return matchNames(
    planned.filter((row) => row.floorName === floorName).map((row) => row.roomName),
    roomlist.filter((room) => room.floorId === floorId),
  ).get(roomName)
}

/**
 * Looks for the exact floor and room names first, and turns to the planned rows only if that
 * fails, as with cut names. If several devices fit, the first one in `sevmap` is taken. Undefined
 * means that the house has no such device in that room.
 */
function deviceFor(planned: TemplateDevice, home: Home): SvcRecord | undefined {
  const { floorName = '', roomName = '', svcName } = planned
  const records = Object.values(home.sevmap).filter((record) => record.svcName === svcName)
  const exact = records.find((record) => {
    const room = home.roomlist.find(({ zoneId }) => zoneId === record.zone)
    const floor = home.floorlist.find(({ floorId }) => floorId === room?.floorId)
    // A device without a known room yields two empty names, so it matches only an action that
    // names neither floor nor room.
    return (room?.name ?? '') === roomName && (floor?.name ?? '') === floorName
  })
  if (exact) return exact
  const room = roomFor(planned, home)
  return room && records.find(({ zone }) => zone === room.zoneId)
}

const supportsList = isOneOf(SvcType.svcAirConditioner, SvcType.svcFloorHeatingController)

/**
 * Keeps the template's order and leaves out actions without a device. An absent or empty delay
 * becomes "0", while `endpoint` comes from the device found, not from the template.
 */
const deviceActions = (planned: DeviceAction[] = [], home: Home): TaskActuator[] =>
  planned.flatMap((action) => {
    const record = deviceFor(action, home)
    if (!record) return []
    const { devId, ep, svcId } = record
    const { cmdId, cmdValue, cmdValueList, delayTime } = action
    return {
      type: 1,
      actuator: {
        devId,
        delayTime: String(delayTime || 0),
        endpoint: Number(ep),
        svcId,
        cmdId,
        cmdValue,
        ...(cmdValueList && supportsList(svcId) && { cmdValueList }),
      },
    }
  })

/**
 * Finds scenes by their exact name in the list given, so `home` must be read after that list was
 * reloaded. An unknown scene is left out: of "Evening" and "Unknown", only the first becomes an
 * actuator.
 */
const sceneActions = (planned: SceneAction[] = [], { scenelist }: Home): TaskActuator[] =>
  planned.flatMap(({ sceneName, sceneDelayTime }) => {
    const scene = scenelist.find(({ name }) => name === sceneName)
    if (!scene) return []
    const { sceneId } = scene
    return { type: 2, actuator: { sceneId, delayTime: String(sceneDelayTime || 0) } }
  })

const isToggled = isOneOf(SvcType.svcSwitch, SvcType.svcSocket, SvcType.svcDimmingBtn)

/**
 * Scene type: 1 if the gateway can also switch the scene off again. For that, all commands must
 * turn devices on or off without a delay, none may toggle, and at least one must turn a device on.
 */
function sceneType(actuators: TaskActuator[]): number {
  // Narrows the union to device commands, the only ones with a `svcId`; actuators that start a
  // scene are ignored here.
  const commands = actuators.flatMap((one) => (one.type === 1 ? one.actuator : []))
  const isSimple = commands.every(
    ({ svcId, cmdId, delayTime }) =>
      isSwitchable(svcId) && Number(delayTime) === 0 && !(isToggled(svcId) && cmdId === '3'),
  )
  // An empty list passes `every` but fails `some`, so a scene without devices gets 0. One lamp
  // with command "1" gets 1 without a delay, and 0 with a delay of 5.
  return isSimple && commands.some(({ cmdId }) => ['1', '4'].includes(cmdId)) ? 1 : 0
}

export interface TemplateTask {
  name: string
  content: TaskContent
  /** The task's entry in the gateway's list: name, icon, state … */
  entry: object
}

export function sceneOf({ sceneName, sceneIconMark, floors = [] }: SceneTemplate, home: Home) {
  // Flattens the tree into one list of actions. Floor and room are spread last, so the branch an
  // action stands in overrides names it may carry itself.
  const planned = floors.flatMap(({ floorName, rooms = [] }) =>
    rooms.flatMap(({ roomName, features = [] }) =>
      features.flatMap(({ services = [] }) =>
        services.map((service) => ({ ...service, floorName, roomName })),
      ),
    ),
  )
  // The type in `entry` is derived from these resolved actuators, so an action whose device is
  // missing has no influence on it.
  const actuators = deviceActions(planned, home)
  return {
    name: sceneName,
    content: { triggers: [], actuators },
    entry: {
      name: sceneName,
      icon: `scene_icon_${sceneIconMark || '01'}`,
      state: '0',
      personal: '0',
      type: sceneType(actuators),
      userId: store.getState().userStore.userinfo.uid,
      startRecomm: '00:00',
      endRecomm: '00:00',
      priority: -1,
      recommId: '',
      num: '',
    },
  }
}

const entryOf = (name: string) => ({ name, icon: '', num: '', state: '1', personal: '0' })
/**
 * A function rather than a constant, so that the date is right even if the app has been running
 * since the day before.
 */
const today = () => DateUtil.getToday(Date.now())

function timerTriggers(template: TimingTemplate): TaskTrigger[] {
  const { executeType, executeValue, executeTime: startTime } = template
  const at = (trigger: Extract<TaskTrigger, { type: 1 }>['trigger']): TaskTrigger[] => [
    { type: 1, groupId: 1, trigger },
  ]
  // The trigger wants dashes: 2026/05/06 becomes 2026-05-06.
  if (executeType === '1')
    return at({ type: 1, startDate: executeValue.replaceAll('/', '-'), startTime })
  if (executeType === '2') {
    const week = { selectWeek: executeValue, intervalWeek: 0 }
    return at({ type: 3, startDate: today(), startTime, ...week })
  }
  // Any other type gives no trigger, and `createTasks` then skips the timer, since it requires
  // one.
  return []
}

export const timerOf = (template: TimingTemplate, home: Home): TemplateTask => ({
  name: template.timingName,
  content: {
    triggers: timerTriggers(template),
    actuators: [
      ...deviceActions(template.timingServices, home),
      ...sceneActions(template.sceneServices, home),
    ],
  },
  entry: entryOf(template.timingName),
})

const ALL_DAY = { startTime: '00:00', deadTime: '23:59' }

/**
 * Builds the conditions, each with a group number. Groups start at 2, because 1 belongs to the
 * all-day window added at the end for all types but "3".
 */
function routineTriggers(template: LinkageTemplate, home: Home): TaskTrigger[] {
  const { executeType, touchServices = [] } = template
  const areas = [...new Set(touchServices.map(({ area }) => area))]
  // For three conditions in the areas B, A, B, type "1" gives the groups 2, 3, 4, type "2" gives
  // 2, 2, 2, and type "3" gives 2, 3, 2.
  const groups: Record<string, (condition: Condition, index: number) => number> = {
    1: (_, index) => index + 2,
    2: () => 2,
    3: ({ area }) => areas.indexOf(area) + 2,
  }
  // An unknown type is treated like "2".
  const groupOf = groups[executeType] ?? groups[2]!

  const conditions = touchServices.flatMap((condition, index): TaskTrigger[] => {
    // Taken from the position in the template, so a dropped condition leaves a gap and the others
    // keep their numbers.
    const groupId = groupOf(condition, index)
    const { attrId, attrValue = '', endpoint, weeks, startTime, endTime } = condition
    if (executeType === '3' && !condition.devType) {
      const week = { selectWeek: weeks, intervalWeek: 0 }
      const window = { startDate: today(), startTime, deadTime: endTime }
      return [{ type: 1, groupId, trigger: { type: 3, ...week, ...window } }]
    }
    const record = deviceFor(condition, home)
    if (!record) return []
    const { devId, svcId } = record
    // Unlike in `deviceActions`, the endpoint comes from the template, as a number; only `devId`
    // and `svcId` are those of the device found.
    const trigger = { devId, svcId, endpoint: Number(endpoint), attrId, attrValue }
    return [{ type: 2, groupId, trigger }]
  })
  // Returned without the added window, since routines of this type can bring their own times as
  // conditions.
  if (executeType === '3') return conditions
  const window = { type: 2 as const, intervalDay: 0, startDate: today(), ...ALL_DAY }
  return [{ type: 1, groupId: 1, trigger: window }, ...conditions]
}

export const routineOf = (template: LinkageTemplate, home: Home): TemplateTask => ({
  name: template.linkageName,
  content: {
    triggers: routineTriggers(template, home),
    actuators: [
      ...deviceActions(template.linkageServices, home),
      ...sceneActions(template.sceneServices, home),
    ],
  },
  entry: entryOf(template.linkageName),
})

interface Templates {
  scenes: SceneTemplate[]
  timings: TimingTemplate[]
  linkages: LinkageTemplate[]
}

/**
 * Only starts the request and unwraps its data; a failure shows as undefined.
 */
const load = <Data extends object>(kind: string, deviceId: string) =>
  dataOrUndefined(HttpClient.get<Data>(`/iot/v7/house/${kind}/services`, { deviceId }))

/** Templates of all tasks of the house; undefined unless all three requests succeed. */
export async function loadTemplates(gwId: string): Promise<Templates | undefined> {
  const [scene, timing, linkage] = await Promise.all([
    load<{ houseSceneSvcVO?: { scenes?: SceneTemplate[] } }>('scene', gwId),
    load<{ timings?: TimingTemplate[] }>('timing', gwId),
    load<{ linkages?: LinkageTemplate[] }>('linkage', gwId),
  ])
  // Keeps a failed request apart from an empty template: a failure makes `createTemplateTasks`
  // return false, while absent lists become empty ones and simply create nothing.
  if (!scene || !timing || !linkage) return undefined
  return {
    scenes: scene.houseSceneSvcVO?.scenes ?? [],
    timings: timing.timings ?? [],
    linkages: linkage.linkages ?? [],
  }
}
