import { houseCmd } from '@/app/gateway/houseLists'
import { store, type SvcRecord } from '@/app/store'
import { TovikSDKManager } from '@/platform/bridge'

import { accepted } from '../requests'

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

function request(gwId: string, zoneId: string, services: SvcRecord[], name: string) {
  const [only, ...others] = services
  if (only && !others.length) {
    const ownTile = { endpoint: Number(only.ep), featureId: '8', attrId: '10', attrValue: 1 }
    const { devId } = only
    return accepted(devId, 1, TovikSDKManager.dev_updateFeaturesRequest(devId, [ownTile]))
  }
  const svcs = services.map(({ devId, ep }) => ({ devId, ep }))
  const command = houseCmd('77', { zoneId, name, hide: false, svcs })
  return accepted(gwId, 1, TovikSDKManager.dev_svcCmdsRequest(gwId, [command]))
}

/** One device gets a tile of its own, several get one together. True when the home has it. */
export async function createTile(
  gwId: string,
  zoneId: string,
  services: SvcRecord[],
  name: string,
): Promise<boolean> {
  const before = tilesIn(zoneId)
  const [isTaken] = await request(gwId, zoneId, services, name)
  if (isTaken) await arrival(zoneId, before)
  return !!isTaken
}
