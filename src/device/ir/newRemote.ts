import { StackActions, type NavigationState } from '@react-navigation/native'

import { tryRequest, HttpClient, showCloudError, showNoAnswer } from '@/app/cloud'
import { syncFeatures } from '@/app/gateway/gatewayData'
import { currentGatewayId } from '@/app/gateway/requests'
import { type RouteName, type ScreenProps } from '@/app/navigation'
import { store, waitForState, type RootState, type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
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
const APPEAR_TIMEOUT = 20_000
const LOST_REPLY_TIMEOUT = 5000

/** True once it is made, nothing without an answer, or what tells the user why it isn't. */
type CreateResult = true | undefined | (() => void)

export async function askCloud(path: string, remote: object): Promise<CreateResult> {
  const reply = await tryRequest(HttpClient.post(path, remote))
  return reply && (reply.resultCode === 0 || (() => showCloudError(reply.resultCode)))
}

interface MadeRemote {
  deviceId: string
  svcId: string
  svcName: string
  codeLib?: string | number
}

/** The last one that was neither answered nor found, and which remotes there were before: the next try looks for it first. */
let unconfirmed: { what: string; known: unknown[] } | undefined

/**
 * Has a remote put onto its blaster, and can then wait for it in the house. A refusal is told, and so is no
 * answer, unless the remote is there all the same.
 */
export async function makeRemote(remote: MadeRemote, ask: () => Promise<CreateResult>) {
  const { deviceId, svcId, svcName, codeLib } = remote
  const remotesIn = ({ devStore }: RootState) =>
    Object.values(devStore.sevmap).filter((one) => one.devId === deviceId && one.svcId === svcId)
  // A television is given its codes afterwards; an air conditioner with other ones is another remote.
  const what = [deviceId, svcId, svcName, svcId === SvcType.svcAirConditioner && codeLib].join()
  const isUnconfirmed = (one: SvcRecord) =>
    unconfirmed?.what === what && !unconfirmed.known.includes(one.ep) && one.svcName === svcName
  const present = remotesIn(store.getState())
  const known = present.filter((one) => !isUnconfirmed(one)).map(({ ep }) => ep)
  const appears = (limit = APPEAR_TIMEOUT) =>
    waitForState((state) => remotesIn(state).find(({ ep }) => !known.includes(ep)), limit)

  const outcome = present.some(isUnconfirmed) || (await ask())
  if (outcome === undefined) void syncFeatures(currentGatewayId())
  const isMade = outcome === true || (!outcome && !!(await appears(LOST_REPLY_TIMEOUT)))
  unconfirmed = isMade || outcome ? undefined : { what, known }
  if (isMade) return { appears }
  ;(outcome ?? showNoAnswer)()
  return undefined
}

export const saveRemote = (remote: SavedRemote) =>
  makeRemote(remote, () => askCloud('/iot/v7/device/ir/endpoint', remote))

export const showNoLibrary = () => UI.Toast(lan_str('infrared_no_library'), 3000, false, 'center')
export const showNoMatch = () => UI.Toast(lan_str('infrared_no_match'), 3000, true, 'bottom')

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
