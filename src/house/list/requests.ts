import { gwActions } from '@/app/actions'
import { answered, HttpClient, showCloudError, told } from '@/app/cloud'
import { currentGateway, askHouse, houseCmd } from '@/app/gateway/requests'
import { askForHouses, houseInfoOf, noHouse, type CloudHouse } from '@/app/sign-in/loginProcess'
import { store, type HouseInvitation } from '@/app/store'
import { AppRunTime } from '@/app/utils/appRunTime'

import { type JoinRequest } from '../answerRequest'
import { enterHouse, switchHouse } from '../switchHouse'

export const PAGE = 10

const { dispatch, getState } = store

/** One page of the user's houses, or of those with a name like `houseName`. */
export async function loadHouses(
  pageNum: number,
  houseName = '',
): Promise<CloudHouse[] | undefined> {
  const uid = getState().userStore.userinfo.uid ?? ''
  const query = houseName
    ? `?pageNum=${pageNum}&pageSize=${PAGE}&uid=${uid}&houseName=${encodeURIComponent(houseName)}`
    : ''
  const reply = await answered(
    askForHouses(
      `/iot/v7/user/house/info${query}`,
      houseName ? undefined : { uid, pageSize: String(PAGE), pageNum: String(pageNum) },
    ),
  )
  return reply?.resultCode === 0 ? reply.data : undefined
}

const isInUse = ({ houseStatus }: CloudHouse) => Number(houseStatus) === 1

/**
 * Follows the cloud's word on which house is in use, as the first page of all houses tells it. An only
 * house is in use without being asked for.
 */
export async function alignHouse(houses: CloudHouse[]): Promise<void> {
  const [first, ...others] = houses
  const { houseInfo } = getState().gwStore
  if (!first) {
    dispatch(gwActions.REQUEST_HOUSE_CHANGE(noHouse))
  } else if (isInUse(first)) {
    const next = houseInfoOf(first)
    if (houseInfo.mainGwId === next.mainGwId) dispatch(gwActions.REQUEST_HOUSE_CHANGE(next))
    else await enterHouse(next)
  } else if (!others.length) {
    await switchHouse(first)
  }
}

export async function renameHouse(houseId: string, houseName: string): Promise<boolean> {
  if (!(await told(HttpClient.post('/iot/v7/user/house/update', { houseId, houseName }))))
    return false
  const { houseInfo } = getState().gwStore
  if (houseInfo.houseId === houseId) {
    dispatch(gwActions.REQUEST_HOUSE_CHANGE({ ...houseInfo, houseName }))
  }
  return true
}

const leave = () => dispatch(gwActions.REQUEST_HOUSE_CHANGE(noHouse))

/** Ends the user's membership. */
export async function exitHouse({ houseId }: CloudHouse): Promise<boolean> {
  const isOut = !!(await told(HttpClient.post('/iot/v7/user/house/member/exit', { houseId })))
  if (isOut) leave()
  return isOut
}

/** Resets the home to how it left the factory. Only the gateway's own word counts. */
export async function deleteHouse(): Promise<boolean> {
  if (!currentGateway()) return false
  // The news of it may come before the answer.
  AppRunTime.endedHouseId = getState().gwStore.houseInfo.houseId ?? ''
  const [{ status }] = await askHouse(houseCmd('6', ''))
  if (status === 0) leave()
  else AppRunTime.endedHouseId = ''
  return status === 0
}

export interface Invitation extends HouseInvitation, JoinRequest {
  /** In seconds. */
  time: number | string
}

export async function loadInvitations(): Promise<Invitation[] | undefined> {
  const reply = await answered(
    HttpClient.get<{ invitedHouses?: Invitation[] }>('/iot/v7/user/house/pending', { status: 0 }),
  )
  if (reply && reply.resultCode !== 0) showCloudError(reply.resultCode)
  if (reply?.resultCode !== 0) return undefined
  const invitations = reply.data?.invitedHouses ?? []
  dispatch(gwActions.update_house_invite_list(invitations))
  return invitations
}
