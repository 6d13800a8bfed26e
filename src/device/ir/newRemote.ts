import { StackActions, type NavigationState } from '@react-navigation/native'

import { tryRequest, HttpClient, showCloudError, showNoAnswer } from '@/app/cloud'
import { syncFeatures } from '@/app/gateway/gatewayData'
import { currentGatewayId } from '@/app/gateway/requests'
import { type RouteName, type ScreenProps } from '@/app/navigation'
import { store, waitForState, type RootState, type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { lan_str } from '@/i18n'
import { UI } from '@/ui'

/** Ids of the types of appliances in the code libraries. */
export const TELEVISION = 2
export const AIR_CONDITIONER = 7

/** IR blaster that gets a new remote, and the type of appliance to control. */
export interface Blaster {
  deviceId: string
  /** Endpoint of the IR blaster itself. */
  epNum?: number
  /** Id of the IR blaster in the external code library. */
  did?: string
  /** Type of appliance: `TELEVISION` or `AIR_CONDITIONER`. */
  tid?: number
}

/** Remote that is being created; its code set isn't known yet. */
export interface NewRemote extends Blaster {
  brandId: string
  /** Brand and type of appliance, which become the name of the remote. */
  name: string
}

interface SavedRemote {
  deviceId: string
  codeLib: string | number
  svcId: typeof SvcType.svcAirConditioner | typeof SvcType.svcTVRemote
  svcName: string
  did?: string
  bid?: string
  gid?: number
}

/**
 * Timeouts (ms) for a new remote to appear in the store: after a confirmed creation, and after a
 * lost reply.
 */
const APPEAR_TIMEOUT = 20_000
const LOST_REPLY_TIMEOUT = 5000

/** Result of creating a remote. 'unknown' means a timeout: the remote may have been created anyway. */
type CreateResult = 'created' | 'unknown' | { showError(): void }

export async function askCloud(path: string, remote: object): Promise<CreateResult> {
  const reply = await tryRequest(HttpClient.post(path, remote))
  if (!reply) return 'unknown'
  const { resultCode } = reply
  return resultCode === 0 ? 'created' : { showError: () => showCloudError(resultCode) }
}

interface MadeRemote {
  deviceId: string
  svcId: string
  svcName: string
  codeLib?: string | number
}

/**
 * Set if creating a remote has timed out: `requestKey` identifies the request, and `known` lists
 * the endpoints of the remotes that existed before it. A retry first checks whether the new remote
 * has appeared since.
 */
let unconfirmed: { requestKey: string; known: unknown[] } | undefined

/**
 * Creates a remote on an IR blaster. After a timeout, checks whether the remote was created anyway.
 * On success it returns `appears()`, which waits for the new remote in the store. On an error it
 * shows the error and returns undefined.
 */
export async function makeRemote(remote: MadeRemote, sendRequest: () => Promise<CreateResult>) {
  const { deviceId, svcId, svcName, codeLib } = remote
  const remotesIn = ({ devStore }: RootState) =>
    Object.values(devStore.sevmap).filter((one) => one.devId === deviceId && one.svcId === svcId)
  // Identifies a retry of the same request. Contains the code set only for air conditioners, as
  // televisions get their codes later.
  const requestKey = [
    deviceId,
    svcId,
    svcName,
    svcId === SvcType.svcAirConditioner && codeLib,
  ].join()
  // Also if the gateway has shortened the name.
  const hasName = ({ svcName: name }: SvcRecord) => !!name && svcName.startsWith(name)
  const isUnconfirmed = (one: SvcRecord) =>
    unconfirmed?.requestKey === requestKey && !unconfirmed.known.includes(one.ep) && hasName(one)
  const present = remotesIn(store.getState())
  const known = present.filter((one) => !isUnconfirmed(one)).map(({ ep }) => ep)
  const findNew = (state: RootState, isRight: (one: SvcRecord) => boolean) =>
    remotesIn(state).find((one) => !known.includes(one.ep) && isRight(one))
  // Checks the name too: another user may create a remote on the same IR blaster at the same time.
  // Names are loaded separately, so after the timeout a remote that still has none counts as well,
  // and any new one if the creation is confirmed: the gateway may have changed the name.
  const appears = async (limit = APPEAR_TIMEOUT) =>
    (await waitForState((state) => findNew(state, hasName), limit)) ??
    findNew(store.getState(), (one) => result === 'created' || !one.svcName)

  const result: CreateResult = present.some(isUnconfirmed) ? 'created' : await sendRequest()
  if (result === 'unknown') void syncFeatures(currentGatewayId())
  const isMade =
    result === 'created' || (result === 'unknown' && !!(await appears(LOST_REPLY_TIMEOUT)))
  unconfirmed = result === 'unknown' && !isMade ? { requestKey, known } : undefined
  if (isMade) return { appears }
  if (result === 'unknown') showNoAnswer()
  else result.showError()
  return undefined
}

export const saveRemote = (remote: SavedRemote) =>
  makeRemote(remote, () => askCloud('/iot/v7/device/ir/endpoint', remote))

export const showNoLibrary = () => UI.Toast(lan_str('infrared_no_library'), 3000, false, 'center')
export const showNoMatch = () => UI.Toast(lan_str('infrared_no_match'), 3000, true, 'bottom')

type Navigation = ScreenProps<RouteName>['navigation']

/**
 * Goes back to where the user started adding the remote: the control sheet of the IR blaster.
 * `closesSheet` closes that sheet as well. If there is no sheet, goes back to the first page.
 */
export function leaveMatching(navigation: Navigation, { closesSheet = false } = {}) {
  const back = ({ routes, index }: NavigationState) => {
    const sheet = routes.findLastIndex(({ name }) => name === 'DevCtlModal')
    if (sheet < 0) return StackActions.popToTop()
    return StackActions.pop(index - sheet + (closesSheet ? 1 : 0))
  }
  ;(navigation as unknown as { dispatch(action: typeof back): void }).dispatch(back)
}
