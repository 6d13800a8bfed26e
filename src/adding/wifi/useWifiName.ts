import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useRef } from 'react'
import { AppState, Platform } from 'react-native'

import { hasConsent } from '@/app/utils/consent'
import { lan_str, type TextKey } from '@/i18n'
import { TovikSDKManager } from '@/platform/bridge'
import { location } from '@/platform/location'
import { network } from '@/platform/network'
import { UI, useIsMounted } from '@/ui'

const tell = (key: TextKey) => UI.Toast(lan_str(key), 3000, true, 'bottom')

/** Android's library wants to hear of it each time. To ask again would take the app from the front. */
async function notifyPermissionGranted() {
  if (Platform.OS === 'android' && (await location.isAllowed()))
    TovikSDKManager.checkFloatWindowOpen()
}

/** Phones name their Wi-Fi only to who may know where they are. */
async function askForName() {
  if (Platform.OS === 'web' || !(await location.ask())) return undefined
  void notifyPermissionGranted()
  return (await network.freshState()).ssid
}

/**
 * Tells which Wi-Fi the phone is in, and each other one that it moves to. It is read when the page or the app
 * comes to the front; the user is asked for his leave once.
 */
export function useWifiName(onName: (name: string) => void, isWanted = true) {
  const latest = useRef(onName)
  useEffect(() => {
    latest.current = onName
  })
  const last = useRef<string>(undefined)
  const hasAsked = useRef(false)
  const isOpen = useIsMounted()

  const reportName = useCallback((name: string | undefined) => {
    if (!name || name === '<unknown ssid>') return false
    // What the user has written instead stays until the phone moves.
    if (name !== last.current) latest.current(name)
    last.current = name
    return true
  }, [])

  const read = useCallback(async () => {
    if (!(await hasConsent())) return
    void notifyPermissionGranted()
    const { type, ssid } = await network.freshState()
    if (!isOpen()) return
    if (type !== 'wifi') return tell('house_no_wifi_2')
    if (reportName(ssid)) return
    const mayAsk = !hasAsked.current
    hasAsked.current = true
    const name = mayAsk ? await askForName() : undefined
    // A browser has no such leave to give.
    if (isOpen() && !reportName(name) && Platform.OS !== 'web') tell('device_lock_phone_gps')
  }, [isOpen, reportName])

  useFocusEffect(
    useCallback(() => {
      if (!isWanted) return
      void read()
      const returns = AppState.addEventListener('change', (state) => {
        if (state === 'active') void read()
      })
      const forget = network.onChange(({ ssid }) => void reportName(ssid))
      return () => {
        returns.remove()
        forget()
      }
    }, [isWanted, read, reportName]),
  )
}
