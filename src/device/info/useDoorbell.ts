/*
 * Tracks the version of one video doorbell and runs its upgrade through SDK events. The effect
 * adds its listener before it logs in, so the response can't be missed; the login leads to a
 * device list, which tells if an upgrade is on offer. `upgrade` starts at once or, for a doorbell
 * with a battery, wakes it until a `devst` event lets the listener send the request. The
 * confirming event ends the upgrade and, on success, refreshes the version. `upgrade` and the
 * listener share the timer and the flag through refs.
 */
import { useEffect, useRef, useState } from 'react'

import { askDoorbell } from '@/app/gateway/askDoorbell'
import { currentGatewayId } from '@/app/gateway/requests'
import { type SvcRecord } from '@/app/store'
import { lan_str } from '@/i18n'
import { TovikSDKEmitter, TovikSDKManager } from '@/platform/bridge'
import { UI, useQuery } from '@/ui'

/**
 * `attrId4` of doorbells with a battery. They sleep, and have to be woken before they accept
 * commands.
 */
const BATTERY = '66'
const WAKE_INTERVAL = 2000

const showToast = (text: string) => UI.Toast(text, 1000, false, 'bottom')

interface KnownDoorbell {
  bid?: unknown
  remoteupg?: unknown
}

async function readBatteryVersion(bid: string): Promise<string | undefined> {
  const response = await TovikSDKManager.equesGetEquesCE200NPirUrl(bid, 'basics')
  const { code, state } = response.EquesCE200NData ?? {}
  return code === 0 ? state?.sw_version : undefined
}

/** Software version and upgrade of a video doorbell, through the SDK of its own cloud service. */
export function useDoorbell({ devId, attrId4, attrId5 }: SvcRecord) {
  const role = String(attrId4 ?? '')
  const bid = String(attrId5 || devId)
  const hasBattery = role === BATTERY
  // Gives the query a key just for doorbells with a battery; the others get their version from
  // `askVersion`.
  const battery = useQuery(hasBattery ? bid : undefined, readBatteryVersion)
  const [toldVersion, setVersion] = useState('')
  const version = hasBattery ? (battery.data ?? '') : toldVersion
  const { refetch } = battery
  const [hasUpgrade, setHasUpgrade] = useState(false)
  const wakeTimer = useRef<ReturnType<typeof setInterval>>(undefined)
  /**
   * True while this doorbell is being upgraded. Responses to upgrades don't say which doorbell they
   * are about, so they are ignored at any other time.
   */
  const isUpgrading = useRef(false)

  useEffect(() => {
    // Set by the login event and needed for the upgrade request. It belongs to one run of the
    // effect, and each run logs in again.
    let uid = ''
    const stopWaking = () => {
      clearInterval(wakeTimer.current)
      wakeTimer.current = undefined
    }

    let isMounted = true
    // `isMounted` drops an answer that arrives after the cleanup, so a slow one for a former
    // doorbell can't replace the current version.
    const askVersion = () =>
      void askDoorbell(devId).then((info) => isMounted && setVersion(String(info?.rev ?? '')))

    function finishUpgrade(isDone: boolean) {
      if (!isUpgrading.current) return
      isUpgrading.current = false
      showToast(lan_str(isDone ? 'smart_set_success' : 'smart_set_failure'))
      // After a failure the offer stays, so the user can try again.
      if (!isDone) return
      setHasUpgrade(false)
      if (hasBattery) refetch()
      else askVersion()
    }

    const events = TovikSDKEmitter.addListener('equesMessageResponse', ({ result }) => {
      const value = result.value as { val?: unknown } | undefined
      if (result.method === 'login') {
        uid = String(result.uid)
        TovikSDKManager.equesGetDeviceList()
      } else if (result.method === 'bdylist') {
        // A list without this doorbell leaves `hasUpgrade` as it was. Both 1 and 2 count as an
        // offer, also as text, since `Number` converts them.
        const own = ((result.onlines ?? []) as KnownDoorbell[]).find((one) => one.bid === bid)
        if (own) setHasUpgrade([1, 2].includes(Number(own.remoteupg)))
      } else if (result.method === 'update_confirm_r700') {
        finishUpgrade(Number(value?.val) === 0)
      } else if (result.method === 'devst' && result.bid === devId && Number(result.stat) === 1) {
        // A running timer means that an upgrade waits for the doorbell to wake; without one, the
        // event is ignored. Stopping the timer before the request keeps a second event from
        // sending it twice.
        if (!wakeTimer.current) return
        stopWaking()
        TovikSDKManager.equesNotifyCE200NDevUpgrade(devId, Number(result.role), uid)
      }
    })
    TovikSDKManager.equesSdkLoginWithUserName(currentGatewayId())
    if (role && !hasBattery) askVersion()
    return () => {
      isMounted = false
      events.remove()
      stopWaking()
    }
  }, [refetch, bid, devId, hasBattery, role])

  async function upgrade() {
    const isSure = await UI.confirm({
      title: lan_str('house_new_version'),
      bodyText: `${lan_str('update_tip')}\n${lan_str('current_version')}${version}`,
      confirmLabelText: lan_str('upgrade'),
    })
    if (!isSure) return
    // Set before any request goes out, so that a quick response isn't ignored.
    isUpgrading.current = true
    showToast(lan_str('updating_tip'))
    if (!hasBattery) return TovikSDKManager.equesNotifyDevUpgrade(devId)
    // Stops the timer of an earlier press. Its id is overwritten below, after which nothing could
    // stop it.
    clearInterval(wakeTimer.current)
    const wake = () => TovikSDKManager.equesWake_Up(devId)
    wakeTimer.current = setInterval(wake, WAKE_INTERVAL)
    // The interval first fires after 2 seconds, so the first call is made here.
    wake()
  }

  return { version, hasUpgrade, upgrade }
}
