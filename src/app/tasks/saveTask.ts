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

import { isSameValue, isStored } from '../saving/isSameValue'
import { mergeEdits } from '../saving/mergeEdits'
import { writeOver } from '../saving/writeOver'
import { createTask, queryTask, updateTask, type TaskContent } from './taskRequests'
import { type StoredTask, type TaskActuator } from './types'

/**
 * For each kind of task: its type, the gateway commands for its list entry, and the name of the
 * entry's id field.
 */
const entries = {
  scene: { taskType: 1, list: '18', create: '19', update: '20', remove: '21', id: 'sceneId' },
  timer: { taskType: 2, list: '25', create: '26', update: '27', remove: '28', id: 'iftttId' },
  routine: { taskType: 2, list: '33', create: '34', update: '35', remove: '36', id: 'programId' },
  security: { taskType: 2, list: '61', create: '62', update: '63', remove: '64', id: 'id' },
} as const

export type TaskKind = keyof typeof entries

/**
 * Result of a save. If it was rejected, `step` says whether the task or its list entry was
 * rejected, and `code` is the gateway's error code.
 */
export type SaveResult =
  | {
      status: 'saved'
      taskId: string
      content: unknown
      /**
       * Older list entry that the new one replaces. Only set for security modes, which can have
       * only one entry each.
       */
      replaced?: Listed
    }
  | { status: 'refused'; step: 'task' | 'entry'; code: number }

export interface SavedTask {
  taskId: string
  taskType: number
}

type Listed = Record<string, unknown>

/** Status of the list of security modes if none is set up yet. */
export const NOTHING_SET = -10055

async function readList(kind: TaskKind) {
  const [{ status, content }] = await sendToGatewayWithRetry(houseCmd(entries[kind].list, null))
  if (status === NOTHING_SET) return []
  const known = parseJson<Listed[]>(content || [])
  return status === 0 && Array.isArray(known) ? known : undefined
}

/**
 * The task's entry in the gateway's list: null if there is none, undefined if the list can't be
 * loaded.
 */
async function findEntry(kind: TaskKind, taskId: string): Promise<Listed | null | undefined> {
  const known = await readList(kind)
  return known && (known.find((one) => String(one[entries[kind].id]) === taskId) ?? null)
}

/** Whether somebody else has deleted the task meanwhile. */
export const isGone = async (kind: TaskKind, taskId: string) =>
  (await findEntry(kind, taskId)) === null

/** Field of an action with ids that the gateway may change each time it stores the task. */
const IDS = 'taskIds'

/**
 * Whether the gateway stores the value that was sent. Ignores differences that the gateway itself
 * causes: it converts some values, leaves some out, cuts long names and numbers the entries.
 * `former` is the list entry before the write.
 */
function holds(found: unknown, wanted: unknown, former?: Listed): boolean {
  if (Array.isArray(wanted))
    return (
      parseList(found).length === wanted.length &&
      wanted.every((one, i) => holds(parseList(found)[i], one))
    )
  if (!isRecord(wanted)) return String(found) === String(wanted)
  return (
    isRecord(found) &&
    Object.entries(wanted).every(
      ([name, value]) =>
        !value ||
        name === IDS ||
        found[name] === undefined ||
        isStored(name, found[name], value, former?.[name]) ||
        holds(found[name], value),
    )
  )
}

/**
 * Creates or overwrites a list entry. The gateway confirms it with the stored entry, except for
 * scenes. A reply without the entry leaves the outcome open, like a timeout.
 */
async function sendEntry(kind: TaskKind, step: 'create' | 'update', entry: Listed) {
  const [answer] = await sendToGateway(houseCmd(entries[kind][step], entry))
  const isOpen = kind !== 'scene' && answer.status === 0 && !answer.content
  return isOpen ? { ...answer, status: NO_ANSWER } : answer
}

const writeEntry = (kind: TaskKind, entry: Listed, known?: Listed) => {
  const { id } = entries[kind]
  const access = {
    read: () => findEntry(kind, String(entry[id])),
    send: (wanted: Listed) => sendEntry(kind, 'update', wanted),
    holds,
  }
  return writeOver(access, entry, known)
}

/** Whether the gateway stores the task with this content; undefined if the task can't be loaded. */
async function isWritten(taskId: string, { triggers, actuators }: TaskContent) {
  const present = await queryTask(taskId)
  return present && holds(present.triggersInfo, triggers) && holds(present.actuatorsInfo, actuators)
}

const withoutIds = (content: TaskContent[keyof TaskContent]) =>
  content.map((one) =>
    'actuator' in one ? { ...one, actuator: { ...one.actuator, [IDS]: '', type: '' } } : one,
  )

const isSameContent = (one: TaskContent, other: TaskContent, part: keyof TaskContent) =>
  isSameValue(withoutIds(one[part]), withoutIds(other[part]))

/**
 * Saves a task in two steps, as the gateway requires: first the task itself, then its entry in the
 * list of tasks. If the second step fails, the next save continues with the same task; otherwise
 * the task would be created twice, or never appear in the list. A task that was deleted on another
 * phone meanwhile is created again.
 */
