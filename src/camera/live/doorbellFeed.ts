import { Platform } from 'react-native'

import { askDoorbell, type DoorbellInfo } from '@/app/gateway/askDoorbell'
import { currentGatewayId } from '@/app/gateway/requests'
import { devActions } from '@/app/actions'
import { store, type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { isFilled } from '@/app/store/values'
import { TovikSDKEmitter, TovikSDKManager } from '@/platform/bridge'

import { Live, liveStateOf, reportOnline, type Feed, type FeedOptions } from './feed'

const LOGGED_IN = 4000
const WAKE_INTERVAL = 2000
/** Role of doorbells with a battery. All others have role 52, which is also the default. */
const BATTERY = '66'
const MAINS = '52'

type Answer = Record<string, unknown>

const [ROLE, BID] = ['4', '5']

/**
 * Saves a value from the doorbell service as an attribute on the gateway, so that other phones can
 * read it.
 */
async function saveAttribute({ devId, ep }: SvcRecord, attrId: string, value: string) {
  const item = { endpoint: Number(ep), svcId: SvcType.svcYiKangCamera, attrId, attrValue: value }
  const { info } = await TovikSDKManager.dev_writeAttributesRequest(devId, [item])
  if (info?.[0]?.status !== 0) throw new Error('rejected')
  store.dispatch(devActions.request_updatesvcAttributes({ devId, attrsInfo: [item] }))
}

/**
 * Live picture of a video doorbell. The doorbell may be asleep: the player wakes it if necessary
 * and then calls it, both through the doorbell service.
 */
export function openDoorbellFeed(options: FeedOptions<'EquesCameraView'>): Feed {
  const { record, player, show, showBattery, isFloating } = options
  const { devId } = record
  const bid = String(record.attrId5 || devId)
  const missing = [ROLE, BID].filter((attrId) => !record[`attrId${attrId}`])
  let role = MAINS
  let size = { width: 0, height: 0 }
  let [isLoggedIn, isListed, isCalled] = [false, false, false]
  let [isAwake, hasPicture] = [false, false]
  let wakeTimer: ReturnType<typeof setInterval> | undefined
  const user = { token: '', uid: '', bid: '' }

  const isOwn = (entry: Answer, name: string) =>
    role === BATTERY
      ? String(entry[name]).startsWith(devId.toLowerCase())
      : String(entry.bid) === devId

  /**
   * Passes the user's token and ids to the Android SDK. Called after each step of connecting to the
   * doorbell service, as this SDK doesn't keep them.
   */
  const passUserToSdk = () => {
    if (Platform.OS === 'android') TovikSDKManager.setEquesParams(user.token, user.uid, user.bid)
  }
  const stopWaking = () => clearInterval(wakeTimer)
  function wake() {
    const sendWakeUp = () => player.send('equesWake_Up', bid)
    stopWaking()
    wakeTimer = setInterval(sendWakeUp, WAKE_INTERVAL)
    sendWakeUp()
  }
  function call() {
    if (isCalled) return
    isCalled = true
    player.send('openCall', bid, role)
  }
  function isPlaying() {
    hasPicture = true
    stopWaking()
    show(Live.playing)
  }

  function findDoorbell(all: Answer[]) {
    const doorbell = all.find((entry) => {
      role = String(entry.role)
      return isOwn(entry, 'name')
    })
    if (!doorbell) {
      role = MAINS
      return
    }
    user.bid = String(doorbell.bid)
    for (const attrId of missing.splice(0))
      saveAttribute(record, attrId, attrId === ROLE ? role : user.bid).catch(() =>
        missing.push(attrId),
      )
  }
  function onDoorbellInfo({ bat_lvl, camera_width, camera_height }: DoorbellInfo = {}) {
    size = { width: Number(camera_width) || 0, height: Number(camera_height) || 0 }
    if (isFilled(bat_lvl)) showBattery?.(Number(bat_lvl))
  }
  function connect(onlines: Answer[]) {
    const id = isFloating ? devId : bid
    void askDoorbell(id, () => player.send('getDeviceInfo', id, role)).then(onDoorbellInfo)
    const state = String(onlines.find((entry) => isOwn(entry, 'nid'))?.stat ?? '0')
    reportOnline(record, state !== '0')
    if (state === '0') show(Live.offline)
    else if (state === '1' && !isFloating) call()
    // A doorbell with a battery may wake up although the service reports it as offline.
    if (role === BATTERY || isFloating || !['0', '1'].includes(state)) wake()
  }

  const eventHandlers: Record<string, (answer: Answer) => void> = {
    login(answer) {
      if (isLoggedIn) return
      isLoggedIn = true
      if (Number(answer.code) !== LOGGED_IN) return show(Live.failed)
      const isApple = Platform.OS === 'ios'
      const field = (name: string) => (isApple ? '' : String(answer[name] ?? ''))
      const last = isFloating ? String(answer.bid ?? '') : field('bid')
      player.send(
        'equesList',
        field('serverNoCoreIp'),
        field('serverIp'),
        field('username'),
        field('uid'),
        last,
      )
      user.uid = field('uid')
      passUserToSdk()
    },
    bdylist({ bdylist = [], onlines = [] }) {
      findDoorbell(bdylist as Answer[])
      passUserToSdk()
      if (isListed) return
      isListed = true
      connect(onlines as Answer[])
    },
    wake_up_t1_r700_result() {
      if (role !== BATTERY) call()
    },
    devst(answer) {
      const isOther = answer.bid && ![devId, bid, user.bid].includes(String(answer.bid))
      if (isOther || role !== BATTERY || String(answer.role) !== role) return
      if (Number(answer.stat) !== 1) return
      stopWaking()
      // This event confirms that the doorbell is awake. The device list may have reported it as
      // awake too early, and the call that was made then has failed: hang up and call again, unless
      // the picture is already playing.
      if (isAwake || hasPicture) return
      isAwake = true
      isCalled = false
      player.send('closeCall')
      call()
    },
    videoplay_status_playing: isPlaying,
    call: isPlaying,
    getok({ token }) {
      if (!token) return
      user.token = String(token)
      passUserToSdk()
    },
  }
  const events = TovikSDKEmitter.addListener('equesMessageResponse', ({ result }) =>
    eventHandlers[result.method]?.(result),
  )

  return {
    play() {
      stopWaking()
      isLoggedIn = isListed = isCalled = isAwake = hasPicture = false
      player.send('equesLogin', isFloating ? (record.devOwner ?? '') : currentGatewayId())
    },
    onPlayerState(code) {
      if (code === Live.playing) isPlaying()
      else show(liveStateOf(code))
    },
    stop() {
      events.remove()
      stopWaking()
      player.send('closeCall')
    },
    snap: () => player.send('screenshot', size.width, size.height),
  }
}
