import { type Device } from '../gateway/device'
import { type Gateway } from '../gateway/gateway'
import { shareDevice } from '../gateway/sharing'
import { Refusal } from '../refusal'
import { type Call, type Routes } from './call'
import { code } from './codes'

/** Houses of the user that have the device, the current one first. */
function holders(call: Call): { gateway: Gateway; device: Device }[] {
  const { world, account } = call
  const houses = world.houses.of(account.uid)
  const inUse = houses.filter(({ houseId }) => houseId === account.houseId)
  const found = [...new Set([...inUse, ...houses])].flatMap(({ gwId }) => {
    const gateway = world.gateways.get(gwId)
    const device = gateway?.devices.get(call.text('deviceId'))
    return gateway && device ? [{ gateway, device }] : []
  })
  if (!found.length) throw new Refusal(code.deviceUnknown)
  return found
}

/**
 * Returns the user's house that owns the device. Throws if there is none, or if the user isn't its
 * administrator.
 */
function owned(call: Call) {
  const own = holders(call).find(({ device }) => !device.sharedFrom)
  const house = own && call.world.houses.byGateway(own.gateway.gwId)
  if (!house) throw new Refusal(code.notAllowed)
  call.world.houses.forAdministrator(house.houseId, call.account.uid)
  return own
}

function share(call: Call) {
  const { world } = call
  const { gateway, device } = owned(call)
  const service = device.services.get(Number(call.text('epNum')))
  const shareGwId = call.text('shareGwId')
  const other = world.gateways.get(shareGwId)
  const isChild = [...world.gateways.values()].some(
    ({ gwId, devices }) => gwId !== shareGwId && devices.has(shareGwId),
  )
  if (isChild) throw new Refusal(code.sharedWithChild)
  if (!other || !service) throw new Refusal(code.deviceUnknown)
  if (other === gateway) throw new Refusal(code.sharedWithItself)
  if (other.devices.get(device.devId)?.services.has(service.ep))
    throw new Refusal(code.alreadyShared)
  shareDevice({ gateway, device, services: [service], owner: gateway.gwId, share: 1 }, other)
}

/**
 * If the owner ends the share, `shareGwId` is the gateway of the guest house. If a guest ends the
 * share, `shareGwId` is the gateway of the house that owns the device.
 */
function endShare(call: Call) {
  const named = call.text('shareGwId')
  const [ep, devId] = [Number(call.text('epNum')), call.text('deviceId')]
  const held = holders(call)
  const own = held.find(({ device }) => !device.sharedFrom)
  const guest =
    own && own.gateway.gwId !== named
      ? call.world.gateways.get(named)
      : held.find(({ device }) => device.sharedFrom?.gateway.gwId === named)?.gateway
  const device = guest?.devices.get(devId)
  if (!guest || !device?.sharedFrom || !guest.dropEndpoint(device, ep, call.account.nick))
    throw new Refusal(code.deviceUnknown)
}

export const sharingRoutes: Routes = {
  'GET /iot/v7/device/share/list': (call) => {
    const { device } = owned(call)
    const sharedWith = [...device.sharedWith].filter(([, guest]) =>
      guest.services.has(Number(call.text('epNum'))),
    )
    return {
      devices: sharedWith.map(([{ gwId, houseService }]) => ({
        gwId,
        houseName: call.world.houses.byGateway(gwId)?.name,
        type: houseService.device.facts.devType,
        deviceId: device.devId,
      })),
    }
  },
  'POST /iot/v7/device/share': share,
  'DELETE /iot/v7/device/share': endShare,
}
