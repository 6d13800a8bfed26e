import { cleanCache } from '../cache'
import { endAfter } from '../endAfter'
import { log } from '../log'
import { wifi } from '../wifi'

import { type Emitter } from './emitter'
import { createLibraries } from './libraries'
import { connectLink, type Link } from './link'
import { linkAddress } from './linkAddress'
import { updateSevMap } from './sevMapUpdate'
import { type AttrReport, type BridgeOperations, type LinkCallback, type LinkType } from './types'
import { createVoiceShortcuts } from './voiceShortcuts'
import { HOUSE_ATTR, type LinkGreeting, type LinkOperation } from './wire'

/** URL of the simulated home in the local network. */
const lanAddress = (innerIp: string) => `ws://${innerIp}/bridge`

/**
 * Maximum time (ms) that a request waits for a link to connect, for example right after the app has
 * started.
 */
const LINK_TIMEOUT = 8000

const synced: string[] = [HOUSE_ATTR.features, HOUSE_ATTR.attributes]
/**
 * Whether a report is a full sync. Runs before the emitter normalises the payload, so ids may still
 * be numbers.
 */
const isSynced = ({ attrsInfo }: Partial<AttrReport>) =>
  !!attrsInfo?.some(
    ({ svcId, attrId }) => String(svcId) === '103' && synced.includes(String(attrId)),
  )

/**
 * Simulates the native library in builds without it: offers the same operations over WebSockets.
 * `onReturn` registers a listener for the app's return to the foreground: the links are checked
 * then, as they may have died unnoticed. `onNetwork` registers a listener for network changes.
 * `onNetwork` isn't called before the first link is opened, as watching the network requires the
 * user's consent.
 */
