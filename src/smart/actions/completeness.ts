import { lan_str, type TextKey } from '@/i18n'
import { UI } from '@/ui'

import { listErrorOf, type ListError } from './actionList'
import { type ActionRow } from './rows'

const errorTexts: Record<ListError, TextKey> = {
  unset: 'smart_undone',
  sameDevice: 'smart_delayed_task_hint',
  sameTask: 'smart_set_time',
}

/** Whether the actions can be saved or test-run; if not, a toast says why. */
export function isComplete(list: ActionRow[], kind?: 'routine') {
  const error = listErrorOf(list)
  const text = error === 'sameDevice' && kind ? 'smart_set_time' : error && errorTexts[error]
  if (text) UI.Toast(lan_str(text), 3000, true)
  return !error
}
