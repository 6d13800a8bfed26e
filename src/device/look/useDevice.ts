import { useMemo } from 'react'
import { shallowEqual } from 'react-redux'

import { useAppSelector, type SvcRecord } from '@/app/store'
import { isPlayer } from '@/app/store/svcType'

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

/** The service that stands for its device: the first, or what plays all others. */
export const faceOf = <Service extends Pick<SvcRecord, 'svcId'>>(services: Service[]) =>
  services.find(({ svcId }) => isPlayer(svcId)) ?? services[0]

/** A device that was given no icon shows that of the service that stands for it. */
export const iconOf = ({ devIcon, svcIcon }: SvcRecord) => devIcon || svcIcon || ''

export function useDevice(devId: string) {
  const records = useDeviceRecords(devId)
  const roomlist = useAppSelector(({ devStore }) => devStore.roomlist)
  const floorlist = useAppSelector(({ devStore }) => devStore.floorlist)
  const rooms = useMemo(
    () => roomGroups(records, { roomlist, floorlist }),
    [records, roomlist, floorlist],
  )
  const face = faceOf(records)
  return { records, rooms, name: face?.devName ?? '', icon: face && iconOf(face) }
}
