import { SvcType } from '@/app/store/svcType'
import { type DeviceCondition, type TaskTrigger, type TimeCondition } from '@/app/tasks/types'

import { allDay } from './allDay'

/**
 * Group of conditions, of which at least one has to hold (OR). The routine runs if this is true for
 * all its groups (AND).
 */
export interface TriggerGroup {
  groupId: number
  data: TaskTrigger[]
}

/** Keeps an empty group at the end, to which the user can add the next condition. */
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

/**
 * Removes a condition. A group that becomes empty stays in the list, unless the list would then end
 * with two empty groups.
 */
export function withoutTrigger(groups: TriggerGroup[], gone: TaskTrigger): TriggerGroup[] {
  const rest = groups.map((group) => ({ ...group, data: group.data.filter((one) => one !== gone) }))
  const isDouble = rest.length > 1 && rest.slice(-2).every(({ data }) => !data.length)
  return isDouble ? rest.slice(0, -1) : rest
}

/** Trigger for a condition: type 5 for an alarm of the house, type 2 for the state of a device. */
export const triggerOf = (condition: DeviceCondition, groupId: number): TaskTrigger => ({
  type: condition.svcId === SvcType.svcGateway ? 5 : 2,
  groupId,
  trigger: condition,
})

export const timeWindowOf = (condition: TimeCondition, groupId: number): TaskTrigger => ({
  type: 1,
  groupId,
  trigger: condition,
})

/**
 * Repairs routines from older versions of the app, whose time window was a single date: they get an
 * all-day window.
 */
export const repairTimeWindows = (triggers: TaskTrigger[]): TaskTrigger[] =>
  triggers.map((one) =>
    one.type === 1 && Number(one.trigger.type) === 1 && one.trigger.deadTime
      ? timeWindowOf(allDay(), one.groupId)
      : one,
  )

/**
 * Conditions of a routine in `RoutineEditView`, the editor without groups: one time window, and
 * device conditions that are either all AND-ed or all OR-ed.
 */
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

/**
 * Assigns the conditions to groups. The time window has a group of its own. Conditions that must
 * all hold (AND) get a group each; if one of them is enough (OR), they share a group.
 */
export const triggersOf = (
  window: TimeCondition,
  { conditions, needsAll }: Pick<Routine, 'conditions' | 'needsAll'>,
): TaskTrigger[] => [
  timeWindowOf(window, 1),
  ...conditions.map((condition, index) => triggerOf(condition, needsAll ? 2 + index : 2)),
]

export function hasDuplicates(conditions: DeviceCondition[]): boolean {
  const keys = conditions.map(({ devId, endpoint, attrId, attrValue }) =>
    [devId, Number(endpoint), attrId, attrValue].join('/'),
  )
  return new Set(keys).size < keys.length
}
