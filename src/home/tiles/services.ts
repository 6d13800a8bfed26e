import { useMemo } from 'react'

import {
  sevKey,
  useAppSelector,
  type RootState,
  type SvcRecord,
  type TileRecord,
} from '@/app/store'
import { parseJson } from '@/app/store/values'
import { listsort, SERVICE_ORDER } from '@/app/utils/listSort'
import { tileKinds } from '@/app/utils/tileKinds'
import { isDeepEqual } from '@/ui/isDeepEqual'

import { isCombined, isKindTile, kindOf } from './tileSet'

/** A device can opt out of a group's tile: its `tileSet` then holds false for that tile. */
function isMember({ tileSet }: SvcRecord, zoneId: string, tile: number): boolean {
  const chosen = parseJson<Record<string, unknown>>(tileSet)?.[`${zoneId}_${tile}`]
  return [undefined, null, true, 1].includes(chosen as null)
}

/**
 * Creates a memoised selector of the devices that a tile shows and switches, in a fixed order. The
 * list stays the same object while the records of these devices are unchanged; other records of the
 * house aren't checked.
 */
export function makeSelectTileServices(zoneId: string, tile: TileRecord) {
  const kind = kindOf(tile)
  const types: readonly string[] = kind ? tileKinds[kind].services : []
  const keys = tile.svcs.map(({ devId, ep }) => sevKey(devId, ep))
  let lastRecords: (SvcRecord | undefined)[] = []
  let lastResult: SvcRecord[] = []

  const belongs = (service: SvcRecord | undefined): service is SvcRecord =>
    service?.zone === zoneId &&
    types.includes(service.svcId) &&
    (!isKindTile(tile) || Number(service.shortcut) === 1) &&
    (!isCombined(tile) || isMember(service, zoneId, tile.tile))

  return ({ devStore: { sevmap } }: RootState): SvcRecord[] => {
    if (
      lastRecords.length === keys.length &&
      keys.every((key, at) => sevmap[key] === lastRecords[at])
    )
      return lastResult
    lastRecords = keys.map((key) => sevmap[key])
    const found = lastRecords.filter(belongs)
    listsort(found, SERVICE_ORDER)
    const hasChanged =
      found.length !== lastResult.length ||
      found.some((one, at) => !isDeepEqual(one, lastResult[at]))
    if (hasChanged) lastResult = found
    return lastResult
  }
}

export function useTileServices(zoneId: string, tile: TileRecord) {
  const selectServices = useMemo(() => makeSelectTileServices(zoneId, tile), [zoneId, tile])
  return { services: useAppSelector(selectServices), selectServices }
}
