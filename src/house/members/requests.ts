import { gwActions } from '@/app/actions'
import {
  tryRequest,
  dataOrUndefined,
  withRefusalToast,
  HttpClient,
  showCloudError,
  showNoAnswer,
  withErrorToast,
} from '@/app/cloud'
import { type JoinRequest } from '@/app/notices/joinRequests'
import { store, type HouseMember } from '@/app/store'
import { awaitSleep } from '@/app/utils/async'

export const ADMINISTRATOR = 0
export const ORDINARY = 1

export const isAdministrator = ({ role }: HouseMember) => Number(role) === ADMINISTRATOR

/** Somebody's request to join a house. */
export interface HouseApplication extends JoinRequest {
  houseName: string
  /** Account of the person who wants to join. */
  grant_user: string
}

const houseId = () => store.getState().gwStore.houseInfo.houseId ?? ''

/** Whether the current house is the demo house, which everybody may try out and which has no members. */
export async function isExperienceHouse(): Promise<boolean> {
  const data = await dataOrUndefined(HttpClient.get<{ gwId?: string }>('/iot/v7/device/gwId'))
  return !!data?.gwId && data.gwId === store.getState().gwStore.houseInfo.mainGwId
}

/** Updates the user's own role in the store, as another administrator may have changed it. */
function updateOwnRole(house: string, members: HouseMember[]) {
  const { gwStore, userStore } = store.getState()
  const { houseInfo } = gwStore
  const own = members.find(({ uid }) => uid === userStore.userinfo.uid)
  if (!own || house !== houseInfo.houseId || isAdministrator(own) === houseInfo.isAdmin) return
  const isAdmin = isAdministrator(own)
  store.dispatch(gwActions.update_gw_online_state({ ...houseInfo, isAdmin }))
}

export const MEMBERS_PAGE_SIZE = 10
export async function loadMembers(
  pageNum: number,
  { house = houseId(), pageSize = MEMBERS_PAGE_SIZE } = {},
): Promise<HouseMember[] | undefined> {
  const query = { houseId: house, pageNum: String(pageNum), pageSize: String(pageSize) }
  const reply = await withRefusalToast(
    HttpClient.get<{ members?: HouseMember[] }>('/iot/v7/user/house/member', query),
  )
  const members = reply && (reply.data?.members ?? [])
  if (members) updateOwnRole(house, members)
  return members
}

const MOST_AT_ONCE = 50

/** All members of the house; `undefined` if a page couldn't be loaded. */
export async function loadAllMembers(house?: string): Promise<HouseMember[] | undefined> {
  const all: HouseMember[] = []
  for (let page = 1; ; page++) {
    const members = await loadMembers(page, { house, pageSize: MOST_AT_ONCE })
    if (!members) return undefined
    all.push(...members)
    if (members.length < MOST_AT_ONCE) return all
  }
}

export async function loadApplications(): Promise<HouseApplication[] | undefined> {
  const reply = await withRefusalToast(
    HttpClient.get<{ appliedHouses?: HouseApplication[] }>('/iot/v7/user/house/pending', {
      status: 0,
    }),
  )
  return reply && (reply.data?.appliedHouses ?? [])
}

const isDone = async (path: string, body: object) =>
  !!(await withErrorToast(HttpClient.post(path, body)))

const rolePath = '/iot/v7/user/house/role/update'

/**
 * Sets the member's title in the house, such as "Dad". The cloud request for this overwrites the
 * member's role too, so the current role is loaded first and sent along.
 */
export async function setMemberNick(uid: string, houseNickname: string) {
  const found = (await loadAllMembers())?.find((one) => one.uid === uid)
  if (!found) showNoAnswer()
  return (
    !!found && isDone(rolePath, { houseId: houseId(), houseRole: found.role, uid, houseNickname })
  )
}

/** Delay in ms before the role is checked: another administrator's request may still be in flight. */
const ROLE_CHECK_DELAY = 1000

/**
 * Sets the member's role. Race: if another administrator sets the member's title at the same
 * moment, that request writes the old role back. So the role is checked afterwards and, if needed,
 * set again.
 */
export async function setMemberRole({ uid }: HouseMember, houseRole: number) {
  const set = () => isDone(rolePath, { houseId: houseId(), houseRole, uid })
  if (!(await set())) return false
  await awaitSleep(ROLE_CHECK_DELAY)
  const now = (await loadAllMembers())?.find((one) => one.uid === uid)
  return !now || Number(now.role) === houseRole || set()
}

export const deleteMember = ({ uid }: HouseMember) =>
  isDone('/iot/v7/user/house/member/remove', { houseId: houseId(), uid })

interface Invitee {
  houseId?: string
  nickname: string
  phone: string
}

const NO_ACCOUNT = [20101, 2000002]

/**
 * Sends an invitation to the house. Returns "unknown" if there is no such account; all other
 * failures show a toast.
 */
export async function sendHouseInvite({
  houseId: house = houseId(),
  nickname,
  phone,
}: Invitee): Promise<'sent' | 'unknown' | 'failed'> {
  const reply = await tryRequest(
    HttpClient.post('/iot/v7/user/house/invite', {
      phoneCountryCode: '86',
      houseId: house,
      nickname,
      phone,
      partnerId: '2',
    }),
  )
  if (reply?.resultCode === 0) return 'sent'
  if (reply && NO_ACCOUNT.includes(reply.resultCode)) return 'unknown'
  if (reply) showCloudError(reply.resultCode)
  else showNoAnswer()
  return 'failed'
}
