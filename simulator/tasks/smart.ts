import { SvcType } from '../../src/app/store/svcType'
import { type TaskRecord } from '../../src/platform/bridge/types'
import { refused } from '../gateway/codes'
import { type Gateway } from '../gateway/gateway'
import { type LinkageTask, type SceneInfo, type TimeTask } from '../gateway/records'
import { Refusal } from '../refusal'
import { asList, asRecord, asText, type Fields } from '../values'
import { type Cause } from './engine'
import { isComplete, isLoop, type Task, type TaskActuator, type TaskTrigger } from './task'

/** Switching command → command that undoes it. Both are written "command id/value". */
const opposite: Record<string, string> = { '1/': '2/', '2/': '1/', '1/1': '1/0', '1/0': '1/1' }

/** Command that undoes another one. Setting the brightness of a dimmer is undone by switching it off. */
const back = (svcId: string, command: string) =>
  svcId === SvcType.svcDimmingBtn && command.startsWith('4/') ? '2/' : opposite[command]

export function inverseActions(actuators: TaskActuator[]): TaskActuator[] {
  return actuators.flatMap((item) => {
    if (item.type !== 1) return []
    const { svcId, cmdId, cmdValue } = item.actuator
    const [other, value] = back(svcId, `${cmdId}/${asText(cmdValue)}`)?.split('/') ?? []
    if (!other) return []
    const actuator = { ...item.actuator, cmdId: other, cmdValue: value, cmdValueList: [] }
    return [{ type: 1, actuator }]
  })
}

/** Cause → codes of the messages that a scene was run, switched on, or switched off. */
const sceneCodes = {
  person: ['020012', '020072', '020132'],
  button: ['020022', '020082', '020142'],
  timer: ['020052', '020112', '020172'],
  routine: ['020062', '020122', '020182'],
  scene: ['020012', '020072', '020132'],
}

type TaskList = 'scenes' | 'timers' | 'routines'
type Info = SceneInfo | TimeTask | LinkageTask

export const idOf = (info: Info) =>
  'sceneId' in info ? info.sceneId : 'iftttId' in info ? info.iftttId : info.programId

/**
 * Scenes, timers and routines of a house. Each has an entry in a list, and a task with its
 * conditions and actions.
 */
export class Smart {
  constructor(private readonly gateway: Gateway) {}

  saveTask(
    taskId: string,
    taskType: number,
    triggers: TaskTrigger[],
    actuators: TaskActuator[],
  ): { status: number; taskId: string } {
    if (!isComplete(triggers, 'trigger') || !isComplete(actuators, 'actuator'))
      return { status: refused.badValue, taskId }
    if (isLoop(triggers, actuators)) return { status: refused.taskLoop, taskId }
    const { tasks } = this.gateway
    if (taskId && !tasks.has(taskId)) return { status: refused.badValue, taskId }
    const id = taskId || this.gateway.newId('task', tasks.keys())
    tasks.set(id, { taskId: id, taskType, triggers, actuators })
    const timer = this.gateway.timers.find(({ iftttId }) => iftttId === id)
    if (timer) {
      timer.triggers = triggers
      this.gateway.reporter.listChanged('timers')
    }
    return { status: 0, taskId: id }
  }

  taskOf(id: string): Task {
    const task = this.gateway.tasks.get(id)
    if (!task) throw new Refusal(refused.badValue)
    return task
  }

  /**
   * Task in the format that phones expect. The actions of timers have ids, which phones send back
   * when they save the timer.
   */
  describe(id: string): TaskRecord {
    const { taskType, triggers, actuators } = this.taskOf(id)
    const isTimer = this.gateway.timers.some(({ iftttId }) => iftttId === id)
    const numbered = actuators.map((item, place) => {
      if (!isTimer || item.type === 3) return item
      return { ...item, actuator: { taskIds: [`${id}-${place + 1}`], ...item.actuator } }
    })
    return {
      taskId: id,
      taskType,
      triggersInfo: triggers,
      actuatorsInfo: numbered,
    }
  }

  find<L extends TaskList>(name: L, id: string): Gateway[L][number] {
    const found = (this.gateway[name] as Info[]).find((info) => idOf(info) === id)
    if (!found) throw new Refusal(refused.badValue)
    return found
  }

