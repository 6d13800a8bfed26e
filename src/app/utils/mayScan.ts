import { Platform } from 'react-native'

import { lan_str } from '@/i18n'
import { photos } from '@/platform/photos'
import { UI } from '@/ui/overlays'

let asking: Promise<boolean> | undefined

/**
 * Whether a scanner may be opened. Android users are told what the camera is for before their phone asks
 * them; elsewhere the scanner itself asks.
 */
export const mayScan = (): Promise<boolean> =>
  // A second tap doesn't ask again.
  (asking ??= ask().finally(() => (asking = undefined)))

async function ask() {
  if (Platform.OS !== 'android' || (await photos.mayUseCamera())) return true
  const isSure = await UI.confirm({
    bodyText: lan_str('permission_tip'),
    cancelLabelText: lan_str('house_Refuse'),
    confirmLabelText: lan_str('house_agree'),
  })
  return isSure && photos.askForCamera()
}
