import { lan_str } from '@/i18n'
import { type MqttData } from '@/platform/bridge'
import { log } from '@/platform/log'
import { UI } from '@/ui/overlays'

import { gwActions, userActions } from '../actions'
import {
  tryRequest,
  withRefusalToast,
  HttpClient,
  showCloudError,
  type CloudParams,
  type CloudReply,
} from '../cloud'
import { INTERNAL_FAULT } from '../cloud/httpClient'
import { GatewayDataUtil } from '../gateway/gatewayData'
import { gw_initMQTT } from '../gateway/links'
import {
  hideOtherApplications,
  showHouseApplyDialog,
  showPendingInvitation,
} from '../notices/houseDialogs'
import { type JoinRequest } from '../notices/joinRequests'
import { NavigationService } from '../navigation/navigationService'
import { store, type HouseInfo, type HouseInvitation, type HouseMember } from '../store'
import { isFilled } from '../store/values'
import { awaitSleep } from '../utils/async'
import { hasConsent } from '../utils/consent'

import { type LinkAccess } from './loginReply'

const HEARTBEAT = 300_000
const OLDEST_GATEWAY = 12
const RETRY_DELAY = 10_000
const MAX_RETRY_DELAY = 60_000

export interface HouseGateway {
  deviceId: string
  deviceState: string | number
  deviceName?: string
  /** Model of the gateway. */
  subType?: string
  innerIp?: string
  version?: unknown
  /** 1 for the main gateway. */
  adminFlag: number | string
}

export interface CloudHouse {
  houseId: string
  houseName: string
  /** 0 for an administrator. */
  houseRole: number | string
  /** 1 for the current house. */
  houseStatus?: number | string
  /** Unix time in seconds. */
  createTime?: number | string
  devices?: HouseGateway[]
}

/**
 * Stored as the current house once the cloud has confirmed that the user has no house. Until the
 * cloud has replied, `houseId` is undefined in the store.
 */
export const noHouse: HouseInfo = {
  mainGwId: '',
  houseId: '',
  isAdmin: false,
  houseName: '',
  gwState: '',
  innerIp: '',
}

export function houseInfoOf(house: CloudHouse): HouseInfo {
  const gateway = house.devices?.findLast(({ adminFlag }) => Number(adminFlag) === 1)
  return {
    mainGwId: gateway?.deviceId ?? '',
    houseId: house.houseId,
    isAdmin: String(house.houseRole) === '0',
    houseName: house.houseName,
    gwState: gateway ? String(gateway.deviceState) : '',
    innerIp: gateway?.innerIp ?? '',
  }
}

/**
 * Whether a gateway's version is too old for this app. Compares only the last number of the dotted
 * version; false if that isn't a number.
 */
export function isOutdated(version: unknown) {
  if (typeof version !== 'string') return false
  return Number(version.slice(version.lastIndexOf('.') + 1)) < OLDEST_GATEWAY
}

export const promptForUpgrade = () =>
  UI.alert(lan_str('house_hint'), lan_str('home_upgrade_prompt'))

/**
 * Gateways whose upgrade prompt was already shown. Every reconnect reloads the house, and would
 * otherwise show the prompt again.
 */
const prompted = new Set<string>()

const currentUser = () => store.getState().userStore.userinfo.uid
const knownHouse = () => store.getState().gwStore.houseInfo.houseId

async function getHouseMembers(houseId: string) {
  const page = { houseId, pageNum: '1', pageSize: '50' }
  const reply = await withRefusalToast(
    HttpClient.get<{ members: HouseMember[] }>('/iot/v7/user/house/member', page),
  )
  if (reply?.data && houseId === knownHouse())
    store.dispatch(gwActions.request_house_members(reply.data.members ?? []))
}

function mqttDataOf({ mqttInfo }: LinkAccess, innerIp: string, isWifi: boolean): MqttData {
  const { token = '', uid = '', secretKey = '' } = store.getState().userStore.userinfo
  const { user, passwd, host, port, protocal } = mqttInfo
  return {
    accessToken: token,
    uuid: uid,
    accessKeySecret: secretKey,
    mqttUser: { user, pwd: passwd },
    isWifi,
    mqttUri: {
      masterDomain: host,
      masterPort: port,
      protocol: protocal,
      clientId: user,
      slaveDomain: host,
      slavePort: port,
    },
    innerIp,
  }
}

/** Connects to the gateway by way of the cloud. Once connected, requests the house template. */
function initMQTT(gwId: string, reply: LinkAccess, innerIp: string, isWifi = false) {
  const mqttData = [mqttDataOf(reply, innerIp, isWifi)]
  store.dispatch(userActions.mqttInfoSave(mqttData))
  gw_initMQTT(gwId, mqttData, (error, code) => {
    if (!error && code === 0) store.dispatch(gwActions.request_gw_houseMode_List(gwId))
  })
}

function enterHouse(house: CloudHouse | undefined, houseInfo = house && houseInfoOf(house)) {
  if (!house || !houseInfo) {
    store.dispatch(gwActions.REQUEST_HOUSE_CHANGE(noHouse))
    GatewayDataUtil.clearGatewayData()
    return noHouse
  }
  for (const { deviceId, adminFlag, version } of house.devices ?? []) {
    if (Number(adminFlag) !== 1 || !isOutdated(version) || prompted.has(deviceId)) continue
    prompted.add(deviceId)
    void promptForUpgrade()
  }
  store.dispatch(gwActions.REQUEST_HOUSE_CHANGE(houseInfo))
  void getHouseMembers(house.houseId)
  return houseInfo
}

const isWhole = (house: CloudHouse | null) =>
  isFilled(house?.houseId) && (house?.devices ?? []).every((gateway) => isFilled(gateway?.deviceId))

