import { gwActions } from '@/app/actions'
import {
  tryRequest,
  withRefusalToast,
  HttpClient,
  showCloudError,
  showNoAnswer,
  withErrorToast,
} from '@/app/cloud'
import { GatewayDataUtil } from '@/app/gateway/gatewayData'
import { sendToGateway, currentGatewayId, houseCmd, NO_ANSWER } from '@/app/gateway/requests'
import { hideNewInviteDialog } from '@/app/notices/houseDialogs'
import { answerRequest, type JoinRequest } from '@/app/notices/joinRequests'
import {
  requestHouses,
  houseInfoOf,
  LoginProcessUtil,
  noHouse,
  type CloudHouse,
} from '@/app/sign-in/loginProcess'
import { store, type HouseInvitation } from '@/app/store'
import { AppRunTime } from '@/app/utils/appRunTime'
import { awaitSleep } from '@/app/utils/async'
import { UI } from '@/ui'

import { gatewayErrorText } from '../gateways'
import { enterHouse, switchHouse } from '../switchHouse'

export const PAGE_SIZE = 10

const { dispatch, getState } = store

/**
 * Loads one page of the user's houses. If `houseName` is given, the list contains only houses that
 * match this search text.
 */
export async function loadHouses(
  pageNum: number,
  houseName = '',
): Promise<CloudHouse[] | undefined> {
  const uid = getState().userStore.userinfo.uid ?? ''
  const query = houseName
    ? `?pageNum=${pageNum}&pageSize=${PAGE_SIZE}&uid=${uid}&houseName=${encodeURIComponent(houseName)}`
    : ''
  const reply = await tryRequest(
    requestHouses(
      `/iot/v7/user/house/info${query}`,
      houseName ? undefined : { uid, pageSize: String(PAGE_SIZE), pageNum: String(pageNum) },
    ),
  )
  return reply?.resultCode === 0 ? reply.data : undefined
}

/** All houses of the user; `undefined` if a page couldn't be loaded. */
export async function loadAllHouses(pageNum = 1): Promise<CloudHouse[] | undefined> {
  const houses = await loadHouses(pageNum)
  if (!houses || houses.length < PAGE_SIZE) return houses
  const others = await loadAllHouses(pageNum + 1)
  return others && [...houses, ...others]
}

/** Time (ms) after which the cloud lists a house at the latest, once the user has joined it. */
const LISTING_TIMEOUT = 5000
const LISTING_RETRY_DELAY = 1000
/** Time (ms) at which the user last joined a house. */
let joinedAt = 0
/** Call this when the user has joined a house, so that an empty list of houses counts as stale. */
export const noteJoined = () => void (joinedAt = Date.now())

/**
 * Loads the first page of the user's houses. If it is empty just after the user has joined a house,
 * it is stale: loads it again until the cloud lists the new house.
 */
export async function loadFirstHouses(): Promise<CloudHouse[] | undefined> {
  let houses = await loadHouses(1)
  while (houses?.length === 0 && Date.now() - joinedAt < LISTING_TIMEOUT) {
    await awaitSleep(LISTING_RETRY_DELAY)
    houses = await loadHouses(1)
  }
  return houses
}

const isInUse = ({ houseStatus }: CloudHouse) => Number(houseStatus) === 1

/**
 * Updates the store to the user's current house, which the cloud lists first. If the user's only
 * house isn't the current one yet, switches to it. Returns true only after such a switch.
 */
export async function syncCurrentHouse(houses: CloudHouse[]): Promise<boolean> {
  const [first, ...others] = houses
  const { houseInfo } = getState().gwStore
  if (!first) {
    dispatch(gwActions.REQUEST_HOUSE_CHANGE(noHouse))
  } else if (isInUse(first)) {
    const next = houseInfoOf(first)
    if (houseInfo.mainGwId === next.mainGwId) {
      const gwState = GatewayDataUtil.onlineState(next.gwState)
      dispatch(gwActions.REQUEST_HOUSE_CHANGE({ ...next, gwState }))
      void LoginProcessUtil.getHouseMembers(next.houseId)
    } else await enterHouse(next)
  } else if (!others.length) {
    return switchHouse(first, { waitsForGateway: false })
  }
  return false
}

