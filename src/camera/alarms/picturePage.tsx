/*
 * Shows an alarm's pictures and offers a download button if the route carries a single data URI.
 * Pressing the button asks for gallery permission, saves the picture and reports the outcome in a
 * toast.
 */
import { type ScreenProps } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { gallery } from '@/platform/gallery'
import { log } from '@/platform/log'
import { HeaderButton, ImageRegistry, Page, UI, useBusy } from '@/ui'

import { requestGalleryPermission } from '../requestGalleryPermission'

import { Pictures } from './pictures'

async function save(uri: string) {
  // Without permission the function ends here, with no toast.
  if (!(await requestGalleryPermission())) return
  // A rejected save is logged and becomes false, so the toast shows the error text and the promise
  // of `save` still resolves.
  const isSaved = await gallery.save({ uri }, `${Date.now()}.png`).catch((error) => {
    log.warn(`an alarm's picture was not saved: ${error}`)
    return false
  })
  UI.Toast(lan_str(isSaved ? 'ai_camera_snapshot_hint' : 'smart_data_error'), 3000, false, 'center')
}

/**
 * Pictures of an alarm, one per page. Only a picture that comes as a data URI can be saved, not one
 * that comes as a URL.
 */
export function AlarmPicturePage({
  route,
}: ScreenProps<'Device_CameraAlarmPicView' | 'Home_CameraAlarmPicView'>) {
  const { uri, deviceName } = route.params
  const [isSaving, run] = useBusy()
  // An array never counts as data, even if it holds one data URI. The check also narrows `uri` to
  // a string for `save`.
  const isData = typeof uri === 'string' && uri.startsWith('data:image/')

  return (
    <Page
      title={deviceName}
      noScrollView
      headerEnd={
        isData && (
          <HeaderButton
            label={lan_str('app_share_download')}
            picture={ImageRegistry.common.common_download_icon}
            disabled={isSaving}
            onPress={() => void run(() => save(uri))}
          />
        )
      }
    >
      <Pictures uris={[uri].flat()} name={deviceName} />
    </Page>
  )
}
