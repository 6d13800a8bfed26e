import { requestTiles } from '@/app/gateway/houseLists'
import {
  sendToGateway,
  changeFeatures,
  currentGatewayId,
  houseCmd,
  NO_ANSWER,
} from '@/app/gateway/requests'
import { sevKey, store, waitForState, type SvcRecord, type TileSet } from '@/app/store'

/** Timeout (ms) for a new tile to appear after the gateway has accepted it. */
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

/**
 * True if the room has a tile with exactly these devices that wasn't in `before`, the earlier list
 * of tiles.
 */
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
 * Creates a custom tile: a single device gets its own tile, several devices share one. After a
 * timeout, loads the room's tiles to see whether the tile was created nevertheless.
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
  // Wait until the store has the room's new list of tiles.
  await waitForState(() => tilesIn(zoneId) !== before || undefined, TILE_TIMEOUT)
  return status >= 0 || hasArrived(zoneId, services, before) ? 'made' : 'unanswered'
}
