import { lan_str } from '@/i18n'
import { UI } from '@/ui/overlays'

/**
 * Asks whether to overwrite somebody else's changes, which were saved after the user had opened the
 * editor.
 */
export const confirmOverwrite = () =>
  UI.confirm({
    title: lan_str('house_hint'),
    bodyText: lan_str('smart_changed_elsewhere'),
    cancelLabelText: lan_str('smart_continue_editing'),
    confirmLabelText: lan_str('smart_overwrite'),
  })
