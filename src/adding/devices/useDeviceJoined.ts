import { useIsFocused } from '@react-navigation/native'
import { useEffect, useState } from 'react'

import { NavigationService, useReplacing } from '@/app/navigation'
import { endAfter, RELOAD_GRACE_PERIOD } from '@/app/utils/async'
import { useSecondsLeft, useTimer } from '@/ui'

import { claimDevice, useNewcomers } from './newcomers'
import { setUpParamsOf } from './setUp'

/**
 * Time for the device's remaining records, and for devices paired at the same moment, to arrive
 * (ms).
 */
const SETTLE_TIME = 5000

/** Whether the device is a door lock with a camera: then the Wi-Fi of that camera is set next. */
const hasCamera = (devType: string) => ['Bc', 'Bn'].includes(devType)

interface JoinOptions {
  devType: string
  name: string
  /** Timestamp at which the wait ends; 0 waits without a limit. */
  endsAt: number
}

/**
 * Waits until a device of the type has joined, then opens its setup; after the timeout it opens the
 * error page.
 */
export function useDeviceJoined({ devType, name, endsAt }: JoinOptions) {
  const replace = useReplacing()
  const isFocused = useIsFocused()
  const secondsLeft = useSecondsLeft(endsAt)
  const joined = useNewcomers(devType)
  const hasJoined = joined.length > 0
  const timer = useTimer()
  const [isSettled, setSettled] = useState(false)
  const [endedAt, setEndedAt] = useState(0)
  const isOver = endsAt > 0 && endedAt === endsAt

  useEffect(() => {
    if (endsAt) return endAfter(endsAt - Date.now(), () => setEndedAt(endsAt), RELOAD_GRACE_PERIOD)
  }, [endsAt])

  useEffect(() => {
    if (hasJoined) timer.start(() => setSettled(true), SETTLE_TIME)
  }, [hasJoined, timer])

  useEffect(() => {
    if (!isFocused) return
    const [devId] = joined
    if (isSettled && devId) {
      claimDevice(joined)
      if (joined.length > 1) return replace('ZMSetSvcInfo', setUpParamsOf(joined))
      replace('Device_Add_Success', { devId, deviceName: name })
      if (hasCamera(devType))
        NavigationService.navigate('Device_InputWifiView', { devId, devType, deviceName: name })
    } else if (isOver && !hasJoined) replace('Device_Add_Fail', { devType })
  }, [joined, devType, hasJoined, isFocused, isOver, isSettled, name, replace])

  // `claimDevice` removes the devices from `joined`: continue to report success while this page
  // closes.
  return { hasJoined: hasJoined || (isSettled && !isFocused), secondsLeft }
}
