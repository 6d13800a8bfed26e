import { type AttributeValues } from '../devices/serviceType'
import { type Service } from '../gateway/device'
import { type Caller, type Gateway } from '../gateway/gateway'
import { cities } from '../places'
import { allGroupsHold, holds } from './conditions'
import { inverseActions } from './smart'
import { type Task, type TaskActuator, type TaskTrigger } from './task'
import { isMoment, isSameMinute } from './times'

/** Cause of a scene or command, for the messages about it. */
export interface Cause {
  kind: 'person' | 'timer' | 'routine' | 'scene' | 'button'
  name: string
}

interface Active {
  task: Task
  cause?: Cause
}

type DeviceItem = Extract<TaskActuator, { type: 1 }>

/**
 * Minimum time (ms) between two runs of a task. It slows down routines that trigger each other in a
 * loop.
 */
const rest = 1000

/** Runs the tasks of a house: timers by the clock, routines by what the devices report. */
export class Engine {
  private readonly planned = new Set<NodeJS.Timeout>()
  private readonly lastRun = new Map<string, number>()
  private clock: NodeJS.Timeout | undefined
  /**
   * Sensors that the active security mode has armed. They are stored here, as the mode's task may
   * be changed or deleted meanwhile.
   */
  private armed: DeviceItem[] = []

  constructor(private readonly gateway: Gateway) {}

  start() {
    const now = Date.now()
    this.clock = setTimeout(
      () => {
        this.start()
        // Round to the full minute, as `setTimeout` may fire slightly early.
        this.minutePassed(new Date(Math.round(Date.now() / 60_000) * 60_000))
      },
      60_000 - (now % 60_000),
    )
  }

  stop() {
    clearTimeout(this.clock)
    for (const timer of this.planned) clearTimeout(timer)
  }

  /** Enabled tasks with their names for messages. */
  private active(): Active[] {
    const { timers, routines, bindings, tasks } = this.gateway
    const on = [
      ...timers.map(({ iftttId, name, state }) => ({
        id: iftttId,
        state,
        cause: { kind: 'timer', name } as const,
      })),
      ...routines.map(({ programId, name, state }) => ({
        id: programId,
        state,
        cause: { kind: 'routine', name } as const,
      })),
      ...bindings.map(({ id, state }) => ({ id, state, cause: undefined })),
    ]
    return on.flatMap(({ id, state, cause }) => {
      const task = tasks.get(id)
      return task && state === '1' ? [{ task, cause }] : []
    })
  }

  private minutePassed(now: Date) {
    const { cityId } = this.gateway.location
    const place = cities.find((city) => city.cityId === cityId) ?? { latitude: 0, longitude: 0 }
    const { clock } = this.gateway
    for (const { task, cause } of this.active()) {
      // A task whose only conditions are time windows runs when they begin.
      const beginsWithWindow = task.triggers.every(({ type }) => type === 1)
      const isNow = (trigger: TaskTrigger) =>
        trigger.type === 1 &&
        (beginsWithWindow || !trigger.trigger.deadTime) &&
        isMoment(trigger.trigger, now, place, clock)
      // When the clocks go back, an hour occurs twice, but its tasks run once.
      const hasRun = isSameMinute(this.lastRun.get(task.taskId) ?? 0, now.getTime(), clock)
      const due = !hasRun && task.triggers.some(isNow)
      if (due && allGroupsHold(task.triggers, (one) => isNow(one) || this.isTrue(one, now)))
        this.runTask(task, cause)
    }
  }

  /**
   * Whether a condition is met now. Returns false if the condition is a point in time:
   * `minutePassed` checks such conditions itself.
   */
  private isTrue(trigger: TaskTrigger, now: Date): boolean {
    if (trigger.type === 1 && !trigger.trigger.deadTime) return false
    return holds(trigger, this.gateway, now)
  }