  /**
   * Saves the entry of a task in the list of scenes, timers or routines. Stores only the fields of
   * `blank`, so a new field must be added there. Fields that the request omits stay unchanged;
   * phones don't rely on that, and send all of them.
   */
  save<L extends TaskList>(
    name: L,
    id: string,
    fields: Fields,
    blank: Gateway[L][number],
  ): Gateway[L][number] {
    this.taskOf(id)
    const records = this.gateway[name] as Info[]
    const old = records.find((info) => idOf(info) === id)
    const known = Object.keys(blank).filter((field) => fields[field] !== undefined)
    const info = {
      ...(old ?? blank),
      ...Object.fromEntries(known.map((field) => [field, fields[field]])),
    } as Info
    info.num ||= String(Math.max(0, ...records.map(({ num }) => Number(num))) + 1)
    const others = records.filter((other) => other !== old)
    if (name !== 'scenes' && others.some((other) => other.name === info.name))
      throw new Refusal(name === 'timers' ? refused.timerNameTaken : refused.routineNameTaken)

    const changed = old
      ? records.map((other) => (other === old ? info : other))
      : [...records, info]
    Object.assign(this.gateway, { [name]: changed })
    this.gateway.reporter.listChanged(name)
    return info
  }

  remove(name: TaskList, id: string, messageCode: string, operator: string) {
    const isListed = (this.gateway[name] as Info[]).some((one) => idOf(one) === id)
    // Phones create a task and its list entry with two separate commands. If the second command
    // failed, there is no list entry, and only the task has to be deleted.
    if (!isListed && this.gateway.tasks.delete(id)) return
    const info = this.find(name, id)
    const rest = (this.gateway[name] as Info[]).filter((other) => other !== info)
    Object.assign(this.gateway, { [name]: rest })
    this.gateway.tasks.delete(id)
    this.gateway.reporter.listChanged(name)
    const messageType = { scenes: 3, timers: 4, routines: 5 }[name]
    this.gateway.notify({ messageType, messageCode, smartId: id, name: info.name, operator })
  }

  switchTask(name: 'timers' | 'routines', id: string, state: string) {
    const info = (this.gateway[name] as (TimeTask | LinkageTask)[]).find(
      (other) => idOf(other) === id,
    )
    if (!info) return
    info.state = state
    this.gateway.reporter.listChanged(name)
  }

  /**
   * Runs a scene. For scenes that can be switched off, `state` "2" means on and "3" off; without a
   * `state` the scene is toggled.
   */
  runScene(sceneId: string, state: string | undefined, cause: Cause) {
    const scene = this.gateway.scenes.find((other) => other.sceneId === sceneId)
    const task = this.gateway.tasks.get(sceneId)
    if (!scene || !task) return
    const canBeOff = Number(scene.type) === 1
    const goesOff = canBeOff && (state ? state === '3' : scene.state === '2')
    if (canBeOff) {
      scene.state = goesOff ? '3' : '2'
      this.gateway.reporter.listChanged('scenes')
    }
    const code = sceneCodes[cause.kind][canBeOff ? (goesOff ? 2 : 1) : 0] ?? ''
    this.gateway.notify({
      messageType: 3,
      messageCode: code,
      smartId: sceneId,
      name: scene.name,
      operator: cause.name,
      zoneId: scene.zoneId,
      extData: cause.kind === 'button' ? { serviceName: cause.name } : undefined,
    })
    const actuators = goesOff ? inverseActions(task.actuators) : task.actuators
    this.gateway.engine.run(actuators, { kind: 'scene', name: scene.name }, sceneId)
  }

  orderScenes(value: unknown) {
    const content = asList(value).map((sceneId, index) => {
      const scene = this.find('scenes', asText(sceneId))
      scene.num = String(index + 1)
      return { sceneId: scene.sceneId, num: scene.num }
    })
    this.gateway.reporter.listChanged('scenes')
    return content
  }

  testRun(value: unknown, cause: Cause) {
    const items = asList(value).map((item) => {
      const { type, value: actuator } = asRecord(item)
      return { type, actuator } as TaskActuator
    })
    if (!isComplete(items, 'actuator')) throw new Refusal(refused.badValue)
    this.gateway.engine.run(items, cause)
  }
}
