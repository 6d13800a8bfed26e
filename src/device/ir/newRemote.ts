import { StackActions, type NavigationState } from '@react-navigation/native'

import { answered, HttpClient, showCloudError, showNoAnswer } from '@/app/cloud'
import { type RouteName, type ScreenProps } from '@/app/navigation'
import { store, untilFound, type RootState } from '@/app/store'
import { lan_str } from '@/i18n'
import { UI } from '@/ui'

/** What the code libraries call the kinds of appliances. */
export const TELEVISION = 2
export const AIR_CONDITIONER = 7

/** The blaster that gets a remote, and what for. */
export interface Blaster {
  deviceId: string
  /** Its own id in another maker's code library. */
  did?: string
  /** The kind of appliance. */
  tid?: number
}

/** A remote whose codes are being looked for. */
export interface NewRemote extends Blaster {
  brandId: string
  /** The brand with the kind of appliance, which becomes the remote's name. */
  name: string
}

interface SavedRemote {
  deviceId: string
  codeLib: string | number
  svcId: '3' | '89'
  svcName: string
  did?: string
  bid?: string
  gid?: number
}

/** So long the house may take to know a new remote, and to show one whose answer was lost. */
const TO_APPEAR = 20_000
const TO_TURN_UP = 5000

/**
 * Puts a remote onto its blaster, and can then wait for it in the house. A refusal is told, and so is no
 * answer, unless the remote is there all the same.
 */
export async function saveRemote(remote: SavedRemote) {
  const remotesIn = ({ devStore }: RootState) =>
    Object.values(devStore.sevmap).filter(
      ({ devId, svcId }) => devId === remote.deviceId && svcId === remote.svcId,
    )
  const known = remotesIn(store.getState()).map(({ ep }) => ep)
  const appears = (limit = TO_APPEAR) =>
    untilFound((state) => remotesIn(state).find(({ ep }) => !known.includes(ep)), limit)

  const reply = await answered(HttpClient.post('/iot/v7/device/ir/endpoint', remote))
  if (reply?.resultCode === 0 || (!reply && (await appears(TO_TURN_UP)))) return { appears }
  if (reply) showCloudError(reply.resultCode)
  else showNoAnswer()
  return undefined
}

export const tellNoLibrary = () => UI.Toast(lan_str('infrared_no_library'), 3000, false, 'center')
export const tellNoMatch = () => UI.Toast(lan_str('infrared_no_match'), 3000, true, 'bottom')

type Navigation = ScreenProps<RouteName>['navigation']

/** Goes back to where the remote was asked for: the blaster's sheet, or the page below that. */
export function leaveMatching(navigation: Navigation, { closesSheet = false } = {}) {
  const back = ({ routes, index }: NavigationState) => {
    const sheet = routes.findLastIndex(({ name }) => name === 'DevCtlModal')
    if (sheet < 0) return StackActions.popToTop()
    return StackActions.pop(index - sheet + (closesSheet ? 1 : 0))
  }
  ;(navigation as unknown as { dispatch(action: typeof back): void }).dispatch(back)
}
