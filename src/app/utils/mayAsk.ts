import { Platform } from 'react-native'

import { lan_str } from '@/i18n'
import { UI } from '@/ui/overlays'

/** Tells Android users why the app wants to do something, before their phone itself asks them. */
export const mayAsk = async (isAllowed: () => Promise<boolean>) =>
  Platform.OS !== 'android' ||
  (await isAllowed()) ||
  UI.confirm({
    bodyText: lan_str('permission_tip'),
    cancelLabelText: lan_str('house_Refuse'),
    confirmLabelText: lan_str('house_agree'),
  })
