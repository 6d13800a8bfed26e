import { useCallback, useEffect, useRef, useState } from 'react'

import { askHouse, houseCmd } from '@/app/gateway/requests'
import { listOf } from '@/app/store/values'
import { prepareSave, removeTask, type SaveTask } from '@/app/tasks/saveTask'
import { queryTask } from '@/app/tasks/taskRequests'

import { allDay } from '../routine/allDay'

import { contentOf, emptyMode, modeOf, modes, type Mode, type SecurityModeBinding } from './modes'

/** A mode is known, or it can't be edited: what isn't read would be lost when it is saved. */
interface Known {
  phase: 'reading' | 'failed' | 'ready'
  mode: Mode
  /** How the gateway has it. */
  kept: Mode
}

const unread = (phase: 'reading' | 'failed'): Known => {
  const mode = emptyMode(allDay())
  return { phase, mode, kept: mode }
}

async function readMode(code: number): Promise<Mode | undefined> {
  const [{ status, content }] = await askHouse(houseCmd('61', null))
  if (status !== 0) return undefined
  const binding = listOf<SecurityModeBinding>(content).find(({ type }) => Number(type) === code)
  if (!binding) return emptyMode(allDay())
  const task = await queryTask(binding.id)
  return task && modeOf(task, binding, allDay())
}

/**
 * The three modes of guard, each with its own task and lists. An answer changes the mode that it was
 * asked for and no other, and none that is being edited.
 */
export function useSecurityModes() {
  const [all, setAll] = useState<Known[]>(() => modes.map(() => unread('reading')))
  const saves = useRef<(SaveTask | undefined)[]>([])

  const put = useCallback(
    (tab: number, change: (known: Known) => Known) =>
      setAll((before) => before.map((known, index) => (index === tab ? change(known) : known))),
    [],
  )
  const read = useCallback(
    async (tab: number) => {
      put(tab, () => unread('reading'))
      const mode = await readMode(modes[tab]!.code)
      saves.current[tab] = undefined
      put(tab, () => (mode ? { phase: 'ready', mode, kept: mode } : unread('failed')))
    },
    [put],
  )
  useEffect(() => {
    modes.forEach((_, tab) => void read(tab))
  }, [read])

  async function save(tab: number) {
    const { mode } = all[tab]!
    const { code } = modes[tab]!
    const saveTask = (saves.current[tab] ??= prepareSave('security', mode.stored))
    const result = await saveTask(contentOf(mode), {
      type: code,
      state: mode.isAutomatic ? '1' : '0',
    })
    if (result.status === 'saved') {
      saves.current[tab] = undefined
      const stored = { taskId: result.taskId, taskType: mode.stored?.taskType ?? 2 }
      put(tab, (known) => ({ ...known, mode: { ...mode, stored }, kept: { ...mode, stored } }))
    }
    return result
  }

  /** Frees the mode of its task; true once the gateway has done it. */
  async function remove(tab: number) {
    const { stored } = all[tab]!.mode
    const isGone = !!stored && (await removeTask('security', stored.taskId))
    if (isGone) void read(tab)
    return isGone
  }

  return {
    all,
    read,
    save,
    remove,
    edit: (tab: number, change: (mode: Mode) => Mode) =>
      put(tab, (known) => ({ ...known, mode: change(known.mode) })),
    giveUp: (tab: number) => put(tab, (known) => ({ ...known, mode: known.kept })),
  }
}
