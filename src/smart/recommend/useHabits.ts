import { useCallback, useEffect, useState } from 'react'

import { houseCmd, reaskHouse } from '@/app/gateway/requests'
import { useAppSelector } from '@/app/store'
import { tellFailure } from '@/device'

/** Where the user sleeps, and when; times are written "07:00:00". */
export interface SceneRecommInfo {
  recommRoom: string
  recommWakeup: string
  recommSleep: string
}

const unknown: SceneRecommInfo = { recommRoom: '', recommWakeup: '', recommSleep: '' }

/**
 * The habits that the home knows of, once it `isAsked`; `store` is done once the home has taken them, and
 * tells when it hasn't.
 */
export function useHabits() {
  const rooms = useAppSelector(({ devStore }) => devStore.roomlist)
  const [habits, setHabits] = useState(unknown)
  const [isRead, setRead] = useState(false)
  const [isAsked, setAsked] = useState(false)

  useEffect(() => {
    void reaskHouse(houseCmd('44')).then(([{ status, content }]) => {
      setAsked(true)
      if (status !== 0) return
      setHabits({ ...unknown, ...(content as Partial<SceneRecommInfo> | undefined) })
      setRead(true)
    })
  }, [])
  const store = useCallback(async (next: SceneRecommInfo) => {
    const [{ status }] = await reaskHouse(houseCmd('43', next))
    if (status === 0) setHabits(next)
    else tellFailure(status)
    return status === 0
  }, [])

  const bedroom = rooms.find(({ zoneId }) => zoneId === habits.recommRoom)
  const isComplete = !!bedroom && !!habits.recommWakeup && !!habits.recommSleep
  return { habits, isRead, isAsked, isComplete, bedroom, store }
}
