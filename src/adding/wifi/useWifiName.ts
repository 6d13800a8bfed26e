import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useRef } from 'react'
import { AppState, Platform } from 'react-native'

import { hasConsent } from '@/app/utils/consent'
import { lan_str, type TextKey } from '@/i18n'
import { TovikSDKManager } from '@/platform/bridge'
import { location } from '@/platform/location'
import { network } from '@/platform/network'
import { UI, useIsMounted } from '@/ui'

const showToast = (key: TextKey) => UI.Toast(lan_str(key), 3000, true, 'bottom')

/**
 * On Android, tells the app's native SDK that the location permission is granted, if it is. This
 * has to be repeated each time the Wi-Fi name is read. The permission is only checked, not
 * requested, as a request would send the app to the background.
 */
async function notifyPermissionGranted() {
  if (Platform.OS === 'android' && (await location.isAllowed()))
    TovikSDKManager.checkFloatWindowOpen()
}

/**
 * Requests the location permission and returns the name of the phone's Wi-Fi: phones only reveal
 * the name to apps with that permission.
 */
async function askForName() {
  if (Platform.OS === 'web' || !(await location.ask())) return undefined
  void notifyPermissionGranted()
  return (await network.freshState()).ssid
}

/**
 * Calls `onName` with the name of the phone's Wi-Fi, and again after each change. The name is read
 * when the page or the app comes to the foreground. If the location permission is missing, it is
 * requested once.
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
    // Only report a changed name, so that a name typed by the user stays until the phone changes
    // its Wi-Fi.
    if (name !== last.current) latest.current(name)
    last.current = name
    return true
  }, [])

  const read = useCallback(async () => {
    if (!(await hasConsent())) return
    void notifyPermissionGranted()
    const { type, ssid } = await network.freshState()
    if (!isOpen()) return
    if (type !== 'wifi') return showToast('house_no_wifi_2')
    if (reportName(ssid)) return
    const mayAsk = !hasAsked.current
    hasAsked.current = true
    const name = mayAsk ? await askForName() : undefined
    // No toast in browsers: the toast asks the user to grant the location permission, but browsers
    // don't reveal the Wi-Fi name even with that permission.
    if (isOpen() && !reportName(name) && Platform.OS !== 'web') showToast('device_lock_phone_gps')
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