export function createTaskSaver(
  kind: TaskKind,
  stored?: StoredTask,
  /** Converts stored actions to the format in which this editor sends them. */
  toSent = (actuators: TaskActuator[]) => actuators,
) {
  const { taskType, id } = entries[kind]
  const contentOf = ({ triggersInfo, actuatorsInfo }: StoredTask): TaskContent => ({
    triggers: triggersInfo,
    actuators: toSent(actuatorsInfo),
  })
  const gwId = currentGatewayId()
  let task: SavedTask | undefined = stored
  let isListed = !!stored
  /** The stored task and its list entry, as they were when the save began. */
  let before: StoredTask | undefined
  let entryBefore: Listed | undefined
  /**
   * True between the two steps: the task is written, but its list entry isn't written yet. Also
   * true if writing the task timed out, as the gateway may have stored it.
   */
  let isHalfDone = false
  /**
   * True if writing the list entry timed out, and the list couldn't be loaded to check whether the
   * entry is there.
   */
  let isOutcomeUnknown = false
  let written: TaskContent | undefined
  let replaced: Listed | undefined

  /**
   * Three-way merge of the user's edits with the task that the gateway stores now. `isClash` is
   * true if saving would overwrite somebody else's change. Also returns the current list entry.
   */
  async function mergeWithStored(opened: TaskContent, edited: TaskContent) {
    if (!stored) return { content: edited, isClash: false }
    const [now, entry] = await Promise.all([
      isHalfDone ? before : queryTask(stored.taskId),
      findEntry(kind, stored.taskId),
    ])
    before = now
    // Leaves out the `state` of a scene, as writing it would run the scene.
    entryBefore = entry ? { ...entry, ...(kind === 'scene' && { state: undefined }) } : undefined
    if (!before || isHalfDone) return { content: edited, isClash: false, entry }
    const [loaded, present] = [contentOf(stored), contentOf(before)]
    const changed = (name: keyof TaskContent) =>
      ![loaded, edited].some((known) => isSameContent(known, present, name))
    const { fields, isClash } = mergeEdits({
      opened,
      edited,
      present: {
        triggers: changed('triggers') ? present.triggers : opened.triggers,
        actuators: changed('actuators') ? present.actuators : opened.actuators,
      },
    })
    // Triggers or actuators that the user hasn't edited stay as the gateway stores them, also in
    // their order.
    const kept = (name: keyof TaskContent) => isDeepEqual(edited[name], opened[name])
    const content: TaskContent = {
      triggers: kept('triggers') ? present.triggers : fields.triggers,
      actuators: kept('actuators') ? present.actuators : fields.actuators,
    }
    return { content, isClash, entry }
  }

  async function write(content: TaskContent) {
    if (!task) return createTask(taskType, content)
    // If only the list entry was edited, doesn't write the task, so that somebody else's changes to
    // the task aren't overwritten.
    const old = before && !isHalfDone && contentOf(before)
    if (old && isSameContent(old, content, 'triggers') && isSameContent(old, content, 'actuators'))
      return { status: 0, taskId: task.taskId }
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

  /**
   * Creates the list entry. A security mode can have only one entry: if somebody else has just
   * created one for the same mode, the new entry replaces it, and `replaced` is set to the older
   * one.
   */
  async function createEntry(entry: Listed) {
    const [others, answer] = await Promise.all([
      kind === 'security' ? readList(kind) : undefined,
      sendEntry(kind, 'create', entry),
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

    // Only timers and routines take over an id that has changed.
    const keepsId = kind === 'scene' || kind === 'security'
    const taskId = (keepsId && task?.taskId) || reply.taskId || task?.taskId
    if (!taskId) return { status: 'refused', step: 'task', code: reply.status }
    task = { taskId, taskType: task?.taskType ?? taskType }

    if (isOutcomeUnknown) isListed ||= !!(await findEntry(kind, taskId))
    // Stops if the user has switched houses, as the other house must not get an entry for this
    // task.
    if (currentGatewayId() !== gwId) return { status: 'refused', step: 'entry', code: NO_ANSWER }
    const wanted = { ...entry, [id]: taskId }
    const answer = isListed
      ? await writeEntry(kind, wanted, entryBefore)
      : await createEntry(wanted)
    // After a timeout, checks whether the gateway has created the entry, so that it isn't created
    // twice.
    const found = answer.status === NO_ANSWER ? await findEntry(kind, taskId) : null
    isOutcomeUnknown = found === undefined
    const wasMade = !!found && (!isListed || holds(found, wanted, entryBefore))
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
   * Whether the gateway still stores what was saved. Another phone that saves at the same time
   * doesn't know these changes yet, and may overwrite them.
   */
  async function isStillStored(wanted: object = {}) {
    if (!stored || !task) return true
    const { taskId } = task
    const [hasContent, entry] = await Promise.all([
      written && isWritten(taskId, written),
      findEntry(kind, taskId),
    ])
    return hasContent !== false && (!entry || holds(entry, wanted, entryBefore))
  }

  /**
   * Restores the old task if the user gives up after a rejected save. Does nothing after a switch
   * of houses, as the same id may belong to another task there.
   */
  async function undo() {
    if (!isHalfDone || !task || currentGatewayId() !== gwId) return
    isHalfDone = false
    const old = before ?? stored
    if (!isListed) await removeTask(kind, task.taskId)
    else if (old) await updateTask(task.taskId, task.taskType, contentOf(old))
  }

  return { join: mergeWithStored, save, isKept: isStillStored, undo }
}

export type TaskSave = ReturnType<typeof createTaskSaver>

/** Deletes a task and its list entry; returns 0 if it is gone, even if somebody else deleted it. */
export async function removeTask(kind: TaskKind, taskId: string): Promise<number> {
  const [{ status }] = await sendToGateway(houseCmd(entries[kind].remove, taskId))
  return status !== 0 && (await isGone(kind, taskId)) ? 0 : status
}

/**
 * Changes some fields of a list entry; `known` is the entry as last loaded. In the gateway's reply,
 * `content` is the new entry.
 */
export function changeEntry(kind: TaskKind, known: object, change: object) {
  // The gateway adds `triggers` when it lists timers. They are stored with the task, not in its
  // list entry, so they aren't written back.
  const { triggers, ...entry } = known as Listed
  return writeEntry(kind, { ...entry, ...change }, entry)
}
