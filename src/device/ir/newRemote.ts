import { StackActions, type NavigationState } from '@react-navigation/native'

import { answered, HttpClient, showCloudError, showNoAnswer } from '@/app/cloud'
import { syncFeatures } from '@/app/gateway/gatewayData'
import { currentGateway } from '@/app/gateway/requests'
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

/** True once it is made, nothing without an answer, or what tells the user why it isn't. */
type Outcome = true | undefined | (() => void)

export async function askCloud(path: string, remote: object): Promise<Outcome> {
  const reply = await answered(HttpClient.post(path, remote))
  return reply && (reply.resultCode === 0 || (() => showCloudError(reply.resultCode)))
}

interface MadeRemote {
  deviceId: string
  svcId: string
  svcName: string
}

/** The last one whose answer was lost, and which remotes there were before: the next try looks for it first. */
let lost: { what: string; known: unknown[] } | undefined

/**
 * Has a remote put onto its blaster, and can then wait for it in the house. A refusal is told, and so is no
 * answer, unless the remote is there all the same.
 */
export async function makeRemote(remote: MadeRemote, ask: () => Promise<Outcome>) {
  const { deviceId, svcId, svcName } = remote
  const remotesIn = ({ devStore }: RootState) =>
    Object.values(devStore.sevmap).filter((one) => one.devId === deviceId && one.svcId === svcId)
  const what = [deviceId, svcId, svcName].join()
  const known = lost?.what === what ? lost.known : remotesIn(store.getState()).map(({ ep }) => ep)
  const appears = (limit = TO_APPEAR) =>
    untilFound((state) => remotesIn(state).find(({ ep }) => !known.includes(ep)), limit)

  const wasMade = lost?.what === what && (await appears(0))
  const outcome = !!wasMade || (await ask())
  lost = outcome === undefined ? { what, known } : undefined
  if (outcome === undefined) void syncFeatures(currentGateway())
  if (outcome === true || (!outcome && (await appears(TO_TURN_UP)))) return { appears }
  ;(outcome ?? showNoAnswer)()
  return undefined
}

export const saveRemote = (remote: SavedRemote) =>
  makeRemote(remote, () => askCloud('/iot/v7/device/ir/endpoint', remote))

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
