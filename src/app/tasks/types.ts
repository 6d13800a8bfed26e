/*
 * Scenes, timers, routines and security modes as the gateway stores them. Times are in seconds, as
 * text.
 */

export interface CommandItem {
  cmdId: string
  cmdValue: string
}

export interface TaskCommand {
  devId: string
  endpoint: number
  svcId: string
  cmdId: string
  cmdValue: string
  /**
   * All commands of an action that consists of several. If this list isn't empty, the gateway runs
   * it instead of `cmdId`.
   */
  cmdValueList?: CommandItem[]
  /** Always empty. */
  cmdValueObj?: object
  /**
   * Added by the gateway to stored actions. When the app saves a changed timer, it has to send this
   * field back, together with `type`.
   */
  taskIds?: unknown
  type?: 1
  delayTime: string
}

export interface SceneRun {
  sceneId: string
  delayTime: string
}

export interface Push {
  msg: string
  delayTime: string
}

export interface TaskSwitch {
  /** "1" if `pid` is the id of a timer, "2" if it is the id of a routine. */
  ptype: string
  pid: string
  /** "1" enables the timer or routine, "0" disables it. */
  state: string
  delayTime: string
}

export type TaskActuator =
  | { type: 1; actuator: TaskCommand }
  | { type: 2; actuator: SceneRun }
  | { type: 3; actuator: Push }
  | { type: 4; actuator: TaskSwitch }

/** A time of day for timers; a time window for all other tasks. */
export interface TimeCondition {
  /** 1 once, 2 every day, 3 on the chosen days. */
  type: 1 | 2 | 3
  startDate: string
  /** One flag per day from Monday to Sunday, such as "1:1:1:1:1:0:0" for Monday to Friday. */
  selectWeek?: string
  intervalDay?: number
  intervalWeek?: number
  startTime?: string
  /** "1" sunrise, "2" sunset. */
  sunFlag?: string
  /**
   * "1" if the task runs `mins` minutes before sunrise or sunset, "2" exactly then, "3" `mins`
   * minutes after.
   */
  express?: string
  mins?: string
  /** End of a time window; if it is before the start, it is on the next day. */
  deadTime?: string
  isLimit?: string
}

export interface DeviceCondition {
  devId: string
  endpoint: number
  svcId: string
  attrId: string
  attrValue: string
}

/**
 * Triggers with the same `groupId` form a group. A task runs if at least one trigger of each group
 * is fulfilled.
 */
export type TaskTrigger =
  | { type: 1; groupId: number; trigger: TimeCondition }
  | { type: 2 | 5; groupId: number; trigger: DeviceCondition }

export interface StoredTask {
  taskId: string
  taskType: number
  triggersInfo: TaskTrigger[]
  actuatorsInfo: TaskActuator[]
}
