import { asRecord } from '../values'

/** Tasks in the format in which phones send them. */

export interface TimeCondition {
  /** 1: once, on `startDate`; 2: every day; 3: on the weekdays in `selectWeek`. */
  type: number
  startDate?: string
  /** Selected weekdays, Monday first: "1:0:0:0:0:0:0" is only Monday. */
  selectWeek?: string
  startTime?: string
  /** End of a time window; without it the condition is a point in time. */
  deadTime?: string
  /** Set if the time depends on the sun: "1" for sunrise, "2" for sunset. */
  sunFlag?: string
  /** "1": `mins` minutes before sunrise or sunset; "2": exactly then; "3": `mins` minutes after. */
  express?: string
  mins?: string
}

export interface DeviceCondition {
  devId: string
  endpoint: number
  svcId: string
  attrId: string
  attrValue: string
}

export type TaskTrigger =
  | { type: 1; groupId: number; trigger: TimeCondition }
  /**
   * Type 2: a device is in the given state. Type 5: a sensor raises an alarm while the security
   * mode is `attrValue`.
   */
  | { type: 2 | 5; groupId: number; trigger: DeviceCondition }

interface DeviceAction {
  delayTime: string
  devId: string
  endpoint: number
  svcId: string
  cmdId: string
  cmdValue: unknown
  /** Several commands, in place of `cmdId` and `cmdValue`. */
  cmdValueList?: { cmdId: string; cmdValue: unknown }[]
}

export type TaskActuator =
  | { type: 1; actuator: DeviceAction }
  | { type: 2; actuator: { delayTime: string; sceneId: string } }
  | { type: 3; actuator: { delayTime: string; msg: string } }
  /** Enables or disables another task: a timer if `ptype` is "1", a routine if it is "2". */
  | { type: 4; actuator: { delayTime: string; ptype: string; pid: string; state: string } }

export interface Task {
  taskId: string
  taskType: number
  triggers: TaskTrigger[]
  actuators: TaskActuator[]
}

/**
 * Validates the conditions or actions of a task, as phones could send anything. No `trigger` or
 * `actuator` may be missing or empty.
 */
export function isComplete(items: unknown, part: 'trigger' | 'actuator'): boolean {
  return (
    Array.isArray(items) &&
    items.every((item) => Object.keys(asRecord(asRecord(item)[part])).length)
  )
}

/** Whether a device that triggers the task is also controlled by it. */
export function isLoop(triggers: TaskTrigger[], actuators: TaskActuator[]): boolean {
  return triggers.some(
    (one) =>
      one.type === 2 &&
      actuators.some(
        ({ type, actuator }) =>
          type === 1 &&
          actuator.devId === one.trigger.devId &&
          Number(actuator.endpoint) === Number(one.trigger.endpoint),
      ),
  )
}
