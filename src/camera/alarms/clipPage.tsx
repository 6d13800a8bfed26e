import { type ReactNode } from 'react'
import { StyleSheet } from 'react-native'

import { type ScreenProps } from '@/app/navigation'
import { Page } from '@/ui'

import { Clip } from './clip'

/** Where a clip is shown. */
export const ClipGround = ({ title, children }: { title?: string; children: ReactNode }) => (
  <Page title={title} isFixed style={styles.page} contentStyle={styles.content}>
    {children}
  </Page>
)

/** The clip that came with an alarm. */
export const AlarmClipPage = ({
  route: { params },
}: ScreenProps<'Device_CameraAlarmVideoView' | 'Home_CameraAlarmVideoView'>) => (
  <ClipGround title={params.deviceName}>
    <Clip uri={params.uri} />
  </ClipGround>
)

const styles = StyleSheet.create({
  page: { backgroundColor: '#000' },
  content: { justifyContent: 'center' },
})