  /**
   * Runs the tasks that a change of a service triggers: one of their conditions wasn't met before
   * and is met now.
   */
  attributesChanged(service: Service, values: AttributeValues) {
    const now = new Date()
    const before = { service, values }
    for (const { task, cause } of this.active()) {
      const setOff = task.triggers.some(
        (trigger) =>
          trigger.type !== 1 &&
          holds(trigger, this.gateway, now) &&
          !holds(trigger, this.gateway, now, before),
      )
      if (setOff && allGroupsHold(task.triggers, (trigger) => this.isTrue(trigger, now)))
        this.runTask(task, cause)
    }
  }

  private runTask({ taskId, triggers, actuators }: Task, cause?: Cause) {
    const now = Date.now()
    if (now - (this.lastRun.get(taskId) ?? 0) < rest) return
    this.lastRun.set(taskId, now)
    if (cause) {
      const isTimer = cause.kind === 'timer'
      this.gateway.notify({
        messageType: isTimer ? 4 : 5,
        messageCode: isTimer ? '020192' : '020202',
        smartId: taskId,
        name: cause.name,
      })
      this.run(actuators, cause, taskId)
      // Switch a one-time timer off after it has run.
      const isOver = triggers.every(({ type, trigger }) => type === 1 && trigger.type === 1)
      if (isTimer && isOver) this.gateway.smart.switchTask('timers', taskId, '0')
    } else {
      const binding = this.gateway.bindings.find(({ id }) => id === taskId)
      if (binding) this.guard(String(binding.type), actuators, { kind: 'routine', name: '' })
    }
  }

  /**
   * Switches the security mode. Disarms the sensors that the previous mode has armed and that the
   * new mode's task doesn't contain.
   */
  guard(mode: string, actuators: TaskActuator[], cause: Cause) {
    const isSpokenOf = ({ actuator: old }: DeviceItem) =>
      actuators.some(
        ({ type, actuator }) =>
          type === 1 &&
          actuator.devId === old.devId &&
          Number(actuator.endpoint) === Number(old.endpoint),
      )
    const freed = inverseActions(this.armed.filter((item) => !isSpokenOf(item)))
    this.armed = actuators.filter(
      (item): item is DeviceItem =>
        item.type === 1 && item.actuator.cmdId === '1' && String(item.actuator.cmdValue) === '1',
    )
    this.gateway.houseService.set({ 28: mode })
    this.run([...freed, ...actuators], cause)
  }

  run(actuators: TaskActuator[], cause: Cause, taskId = '') {
    for (const item of actuators) {
      const seconds = Number(item.actuator.delayTime) || 0
      const timer = setTimeout(() => {
        this.planned.delete(timer)
        this.act(item, cause, taskId)
      }, seconds * 1000)
      this.planned.add(timer)
    }
  }

  private act(item: TaskActuator, cause: Cause, taskId: string) {
    const { gateway } = this
    if (item.type === 1) {
      const { devId, endpoint, svcId, cmdId, cmdValue, cmdValueList } = item.actuator
      const commands = cmdValueList?.length ? cmdValueList : [{ cmdId, cmdValue }]
      const caller: Caller = { uid: '', name: cause.name, tell: () => undefined }
      gateway.commands(
        devId,
        commands.map((command) => ({ endpoint: Number(endpoint), svcId, ...command })),
        caller,
      )
    } else if (item.type === 2) gateway.smart.runScene(item.actuator.sceneId, undefined, cause)
    else if (item.type === 3) {
      gateway.notify({
        messageType: { timer: 4, routine: 5 }[cause.kind as 'timer'] ?? 3,
        messageCode: '020041',
        smartId: taskId,
        name: cause.name,
        extData: { customMessage: item.actuator.msg },
      })
    } else {
      const { ptype, pid, state } = item.actuator
      gateway.smart.switchTask(ptype === '1' ? 'timers' : 'routines', pid, state)
    }
  }
}
