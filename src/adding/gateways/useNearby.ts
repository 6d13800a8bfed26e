import { useEffect, useRef, useState } from 'react'

import { TovikSDKEmitter, TovikSDKManager, type BridgeEvents } from '@/platform/bridge'

export type NearbyGateway = BridgeEvents['dev_scanLanDevCallback']['device']

/** The others are given time to answer, so that the list doesn't jump. */
const COLLECT_TIME = 3000
const SEARCH_TIMEOUT = 10_000

/** As the cloud and the pages that add it name it. */
export const toNewGateway = ({ devId: deviceId, devType, devName: deviceName }: NearbyGateway) => ({
  deviceId,
  devType,
  deviceName,
})

/** Gateways that answer in the phone's Wi-Fi; none while they are gathered. */
export function useNearby(onNothing?: () => void) {
  const [found, setFound] = useState<NearbyGateway[]>([])
  const [isGathered, setGathered] = useState(false)
  const isAny = found.length > 0
  const tellNothing = useRef(onNothing)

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
      : setTimeout(() => tellNothing.current?.(), SEARCH_TIMEOUT)
    return () => clearTimeout(timer)
  }, [isAny])

  return isGathered ? found : []
}
