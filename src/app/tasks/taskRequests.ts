import { retryOnLinkLoss, currentGatewayId, NO_ANSWER } from '../gateway/requests'
import { withTimeout } from '../utils/async'
import { TovikSDKManager, type TaskReply } from '@/platform/bridge'
import { log } from '@/platform/log'

import { type DeviceCondition, type StoredTask, type TaskActuator, type TaskTrigger } from './types'

const REPLY_TIMEOUT = 20_000

/** Content of a task, in the gateway's format. */
export interface TaskContent {
  triggers: TaskTrigger[]
  actuators: TaskActuator[]
}

// Never log the content of a task: it may include a lock's passcode.
function answerOf(request: () => Promise<TaskReply>): Promise<Required<TaskReply>> {
  // No retry after a switch of houses: the new link leads to another gateway.
  const gwId = currentGatewayId()
  const isInUse = () => currentGatewayId() === gwId
  return withTimeout(REPLY_TIMEOUT, retryOnLinkLoss(request, isInUse)).then(
    ({ status, taskId }) => ({
      status: status ?? NO_ANSWER,
      taskId: taskId ?? '',
    }),
    () => {
      log.warn('a task got no answer')
      return { status: NO_ANSWER, taskId: '' }
    },
  )
}

/** Condition in the format to send, without fields that the gateway may have added to a stored one. */
export const conditionToSend = (condition: DeviceCondition): DeviceCondition => {
  const { devId, endpoint, svcId, attrId, attrValue = '' } = condition
  return { devId, endpoint: Number(endpoint), svcId, attrId, attrValue }
}

const triggersToSend = (triggers: TaskTrigger[]) =>
  triggers.map((one) =>
    one.type === 2 || one.type === 5 ? { ...one, trigger: conditionToSend(one.trigger) } : one,
  )

/**
 * Creates a task. Resends the request if the link is lost: a duplicate does no harm, as only tasks
 * with a list entry run.
 */
export const createTask = (taskType: number, { triggers, actuators }: TaskContent) =>
  answerOf(() => TovikSDKManager.gw_createTask(taskType, triggersToSend(triggers), actuators))

export const updateTask = (
  taskId: string,
  taskType: number,
  { triggers, actuators }: TaskContent,
) =>
  answerOf(() =>
    TovikSDKManager.gw_updateTask(taskId, '', taskType, triggersToSend(triggers), actuators),
  )

/**
 * Loads a stored task; undefined if it is incomplete, as saving it after an edit would delete the
 * missing parts.
 */
export async function queryTask(taskId: string): Promise<StoredTask | undefined> {
  try {
    const task = await withTimeout(
      REPLY_TIMEOUT,
      retryOnLinkLoss(() => TovikSDKManager.gw_queryTask(taskId)),
    )
    const isWhole = Array.isArray(task?.triggersInfo) && Array.isArray(task.actuatorsInfo)
    return isWhole ? (task as StoredTask) : undefined
  } catch {
    log.warn(`task ${taskId} could not be read`)
    return undefined
  }
}
