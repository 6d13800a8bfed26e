import { type SearchOperations } from '../../../src/platform/bridge/types'
import { spareGateway } from '../../cloud/spareGateways'
import { asText } from '../../values'
import { type CallContext, type Library } from './library'

/**
 * Gateways that are found in every network: free ones of each size, one of the old generation, and
 * one of another house.
 */
const always = ['GW2025000001', 'GW2025000002', 'GW2025000004', 'GW2025000019', 'D0CF5E0A1B2D']

/** Reply of a gateway to the search in the local network. */
function found({ world }: CallContext, devId: string, place: number) {
  const house = world.ownerOf(devId)
  const known = house?.devices.get(devId)
  const spare = spareGateway(devId)
  const devType = known?.facts.devType ?? spare?.subType
  // A gateway without a network can't be found.
  if (!devType || (!known && spare?.deviceState === '0')) return []
  return [
    {
      devId,
      host: `192.168.1.${100 + place}`,
      devType,
      devName: known?.facts.devName ?? `Gateway ${devId.slice(-4)}`,
      bind: known ? 1 : 0,
      protocol: spare?.v6ExistState ? 3 : 4,
    },
  ]
}

/** SSIDs of the hotspots that cameras and mini gateways open for their setup. */
const hotspot = /^(DAP-|TF1D-|Mini_|Pelvaron_)/

export const search: Library<SearchOperations> = {
  /** The replies of the gateways arrive one by one. The first gateway replies twice. */
  dev_scanLanDeviceList: (_, context) => {
    const { world, uid, tell } = context
    const own = world.houses.of(uid).map(({ gwId }) => gwId)
    const all = [...new Set([...own, ...(world.nearbyGateways.get(uid) ?? []), ...always])]
    const answers = all.flatMap((devId, place) => found(context, devId, place))
    for (const [place, device] of [...answers, ...answers.slice(0, 1)].entries())
      setTimeout(() => tell('dev_scanLanDevCallback', { device }), 300 * (place + 1)).unref()
  },
  autoConnectWifi: ([ssid, password]) => ({
    status: hotspot.test(asText(ssid)) && asText(password) ? 'succes' : 'fail',
  }),
}
