import { asRecord } from '../values'

/** Tasks as phones write them. */

export interface TimeCondition {
  /** 1 once on `startDate`, 2 every day, 3 on the days of `selectWeek`. */
  type: number
  startDate?: string
  /** "1:0:0:0:0:0:0" is Mondays. */
  selectWeek?: string
  startTime?: string
  /** End of a time window; without it the condition is a point in time. */
  deadTime?: string
  /** Relative to the sun: "1" sunrise, "2" sunset. */
  sunFlag?: string
  /** "1" is `mins` minutes before sunrise or sunset, "2" exactly then, "3" `mins` minutes after. */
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
  /** 5: an alarm while the house is armed; `attrValue` is the security mode. */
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
  /** `ptype` "1" switches a timer, "2" a routine. */
  | { type: 4; actuator: { delayTime: string; ptype: string; pid: string; state: string } }

export interface Task {
  taskId: string
  taskType: number
  triggers: TaskTrigger[]
  actuators: TaskActuator[]
}

/** Validates items of a task, which phones write freely: each must name its device or task. */
export function isComplete(items: unknown, part: 'trigger' | 'actuator'): boolean {
  return (
    Array.isArray(items) &&
    items.every((item) => Object.keys(asRecord(asRecord(item)[part])).length)
  )
}

/** Whether a trigger device is also an action's target. */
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
