import { tryRequest, HttpClient, showCloudError } from '@/app/cloud'
import { sevKey, waitForState } from '@/app/store'
import { attribute } from '@/app/store/record'
import { sendCommands } from '@/device/commands'
import { lan_str } from '@/i18n'
import { TovikSDKEmitter } from '@/platform/bridge'
import { UI } from '@/ui'

import { Live, type Feed, type FeedOptions } from './feed'

const CALL_EVERY = 3000
const REGISTER_DELAY = 1000
const CALL_TIMEOUT = 120_000
/**
 * Timeout for the camera's attributes (ms): after the app's start they are loaded later than the
 * devices.
 */
const ATTRIBUTES_TIMEOUT = 10_000

/**
 * States of a call that the player reports: 5 when the camera has received the call, 7 when it is
 * connected.
 */
const [RINGING, CONNECTED] = [5, 7]

/** State to show for each error code that the lock may report when it starts its camera. */
const startErrors: Partial<Record<string, typeof Live.failed | typeof Live.noWifi>> = {
  2: Live.failed,
  3: Live.failed,
  4: Live.noWifi,
}

interface SipAccount {
  suid: string
  spassword: string
  sipDomain: string
  deviceDomain: string
}

/**
 * Live picture of a door lock's camera. The camera sleeps most of the time: the lock wakes it, then
 * the player calls it over SIP.
 */
export function openLockFeed({ record, player, show }: FeedOptions<'ZMCameraView'>): Feed {
  const { devId, ep, svcId } = record
  let camera = record
  let sipAccount: SipAccount | undefined
  let isRegistered = false
  let callInterval: ReturnType<typeof setInterval> | undefined
  let timer: ReturnType<typeof setTimeout> | undefined
  let isOpen = true

  const stopCalling = () => clearInterval(callInterval)
  function startCalling() {
    stopCalling()
    callInterval = setInterval(() => {
      void sendCommands(devId, Number(ep), [{ cmdId: '3' }])
      player.send('makeCall', attribute(camera, 1), sipAccount?.deviceDomain ?? '')
    }, CALL_EVERY)
  }
  function end(state: typeof Live.failed | typeof Live.noWifi) {
    stopCalling()
    show(state)
  }

  async function register() {
    if (!camera.attrId1) {
      const read = await waitForState(({ devStore }) => {
        const known = devStore.sevmap[sevKey(devId, ep)]
        return known?.attrId1 ? known : undefined
      }, ATTRIBUTES_TIMEOUT)
      camera = read ?? camera
      if (!isOpen) return
    }
    if (attribute(camera, 9) !== '1') return show(Live.noWifi)
    const reply = await tryRequest(
      HttpClient.get<SipAccount>('/iot/v7/user/lock/camera/sip', {
        deviceId: attribute(camera, 1),
      }),
    )
    if (!isOpen) return
    if (reply && reply.resultCode !== 0) showCloudError(reply.resultCode)
    const account = reply?.resultCode === 0 ? reply.data : undefined
    if (!account) return end(Live.failed)
    sipAccount = account
    const { suid, spassword, sipDomain } = account
    timer = setTimeout(
      () => player.send('registerUserSip', suid, spassword, sipDomain),
      REGISTER_DELAY,
    )
  }

  const reports = TovikSDKEmitter.addListener('svc_attrsChangeCallback', (report) => {
    if (report.devId !== devId) return
    const start = report.attrsInfo.find((item) => item.svcId === svcId && item.attrId === '10')
    const state = start && startErrors[String(start.attrValue)]
    if (state !== undefined) end(state)
  })

  return {
    play() {
      if (isRegistered) startCalling()
      else void register()
    },
    canCall() {
      isRegistered = true
      startCalling()
    },
    onPlayerState(code) {
      if (code === RINGING) stopCalling()
      // The connection was lost, but may recover: show "connecting".
      if (code === Live.connecting) show(code)
      if (code !== CONNECTED) return
      show(Live.playing)
      clearTimeout(timer)
      timer = setTimeout(() => {
        player.send('hangUpCamera')
        show(Live.failed)
        UI.Toast(lan_str('device_lock_out_time'), 3000, true, 'bottom')
      }, CALL_TIMEOUT)
    },
    giveUp: stopCalling,
    stop() {
      isOpen = false
      reports.remove()
      stopCalling()
      clearTimeout(timer)
      player.send('hangUpCamera')
    },
    snap: () => player.send('screenshot'),
  }
}
