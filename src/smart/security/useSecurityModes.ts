import { useCallback, useEffect, useRef, useState } from 'react'

import { sendToGatewayWithRetry, houseCmd, NO_ANSWER } from '@/app/gateway/requests'
import { sevKey } from '@/app/store'
import { parseList } from '@/app/store/values'
import { mergeEdits, mergeLists } from '@/app/saving/mergeEdits'
import { confirmOverwrite } from '@/app/saving/confirmOverwrite'
import { useSameHouse } from '@/app/saving/useSameHouse'
import {
  createTaskSaver,
  NOTHING_SET,
  removeTask,
  type SaveResult,
  type TaskSave,
} from '@/app/tasks/saveTask'
import { queryTask } from '@/app/tasks/taskRequests'
import { UI } from '@/ui'
import { isDeepEqual } from '@/ui/isDeepEqual'

import { storedActuatorsOf } from '../actions/actuators'
import { allDay } from '../routine/allDay'

import { contentOf, emptyMode, modeOf, modes, type Mode, type SecurityModeBinding } from './modes'

/**
 * State of one security mode. It can be edited only once it is loaded, since saving would delete
 * what wasn't loaded.
 */
interface ModeState {
  phase: 'loading' | 'failed' | 'ready'
  mode: Mode
  /** Version of the mode that is saved on the gateway. */
  saved: Mode
}

const modeState = (phase: ModeState['phase'], mode = emptyMode(allDay())): ModeState => ({
  phase,
  mode,
  saved: mode,
})

export const isEdited = ({ phase, mode, saved }: ModeState) =>
  phase === 'ready' && !isDeepEqual(mode, saved)

async function modeOfBinding(binding: SecurityModeBinding) {
  const task = await queryTask(binding.id)
  return task && modeOf(task, binding, allDay())
}

async function readMode(code: number): Promise<Mode | undefined> {
  const [{ status, content }] = await sendToGatewayWithRetry(houseCmd('61', null))
  if (status !== 0 && status !== NOTHING_SET) return undefined
  const binding = parseList<SecurityModeBinding>(content).find(({ type }) => Number(type) === code)
  return binding ? modeOfBinding(binding) : emptyMode(allDay())
}

/**
 * Merges the user's edits with the current version on the gateway. If the mode's task was deleted
 * meanwhile, it is recreated with the content that the editor shows.
 */
function merge({ mode, saved }: ModeState, now: Mode) {
  const { stored } = now
  const present = saved.stored && !stored ? mode : now
  const sensors = mergeLists(
    { opened: saved.sensors, edited: mode.sensors, present: present.sensors },
    ({ devId, ep }) => sevKey(devId, ep),
  )
  const conditions = mergeLists(
    { opened: saved.conditions, edited: mode.conditions, present: present.conditions },
    ({ devId, endpoint, attrId, attrValue }) =>
      [sevKey(devId, endpoint), attrId, attrValue].join('/'),
  )
  const own = ({ timeWindow, isAutomatic }: Mode) => ({ timeWindow, isAutomatic })
  const rest = mergeEdits({ opened: own(saved), edited: own(mode), present: own(present) })
  return {
    mode: { ...rest.fields, sensors: sensors.list, conditions: conditions.list, stored },
    isClash: [sensors, conditions, rest].some(({ isClash }) => isClash),
  }
}

/**
 * The three security modes, each with its own task. A response updates only the mode that it was
 * requested for, and never one with unsaved edits.
 */
export function useSecurityModes() {
  const [all, setAll] = useState<ModeState[]>(() => modes.map(() => modeState('loading')))
  /**
   * Saves that have failed half-way, by the index of their tab. The next save resumes them. If the
   * user discards the edits, they are rolled back.
   */
  const pendingSaves = useRef<(TaskSave | undefined)[]>([])
  const isSameHouse = useSameHouse()

  const updateMode = useCallback(
    (tab: number, change: (known: ModeState) => ModeState) =>
      setAll((before) => before.map((known, index) => (index === tab ? change(known) : known))),
    [],
  )
  const read = useCallback(
    async (tab: number) => {
      updateMode(tab, (old) => (old.phase === 'ready' ? old : modeState('loading')))
      const mode = await readMode(modes[tab]!.code)
      updateMode(tab, (old) => {
        if (isEdited(old)) return old
        return mode ? modeState('ready', mode) : modeState('failed')
      })
    },
    [updateMode],
  )
  useEffect(() => {
    modes.forEach((_, tab) => void read(tab))
  }, [read])

  /** Rolls back a save that failed half-way, so that the gateway has the mode as before the edit. */
  async function rollBack(tab: number) {
    const saving = pendingSaves.current[tab]
    pendingSaves.current[tab] = undefined
    if (saving) await UI.Loading.during(saving.undo)
  }

  /** Discards the edits. The mode is reloaded when the user returns to its tab. */
  async function discardEdits(tab: number) {
    updateMode(tab, ({ saved }) => modeState('ready', saved))
    await rollBack(tab)
  }

  /**
   * Saves a mode, merged with the changes that other users have made meanwhile. Returns `undefined`
   * if the user cancels at the conflict prompt. If somebody else saves at the same moment, merges
   * the edits with that version too and saves once more.
   */
  async function save(tab: number, retryOnto?: Mode): Promise<SaveResult | undefined> {
    const { code } = modes[tab]!
    let { mode } = all[tab]!
    if (!pendingSaves.current[tab]) {
      const present = retryOnto ?? (isSameHouse() && (await readMode(code)))
      if (!present) return { status: 'refused', step: 'task', code: NO_ANSWER }
      const { isClash, ...join } = merge(all[tab]!, present)
      if (isClash && !retryOnto && !(await confirmOverwrite())) return undefined
      mode = join.mode
      pendingSaves.current[tab] = createTaskSaver('security', mode.stored, storedActuatorsOf)
    }
    const entry = { type: code, state: mode.isAutomatic ? '1' : '0' }
    const saving = pendingSaves.current[tab]
    const result = await saving.save(contentOf(mode), entry)
    if (result.status === 'saved') {
      pendingSaves.current[tab] = undefined
      const { taskId, replaced } = result
      const stored = { triggersInfo: [], actuatorsInfo: [], taskType: 2, ...mode.stored, taskId }
      const theirs = replaced && (await modeOfBinding(replaced as unknown as SecurityModeBinding))
      // Race: another user has created a task for the same mode. Merges the edits with the content
      // of that task and saves once more, then deletes that task.
      if (theirs) {
        const merged = await save(tab, { ...theirs, stored })
        if (merged?.status === 'saved') await removeTask('security', String(replaced.id))
        return merged
      }
      // Race: another user's save has overwritten this one. Merges the edits with that version and
      // saves once more.
      if (!retryOnto && !(await saving.isKept())) return save(tab, await readMode(code))
      updateMode(tab, () => modeState('ready', { ...mode, stored }))
    }
    return result
  }

  /** Deletes the mode's task; true once the gateway has confirmed that. */
  async function remove(tab: number) {
    const { stored } = all[tab]!.mode
    const isGone = !!stored && (await removeTask('security', stored.taskId)) === 0
    if (!isGone) return false
    pendingSaves.current[tab] = undefined
    updateMode(tab, () => modeState('ready'))
    return true
  }

  return {
    all,
    read,
    save: (tab: number) => save(tab),
    remove,
    edit: (tab: number, change: (mode: Mode) => Mode) =>
      updateMode(tab, (known) => ({ ...known, mode: change(known.mode) })),
    rollBack,
    discardEdits,
  }
}
