import { Platform } from 'react-native'

import { lan_str } from '@/i18n'
import { UI } from '@/ui/overlays'

/**
 * Tells Android users why the app wants to do something, before their phone itself asks them. That is done by
 * `ask`, or without one by what comes next, as on all other phones.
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
