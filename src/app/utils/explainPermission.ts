import { Platform } from 'react-native'

import { lan_str } from '@/i18n'
import { UI } from '@/ui/overlays'

/**
 * On Android, shows a rationale before the permission dialog, which `ask` or the caller's next step
 * opens.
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
