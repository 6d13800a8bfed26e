import { useCallback } from 'react'
import { shallowEqual } from 'react-redux'

import { useAppSelector, type RootState, type SevMap, type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'

const none: SvcRecord[] = []

/**
 * Creates a selector that finds the services of a room. All rooms share one index of the device
 * map, rebuilt only when the map changes. A room's list stays the same object while its own
 * services are unchanged.
 */
export function servicesByRoom(isWanted: (record: SvcRecord) => boolean) {
  let source: SevMap | undefined
  let rooms = new Map<string, SvcRecord[]>()

  return (sevmap: SevMap, zoneId: string): SvcRecord[] => {
    if (sevmap !== source) {
      const former = rooms
      rooms = new Map()
      for (const record of Object.values(sevmap)) {
        if (!record.zone || !isWanted(record)) continue
        const zone = String(record.zone)
        const list = rooms.get(zone)
        if (list) list.push(record)
        else rooms.set(zone, [record])
      }
      for (const [zone, list] of rooms) {
        const old = former.get(zone)
        if (old && shallowEqual(old, list)) rooms.set(zone, old)
      }
      source = sevmap
    }
    return rooms.get(String(zoneId)) ?? none
  }
}

const environment = new Set<string>([
  SvcType.svcTemperatureSensor,
  SvcType.svcHumiditySensor,
  SvcType.svcLightSensor,
  SvcType.svcCO2Detector,
  SvcType.svcVOCDetector,
  SvcType.svcFormaldehydeDetector,
  SvcType.svcNH3Detector,
  SvcType.svcH2SDetector,
])

export const wallPanels = { gwq48: 'S', gwq49: 'X' } as const

const isPanel = ({ svcId, devType }: SvcRecord) =>
  svcId === SvcType.svcSmartScreen && devType in wallPanels

/** Environment sensors and wall panels share one index, since building it traverses all devices. */
const servicesOf = servicesByRoom(
  (record) => (Number(record.shortcut) === 1 && environment.has(record.svcId)) || isPanel(record),
)

/** Services shown on a room's card: the sensors selected for its readings, and its wall panels. */
export const useRoomServices = (zoneId: string) =>
  useAppSelector(({ devStore }) => servicesOf(devStore.sevmap, zoneId))

export const useWallPanels = (zoneIds: string[]) =>
  useAppSelector(
    useCallback(
      ({ devStore }: RootState) =>
        zoneIds.flatMap((zoneId) => servicesOf(devStore.sevmap, zoneId).filter(isPanel)),
      [zoneIds],
    ),
    shallowEqual,
  )
