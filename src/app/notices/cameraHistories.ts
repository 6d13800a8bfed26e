import { NavigationService } from '../navigation/navigationService'

/**
 * Service type → history page, for cameras and doorbells whose recordings are stored by their
 * vendor.
 */
const routes = { '45': 'LCMessageDetail', '55': 'Eques_Message_Detail' } as const

interface Camera {
  devId?: string
  titleName?: string
  /**
   * Selects the page that shows the camera's pictures, as there are two: one among the device pages
   * and one among the message pages.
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
