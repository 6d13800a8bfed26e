import { shallowEqual } from 'react-redux'

import { cachedSelector, useAppSelector, type SevMap, type SvcRecord } from '@/app/store'
import { hostsOtherServices } from '@/app/store/svcType'

import { roomGroups } from '../rooms/roomGroups'

export function byDevice(sevmap: SevMap) {
  const devices = new Map<string, SvcRecord[]>()
  for (const record of Object.values(sevmap)) {
    if (!record.devId) continue
    const records = devices.get(record.devId)
    if (records) records.push(record)
    else devices.set(record.devId, [record])
  }
  return devices
}

/** Walks through the home once for each of its changes, however many ask. */
const selectByDevice = cachedSelector(({ devStore }) => byDevice(devStore.sevmap))

/** All services of one device, by endpoint. Redraws for this device alone. */
export const useDeviceRecords = (devId: string) =>
  useAppSelector(
    (state) => [...(selectByDevice(state).get(devId) ?? [])].sort((a, b) => a.ep - b.ep),
    shallowEqual,
  )

/** The service that stands for its device: the first, or what plays all others. */
export const mainServiceOf = <Service extends Pick<SvcRecord, 'svcId'>>(services: Service[]) =>
  services.find(({ svcId }) => hostsOtherServices(svcId)) ?? services[0]

/** A device that was given no icon shows that of the service that stands for it. */
export const iconOf = ({ devIcon, svcIcon }: SvcRecord) => devIcon || svcIcon || ''

export function useDevice(devId: string) {
  const records = useDeviceRecords(devId)
  const roomlist = useAppSelector(({ devStore }) => devStore.roomlist)
  const floorlist = useAppSelector(({ devStore }) => devStore.floorlist)
  const rooms = roomGroups(records, { roomlist, floorlist })
  const face = mainServiceOf(records)
  return { records, rooms, name: face?.devName ?? '', icon: face && iconOf(face) }
}
