import { AppState, Platform } from 'react-native'

import {
  TovikSDKEmitter,
  type BridgeEventName,
  type BridgeEvents,
  type LinkType,
  type MessageRecord,
  type OnlineReport,
} from '@/platform/bridge'
import { log } from '@/platform/log'
import { watchTimeZone } from '@/platform/timeZone'

import { appActions, devActions, gwActions, userActions } from '@/app/actions'
import { tryRequest, HttpClient } from '@/app/cloud'
import { GatewayDataUtil } from '@/app/gateway/gatewayData'
import { confirmFeatures, confirmOnline, confirmAttributes } from '@/app/gateway/confirmReports'
import { isLinkOnHouse, isListOfPreviousHouse } from '@/app/gateway/links'
import { readHome } from '@/app/gateway/readHome'
import { currentGatewayId } from '@/app/gateway/requests'
import { showAlarmMessTipView } from '@/app/notices/alarmTip'
import {
  announceApplication,
  showHouseDeletedDialog,
  showJoinHouseSuccessDialog,
  showNewInviteJoinHouseDialog,
  showNewUserJoinedDialog,
  showRemovedFromHouseDialog,
} from '@/app/notices/houseDialogs'
import { leaveWithoutPrompt, NavigationService } from '@/app/navigation'
import { probeCloud } from '@/app/networkWatcher'
import { LoginProcessUtil, noHouse } from '@/app/sign-in/loginProcess'
import { endReplacedSession, leaveExpiredSession } from '@/app/sign-in/signOut'
import { reconnectInBackground } from '@/app/sign-in/startRoute'
import { registerTerminalQuietly } from '@/app/sign-in/terminal'
import { sevKey, store, waitForState, type RootState } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { AppRunTime } from '@/app/utils/appRunTime'
import { UI } from '@/ui/overlays'

const { dispatch, getState } = store
const reloadInNewTimeZone = watchTimeZone()

/**
 * Ends the session because the account was signed in elsewhere. Doesn't wait for the cloud's reply,
 * as the session is already invalid.
 */
function handleReplacedSession() {
  void tryRequest(HttpClient.post('/sso/iot/v7/user/login/logout', {}))
  endReplacedSession()
}

function openHouseList() {
  // An open sheet would cover the list of houses.
  UI.closeModals()
  NavigationService.navigate('Mine_HouseList', { needBack2Home: true })
}

/**
 * Called when the user no longer belongs to a house: clears the house if it is the current one.
 * Returns a function that opens the list of houses, for the button of the dialog that informs the
 * user.
 */
function leaveHouse(houseId: string) {
  if (houseId !== getState().gwStore.houseInfo.houseId) return openHouseList
  dispatch(gwActions.REQUEST_HOUSE_CHANGE(noHouse))
  return () => {
    // Closes all pages of the house that the user no longer belongs to, so that going back from the
    // list doesn't lead to them.
    leaveWithoutPrompt(() => NavigationService.navigate('HomeView'))
    openHouseList()
  }
}

const RINGS = '010131'
const ASKS_FOR_VIDEO = '010261'

const ringingPages = ['Device_CameraDoorBellView', 'Eques_DoorBell']

/**
 * Whether the user is already in a call with this device. In that case, no page opens if the device
 * rings again. Ignores the pages of ringing doorbells, as they may cover the call.
 */
function isAnswering(devId: string): boolean {
  const cards = NavigationService.cards()
  const {
    name,
    params,
    key = '',
  } = cards.findLast((card) => !ringingPages.includes(card.name)) ?? {}
  const shown = params as { devId?: string; isCall?: boolean } | undefined
  const isCall = name === 'Device_CameraPlayView' || (name === 'DevCtlModal' && shown?.isCall)
  return !!isCall && shown?.devId === devId && !AppRunTime.endedCalls.has(key)
}

/** Time (ms) after waking or reconnecting in which delayed events may still arrive. */
const CATCH_UP_TIME = 5000
const MAX_RINGING_TIME = 60_000
let caughtUpAt = 0
const catchUp = () => void (caughtUpAt = Date.now() + CATCH_UP_TIME)

/**
 * Whether a ring is stale: the visitor has rung while the phone slept, and has left by now. Only
 * checks the age of events that may have been delayed, and uses the cloud's clock, so that a wrong
 * clock on the phone never silences a doorbell. On iOS, events that arrive in the background were
 * delayed too, as iOS suspends apps there.
 */
