import { retryOnLinkLoss, currentGatewayId, NO_ANSWER } from '../gateway/requests'
import { withTimeout } from '../utils/async'
import { TovikSDKManager, type TaskReply } from '@/platform/bridge'
import { log } from '@/platform/log'

import { type StoredTask, type TaskActuator, type TaskTrigger } from './types'

const ANSWER_LIMIT = 20_000

/** What a task is made of, as the gateway takes it. */
export interface TaskContent {
  triggers: TaskTrigger[]
  actuators: TaskActuator[]
}

// A task may hold a lock's passcode: nothing of it is logged.
function answerOf(request: () => Promise<TaskReply>): Promise<Required<TaskReply>> {
  // The next link may lead to another house.
  const gwId = currentGatewayId()
  const isInUse = () => currentGatewayId() === gwId
  return withTimeout(ANSWER_LIMIT, retryOnLinkLoss(request, isInUse)).then(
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

/** One that is made twice, as a link fell, does nothing: only what has an entry in the house's list runs. */
export const createTask = (taskType: number, { triggers, actuators }: TaskContent) =>
  answerOf(() => TovikSDKManager.gw_createTask(taskType, triggers, actuators))

export const updateTask = (
  taskId: string,
  taskType: number,
  { triggers, actuators }: TaskContent,
) => answerOf(() => TovikSDKManager.gw_updateTask(taskId, '', taskType, triggers, actuators))

/** A stored task. One that can't be read whole must not be edited: saving it would empty it. */
export async function queryTask(taskId: string): Promise<StoredTask | undefined> {
  try {
    const task = await withTimeout(
      ANSWER_LIMIT,
      retryOnLinkLoss(() => TovikSDKManager.gw_queryTask(taskId)),
    )
    const isWhole = Array.isArray(task?.triggersInfo) && Array.isArray(task.actuatorsInfo)
    return isWhole ? (task as StoredTask) : undefined
  } catch {
    log.warn(`task ${taskId} could not be read`)
    return undefined
  }
}
