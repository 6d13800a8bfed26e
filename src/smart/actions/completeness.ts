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
  const fault = listErrorOf(list)
  const word = fault === 'sameDevice' && kind ? 'smart_set_time' : fault && errorTexts[fault]
  if (word) UI.Toast(lan_str(word), 3000, true)
  return !fault
}
