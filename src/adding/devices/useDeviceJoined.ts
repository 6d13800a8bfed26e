import { useIsFocused } from '@react-navigation/native'
import { useEffect, useState } from 'react'

import { NavigationService, useReplacing } from '@/app/navigation'
import { endAfter, RELOAD_GRACE_PERIOD } from '@/app/utils/async'
import { useSecondsLeft, useTimer } from '@/ui'

import { claimDevice, useNewcomers } from './newcomers'
import { setUpParamsOf } from './setUp'

/** Its records come in meanwhile, and others that were paired in the same moment. */
const SETTLE_TIME = 5000

/** Their Wi-Fi is set next. */
const hasCamera = (devType: string) => ['Bc', 'Bn'].includes(devType)

interface ArrivalOptions {
  devType: string
  name: string
  /** Until when it is waited for; without it, for as long as it takes. */
  endsAt: number
}

/** Waits until a device of the type has joined, and goes on with it; else tells of the failure. */
export function useDeviceJoined({ devType, name, endsAt }: ArrivalOptions) {
  const replace = useReplacing()
  const isFocused = useIsFocused()
  const left = useSecondsLeft(endsAt)
  const arrived = useNewcomers(devType)
  const hasCome = arrived.length > 0
  const timer = useTimer()
  const [isSettled, setSettled] = useState(false)
  const [endedAt, setEndedAt] = useState(0)
  const isOver = endsAt > 0 && endedAt === endsAt

  useEffect(() => {
    if (endsAt) return endAfter(endsAt - Date.now(), () => setEndedAt(endsAt), RELOAD_GRACE_PERIOD)
  }, [endsAt])

  useEffect(() => {
    if (hasCome) timer.start(() => setSettled(true), SETTLE_TIME)
  }, [hasCome, timer])

  useEffect(() => {
    if (!isFocused) return
    const [devId] = arrived
    if (isSettled && devId) {
      claimDevice(arrived)
      if (arrived.length > 1) return replace('ZMSetSvcInfo', setUpParamsOf(arrived))
      replace('Device_Add_Success', { devId, deviceName: name })
      if (hasCamera(devType))
        NavigationService.navigate('Device_InputWifiView', { devId, devType, deviceName: name })
    } else if (isOver && !hasCome) replace('Device_Add_Fail', { devType })
  }, [arrived, devType, hasCome, isFocused, isOver, isSettled, name, replace])

  // Those that were led in are no longer awaited, while the page is still on its way out.
  return { hasCome: hasCome || (isSettled && !isFocused), left }
}
