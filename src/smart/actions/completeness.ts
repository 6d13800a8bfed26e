import { lan_str, type TextKey } from '@/i18n'
import { UI } from '@/ui'

import { faultOf, type ListFault } from './actionList'
import { type ActionRow } from './rows'

const words: Record<ListFault, TextKey> = {
  unset: 'smart_undone',
  sameDevice: 'smart_delayed_task_hint',
  sameTask: 'smart_set_time',
}

/** Whether the actions can be saved or tried out; if not, the user is told why. */
export function isComplete(list: ActionRow[]) {
  const fault = faultOf(list)
  if (fault) UI.Toast(lan_str(words[fault]), 3000, true)
  return !fault
}
