import { sevKey } from '@/app/store'
import { conditionToSend, type TaskContent } from '@/app/tasks/taskRequests'
import { type DeviceCondition, type StoredTask, type TimeCondition } from '@/app/tasks/types'
import { type TextKey } from '@/i18n'

import { repairTimeWindows, timeWindowOf } from '../routine/groups'

interface ModeTexts {
  /** Code of the mode on the gateway: 1 disarmed, 2 away, 3 at home. */
  code: 1 | 2 | 3
  title: TextKey
  hint: TextKey
  sensors: TextKey
  automatic: TextKey
  conditions: TextKey
  windowHint: TextKey
}

/** Security modes in the order of their tabs: away, at home, disarmed. */
export const modes: ModeTexts[] = [
  {
    code: 2,
    title: 'home_security_go_out_armed',
    hint: 'home_security_go_out_armed_hint',
    sensors: 'home_security_go_out_armed_device',
    automatic: 'home_security_go_out_armed_auot',
    conditions: 'home_security_go_out_armed_condition',
    windowHint: 'home_security_auot_away',
  },
  {
    code: 3,
    title: 'home_security_at_home_armed',
    hint: 'home_security_at_home_armed_hint',
    sensors: 'home_security_at_home_armed_device',
    automatic: 'home_security_at_home_armed_auot',
    conditions: 'home_security_at_home_armed_condition',
    windowHint: 'home_security_limitation_factor',
  },
  {
    code: 1,
    title: 'home_security_disarm',
    hint: 'home_security_disarm_hint',
    sensors: 'home_security_disarm_device',
    automatic: 'home_security_disarm_auot',
    conditions: 'home_security_disarm_condition',
    windowHint: 'home_security_auot_disarming',
  },
]

/**
 * Assigns a task to its security mode; with `state` "1" the gateway switches to the mode
 * automatically.
 */
export interface SecurityModeBinding {
  id: string
  type: number | string
  state: string | number
}

export interface Sensor {
  devId: string
  ep: number
  svcId: string
  cmdId: string
  /** "1" arms the sensor, "0" disarms it. */
  cmdValue: string
}

/** Settings of one security mode, with the user's edits. */
export interface Mode {
  /** The mode's task on the gateway; undefined until it is first saved. */
  stored?: StoredTask
  sensors: Sensor[]
  conditions: DeviceCondition[]
  timeWindow: TimeCondition
  isAutomatic: boolean
}

export const emptyMode = (allDay: TimeCondition): Mode => ({
  sensors: [],
  conditions: [],
  timeWindow: { ...allDay, isLimit: '1' },
  isAutomatic: false,
})

export function modeOf(
  stored: StoredTask,
  binding: SecurityModeBinding,
  allDay: TimeCondition,
): Mode {
  const { triggersInfo, actuatorsInfo } = stored
  const windows = repairTimeWindows(triggersInfo).flatMap((one) =>
    one.type === 1 ? [one.trigger] : [],
  )
  return {
    stored,
    sensors: actuatorsInfo.flatMap((one) => {
      if (one.type !== 1) return []
      const { devId, endpoint, svcId, cmdId, cmdValue } = one.actuator
      return [{ devId, ep: Number(endpoint), svcId, cmdId, cmdValue }]
    }),
    conditions: triggersInfo.flatMap((one) =>
      one.type === 2 ? [conditionToSend(one.trigger)] : [],
    ),
    timeWindow: { isLimit: '1', ...(windows.length === 1 ? windows[0]! : allDay) },
    isAutomatic: String(binding.state) === '1',
  }
}

/**
 * Content of the mode's task: any one of the conditions triggers it, but only within the time
 * window.
 */
export const contentOf = ({ sensors, conditions, timeWindow }: Mode): TaskContent => ({
  triggers: [
    timeWindowOf(timeWindow, 1),
    ...conditions.map((trigger) => ({ type: 2 as const, groupId: 2, trigger })),
  ],
  actuators: sensors.map(({ devId, ep, svcId, cmdId, cmdValue }) => ({
    type: 1,
    actuator: { devId, delayTime: '0', endpoint: Number(ep), svcId, cmdId, cmdValue },
  })),
})

export function withSensors(mode: Mode, chosen: Sensor[]): Mode {
  const known = mode.sensors.map(({ devId, ep }) => sevKey(devId, ep))
  const added = chosen.filter(({ devId, ep }) => !known.includes(sevKey(devId, ep)))
  return { ...mode, sensors: [...mode.sensors, ...added] }
}

/** Adds a condition, or replaces the one for the same device. */
export function withCondition(mode: Mode, condition: DeviceCondition): Mode {
  const isOld = ({ devId, endpoint }: DeviceCondition) =>
    sevKey(devId, endpoint) === sevKey(condition.devId, condition.endpoint)
  const conditions = mode.conditions.some(isOld)
    ? mode.conditions.map((old) => (isOld(old) ? condition : old))
    : [...mode.conditions, condition]
  return { ...mode, conditions }
}
