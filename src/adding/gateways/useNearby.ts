import { useEffect, useRef, useState } from 'react'

import { TovikSDKEmitter, TovikSDKManager, type BridgeEvents } from '@/platform/bridge'

export type NearbyGateway = BridgeEvents['dev_scanLanDevCallback']['device']

/**
 * Delay between the first response and the display of the list (ms): other gateways respond in the
 * meantime, so the list doesn't jump.
 */
const COLLECT_TIME = 3000
const SEARCH_TIMEOUT = 10_000

/**
 * Converts a gateway that was found in the Wi-Fi to the field names that the cloud and the pages
 * for adding gateways use.
 */
export const toNewGateway = ({ devId: deviceId, devType, devName: deviceName }: NearbyGateway) => ({
  deviceId,
  devType,
  deviceName,
})

/**
 * Searches the phone's Wi-Fi for gateways and returns them. The list stays empty until the first
 * responses have been collected. If no gateway responds before the timeout, `onNothing` is called.
 */
export function useNearby(onNothing?: () => void) {
  const [found, setFound] = useState<NearbyGateway[]>([])
  const [isGathered, setGathered] = useState(false)
  const isAny = found.length > 0
  const latestOnNothing = useRef(onNothing)

  useEffect(() => {
    const answers = TovikSDKEmitter.addListener('dev_scanLanDevCallback', ({ device }) =>
      setFound((all) => (all.some(({ devId }) => devId === device.devId) ? all : [...all, device])),
    )
    TovikSDKManager.dev_scanLanDeviceList()
    return () => answers.remove()
  }, [])

  useEffect(() => {
    const timer = isAny
      ? setTimeout(() => setGathered(true), COLLECT_TIME)
      : setTimeout(() => latestOnNothing.current?.(), SEARCH_TIMEOUT)
    return () => clearTimeout(timer)
  }, [isAny])

  return isGathered ? found : []
}
