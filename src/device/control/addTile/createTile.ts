import { requestTiles } from '@/app/gateway/houseLists'
import {
  sendToGateway,
  changeFeatures,
  currentGatewayId,
  houseCmd,
  NO_ANSWER,
} from '@/app/gateway/requests'
import { sevKey, store, waitForState, type SvcRecord, type TileSet } from '@/app/store'

/** So long a new tile may take to arrive after the gateway has agreed to it. */
const TILE_TIMEOUT = 5000

const tilesIn = (zoneId: string) => store.getState().devStore.tileInfo[zoneId]

function request(zoneId: string, services: SvcRecord[], name: string) {
  const [only, ...others] = services
  if (only && !others.length) {
    const ownTile = { endpoint: Number(only.ep), featureId: '8', attrId: '10', attrValue: 1 }
    const { devId } = only
    return changeFeatures(devId, ownTile)
  }
  const svcs = services.map(({ devId, ep }) => ({ devId, ep }))
  return sendToGateway(houseCmd('77', { zoneId, name, hide: false, svcs }))
}

/** Whether a tile with just these devices has come to the room since then. */
function hasArrived(zoneId: string, services: SvcRecord[], before: TileSet | undefined) {
  const all = ({ tiles, cbTiles = [] }: TileSet) => [...tiles, ...cbTiles]
  const known = new Set((before ? all(before) : []).map(({ tile }) => tile))
  const keysOf = (devices: { devId: string; ep: number }[]) =>
    devices.map(({ devId, ep }) => sevKey(devId, ep)).join()
  const now = tilesIn(zoneId)
  return (
    !!now &&
    all(now).some(({ tile, svcs }) => !known.has(tile) && keysOf(svcs) === keysOf(services))
  )
}

/**
 * One device gets a tile of its own, several get one together. When no answer came, the home itself is
 * looked at, as it may have made the tile all the same.
 */
export async function createTile(
  zoneId: string,
  services: SvcRecord[],
  name: string,
): Promise<'made' | 'refused' | 'unanswered'> {
  const before = tilesIn(zoneId)
  const [{ status }] = await request(zoneId, services, name)
  if (status < 0 && status !== NO_ANSWER) return 'refused'
  if (status === NO_ANSWER && !(await requestTiles([{ zoneId }], currentGatewayId())))
    return 'unanswered'
  // The room's tiles are read again.
  await waitForState(() => tilesIn(zoneId) !== before || undefined, TILE_TIMEOUT)
  return status >= 0 || hasArrived(zoneId, services, before) ? 'made' : 'unanswered'
}
