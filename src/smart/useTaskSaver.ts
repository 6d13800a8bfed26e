import { useEffect, useRef } from 'react'

import { NO_ANSWER } from '@/app/gateway/requests'
import { store, type DevStore } from '@/app/store'
import { joinEdits } from '@/app/saving/joinEdits'
import { mayOverwrite } from '@/app/saving/mayOverwrite'
import { GONE } from '@/app/saving/saveEntry'
import { useSameHouse } from '@/app/saving/useSameHouse'
import { prepareSave, type SaveResult, type TaskSave } from '@/app/tasks/saveTask'
import { type TaskContent } from '@/app/tasks/taskRequests'
import { type StoredTask } from '@/app/tasks/types'
import { tellTimeout } from '@/device'
import { lan_str, measure } from '@/i18n'
import { UI, useBusy } from '@/ui'

const NAME_TAKEN = [-10033, -10039, -10053]
const IS_CONDITION_TOO = -10045

const tell = (text: string) => UI.Toast(text, 3000, true)

function tellRefusal({ step, code }: Extract<SaveResult, { status: 'refused' }>, isNew: boolean) {
  if (code === IS_CONDITION_TOO) {
    const confirmLabelText = lan_str('house_i_konw')
    return UI.tell(lan_str('house_hint'), lan_str('smart_save_hint'), { confirmLabelText })
  }
  // It may have been done all the same.
  if (code === NO_ANSWER) return tellTimeout()
  const failure = lan_str(isNew ? 'smart_add_failure' : 'smart_modify_failure')
  const text = step === 'entry' ? `${failure} (${measure(code)})` : failure
  tell(NAME_TAKEN.includes(code) ? lan_str('smart_duplicate_name') : text)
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
  look: Look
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
    look: Look,
    entryOf: (present: Listed<K> | undefined, task: TaskContent) => object,
  ) =>
    run(async () => {
      const { task } = opened
      if (!isSameHouse())
        return void tellRefusal({ status: 'refused', step: 'task', code: GONE }, !task)
      const { join, save, isKept } = (saving.current ??= prepareSave(kind, task))

      async function saveOnce() {
        const joined = await UI.Loading.during(() => join(opened.content, content))
        const all = lists[kind](store.getState().devStore) as Listed<K>[]
        const known = task && all.find(({ id }) => String(id) === task.taskId)
        const present = known && { ...known, ...joined.entry }
        const { fields, isClash } = joinEdits({
          opened: opened.look,
          edited: look,
          present: present ? pickLook(present, look) : look,
        })
        const isTaken = all.some((one) => one !== known && one.name === fields.name)
        if (kind !== 'scene' && isTaken) return void tell(lan_str('smart_duplicate_name'))

        if ((isClash || joined.isClash) && !(await mayOverwrite())) return undefined
        return UI.Loading.during(async () => {
          const result = await save(joined.content, {
            ...fields,
            ...entryOf(present, joined.content),
          })
          return { result, isLost: result.status === 'saved' && !(await isKept(fields)) }
        })
      }

      let saved = await saveOnce()
      if (saved?.isLost) saved = await saveOnce()
      if (!saved) return undefined
      const { result } = saved
      if (result.status === 'saved') return result
      void tellRefusal(result, !task)
      return undefined
    })

  return { save, isSaving }
}

/** Timers and routines may have been switched or sorted while they were edited. */
export const orderAndState =
  (opened?: { num?: string | number; state: string }) =>
  (present: { num?: string | number; state: string } | undefined) => {
    const { num = '', state = '1' } = present ?? opened ?? {}
    return { icon: '', num, state, personal: '0' }
  }

/** The fields of an entry that the editor shows. */
const pickLook = <Look extends object>(entry: object, look: Look): Look => {
  const shown = Object.keys(look).map((name) => [name, entry[name as never] ?? ''])
  return Object.fromEntries(shown) as Look
}
