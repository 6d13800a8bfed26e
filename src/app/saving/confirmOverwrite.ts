import { lan_str } from '@/i18n'
import { UI } from '@/ui/overlays'

/** Conflict: asks whether to overwrite what somebody else has saved since the editor was opened. */
export const confirmOverwrite = () =>
  UI.confirm({
    title: lan_str('house_hint'),
    bodyText: lan_str('smart_changed_elsewhere'),
    cancelLabelText: lan_str('smart_continue_editing'),
    confirmLabelText: lan_str('smart_overwrite'),
  })
