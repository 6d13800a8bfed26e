import { sendToGateway, houseCmd } from '@/app/gateway/requests'
import { type CloudHouse } from '@/app/sign-in/loginProcess'
import { loadAllHouses } from '@/house'

export interface HostHouse {
  house: CloudHouse
  gwId: string
}

/**
 * Gateways that can be the host: online, not the current one, and in a house where the user is an
 * administrator.
 */
export function possibleHosts(houses: CloudHouse[], currentId: string): HostHouse[] {
  return houses.flatMap((house) => {
    const gateway = house.devices?.[0]
    const canHost = Number(house.houseRole) === 0 && Number(gateway?.deviceState) === 1
    return gateway && canHost && gateway.deviceId !== currentId
      ? [{ house, gwId: gateway.deviceId }]
      : []
  })
}

export async function loadHosts(currentId: string): Promise<HostHouse[] | undefined> {
  const houses = await loadAllHouses()
  return houses && possibleHosts(houses, currentId)
}

export const isAddress = (text: string) =>
  /^\d{1,3}(\.\d{1,3}){3}$/.test(text) && text.split('.').every((part) => Number(part) <= 255)

/**
 * Links through the local network: sends the gateway the id and address of the host. The gateway
 * then connects to the host by itself.
 */
export async function linkNearby(gwid: string, gwip: string): Promise<boolean> {
  const [{ status }] = await sendToGateway(houseCmd('66', { gwid, gwip }))
  return status === 0
}

/**
 * Links through the cloud: asks the host to add the gateway. The app must already have switched to
 * the host's house.
 */
export async function linkFromHost(devId: string): Promise<boolean> {
  const [{ status }] = await sendToGateway(houseCmd('71', devId))
  return status === 1
}