/**
 * Requests houses from the cloud. A reply with incomplete data counts as an error, so that it can't
 * clear the current house.
 */
export async function requestHouses(
  path: string,
  params?: CloudParams,
): Promise<CloudReply<CloudHouse[]>> {
  const { resultCode, data } = await HttpClient.get<{ houses?: CloudHouse[] }>(path, params)
  const houses = data?.houses ?? []
  return houses.every(isWhole)
    ? { resultCode, data: houses }
    : { resultCode: resultCode || INTERNAL_FAULT }
}

async function requestHouseInUse(): Promise<CloudReply<CloudHouse>> {
  const { houseInfo } = store.getState().gwStore
  const { resultCode, data } = await requestHouses('/iot/v7/user/house/info/using', {})
  // Stale response: the house changed during the request, so load again.
  if (houseInfo !== store.getState().gwStore.houseInfo) return requestHouseInUse()
  const first = data?.[0]
  return { resultCode, data: Number(first?.houseStatus) === 1 ? first : undefined }
}

const startLink = (access: LinkAccess, { mainGwId = '', innerIp = '' }: Partial<HouseInfo>) =>
  void hasConsent().then((agreed) => agreed && initMQTT(mainGwId, access, innerIp))

let latest: LinkAccess | undefined
let endPause = () => {}

/**
 * Retries the request for the current house, with backoff, until it succeeds. Needed because the
 * cached house may be outdated, or its gateway unreachable.
 */
async function retryHouseRequest(access: LinkAccess) {
  const user = currentUser()
  const isWanted = () => latest === access && user === currentUser()
  for (let delay = RETRY_DELAY; ; delay = Math.min(2 * delay, MAX_RETRY_DELAY)) {
    await Promise.race([awaitSleep(delay), new Promise<void>((resolve) => (endPause = resolve))])
    if (!isWanted()) return
    const reply = await tryRequest(requestHouseInUse())
    if (!isWanted()) return
    if (reply?.resultCode === 0) return startLink(access, enterHouse(reply.data))
  }
}

let heartbeatTimer: ReturnType<typeof setTimeout> | undefined

/**
 * Steps after every sign-in: loads the current house, connects to its gateway, and sends heartbeats
 * to the cloud.
 */
export const LoginProcessUtil = {
  getHouseMembers,
  initMQTT,

  /**
   * Loads the current house, connects to its gateway and opens the main screens, even if the cloud
   * doesn't reply. The signed-in user must already be in the store.
   */
  async getUsingHouse(access: LinkAccess) {
    const user = currentUser()
    latest = access
    const reply = await tryRequest(requestHouseInUse())
    if (user !== currentUser()) return
    if (reply?.resultCode === 0) startLink(access, enterHouse(reply.data))
    else {
      if (reply) showCloudError(reply.resultCode)
      else UI.Toast(lan_str('home_no_network'), 3000)
      // Falls back to the cached house. If there is none, doesn't connect yet: connecting is
      // debounced, so an attempt without a house would only delay the connection once the cloud has
      // returned the house.
      const { houseInfo } = store.getState().gwStore
      if (houseInfo.mainGwId) startLink(access, houseInfo)
      void retryHouseRequest(access)
    }
    await NavigationService.prepare('Main')
    if (user === currentUser()) NavigationService.navigate('Main')
  },

  /** Skips the delay before the next retry to load the house. */
  askNow: () => endPause(),

  async getHouseApplyInfo() {
    const user = currentUser()
    if (!user) return
    try {
      const { resultCode, data } = await HttpClient.get<{
        invitedHouses?: (HouseInvitation & JoinRequest)[]
        appliedHouses?: (JoinRequest & { houseName: string; grant_user: string })[]
      }>('/iot/v7/user/house/pending', { status: 0 })
      if (resultCode !== 0 || user !== currentUser()) return
      const invitations = data?.invitedHouses ?? []
      const applications = data?.appliedHouses ?? []
      // No dialogs while a page is open that shows the same requests: the list of houses contains
      // the invitations, and the list of members the requests to join the current house.
      const isOpen = (route: string) => NavigationService.cards().some(({ name }) => name === route)
      if (!isOpen('Mine_HouseList')) showPendingInvitation(invitations)
      store.dispatch(gwActions.update_house_invite_list(invitations))
      hideOtherApplications(applications)
      const shownHouse = isOpen('Mine_Members') && store.getState().gwStore.houseInfo.houseName
      for (const { reqId, houseName, grant_user } of applications) {
        if (houseName !== shownHouse) showHouseApplyDialog(reqId, houseName, grant_user)
      }
    } catch (error) {
      log.warn(`pending invitations: ${error}`)
    }
  },

  /**
   * Reloads the invitations and join requests, the house and its members. Needed when events of the
   * cloud were missed, as only the cloud reports these changes.
   */
  async refresh() {
    const user = currentUser()
    if (!user) return
    void LoginProcessUtil.getHouseApplyInfo()
    const reply = await tryRequest(requestHouseInUse())
    if (!reply?.data || user !== currentUser()) return
    // Ignores the reply if the current house or its main gateway has changed: the app would then
    // need a link to the other gateway, which this function doesn't open.
    const houseInfo = houseInfoOf(reply.data)
    if (houseInfo.mainGwId !== store.getState().gwStore.houseInfo.mainGwId) return
    const gwState = GatewayDataUtil.onlineState(houseInfo.gwState)
    enterHouse(reply.data, { ...houseInfo, gwState })
  },

  startHeartbeatToCloud() {
    HttpClient.post('/iot/v7/app/heartbeat').catch((error) => log.info(`heartbeat: ${error}`))
    clearTimeout(heartbeatTimer)
    heartbeatTimer = setTimeout(LoginProcessUtil.startHeartbeatToCloud, HEARTBEAT)
  },
}