function isStale({ time }: MessageRecord) {
  const wasWaiting =
    Date.now() < caughtUpAt || (Platform.OS === 'ios' && AppState.currentState === 'background')
  return wasWaiting && HttpClient.now() - Number(time) > MAX_RINGING_TIME
}

/**
 * Timeout (ms) for loading the doorbell's device, which takes a while if the app has just been
 * opened. The timeout is long, as the visitor may still be at the door.
 */
const DEVICE_TIMEOUT = 20_000

/**
 * Timeout (ms) for a call that another phone has answered. The event that ends the call may be lost
 * or arrive too early, and doorbells would then never ring on this phone again.
 */
const CALL_TIMEOUT = 180_000
let answeredAt = 0

/**
 * Opens the screen of a ringing doorbell, unless a call is in progress. A camera's request for a
 * video call opens its screen even then. Other open screens aren't closed.
 */
async function routeDoorbell(message: MessageRecord | undefined) {
  if (!message || Number(message.messageType) !== 1) return
  if (![RINGS, ASKS_FOR_VIDEO].includes(message.messageCode) || isStale(message)) return
  const find = ({ devStore }: RootState) => {
    const record = devStore.sevmap[sevKey(message.deviceId ?? '', message.epNum ?? '')]
    // The device's attributes may be reported before the device itself is loaded. Its record has no
    // service type until then.
    return record?.svcId ? record : undefined
  }
  const service = find(getState()) ?? (await waitForState(find, DEVICE_TIMEOUT))
  if (!service) return
  const { appState } = getState()
  const { svcId, devId } = service
  const isAnswered = appState.doorBellAnswerStatus !== '0' && Date.now() - answeredAt < CALL_TIMEOUT
  const isFree = !isAnswered && !isAnswering(devId)
  if (message.messageCode === RINGS && isFree) {
    if (svcId === SvcType.svcYiKangCamera)
      NavigationService.navigate('Eques_DoorBell', { data: message }, { over: true })
    else
      NavigationService.navigate(
        'Device_CameraDoorBellView',
        { data: message, svcId },
        { over: true },
      )
  }
  if (message.messageCode === ASKS_FOR_VIDEO && svcId === SvcType.svcLeCameraDevice) {
    NavigationService.navigate('Eques_DoorBell', { data: message }, { over: true })
  }
}

const linksUp = new Set<LinkType>()
/**
 * Token of the session in which the cloud link was last lost. If the link reconnects in the same
 * session, the app refreshes its data, as it may have missed events of the cloud.
 */
let missedBy = ''

/**
 * Updates the link state: the gateway counts as reachable while any link is up. Reloads the
 * gateway's data when a link connects or is lost.
 */
function noteLink(connType: LinkType, isUp: boolean) {
  const isLost = !isUp && linksUp.delete(connType)
  if (isUp) {
    linksUp.add(connType)
    catchUp()
  }
  const { USER_TOKEN } = HttpClient.session
  if (connType === 'WAN' && isLost) missedBy = USER_TOKEN
  if (connType === 'WAN' && isUp && missedBy === USER_TOKEN) void LoginProcessUtil.refresh()
  const [inUse] = linksUp
  dispatch(appActions.lan_icon_show_change(linksUp.has('LAN')))
  dispatch(appActions.mqtt_state_change(!!inUse))
  if (isLost) {
    GatewayDataUtil.forgetLoad()
    // Resets the call state. While the link is down, the app may miss the event that a call on
    // another phone has ended. Without the reset, doorbells would then never ring on this phone
    // again.
    dispatch(appActions.update_doorBell_answer('0'))
  }
  if (!inUse || !(isUp || isLost)) return
  dispatch(appActions.mqtt_aisle_change(isUp ? connType : inUse))
  void readHome()
}

function noteOnline(report: OnlineReport) {
  if (!isLinkOnHouse()) return
  dispatch(devActions.request_devOnline(report))
  confirmOnline(report.devId, [report.isOnline, report.services])
}

