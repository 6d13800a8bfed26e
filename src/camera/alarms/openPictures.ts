/*
 * Opens the viewer that matches the camera's `routeName`, with one URI or several; for any other
 * route name nothing opens.
 */
import { NavigationService } from '@/app/navigation'

import { type Camera } from './alarmRecord'

const viewers = {
  Device: 'Device_CameraAlarmPicView',
  Message: 'Home_CameraAlarmPicView',
} as const

export function openPictures(uri: string | string[], { titleName, routeName }: Camera) {
  const viewer = viewers[routeName as keyof typeof viewers]
  if (viewer) NavigationService.navigate(viewer, { uri, deviceName: titleName })
}
