import { NavigationService } from '../navigation/navigationService'

/**
 * History pages of cameras and doorbells whose recordings are stored by their vendor, by service
 * type.
 */
const routes = { '45': 'LCMessageDetail', '55': 'Eques_Message_Detail' } as const

interface Camera {
  devId?: string
  titleName?: string
  /** Selects the page that shows the pictures: that of the devices or that of the messages. */
  routeName: 'Device' | 'Message'
}

/**
 * Opens the history of a camera; returns false if it has no page of its own, as its events are
 * among the messages of the house.
 */
export function openCameraHistory(svcId: string | undefined, camera: Camera): boolean {
  const route = routes[svcId as keyof typeof routes]
  if (!route) return false
  NavigationService.navigate(route, { ...camera, messageType: '1', epNum: '1', smartId: '' })
  return true
}
