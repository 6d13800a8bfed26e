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

import { storedActuatorsOf, type PayloadVariant } from './actions/actuators'

const NAME_IN_USE = [-10033, -10039, -10053]
const ALSO_CONDITION = -10045

const showToast = (text: string) => UI.Toast(text, 3000, true)

function showSaveError({ step, code }: Extract<SaveResult, { status: 'refused' }>, isNew: boolean) {
  if (code === ALSO_CONDITION) {
    const confirmLabelText = lan_str('house_i_konw')
    return UI.alert(lan_str('house_hint'), lan_str('smart_save_hint'), { confirmLabelText })
  }
  // After a timeout the toast doesn't say "failed", as the gateway may have saved the change all
  // the same.
  if (code === NO_ANSWER) return showRequestFailed()
  const failure = lan_str(isNew ? 'smart_add_failure' : 'smart_modify_failure')
  const text = step === 'entry' ? `${failure} (${withUnit(code)})` : failure
  showToast(NAME_IN_USE.includes(code) ? lan_str('smart_duplicate_name') : text)
}

/**
 * The gateway's lists of tasks, by kind. Each entry gets an `id`, as the field with the id has a
 * different name in each list.
 */
const lists = {
  scene: ({ scenelist }: DevStore) => scenelist.map((one) => ({ ...one, id: one.sceneId })),
  timer: ({ timeTaskList }: DevStore) => timeTaskList.map((one) => ({ ...one, id: one.iftttId })),
  routine: ({ linkageTaskList }: DevStore) =>
    linkageTaskList.map((one) => ({ ...one, id: one.programId })),
}
type Kind = keyof typeof lists
export type Listed<K extends Kind> = ReturnType<(typeof lists)[K]>[number]

/**
 * Initial state of the editor: the stored task, if any, its content, and the fields of its list
 * entry that the editor shows.
 */
interface Opened<Fields> {
  task?: StoredTask
  content: TaskContent
  entryFields: Fields
  /** Format in which this editor sends the actions. */
  variant?: PayloadVariant
}

/**
 * Saves the task of an editor, one save at a time. Changes that others have made meanwhile are
 * merged; if there is a conflict, the user decides. Errors are shown, and the editor keeps the
 * user's input. If the user leaves the editor after an error, a save that has failed half-way is
 * rolled back.
 */
export function useTaskSaver<K extends Kind, Fields extends { name: string }>(
  kind: K,
  opened: Opened<Fields>,
) {
  const [isSaving, run] = useBusy()
  const isSameHouse = useSameHouse()
  const saving = useRef<TaskSave>(undefined)
  useEffect(() => () => void saving.current?.undo(), [])

  /**
   * `entryOf` returns the fields of the list entry that the editor doesn't show. It gets the
   * current entry and the merged task.
   */
  const save = (
    content: TaskContent,
    entryFields: Fields,
    entryOf: (currentEntry: Listed<K> | undefined, task: TaskContent) => object,
  ) =>
    run(async () => {
      const { task } = opened
      if (!isSameHouse())
        return void showSaveError({ status: 'refused', step: 'task', code: GONE }, !task)
      const { join, save, isKept } = (saving.current ??= createTaskSaver(kind, task, (stored) =>
        storedActuatorsOf(stored, opened.variant),
      ))

      async function saveOnce(isRetry = false) {
        // Merges twice: first the task's content, then the fields of its list entry.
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

        const hasClash = !isRetry && (isClash || mergedTask.isClash)
        if (hasClash && !(await confirmOverwrite())) return undefined
        return UI.Loading.during(async () => {
          const result = await save(mergedTask.content, {
            ...mergedFields,
            ...entryOf(currentEntry, mergedTask.content),
          })
          return { result, isLost: result.status === 'saved' && !(await isKept(mergedFields)) }
        })
      }

      let saved = await saveOnce()
      // Race: somebody else has saved at the same moment. Merges and saves once more. Doesn't ask,
      // since the gateway may also have changed what it stores by itself.
      if (saved?.isLost) saved = await saveOnce(true)
      if (!saved) return undefined
      const { result } = saved
      if (result.status === 'saved') return result
      void showSaveError(result, !task)
      return undefined
    })

  return { save, isSaving }
}

/**
 * Keeps the current position and on/off state of a timer or routine, which may have changed during
 * the edit.
 */
export const orderAndState =
  (opened?: { num?: string | number; state: string }) =>
  (currentEntry: { num?: string | number; state: string } | undefined) => {
    const { num = '', state = '1' } = currentEntry ?? opened ?? {}
    return { icon: '', num, state, personal: '0' }
  }

/** Fields of a list entry that the editor shows. */
const pickFields = <Fields extends object>(entry: object, entryFields: Fields): Fields => {
  const shown = Object.keys(entryFields).map((name) => [name, entry[name as never] ?? ''])
  return Object.fromEntries(shown) as Fields
}
