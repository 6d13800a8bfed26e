import { useCallback, useEffect, useRef, useState } from 'react'

import { reaskHouse, houseCmd, NO_ANSWER } from '@/app/gateway/requests'
import { sevKey } from '@/app/store'
import { listOf } from '@/app/store/values'
import { joinEdits, joinLists } from '@/app/saving/joinEdits'
import { mayOverwrite } from '@/app/saving/mayOverwrite'
import { useSameHouse } from '@/app/saving/useSameHouse'
import { prepareSave, removeTask, type SaveResult, type TaskSave } from '@/app/tasks/saveTask'
import { queryTask } from '@/app/tasks/taskRequests'
import { UI } from '@/ui'
import { isSame } from '@/ui/isSame'

import { allDay } from '../routine/allDay'

import { contentOf, emptyMode, modeOf, modes, type Mode, type SecurityModeBinding } from './modes'

/** A mode is known, or it can't be edited: what isn't read would be lost when it is saved. */
interface Known {
  phase: 'reading' | 'failed' | 'ready'
  mode: Mode
  /** How the gateway has it. */
  kept: Mode
}

const known = (phase: Known['phase'], mode = emptyMode(allDay())): Known => ({
  phase,
  mode,
  kept: mode,
})

export const isEdited = ({ phase, mode, kept }: Known) => phase === 'ready' && !isSame(mode, kept)

async function modeOfBinding(binding: SecurityModeBinding) {
  const task = await queryTask(binding.id)
  return task && modeOf(task, binding, allDay())
}

async function readMode(code: number): Promise<Mode | undefined> {
  const [{ status, content }] = await reaskHouse(houseCmd('61', null))
  if (status !== 0) return undefined
  const binding = listOf<SecurityModeBinding>(content).find(({ type }) => Number(type) === code)
  return binding ? modeOfBinding(binding) : emptyMode(allDay())
}

/** What only somebody else has changed stays; what he deleted is made anew as it is shown here. */
function joined({ mode, kept }: Known, now: Mode) {
  const { stored } = now
  const present = kept.stored && !stored ? mode : now
  const sensors = joinLists(
    { opened: kept.sensors, edited: mode.sensors, present: present.sensors },
    ({ devId, ep }) => sevKey(devId, ep),
  )
  const conditions = joinLists(
    { opened: kept.conditions, edited: mode.conditions, present: present.conditions },
    ({ devId, endpoint, attrId, attrValue }) =>
      [sevKey(devId, endpoint), attrId, attrValue].join('/'),
  )
  const own = ({ window, isAutomatic }: Mode) => ({ window, isAutomatic })
  const rest = joinEdits({ opened: own(kept), edited: own(mode), present: own(present) })
  return {
    mode: { ...rest.fields, sensors: sensors.list, conditions: conditions.list, stored },
    isClash: [sensors, conditions, rest].some(({ isClash }) => isClash),
  }
}

/**
 * The three modes of guard, each with its own task and lists. An answer changes the mode that it was
 * asked for and no other, and none that is being edited.
 */
export function useSecurityModes() {
  const [all, setAll] = useState<Known[]>(() => modes.map(() => known('reading')))
  /** Saves that were refused half-way, to be taken up or taken back. */
  const begun = useRef<(TaskSave | undefined)[]>([])
  const isSameHouse = useSameHouse()

  const put = useCallback(
    (tab: number, change: (known: Known) => Known) =>
      setAll((before) => before.map((known, index) => (index === tab ? change(known) : known))),
    [],
  )
  const read = useCallback(
    async (tab: number) => {
      put(tab, (old) => (old.phase === 'ready' ? old : known('reading')))
      const mode = await readMode(modes[tab]!.code)
      put(tab, (old) => {
        if (isEdited(old)) return old
        return mode ? known('ready', mode) : known('failed')
      })
    },
    [put],
  )
  useEffect(() => {
    modes.forEach((_, tab) => void read(tab))
  }, [read])

  /** Leaves the home as it was before the mode was edited. */
  async function takeBack(tab: number) {
    const saving = begun.current[tab]
    begun.current[tab] = undefined
    if (saving) await UI.Loading.during(saving.undo)
  }

  /** The mode is left then, and read anew when the user turns to it again. */
  async function giveUp(tab: number) {
    put(tab, ({ kept }) => known('ready', kept))
    await takeBack(tab)
  }

  /**
   * Nothing when the user goes on editing, lest he overwrites what somebody else has changed. Where somebody
   * saved at the same moment it is done once more, onto what he has made of the mode.
   */
  async function save(tab: number, again?: Mode): Promise<SaveResult | undefined> {
    const { code } = modes[tab]!
    let { mode } = all[tab]!
    if (!begun.current[tab]) {
      const present = again ?? (isSameHouse() && (await readMode(code)))
      if (!present) return { status: 'refused', step: 'task', code: NO_ANSWER }
      const { isClash, ...join } = joined(all[tab]!, present)
      if (isClash && !again && !(await mayOverwrite())) return undefined
      mode = join.mode
      begun.current[tab] = prepareSave('security', mode.stored)
    }
    const entry = { type: code, state: mode.isAutomatic ? '1' : '0' }
    const saving = begun.current[tab]
    const result = await saving.save(contentOf(mode), entry)
    if (result.status === 'saved') {
      begun.current[tab] = undefined
      const { taskId, replaced } = result
      const stored = { triggersInfo: [], actuatorsInfo: [], taskType: 2, ...mode.stored, taskId }
      const theirs = replaced && (await modeOfBinding(replaced as unknown as SecurityModeBinding))
      if (theirs) {
        const both = await save(tab, { ...theirs, stored })
        if (both?.status === 'saved') await removeTask('security', String(replaced.id))
        return both
      }
      if (!again && !(await saving.isKept())) return save(tab, await readMode(code))
      put(tab, () => known('ready', { ...mode, stored }))
    }
    return result
  }

  /** Frees the mode of its task; true once the gateway has done it. */
  async function remove(tab: number) {
    const { stored } = all[tab]!.mode
    const isGone = !!stored && (await removeTask('security', stored.taskId)) === 0
    if (!isGone) return false
    begun.current[tab] = undefined
    put(tab, () => known('ready'))
    return true
  }

  return {
    all,
    read,
    save: (tab: number) => save(tab),
    remove,
    edit: (tab: number, change: (mode: Mode) => Mode) =>
      put(tab, (known) => ({ ...known, mode: change(known.mode) })),
    takeBack,
    giveUp,
  }
}
