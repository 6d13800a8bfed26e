import { useIsFocused } from '@react-navigation/native'
import { useEffect, useState } from 'react'

import { NavigationService, useReplacing } from '@/app/navigation'
import { endAfter, RELOAD_GRACE_PERIOD } from '@/app/utils/async'
import { useSecondsLeft, useTimer } from '@/ui'

import { claimDevice, useNewcomers } from './newcomers'
import { setUpParamsOf } from './setUp'

/**
 * Delay before the setup of a new device opens (ms). In the meantime, the app receives the
 * remaining records of the device, and other devices that were paired at the same time can join.
 */
const SETTLE_TIME = 5000

/** Whether the device is a door lock with a camera. If so, the user sets the camera's Wi-Fi next. */
const hasCamera = (devType: string) => ['Bc', 'Bn'].includes(devType)

interface JoinOptions {
  devType: string
  name: string
  /** Timestamp at which the wait ends; 0 waits without a limit. */
  endsAt: number
}

/**
 * Waits until a device of type `devType` has joined, then opens its setup. After the timeout, opens
 * the error page.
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

  // `claimDevice` has removed the devices from `joined`: keep `hasJoined` true while this page
  // closes.
  return { hasJoined: hasJoined || (isSettled && !isFocused), secondsLeft }
}
