import { type SevMap, type SvcRecord, type TileRecord } from '@/app/store'
import { listsort } from '@/app/utils/listSort'

/** Which service types a tile of each kind gathers. */
const servicesOfKind: Partial<Record<number, string>> = {
  1: '1 30 26 52 53 85 86',
  2: '12 79',
  3: '3',
  4: '68',
  5: '2',
  6: '40',
  7: '34 4',
  8: '45 55 84 88',
  9: '9',
  10: '22',
  11: '7 8 6 15 16 23',
  12: '5',
  13: '35',
  14: '36',
  15: '37',
  16: '41',
  17: '42',
  18: '47',
  19: '46',
  20: '43',
  21: '49',
  22: '51',
  23: '54',
  24: '56',
  25: '60',
  26: '26 52 53',
  27: '75 76',
  28: '82',
  29: '83',
}

export interface Tile {
  tileId?: number
  zoneId?: string
  tileData?: TileRecord
}

/** The services that a tile can show, be they shown on it or not. */
export function filterSvcMap(sevmap: SevMap, { tileId = 0, zoneId = '', tileData }: Tile) {
  const types = new Set(servicesOfKind[tileId]?.split(' '))
  const isOfTile = ({ devId, ep }: SvcRecord) =>
    !tileData || tileData.svcs.some((svc) => svc.devId === devId && Number(svc.ep) === Number(ep))

  const services = Object.values(sevmap).filter(
    (record) => record.zone === zoneId && types.has(record.svcId) && isOfTile(record),
  )
  listsort(services, {
    category: 'ascending',
    addTime: 'ascending',
    devId: 'ascending',
    ep: 'ascending',
  })
  return services
}
