import { askHouse, changeFeatures, houseCmd } from '@/app/gateway/requests'
import { store, type SvcRecord } from '@/app/store'

/** So long a new tile may take to arrive after the gateway has agreed to it. */
const ARRIVAL = 5000

const tilesIn = (zoneId: string) => store.getState().devStore.tileInfo[zoneId]

/** Ends when the room's tiles have been read again. */
function arrival(zoneId: string, before: unknown) {
  return new Promise<void>((resolve) => {
    const end = () => {
      clearTimeout(timer)
      unsubscribe()
      resolve()
    }
    const timer = setTimeout(end, ARRIVAL)
    const unsubscribe = store.subscribe(() => tilesIn(zoneId) !== before && end())
    if (tilesIn(zoneId) !== before) end()
  })
}

function request(zoneId: string, services: SvcRecord[], name: string) {
  const [only, ...others] = services
  if (only && !others.length) {
    const ownTile = { endpoint: Number(only.ep), featureId: '8', attrId: '10', attrValue: 1 }
    const { devId } = only
    return changeFeatures(devId, ownTile)
  }
  const svcs = services.map(({ devId, ep }) => ({ devId, ep }))
  return askHouse(houseCmd('77', { zoneId, name, hide: false, svcs }))
}

/** One device gets a tile of its own, several get one together. True when the home has it. */
export async function createTile(
  zoneId: string,
  services: SvcRecord[],
  name: string,
): Promise<boolean> {
  const before = tilesIn(zoneId)
  const [{ status }] = await request(zoneId, services, name)
  if (status >= 0) await arrival(zoneId, before)
  return status >= 0
}
