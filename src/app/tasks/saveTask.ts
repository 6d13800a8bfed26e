import { isDeepEqual } from '@/ui/isDeepEqual'

import {
  sendToGateway,
  currentGatewayId,
  houseCmd,
  NO_ANSWER,
  sendToGatewayWithRetry,
} from '../gateway/requests'
import { parseList, parseJson } from '../store/values'
import { isRecord } from '@/platform/schema'

import { mergeEdits } from '../saving/mergeEdits'
import { writeOver } from '../saving/writeOver'
import { createTask, queryTask, updateTask, type TaskContent } from './taskRequests'
import { type StoredTask } from './types'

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
  | {
      status: 'saved'
      taskId: string
      content: unknown
      /** What stood in the place of a new entry, where there can be only one. */
      replaced?: Listed
    }
  | { status: 'refused'; step: 'task' | 'entry'; code: number }

export interface SavedTask {
  taskId: string
  taskType: number
}

type Listed = Record<string, unknown>

async function readList(kind: TaskKind) {
  const [{ status, content }] = await sendToGatewayWithRetry(houseCmd(entries[kind].list, null))
  const known = content === null ? [] : parseJson<Listed[]>(content)
  return status === 0 && Array.isArray(known) ? known : undefined
}

/** The task's entry in the home's own list: null without one, undefined when the list can't be read. */
async function findEntry(kind: TaskKind, taskId: string): Promise<Listed | null | undefined> {
  const known = await readList(kind)
  return known && (known.find((one) => String(one[entries[kind].id]) === taskId) ?? null)
}

/** Whether somebody else has deleted the task meanwhile. */
export const isGone = async (kind: TaskKind, taskId: string) =>
  (await findEntry(kind, taskId)) === null

/** The home writes some values in another form, leaves some out and numbers new entries by itself. */
function holds(found: unknown, wanted: unknown): boolean {
  if (Array.isArray(wanted))
    return (
      parseList(found).length === wanted.length &&
      wanted.every((one, i) => holds(parseList(found)[i], one))
    )
  if (!isRecord(wanted)) return String(found) === String(wanted)
  return (
    isRecord(found) &&
    Object.entries(wanted).every(
      ([name, value]) => !value || found[name] === undefined || holds(found[name], value),
    )
  )
}

const writeEntry = (kind: TaskKind, entry: Listed, known?: Listed) => {
  const { update, id } = entries[kind]
  const place = {
    read: () => findEntry(kind, String(entry[id])),
    send: async (wanted: Listed) => (await sendToGateway(houseCmd(update, wanted)))[0],
    holds,
  }
  return writeOver(place, entry, known)
}

const contentOf = ({ triggersInfo, actuatorsInfo }: StoredTask): TaskContent => ({
  triggers: triggersInfo,
  actuators: actuatorsInfo,
})

/** Whether the home has the task like this; undefined when it can't be read. */
async function isWritten(taskId: string, content: TaskContent) {
  const present = await queryTask(taskId)
  return present && holds(contentOf(present), content)
}

/**
 * Saves a task in the gateway's two steps: the task itself, then its entry in the list. A save that
 * got half-way is taken up by the next one, so that no task is made twice or stays out of sight. What was
 * deleted on another phone while it was edited is made anew: the user wants it kept.
 */
