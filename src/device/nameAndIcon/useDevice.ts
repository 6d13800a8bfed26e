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

/** Memoised: groups the services by device once per store change, however many components use it. */
const selectByDevice = cachedSelector(({ devStore }) => byDevice(devStore.sevmap))

/** All services of one device, sorted by endpoint. Re-renders only if this device changes. */
export const useDeviceRecords = (devId: string) =>
  useAppSelector(
    (state) => [...(selectByDevice(state).get(devId) ?? [])].sort((a, b) => a.ep - b.ep),
    shallowEqual,
  )

/**
 * Service that represents its device: the one that hosts the others (such as an IR blaster), else
 * the first.
 */
export const mainServiceOf = <Service extends Pick<SvcRecord, 'svcId'>>(services: Service[]) =>
  services.find(({ svcId }) => hostsOtherServices(svcId)) ?? services[0]

/** Icon of a device; falls back to the icon of its main service. */
export const iconOf = ({ devIcon, svcIcon }: SvcRecord) => devIcon || svcIcon || ''

export function useDevice(devId: string) {
  const records = useDeviceRecords(devId)
  const roomlist = useAppSelector(({ devStore }) => devStore.roomlist)
  const floorlist = useAppSelector(({ devStore }) => devStore.floorlist)
  const rooms = roomGroups(records, { roomlist, floorlist })
  const face = mainServiceOf(records)
  return { records, rooms, name: face?.devName ?? '', icon: face && iconOf(face) }
}
