import { type DeviceCondition, type TaskTrigger, type TimeCondition } from '@/app/tasks/types'

import { allDay } from './allDay'

/** Conditions of which any one is enough; all groups must hold. */
export interface TriggerGroup {
  groupId: number
  data: TaskTrigger[]
}

/** The last group is always empty: it is where the next one begins. */
function withEmptyEnd(groups: TriggerGroup[]): TriggerGroup[] {
  const last = groups.at(-1)
  if (last && !last.data.length) return groups
  return [...groups, { groupId: (last?.groupId ?? 0) + 1, data: [] }]
}

export function groupsOf(triggers: TaskTrigger[]): TriggerGroup[] {
  const groups = new Map<number, TaskTrigger[]>()
  for (const trigger of triggers) {
    groups.set(trigger.groupId, [...(groups.get(trigger.groupId) ?? []), trigger])
  }
  return withEmptyEnd([...groups].map(([groupId, data]) => ({ groupId, data })))
}

export const withTrigger = (groups: TriggerGroup[], trigger: TaskTrigger) =>
  withEmptyEnd(
    groups.map((group) =>
      group.groupId === trigger.groupId ? { ...group, data: [...group.data, trigger] } : group,
    ),
  )

/** A group emptied between others stays; at the end one empty group is enough. */
export function withoutTrigger(groups: TriggerGroup[], gone: TaskTrigger): TriggerGroup[] {
  const rest = groups.map((group) => ({ ...group, data: group.data.filter((one) => one !== gone) }))
  const isDouble = rest.length > 1 && rest.slice(-2).every(({ data }) => !data.length)
  return isDouble ? rest.slice(0, -1) : rest
}

/** 5 waits for an alarm of the home itself, 2 for a device. */
export const triggerOf = (condition: DeviceCondition, groupId: number): TaskTrigger => ({
  type: condition.svcId === '103' ? 5 : 2,
  groupId,
  trigger: condition,
})

export const timeWindowOf = (condition: TimeCondition, groupId: number): TaskTrigger => ({
  type: 1,
  groupId,
  trigger: condition,
})

/**
 * Earlier versions planned houses whose routines had a window on one day alone. It was never meant to end
 * with that day.
 */
export const repairTimeWindows = (triggers: TaskTrigger[]): TaskTrigger[] =>
  triggers.map((one) =>
    one.type === 1 && Number(one.trigger.type) === 1 && one.trigger.deadTime
      ? timeWindowOf(allDay(), one.groupId)
      : one,
  )

/** What the simple editor holds: one window, and conditions of which any or all must be met. */
export interface Routine {
  timeWindow?: TimeCondition
  conditions: DeviceCondition[]
  needsAll: boolean
}

export function routineOf(triggers: TaskTrigger[]): Routine {
  const windows = triggers.flatMap((one) => (one.type === 1 ? [one.trigger] : []))
  const others = triggers.flatMap((one) => (one.type === 1 ? [] : [one]))
  const inOneGroup = others.filter(({ groupId }) => groupId === 2).length > 1
  return {
    timeWindow: windows.length === 1 ? windows[0] : undefined,
    conditions: others.map(({ trigger }) => trigger),
    needsAll: others.length !== 1 && !inOneGroup,
  }
}

/** The window is a group of its own; conditions that must all be met are one each. */
export const triggersOf = (
  window: TimeCondition,
  { conditions, needsAll }: Pick<Routine, 'conditions' | 'needsAll'>,
): TaskTrigger[] => [
  timeWindowOf(window, 1),
  ...conditions.map((condition, index) => triggerOf(condition, needsAll ? 2 + index : 2)),
]

/** Whether one device is waited for twice in the same way. */
export function hasDuplicates(conditions: DeviceCondition[]): boolean {
  const keys = conditions.map(({ devId, endpoint, attrId, attrValue }) =>
    [devId, Number(endpoint), attrId, attrValue].join('/'),
  )
  return new Set(keys).size < keys.length
}