/** Opens the house of a user who had no house until now and has just joined one. */
export async function enterOnlyHouse() {
  const houses = await loadFirstHouses()
  if (houses && !currentGatewayId()) await syncCurrentHouse(houses)
}

export async function renameHouse(houseId: string, houseName: string): Promise<boolean> {
  if (!(await withErrorToast(HttpClient.post('/iot/v7/user/house/update', { houseId, houseName }))))
    return false
  const { houseInfo } = getState().gwStore
  if (houseInfo.houseId === houseId) {
    dispatch(gwActions.REQUEST_HOUSE_CHANGE({ ...houseInfo, houseName }))
  }
  return true
}

function clearCurrentHouse(houseId: string) {
  if (getState().gwStore.houseInfo.houseId === houseId)
    dispatch(gwActions.REQUEST_HOUSE_CHANGE(noHouse))
}

/**
 * After a timeout, the request may have succeeded all the same. Reloads the user's houses and
 * returns true if the house is no longer among them. Otherwise shows a toast.
 */
async function hasLeft(houseId: string): Promise<boolean> {
  const houses = await loadAllHouses()
  const isListed = !houses || houses.some((house) => house.houseId === houseId)
  if (isListed) showNoAnswer()
  return !isListed
}

/**
 * Ends the user's membership of the current house. If the user is its only administrator, the
 * gateway is reset to factory settings.
 */
export async function exitHouse(): Promise<boolean> {
  const { houseId = '' } = getState().gwStore.houseInfo
  AppRunTime.endedHouseId = houseId
  const reply = await tryRequest(HttpClient.post('/iot/v7/user/house/member/exit', { houseId }))
  if (reply && reply.resultCode !== 0) showCloudError(reply.resultCode)
  const isDone = reply ? reply.resultCode === 0 : await hasLeft(houseId)
  if (isDone) clearCurrentHouse(houseId)
  else AppRunTime.endedHouseId = ''
  return isDone
}

/**
 * Deletes the current house by resetting its gateway to factory settings. A rejection shows a
 * toast. After a timeout, reloads the user's houses to see whether the house was deleted.
 */
export async function deleteHouse(): Promise<boolean> {
  if (!currentGatewayId()) return false
  const { houseId = '' } = getState().gwStore.houseInfo
  // Prevents the dialog "house deleted", which is meant for the other members. Set before the
  // request, as the event about the deletion may arrive before the reply.
  AppRunTime.endedHouseId = houseId
  const [{ status }] = await sendToGateway(houseCmd('6', ''))
  const isRefused = status < 0 && status !== NO_ANSWER
  if (isRefused) UI.Toast(gatewayErrorText('smart_set_failure'), 3000, true)
  const isDone = status >= 0 || (!isRefused && (await hasLeft(houseId)))
  if (isDone) clearCurrentHouse(houseId)
  else AppRunTime.endedHouseId = ''
  return isDone
}

export interface Invitation extends HouseInvitation, JoinRequest {
  /** Time of the invitation, as a Unix timestamp in seconds. */
  time: number | string
}

export async function loadInvitations(): Promise<Invitation[] | undefined> {
  const reply = await withRefusalToast(
    HttpClient.get<{ invitedHouses?: Invitation[] }>('/iot/v7/user/house/pending', { status: 0 }),
  )
  if (!reply) return undefined
  const invitations = reply.data?.invitedHouses ?? []
  dispatch(gwActions.update_house_invite_list(invitations))
  return invitations
}

export async function answerInvitation({ reqId }: Invitation, agrees: boolean): Promise<boolean> {
  hideNewInviteDialog()
  const isDone = await answerRequest({ reqId }, agrees)
  if (isDone && agrees) noteJoined()
  const known = getState().gwStore.houseInviteList as Invitation[]
  if (isDone)
    dispatch(
      gwActions.update_house_invite_list(
        known.filter((one) => String(one.reqId) !== String(reqId)),
      ),
    )
  return isDone
}
