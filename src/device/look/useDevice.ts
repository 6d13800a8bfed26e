import { useMemo } from 'react'
import { shallowEqual } from 'react-redux'

import { useAppSelector, type SvcRecord } from '@/app/store'

import { roomGroups } from '../rooms/roomGroups'

/** All services of one device, by endpoint. Redraws for this device alone. */
export const useDeviceRecords = (devId: string) =>
  useAppSelector(
    ({ devStore }) =>
      Object.values(devStore.sevmap)
        .filter((record) => record.devId === devId)
        .sort((a, b) => a.ep - b.ep),
    shallowEqual,
  )

/** A device that was given no icon shows that of its first service. */
export const iconOf = ({ devIcon, svcIcon }: SvcRecord) => devIcon || svcIcon || ''

export function useDevice(devId: string) {
  const records = useDeviceRecords(devId)
  const roomlist = useAppSelector(({ devStore }) => devStore.roomlist)
  const floorlist = useAppSelector(({ devStore }) => devStore.floorlist)
  const rooms = useMemo(
    () => roomGroups(records, { roomlist, floorlist }),
    [records, roomlist, floorlist],
  )
  const [first] = records
  return { records, rooms, name: first?.devName ?? '', icon: first && iconOf(first) }
}