export function createLinkBridge(
  emitter: Emitter,
  onReturn: (listener: () => void) => void = () => {},
  onNetwork: (listener: (isThere: boolean) => void) => void = () => {},
): BridgeOperations {
  const links: Partial<Record<LinkType, Link>> = {}
  let userToken = ''
  let gateway = ''
  /**
   * Number of house switches so far. A request that is waiting for a link is dropped if this number
   * changes.
   */
  let houseSwitches = 0

  let isWatching = false

  onReturn(() => Object.values(links).forEach((link) => link.check()))

  function watchNetwork() {
    if (isWatching) return
    isWatching = true
    onNetwork((isThere) => Object.values(links).forEach((link) => link.followNetwork(isThere)))
  }

  /**
   * Whether an event is a duplicate. Both links carry the gateway's reports, so those of the cloud
   * link are ignored while the LAN link is up. Full syncs are never duplicates, as each comes only
   * on the link that requested it. That may be the cloud link, if the LAN link wasn't up yet at the
   * time of the request.
   */
  const isRepeated = (link: LinkType, event: string, payload: unknown) =>
    link === 'WAN' &&
    !!links.LAN?.isUp() &&
    /^(svc|dev|gw_msg)/.test(event) &&
    !isSynced(payload as Partial<AttrReport>)

  function enter(gwId: string) {
    if (gateway && gateway !== gwId) houseSwitches++
    gateway = gwId
    leaveOtherHouse()
  }

  /**
   * Closes the LAN link if it leads to the gateway of another house. The next `gw_loginLan` opens a
   * LAN link to the current house.
   */
  function leaveOtherHouse() {
    if (!links.LAN || links.LAN.gwId === gateway) return
    links.LAN.close()
    delete links.LAN
  }

  function connect(url: string, greeting: LinkGreeting, callback: LinkCallback) {
    const connType = greeting.link
    watchNetwork()
    links[connType]?.close()
    enter(greeting.gwId)
    let isFirst = true
    links[connType] = connectLink({
      url: linkAddress(url),
      greeting,
      onEvent: (event, payload) => {
        if (!isRepeated(connType, event, payload)) emitter.emit(event as never, payload)
      },
      onState: (connState) => {
        emitter.emit('gw_connectStatusUpdate', { connType, connState })
        if (!isFirst) return
        isFirst = false
        if (connState === 'CONNECTED') return callback(null, 0)
        // The LAN link isn't retried if its first attempt fails: the gateway is outside of this
        // network and won't appear in it. Only the cloud link keeps retrying.
        if (connType === 'LAN') links.LAN?.close()
        callback(connState)
      },
    })
  }

  const linkInUse = () => [links.LAN, links.WAN].find((link) => link?.isUp())

  function nextLink() {
    const asked = houseSwitches
    return new Promise<Link>((resolve, reject) => {
      const finish = () => {
        cancelLimit()
        events.remove()
        const link = asked === houseSwitches && linkInUse()
        if (link) resolve(link)
        else reject(new Error('no link to the gateway'))
      }
      const cancelLimit = endAfter(LINK_TIMEOUT, finish)
      const events = emitter.addListener(
        'gw_connectStatusUpdate',
        ({ connState }) => connState === 'CONNECTED' && finish(),
      )
    })
  }

  async function request<Reply>(operation: LinkOperation, devId: string, items: unknown[]) {
    const link = linkInUse() ?? (await nextLink())
    return (await link.request(operation, devId, items)) as Reply
  }

  /** Passes the result code of an operation to its callback, for operations that return nothing else. */
  function finish(answer: Promise<unknown>, callback: LinkCallback) {
    answer.then((code) => callback(null, code as number), callback)
  }

  async function toggleHouse(gwId: string) {
    const { WAN } = links
    if (!WAN?.isUp()) throw new Error('no link to the cloud')
    const code = await WAN.toggle(gwId)
    if (code === 0) enter(WAN.gwId)
    return code
  }

  const libraries = createLibraries((call) => request('library', gateway, call))

  return {
    ...createVoiceShortcuts(emitter),
    ...libraries,
    autoConnectWifi(ssid, password, callback) {
      libraries.autoConnectWifi(ssid, password, (error, reply) => {
        if (reply?.status === 'succes') wifi.join(ssid)
        callback(error, reply)
      })
    },
    lc_softAp_setWifi(ssid, password, deviceId, devicePassword, callback) {
      libraries.lc_softAp_setWifi(ssid, password, deviceId, devicePassword, (error, reply) => {
        if (Number(reply?.status) === 0) wifi.goHome()
        callback(error, reply)
      })
    },
    dev_svcCmdsRequest: (devId, cmds) => request('dev_svcCmdsRequest', devId, cmds),
    dev_featureRequest: (devId, items) => request('dev_featureRequest', devId, items),
    dev_updateFeaturesRequest: (devId, items) => request('dev_updateFeaturesRequest', devId, items),
    dev_readAttributesRequest: (devId, items) => request('dev_readAttributesRequest', devId, items),
    dev_writeAttributesRequest: (devId, items) =>
      request('dev_writeAttributesRequest', devId, items),
    dev_deleteDeviceRequest(devId, callback) {
      finish(request('dev_deleteDeviceRequest', devId, []), callback)
    },
    gw_addSubGw(gwId, _host, _reserved, devType, devName, mainGwId, _mainHost, callback) {
      finish(request('gw_addSubGw', mainGwId, [gwId, devType, devName]), callback)
    },
    gw_toggleHouse: (gwId, callback) => finish(toggleHouse(gwId), callback),
    gw_createTask: (...task) => request('gw_createTask', gateway, task),
    gw_updateTask: (...task) => request('gw_updateTask', gateway, task),
    gw_queryTask: (taskId) => request('gw_queryTask', gateway, [taskId]),
    svc_updateSevMap: async (state, report) => updateSevMap(state, report),

    gw_initMQTT(gwId, [mqttData], callback) {
      if (!mqttData) return callback('no link data')
      const { mqttUser, mqttUri } = mqttData
      const { protocol, masterDomain, masterPort } = mqttUri
      connect(
        `${protocol}://${masterDomain}:${masterPort}/bridge`,
        { link: 'WAN', gwId, user: mqttUser.user, password: mqttUser.pwd },
        callback,
      )
    },
    gw_loginLan(uid, innerIp, gwId, _reserved, callback) {
      if (!innerIp) return callback('no address')
      connect(lanAddress(innerIp), { link: 'LAN', gwId, uid, token: userToken }, callback)
    },
    gw_disconnectMQTT(_gwId, callback) {
      houseSwitches++
      links.WAN?.close()
      links.LAN?.close()
      callback(null, 0)
    },

    lc_SDKinit: () => undefined,
    saveUserToken(token) {
      userToken = token
    },
    cleanCache,
    appIsLoaded: () => log.info('the app is loaded'),
    agree_privacy_agreement: () => undefined,
    reject_3_times: () => undefined,
    phone_makePhoneVibration: () => undefined,
    // Imported only when a doorbell rings: the module that generates the ringtone isn't needed at
    // startup.
    useTelphoneRing: (isOn) => void import('../ringtone').then(({ ring }) => ring(isOn)),
    changeSystemWifi: wifi.openSettings,
    checkFloatWindowOpen: () => undefined,
    getNotchScreen: (callback) => callback(false, 0),
  }
}
