import { type SvcId } from '@/app/store/svcType'
import { type TaskActuator } from '@/app/tasks/types'

import { listFrom } from './actionList'
import { actionTable } from './commands/actionTable'
import { withKey, type ActionRow, type NewAction } from './rows'

const commandListField = (svcId: SvcId, cmdValueList: unknown) =>
  actionTable[svcId]?.supportsList && cmdValueList ? { cmdValueList: cmdValueList as [] } : {}

/**
 * Payloads that differ from the default. All of them add an empty `cmdValueObj`; 'changedTimer'
 * also sends back the `taskIds` that the gateway has stored.
 */
export type PayloadVariant = 'changedTimer' | 'programme' | 'sceneTest'

/** Converts a row to the gateway's format. */
export function actuatorOf(row: ActionRow, variant?: PayloadVariant): TaskActuator {
  const { delayTime } = row
  switch (row.cellGroup) {
    case 'task': {
      const { devId, ep, svcId, cmdId = '', cmdValue = '', cmdValueList, taskIds } = row
      return {
        type: 1,
        actuator: {
          ...(variant === 'changedTimer' && taskIds !== undefined && { type: 1, taskIds }),
          devId,
          delayTime,
          endpoint: Number(ep),
          svcId,
          cmdId,
          cmdValue,
          ...(variant && { cmdValueObj: {} }),
          ...commandListField(svcId, cmdValueList),
        },
      }
    }
    case 'scene':
      return { type: 2, actuator: { delayTime, sceneId: row.sceneId } }
    case 'message':
      return { type: 3, actuator: { delayTime, msg: row.msg } }
    case 'smart': {
      const { ptype, smartId: pid, taskState: state } = row
      return { type: 4, actuator: { delayTime, ptype, pid, state } }
    }
  }
}

/** Converts a whole list to the gateway's format. */
export const actuatorsOf = (list: ActionRow[], variant?: PayloadVariant) =>
  list.map((row) => actuatorOf(row, variant))

function actionOf({ type, actuator }: TaskActuator): NewAction | undefined {
  switch (type) {
    case 1: {
      const { devId, endpoint, cmdId, cmdValue, cmdValueList, taskIds } = actuator
      const svcId = actuator.svcId as SvcId
      const own = { devId, ep: Number(endpoint), svcId, cmdId, cmdValue, taskIds }
      return { cellGroup: 'task', ...own, ...commandListField(svcId, cmdValueList) }
    }
    case 2:
      return { cellGroup: 'scene', sceneId: actuator.sceneId }
    case 3:
      return { cellGroup: 'message', msg: actuator.msg }
    case 4: {
      const { pid: smartId, ptype, state: taskState } = actuator
      return { cellGroup: 'smart', smartId, ptype, taskState: String(taskState) }
    }
  }
}

/**
 * Converts the stored actions of a task to rows. Actions of a kind that this app doesn't know are
 * left out.
 */
export const listOfTask = (actuators: TaskActuator[]): ActionRow[] =>
  listFrom(
    actuators.flatMap((stored) => {
      const action = stored.actuator && actionOf(stored)
      return action ? [withKey(action, String(Number(stored.actuator.delayTime) || 0))] : []
    }),
  )

/**
 * Converts stored actions to the format in which they are sent back. Keeps their order, and actions
 * of a kind that this app doesn't know.
 */
export const storedActuatorsOf = (stored: TaskActuator[], variant?: PayloadVariant) =>
  stored.map((one) => {
    const [row] = listOfTask([one])
    return row ? actuatorOf(row, variant) : one
  })
