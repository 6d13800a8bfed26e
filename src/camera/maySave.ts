import { Platform } from 'react-native'

import { lan_str } from '@/i18n'
import { gallery } from '@/platform/gallery'
import { UI } from '@/ui'

/** Whether a picture may go into the album. Android users are told what for before their phone asks them. */
export async function maySave(): Promise<boolean> {
  if (Platform.OS !== 'android' || (await gallery.maySave())) return true
  const isSure = await UI.confirm({
    bodyText: lan_str('permission_tip'),
    cancelLabelText: lan_str('house_Refuse'),
    confirmLabelText: lan_str('house_agree'),
  })
  return isSure && gallery.askToSave()
}
