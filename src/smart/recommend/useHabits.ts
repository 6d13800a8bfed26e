import { useCallback, useEffect, useState } from 'react'

import { askHouse, houseCmd } from '@/app/gateway/requests'
import { useAppSelector } from '@/app/store'

/** Where the user sleeps, and when; times are written "07:00:00". */
export interface SceneRecommInfo {
  recommRoom: string
  recommWakeup: string
  recommSleep: string
}

const unknown: SceneRecommInfo = { recommRoom: '', recommWakeup: '', recommSleep: '' }

/** The habits that the home knows of; `store` is done once the home has taken them. */
export function useHabits() {
  const rooms = useAppSelector(({ devStore }) => devStore.roomlist)
  const [habits, setHabits] = useState(unknown)
  const [isRead, setRead] = useState(false)

  useEffect(() => {
    void askHouse(houseCmd('44')).then(([{ status, content }]) => {
      if (status !== 0) return
      setHabits({ ...unknown, ...(content as Partial<SceneRecommInfo> | undefined) })
      setRead(true)
    })
  }, [])
  const store = useCallback(async (next: SceneRecommInfo) => {
    const [{ status }] = await askHouse(houseCmd('43', next))
    if (status === 0) setHabits(next)
    return status === 0
  }, [])

  const bedroom = rooms.find(({ zoneId }) => zoneId === habits.recommRoom)
  const isComplete = !!bedroom && !!habits.recommWakeup && !!habits.recommSleep
  return { habits, isRead, isComplete, bedroom, store }
}
