import { askHouse, houseCmd, NO_ANSWER } from '../gateway/requests'
import { structured } from '../store/values'

import { createTask, updateTask, type TaskContent } from './taskRequests'

/** The list entry of each kind of task: its commands at the gateway, and the field that names it. */
const entries = {
  scene: { taskType: 1, list: '18', create: '19', update: '20', remove: '21', id: 'sceneId' },
  timer: { taskType: 2, list: '25', create: '26', update: '27', remove: '28', id: 'iftttId' },
  routine: { taskType: 2, list: '33', create: '34', update: '35', remove: '36', id: 'programId' },
  security: { taskType: 2, list: '61', create: '62', update: '63', remove: '64', id: 'id' },
} as const

export type TaskKind = keyof typeof entries

/** Which of the two steps was refused, and with which code. */
export type SaveResult =
  | { status: 'saved'; taskId: string; content: unknown }
  | { status: 'refused'; step: 'task' | 'entry'; code: number }

export interface SavedTask {
  taskId: string
  taskType: number
}

/** The entries of the home as they are now; none where that can't be told. */
async function readEntries(kind: TaskKind) {
  const [{ status, content }] = await askHouse(houseCmd(entries[kind].list, null))
  const known = structured<Record<string, unknown>[]>(content)
  return status === 0 && Array.isArray(known) ? known : undefined
}

async function findEntry(kind: TaskKind, taskId: string) {
  const known = await readEntries(kind)
  return known?.find((one) => String(one[entries[kind].id]) === taskId)
}

/** Whether somebody else has deleted the task meanwhile. */
async function isGone(kind: TaskKind, taskId: string): Promise<boolean> {
  const known = await readEntries(kind)
  return !!known && !known.some((one) => String(one[entries[kind].id]) === taskId)
}

const holds = (known: Record<string, unknown>, entry: object) =>
  Object.entries(entry).every(
    ([name, value]) => JSON.stringify(known[name]) === JSON.stringify(value),
  )

/**
 * Saves a task in the gateway's two steps: the task itself, then its entry in the list. A save that
 * got half-way is taken up by the next one, so that no task is made twice or stays out of sight. What was
 * deleted on another phone while it was edited is made anew: the user wants it kept.
 */
export function prepareSave(kind: TaskKind, stored?: SavedTask) {
  const { taskType, create, update, id } = entries[kind]
  let task = stored
  let isListed = !!stored
  /** The home was silent about the entry, and about its list. */
  let isUnsure = false

  return async function save(content: TaskContent, entry: object): Promise<SaveResult> {
    let reply = task
      ? await updateTask(task.taskId, task.taskType, content)
      : await createTask(taskType, content)
    const isRefused = reply.status !== 0 && reply.status !== NO_ANSWER
    if (isRefused && task && isListed && (await isGone(kind, task.taskId))) {
      task = undefined
      isListed = false
      reply = await createTask(taskType, content)
    }
    if (reply.status !== 0) return { status: 'refused', step: 'task', code: reply.status }

    const taskId = reply.taskId || task?.taskId
    if (!taskId) return { status: 'refused', step: 'task', code: reply.status }
    task = { taskId, taskType: task?.taskType ?? taskType }

    if (isUnsure) isListed ||= !!(await findEntry(kind, taskId))
    const [answer] = await askHouse(
      houseCmd(isListed ? update : create, { ...entry, [id]: taskId }),
    )
    if (answer.status === NO_ANSWER) {
      // It may have been taken all the same, and must not be made a second time.
      const known = await findEntry(kind, taskId)
      const wasMade = !isListed && !!known
      isListed ||= wasMade
      isUnsure = !known
      if (known && (wasMade || holds(known, entry))) {
        return { status: 'saved', taskId, content: known }
      }
    }
    const saved = answer.content as Record<string, unknown> | undefined
    const isThisOne = kind === 'scene' || String(saved?.[id]) === taskId
    if (answer.status === 0 && isThisOne) return { status: 'saved', taskId, content: saved }
    return { status: 'refused', step: 'entry', code: answer.status }
  }
}

export type SaveTask = ReturnType<typeof prepareSave>

/** Takes a task and its entry from the home. */
export async function removeTask(kind: TaskKind, taskId: string): Promise<boolean> {
  const [{ status }] = await askHouse(houseCmd(entries[kind].remove, taskId))
  return status === 0
}

/** Changes the entry alone; gives the gateway's answer, in which `content` is the entry as it is now. */
export async function changeEntry(kind: TaskKind, entry: object) {
  const [answer] = await askHouse(houseCmd(entries[kind].update, entry))
  return answer
}
