import { Platform } from 'react-native'

import { lan_str } from '@/i18n'
import { UI } from '@/ui/overlays'

/**
 * On Android, explains to the user why a permission is needed, before the phone's own permission
 * dialog opens. `ask` opens the phone's dialog; omit `ask` if the caller's next step opens that
 * dialog anyway.
 */
export const explainPermission = async (
  isAllowed: () => Promise<boolean>,
  ask = async () => true,
) =>
  Platform.OS !== 'android' ||
  (await isAllowed()) ||
  (!!(await UI.confirm({
    bodyText: lan_str('permission_tip'),
    cancelLabelText: lan_str('house_Refuse'),
    confirmLabelText: lan_str('house_agree'),
  })) &&
    ask())
