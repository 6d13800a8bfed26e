/*
 * Shows a confirmation dialog with a question about deleting or clearing messages, and hands the
 * answer to the caller.
 */
import { lan_str, type TextKey } from '@/i18n'
import { UI } from '@/ui'

const isSure = (question: TextKey) =>
  UI.confirm({ title: lan_str('house_hint'), bodyText: lan_str(question) })

export const isSureToDelete = () => isSure('message_delete_hint')
export const isSureToClearAll = () => isSure('message_clear_all')
export const isSureToClearHistory = () => isSure('message_clear_record_hint')
