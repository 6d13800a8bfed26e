import { log } from '@/platform/log'
import { network, type NetworkState } from '@/platform/network'

import { gw_initMQTT, gw_loginLan } from './gateway/links'
import { isConnected } from './gateway/requests'
import { config } from './config'
import { store } from './store'
import { debounce, withTimeout } from './utils/async'
import { hasConsent } from './utils/consent'

const SETTLED = 2500
const RETRY_DELAY = 5000
const REPLY_TIMEOUT = 10_000

/** Wi-Fi hotspot of a camera, which the phone joins briefly while the camera is added. */
const isCameraHotspot = (ssid = '') => ssid.startsWith('DAP-') && ssid.length > 16

let last: NetworkState | undefined
let probe: ReturnType<typeof setTimeout> | undefined

const logResult = (link: string) => (error: unknown, code?: number) =>
  log.info(`${link} link: ${error ?? code}`)

async function restartLinks() {
  const { userStore, gwStore } = store.getState()
  const { mqttData, userinfo } = userStore
  const { mainGwId, innerIp = '' } = gwStore.houseInfo
  if (!mqttData.length || !mainGwId || !(await hasConsent())) return
  const isWifi = (await network.state()).type === 'wifi'
  const links = mqttData.map((link, index) =>
    index === 0 ? { ...link, isWifi: false, innerIp: isWifi ? innerIp : link.innerIp } : link,
  )
  // Connects to the cloud only if the credentials are known. Link data that were restored from
  // storage may lack them until the cloud has checked the session.
  if (links[0]?.mqttUser) gw_initMQTT(mainGwId, links, logResult('cloud'))
  if (isWifi) gw_loginLan(userinfo.uid ?? '', innerIp, mainGwId, '', logResult('home'))
}

/** Retries until the cloud can be reached, then reconnects the gateway links. */
export async function probeCloud() {
  clearTimeout(probe)
  try {
    const { ok } = await withTimeout(REPLY_TIMEOUT, fetch(config.cloudHost))
    if (ok) await restartLinks()
  } catch {
    clearTimeout(probe)
    probe = setTimeout(probeCloud, RETRY_DELAY)
  }
}

const hasMoved = (from: NetworkState, to: NetworkState) =>
  from.type !== to.type || (to.type === 'wifi' && from.ssid !== to.ssid)

function noticeNetwork(state: NetworkState) {
  if (!isConnected() || state.type === 'none') return
  if (isCameraHotspot(state.ssid)) return
  if (last && hasMoved(last, state)) void probeCloud()
  last = state
}

const handleReport = debounce(noticeNetwork, SETTLED)

/**
 * Reconnects the gateway links when the phone changes networks. Does nothing before the user has
 * accepted the privacy terms.
 */
export async function registerWifiListener() {
  if (await hasConsent()) network.onChange(handleReport)
}
