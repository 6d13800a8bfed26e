import { NavigationService } from '../navigation/navigationService'

/**
 * History pages of cameras and doorbells whose recordings are stored by their vendor, by service
 * type.
 */
const routes = { '45': 'LCMessageDetail', '55': 'Eques_Message_Detail' } as const

interface Camera {
  devId?: string
  titleName?: string
  /**
   * Selects which of two pages shows the pictures: the one among the device pages or the one among
   * the message pages.
   */
  routeName: 'Device' | 'Message'
}

/**
 * Opens the history page of a camera. Returns false if the camera has none, as its events are
 * listed with the messages of the house.
 */
export function openCameraHistory(svcId: string | undefined, camera: Camera): boolean {
  const route = routes[svcId as keyof typeof routes]
  if (!route) return false
  NavigationService.navigate(route, { ...camera, messageType: '1', epNum: '1', smartId: '' })
  return true
}