export function createTaskSaver(kind: TaskKind, stored?: StoredTask) {
  const { taskType, create, id } = entries[kind]
  const home = currentGatewayId()
  let task: SavedTask | undefined = stored
  let isListed = !!stored
  /** What the home had when the save began. */
  let before: StoredTask | undefined
  let entryBefore: Listed | undefined
  /** The first step is done, or may be, and the second isn't. */
  let isHalfDone = false
  /** The home was silent about the entry, and about its list. */
  let isOutcomeUnknown = false
  let written: TaskContent | undefined
  let replaced: Listed | undefined

  /**
   * What the home gets of an edited task, whether another person's changes would be lost by it, and the entry
   * that the home has by now.
   */
  async function mergeWithStored(opened: TaskContent, edited: TaskContent) {
    if (!stored) return { content: edited, isClash: false }
    const [now, entry] = await Promise.all([
      isHalfDone ? before : queryTask(stored.taskId),
      findEntry(kind, stored.taskId),
    ])
    before = now
    // The state of a scene is an order to run it, and never copied.
    entryBefore = entry ? { ...entry, ...(kind === 'scene' && { state: undefined }) } : undefined
    if (!before || isHalfDone) return { content: edited, isClash: false, entry }
    const [loaded, present] = [contentOf(stored), contentOf(before)]
    const changed = (name: keyof TaskContent) => !isDeepEqual(loaded[name], present[name])
    const { fields, isClash } = mergeEdits({
      opened,
      edited,
      present: {
        triggers: changed('triggers') ? present.triggers : opened.triggers,
        actuators: changed('actuators') ? present.actuators : opened.actuators,
      },
    })
    // What wasn't edited here goes back word for word.
    const kept = (name: keyof TaskContent) => isDeepEqual(edited[name], opened[name])
    const content: TaskContent = {
      triggers: kept('triggers') ? present.triggers : fields.triggers,
      actuators: kept('actuators') ? present.actuators : fields.actuators,
    }
    return { content, isClash, entry }
  }

  async function write(content: TaskContent) {
    if (!task) return createTask(taskType, content)
    // Only its entry was edited: what somebody else makes of the task at this moment isn't written over.
    const isSameTask = before && !isHalfDone && isDeepEqual(contentOf(before), content)
    if (isSameTask) return { status: 0, taskId: task.taskId }
    written = content
    const reply = await updateTask(task.taskId, task.taskType, content)
    if (reply.status === NO_ANSWER && (await isWritten(task.taskId, content)))
      return { ...reply, status: 0 }
    const isRefused = reply.status !== 0 && reply.status !== NO_ANSWER
    if (!isRefused || !isListed || !(await isGone(kind, task.taskId))) return reply
    task = undefined
    isListed = false
    return createTask(taskType, content)
  }

  /** Somebody else may have set up the same security mode a moment ago; each mode has one task. */
  async function createEntry(entry: Listed) {
    const [others, [answer]] = await Promise.all([
      kind === 'security' ? readList(kind) : undefined,
      sendToGateway(houseCmd(create, entry)),
    ])
    replaced = others?.find(
      ({ type, id }) => String(type) === String(entry.type) && String(id) !== String(entry.id),
    )
    return answer
  }

  async function save(content: TaskContent, entry: object): Promise<SaveResult> {
    const reply = await write(content)
    isHalfDone ||= reply.status === 0 || reply.status === NO_ANSWER
    if (reply.status !== 0) return { status: 'refused', step: 'task', code: reply.status }

    const taskId = reply.taskId || task?.taskId
    if (!taskId) return { status: 'refused', step: 'task', code: reply.status }
    task = { taskId, taskType: task?.taskType ?? taskType }

    if (isOutcomeUnknown) isListed ||= !!(await findEntry(kind, taskId))
    // The user has switched to another house, where no entry must be made for this task.
    if (currentGatewayId() !== home) return { status: 'refused', step: 'entry', code: NO_ANSWER }
    const wanted = { ...entry, [id]: taskId }
    const answer = isListed
      ? await writeEntry(kind, wanted, entryBefore)
      : await createEntry(wanted)
    // What got no answer may have been taken all the same, and must not be made a second time.
    const found = answer.status === NO_ANSWER ? await findEntry(kind, taskId) : null
    isOutcomeUnknown = found === undefined
    const wasMade = !!found && (!isListed || holds(found, wanted))
    isListed ||= wasMade
    const saved = found || (answer.content as Listed | undefined)
    const isThisOne = kind === 'scene' || String(saved?.[id]) === taskId
    if (wasMade || (answer.status === 0 && isThisOne)) {
      isHalfDone = false
      return { status: 'saved', taskId, content: saved, replaced }
    }
    return { status: 'refused', step: 'entry', code: answer.status }
  }

  /**
   * Whether the home still has what was saved. Somebody else who saves at the same moment has read the task as
   * it was before, and writes over it.
   */
  async function isStillStored(look: object = {}) {
    if (!stored || !task) return true
    const { taskId } = task
    const [hasContent, entry] = await Promise.all([
      written && isWritten(taskId, written),
      findEntry(kind, taskId),
    ])
    return hasContent !== false && (!entry || holds(entry, look))
  }

  /**
   * Who gives up after a refused save leaves the home as it was. In another house that is in use by then, the
   * id may be that of another task.
   */
  async function undo() {
    if (!isHalfDone || !task || currentGatewayId() !== home) return
    isHalfDone = false
    const old = before ?? stored
    if (!isListed) await removeTask(kind, task.taskId)
    else if (old) await updateTask(task.taskId, task.taskType, contentOf(old))
  }

  return { join: mergeWithStored, save, isKept: isStillStored, undo }
}

export type TaskSave = ReturnType<typeof createTaskSaver>

/** Takes a task and its entry from the home; gives 0 once it is gone, whoever removed it. */
export async function removeTask(kind: TaskKind, taskId: string): Promise<number> {
  const [{ status }] = await sendToGateway(houseCmd(entries[kind].remove, taskId))
  return status !== 0 && (await isGone(kind, taskId)) ? 0 : status
}

/**
 * Changes some fields of an entry that is `known` from the home's list; gives the gateway's answer, in which
 * `content` is the entry as it is now.
 */
export function changeEntry(kind: TaskKind, known: object, change: object) {
  // The home adds when a timer runs; that is kept with its task.
  const { triggers, ...entry } = known as Listed
  return writeEntry(kind, { ...entry, ...change }, entry)
}
