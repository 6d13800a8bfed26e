import { useEffect, useRef } from 'react'

import { NO_ANSWER } from '@/app/gateway/requests'
import { store, type DevStore } from '@/app/store'
import { mergeEdits } from '@/app/saving/mergeEdits'
import { confirmOverwrite } from '@/app/saving/confirmOverwrite'
import { GONE } from '@/app/saving/saveEntry'
import { useSameHouse } from '@/app/saving/useSameHouse'
import { createTaskSaver, type SaveResult, type TaskSave } from '@/app/tasks/saveTask'
import { type TaskContent } from '@/app/tasks/taskRequests'
import { type StoredTask } from '@/app/tasks/types'
import { showRequestFailed } from '@/device'
import { lan_str, withUnit } from '@/i18n'
import { UI, useBusy } from '@/ui'

const NAME_IN_USE = [-10033, -10039, -10053]
const ALSO_CONDITION = -10045

const showToast = (text: string) => UI.Toast(text, 3000, true)

function showSaveError({ step, code }: Extract<SaveResult, { status: 'refused' }>, isNew: boolean) {
  if (code === ALSO_CONDITION) {
    const confirmLabelText = lan_str('house_i_konw')
    return UI.alert(lan_str('house_hint'), lan_str('smart_save_hint'), { confirmLabelText })
  }
  // It may have been done all the same.
  if (code === NO_ANSWER) return showRequestFailed()
  const failure = lan_str(isNew ? 'smart_add_failure' : 'smart_modify_failure')
  const text = step === 'entry' ? `${failure} (${withUnit(code)})` : failure
  showToast(NAME_IN_USE.includes(code) ? lan_str('smart_duplicate_name') : text)
}

/** The lists of the home by kind of task, and what names an entry in them. */
const lists = {
  scene: ({ scenelist }: DevStore) => scenelist.map((one) => ({ ...one, id: one.sceneId })),
  timer: ({ timeTaskList }: DevStore) => timeTaskList.map((one) => ({ ...one, id: one.iftttId })),
  routine: ({ linkageTaskList }: DevStore) =>
    linkageTaskList.map((one) => ({ ...one, id: one.programId })),
}
type Kind = keyof typeof lists
export type Listed<K extends Kind> = ReturnType<(typeof lists)[K]>[number]

/** What the editor was opened with: the stored task, as far as there is one, and what it made of that. */
interface Opened<Look> {
  task?: StoredTask
  content: TaskContent
  entryFields: Look
}

/**
 * Saves what an editor holds, one save at a time, and tells what the gateway refused; nothing that the
 * user has entered is lost by it. What somebody else has changed meanwhile stays, or the user is asked.
 * Who leaves the editor after a refusal leaves the home as it was.
 */
export function useTaskSaver<K extends Kind, Look extends { name: string }>(
  kind: K,
  opened: Opened<Look>,
) {
  const [isSaving, run] = useBusy()
  const isSameHouse = useSameHouse()
  const saving = useRef<TaskSave>(undefined)
  useEffect(() => () => void saving.current?.undo(), [])

  /** `entryOf` adds to the look what the list keeps besides; it is given the entry as it is now, and the task. */
  const save = (
    content: TaskContent,
    entryFields: Look,
    entryOf: (currentEntry: Listed<K> | undefined, task: TaskContent) => object,
  ) =>
    run(async () => {
      const { task } = opened
      if (!isSameHouse())
        return void showSaveError({ status: 'refused', step: 'task', code: GONE }, !task)
      const { join, save, isKept } = (saving.current ??= createTaskSaver(kind, task))

      async function saveOnce() {
        const mergedTask = await UI.Loading.during(() => join(opened.content, content))
        const all = lists[kind](store.getState().devStore) as Listed<K>[]
        const listedEntry = task && all.find(({ id }) => String(id) === task.taskId)
        const currentEntry = listedEntry && { ...listedEntry, ...mergedTask.entry }
        const { fields: mergedFields, isClash } = mergeEdits({
          opened: opened.entryFields,
          edited: entryFields,
          present: currentEntry ? pickFields(currentEntry, entryFields) : entryFields,
        })
        const isNameInUse = all.some((one) => one !== listedEntry && one.name === mergedFields.name)
        if (kind !== 'scene' && isNameInUse) return void showToast(lan_str('smart_duplicate_name'))

        if ((isClash || mergedTask.isClash) && !(await confirmOverwrite())) return undefined
        return UI.Loading.during(async () => {
          const result = await save(mergedTask.content, {
            ...mergedFields,
            ...entryOf(currentEntry, mergedTask.content),
          })
          return { result, isLost: result.status === 'saved' && !(await isKept(mergedFields)) }
        })
      }

      let saved = await saveOnce()
      if (saved?.isLost) saved = await saveOnce()
      if (!saved) return undefined
      const { result } = saved
      if (result.status === 'saved') return result
      void showSaveError(result, !task)
      return undefined
    })

  return { save, isSaving }
}

/** Timers and routines may have been switched or sorted while they were edited. */
export const orderAndState =
  (opened?: { num?: string | number; state: string }) =>
  (currentEntry: { num?: string | number; state: string } | undefined) => {
    const { num = '', state = '1' } = currentEntry ?? opened ?? {}
    return { icon: '', num, state, personal: '0' }
  }

/** The fields of an entry that the editor shows. */
const pickFields = <Look extends object>(entry: object, entryFields: Look): Look => {
  const shown = Object.keys(entryFields).map((name) => [name, entry[name as never] ?? ''])
  return Object.fromEntries(shown) as Look
}
