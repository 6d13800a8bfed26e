import { useRef, useState } from 'react'

import { NO_ANSWER } from '@/app/gateway/requests'
import {
  prepareSave,
  type SavedTask,
  type SaveResult,
  type SaveTask,
  type TaskKind,
} from '@/app/tasks/saveTask'
import { type TaskContent } from '@/app/tasks/taskRequests'
import { tellTimeout } from '@/device'
import { lan_str } from '@/i18n'
import { UI } from '@/ui'

const NAME_TAKEN = [-10033, -10039, -10053]
const IS_CONDITION_TOO = -10045

function tellRefusal({ step, code }: Extract<SaveResult, { status: 'refused' }>, isNew: boolean) {
  if (code === IS_CONDITION_TOO) {
    const confirmLabelText = lan_str('house_i_konw')
    return UI.tell(lan_str('house_hint'), lan_str('smart_save_hint'), { confirmLabelText })
  }
  // It may have been done all the same.
  if (code === NO_ANSWER) return tellTimeout()
  const failure = lan_str(isNew ? 'smart_add_failure' : 'smart_modify_failure')
  const text = step === 'entry' ? `${failure} (${code})` : failure
  UI.Toast(NAME_TAKEN.includes(code) ? lan_str('smart_duplicate_name') : text, 3000, true)
}

/**
 * Saves what an editor holds, one save at a time, and tells what the gateway refused; nothing that the
 * user has entered is lost by it. `save` gives the saved task, or nothing.
 */
export function useTaskSaver(kind: TaskKind, stored?: SavedTask) {
  const [isSaving, setSaving] = useState(false)
  const saveTask = useRef<SaveTask>(undefined)

  async function save(content: TaskContent, entry: object) {
    if (isSaving) return undefined
    saveTask.current ??= prepareSave(kind, stored)
    setSaving(true)
    const result = await UI.Loading.during(() => saveTask.current!(content, entry))
    setSaving(false)
    if (result.status === 'saved') return result
    void tellRefusal(result, !stored)
    return undefined
  }

  return { save, isSaving }
}
