import { NavigationService } from '../navigation/navigationService'

/** Cameras and doorbells whose makers keep what they saw have pages of their own for it. */
const routes = { '45': 'LCMessageDetail', '55': 'Eques_Message_Detail' } as const

interface Camera {
  devId?: string
  titleName?: string
  /** Where pictures open. */
  routeName: 'Device' | 'Message'
}

/** Opens what a camera has kept; says false where that is among the messages of the house. */
export function openCameraHistory(svcId: string | undefined, camera: Camera): boolean {
  const route = routes[svcId as keyof typeof routes]
  if (!route) return false
  NavigationService.navigate(route, { ...camera, messageType: '1', epNum: '1', smartId: '' })
  return true
}
