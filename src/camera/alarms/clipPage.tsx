/*
 * Page for a single alarm clip, titled with the device's name, for two routes with the same
 * parameters.
 */
import { type ScreenProps } from '@/app/navigation'
import { Page } from '@/ui'

import { Clip } from './clip'

export const AlarmClipPage = ({
  route: { params },
}: ScreenProps<'Device_CameraAlarmVideoView' | 'Home_CameraAlarmVideoView'>) => (
  <Page title={params.deviceName} noScrollView>
    <Clip uri={params.uri} />
  </Page>
)
