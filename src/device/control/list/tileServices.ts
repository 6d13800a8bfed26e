import { type SevMap, type SvcRecord, type TileRecord } from '@/app/store'
import { listsort, SERVICE_ORDER } from '@/app/utils/listSort'
import { tileKinds, type TileKind } from '@/app/utils/tileKinds'

export interface Tile {
  tileId?: number
  zoneId?: string
  tileData?: TileRecord
}

/**
 * All services that belong to a tile, including those that the user hasn't marked with a star. The
 * tile on the home screen leaves these out.
 */
export function filterSvcMap(sevmap: SevMap, { tileId = 0, zoneId = '', tileData }: Tile) {
  const types = tileKinds[tileId as TileKind]?.services ?? []
  const isOfTile = ({ devId, ep }: SvcRecord) =>
    !tileData || tileData.svcs.some((svc) => svc.devId === devId && Number(svc.ep) === Number(ep))

  const services = Object.values(sevmap).filter(
    (record) => record.zone === zoneId && types.includes(record.svcId) && isOfTile(record),
  )
  listsort(services, SERVICE_ORDER)
  return services
}