/** App-wide event handlers. Events that concern a single screen are handled in that screen. */
const handlers: { [E in BridgeEventName]?: (event: BridgeEvents[E]) => void } = {
  gw_connectStatusUpdate({ connType, connState }) {
    noteLink(connType, connState === 'CONNECTED')
    if (connState === 'CONNERROR') void probeCloud()
    if (connState === 'CONNFAILED' && connType === 'WAN') void reconnectInBackground()
  },

  svc_attrsChangeCallback(report) {
    if (!isLinkOnHouse() || isListOfPreviousHouse(report)) return
    dispatch(devActions.request_updatesvcAttributes(report))
    confirmAttributes(report)
  },
  dev_featureChangeCallback(report) {
    if (!isLinkOnHouse()) return
    const { devId, featInfos } = report
    dispatch(devActions.request_updatesvcroom({ devId, info: featInfos }))
    confirmFeatures(report)
  },
  dev_onlineChangeCallback: noteOnline,
  dev_deleteCallback: ({ devId, type }) => noteOnline({ devId, type, isOnline: 0, services: {} }),

  gw_onlineStatus({ gwId, state }) {
    const { houseInfo } = getState().gwStore
    if (gwId !== houseInfo.mainGwId) return
    const gwState = String(state) === '0' ? '0' : '1'
    dispatch(gwActions.update_gw_online_state({ ...houseInfo, gwState }))
    if (houseInfo.gwState !== '0' || gwState === '0') return
    GatewayDataUtil.forgetLoad()
    void GatewayDataUtil.requestGatewayData()
  },

  user_accountLogout({ terminalId }) {
    if (terminalId === HttpClient.session.ZM_TID) handleReplacedSession()
  },
  register_ios_apnsToken(payload) {
    const { apnsToken, pushType } = payload
    if (!apnsToken || !pushType) return log.info('a push token came without its type')
    const isNew = apnsToken !== getState().userStore.iosDeviceToken
    dispatch(userActions.LoginUpdate(payload))
    // Registers the phone again, as the cloud still has the previous push token, or none.
    if (isNew && HttpClient.session.ZM_TID) void registerTerminalQuietly()
  },

  user_newJoinReqToAdmin: (application) => void announceApplication(application),
  user_joinHouseSuccess: ({ houseId, houseName }) => showJoinHouseSuccessDialog(houseId, houseName),
  user_newInviteJoinHouse: ({ houseId, houseName, inviter }) =>
    showNewInviteJoinHouseDialog(houseId, houseName, inviter),
  user_newUserJoined({ houseName, nickname }) {
    showNewUserJoinedDialog(houseName, nickname)
    const { houseId } = getState().gwStore.houseInfo
    if (houseId) void LoginProcessUtil.getHouseMembers(houseId)
    // If another administrator has let the new member in, closes the dialog that still asks about it.
    void LoginProcessUtil.getHouseApplyInfo()
  },
  user_houseDeleted({ houseId, houseName, nickname }) {
    const goOn = leaveHouse(houseId)
    if (houseId !== AppRunTime.endedHouseId) showHouseDeletedDialog(houseName, nickname, goOn)
  },
  user_removedFromHouse({ houseId, houseName }) {
    showRemovedFromHouseDialog(houseName, leaveHouse(houseId))
  },

  gw_msgCallback: ({ msglist }) => void routeDoorbell(msglist[0]),
  gw_msgApnsCallback({ msglist }) {
    if (msglist.messageCode?.endsWith('1')) showAlarmMessTipView(msglist)
  },
  cameraVideoCall({ result }) {
    answeredAt = Date.now()
    dispatch(appActions.update_doorBell_answer(result))
  },
}

for (const event of Object.keys(handlers) as BridgeEventName[]) {
  TovikSDKEmitter.addListener(event, handlers[event] as (payload: unknown) => void)
}

HttpClient.whenLapsed(leaveExpiredSession)

let shownGateway = ''
/**
 * Clears the data of the previous gateway after a switch, so that a house never shows the rooms and
 * devices of another.
 */
store.subscribe(() => {
  const left = shownGateway
  shownGateway = currentGatewayId()
  if (left && left !== shownGateway) GatewayDataUtil.clearGatewayData()
})

AppState.addEventListener('change', (state) => {
  const isRinging = NavigationService.cards().some(({ name }) => ringingPages.includes(name))
  if (state === 'active' && !isRinging) reloadInNewTimeZone()
  const isInUse = state === 'active' || state === 'inactive'
  if (!isInUse || !HttpClient.session.ZM_TID) return
  catchUp()
  LoginProcessUtil.startHeartbeatToCloud()
  LoginProcessUtil.askNow()
})
