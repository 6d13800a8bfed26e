/*
 * Asks before messages are deleted or cleared; the caller must await the answer and do the
 * deletion itself.
 */
import { lan_str, type TextKey } from '@/i18n'
import { UI } from '@/ui'

const isSure = (question: TextKey) =>
  UI.confirm({ title: lan_str('house_hint'), bodyText: lan_str(question) })

export const confirmDelete = () => isSure('message_delete_hint')
export const confirmClearAll = () => isSure('message_clear_all')
export const confirmClearHistory = () => isSure('message_clear_record_hint')
