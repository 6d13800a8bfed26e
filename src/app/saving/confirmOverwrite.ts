import { lan_str } from '@/i18n'
import { UI } from '@/ui/overlays'

/** Somebody else has saved the same since it was opened here: whether his changes shall go. */
export const confirmOverwrite = () =>
  UI.confirm({
    title: lan_str('house_hint'),
    bodyText: lan_str('smart_changed_elsewhere'),
    cancelLabelText: lan_str('smart_continue_editing'),
    confirmLabelText: lan_str('smart_overwrite'),
  })
