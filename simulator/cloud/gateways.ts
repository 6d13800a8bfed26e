/*
 * Answers the app's requests about gateways: looking one up by id, founding a house on it, joining
 * the demo house, and backing up or restoring settings. Lookups search both the gateways already
 * in the world and the spare ones, while a new house can only be founded on a free gateway.
 * Backups are stored on the house record, but their data is read from and written to the gateway.
 * Backup and restore reply at once; a delayed change of attribute 36 or 37 on the gateway's house
 * service follows. Handlers throw a Refusal before they change anything.
 */
import { SvcType } from '../../src/app/store/svcType'
import { backUp, moveDevices, restore } from '../gateway/backup'
import { Refusal } from '../refusal'
import { languageOf, type Call, type Routes } from './call'
import { code } from './codes'
import { administrator, memberOf } from './houses'
import { boxedModel, modelOf, nameOf, planOf } from './models'
import { freeGateway, spareGateway } from './spareGateways'

const nothing = { houseId: '', houseName: '', masterDeviceId: '', v6ExistState: 0 }

/** Whether a gateway is free, bound, or can't be added. */
function judge(call: Call) {
  // The whole value is looked up as one id; it isn't split.
  const deviceId = call.text('deviceIds')
  for (const gateway of call.world.gateways.values()) {
    const device = gateway.devices.get(deviceId)
    const house = call.world.houses.byGateway(gateway.gwId)
    // The id must belong to a device whose service 1 is a gateway service, so the id of an
    // ordinary device falls through to the spare gateways. A gateway without a house is skipped
    // too.
    if (!device || device.services.get(1)?.type.svcId !== SvcType.svcGateway || !house) continue
    // A house can have further gateways below its main one. Such a child gives '7' to users
    // outside the house and '1' to members; the main gateway gives '1' to everybody.
    const isChild = deviceId !== gateway.gwId
    const isOwn = memberOf(house, call.account.uid) !== undefined
    return {
      ...nothing,
      deviceId,
      subType: device.facts.devType,
      state: isChild && !isOwn ? '7' : '1',
      deviceState: device.online && gateway.online ? '1' : '0',
      houseId: house.houseId,
      houseName: house.name,
      masterDeviceId: isChild ? gateway.gwId : '',
    }
  }
  const spare = spareGateway(deviceId)
  if (!spare) throw new Refusal(code.noSuchGateway)
  // The order of the spreads matters: the spare's own fields replace the empty defaults and the
  // computed `deviceState`, and the requested id comes last so that it always wins.
  return { ...nothing, deviceState: spare.state === '3' ? '0' : '1', ...spare, deviceId }
}

/**
 * Returns type and name of the device whose code the user has scanned or typed. The device can also
 * be a gateway.
 */
function deviceInfo(call: Call) {
  const { world, text } = call
  const deviceId = text('deviceId')
  const homes = [...world.gateways.values()]
  // Gateways without the device contribute an empty array, which flatMap drops, so the first entry
  // is the device itself or undefined.
  const known = homes.flatMap(({ devices }) => devices.get(deviceId) ?? [])[0]
  const spare = spareGateway(deviceId)
  // The type of a spare gateway takes precedence over that of an installed device. The id alone
  // decides only if neither type leads to a model.
  const model = modelOf(spare?.subType ?? known?.facts.devType ?? '') ?? boxedModel(deviceId)
  const type = spare?.subType ?? known?.facts.devType ?? model?.devType
  if (!type) throw new Refusal(code.notInStorage)
  // An installed device without a model is still answered, under its own name. Only an id that
  // yields no type at all is refused.
  return {
    type,
    name: model ? nameOf(model, languageOf(call)) : known?.facts.devName,
    supportMigrate: spare?.supportMigrate ?? 1,
  }
}

function createHouse(call: Call) {
  const { world, account } = call
  const [deviceId, name] = [call.text('deviceId'), call.text('houseName')]
  // This check comes first so that an id already in use gets its own error code instead of the one
  // for an unknown gateway.
  if (world.ownerOf(deviceId)) throw new Refusal(code.gatewayTaken)
  const gatewayType = freeGateway(deviceId)
  if (!gatewayType) throw new Refusal(code.noSuchGateway)
  const owner = { uid: account.uid, role: administrator, houseNickname: call.text('roleName') }
  const model = modelOf(gatewayType)
  const gateway = model && planOf(model, languageOf(call))
  const house = world.addHome({ name, floors: [], gatewayType, gateway }, deviceId, owner)
  // The new house becomes the user's current one.
  account.houseId = house.houseId
  return { houseId: house.houseId }
}

const jobTime = 1
const mostBackups = 2

/** Backups hold the user's settings (rooms, tasks and tiles), not the devices themselves. */
const backupRoutes: Routes = {
  'GET /iot/v7/user/house/data/backup': (call) => {
    // Members may list backups, but creating, renaming and deleting them needs an administrator.
    // `deviceData` is only the length of the data, never its content.
    const house = call.world.houses.forMember(call.text('houseId'), call.account.uid)
    return {
      list: house.backups.map(({ bid, name, time, data }) => ({
        bid,
        name,
        time,
        deviceData: data.length,
      })),
    }
  },
  'POST /iot/v7/user/house/data/backup': (call) => {
    const house = call.world.houses.forAdministrator(call.text('houseId'), call.account.uid)
    const gateway = call.world.gateways.get(house.gwId)
    // A gateway that is missing from the world gets the same answer as one that is offline.
    if (!gateway?.online) throw new Refusal(code.offline)
    // Without a `bid` the time in milliseconds becomes the id, which makes it a new backup.
    const bid = call.text('bid') || String(Date.now())
    const made = { time: Date.now(), data: backUp(gateway) }
    const old = house.backups.find((backup) => backup.bid === bid)
    // The limit applies to new ids only. With two backups stored, a request without `bid` is
    // refused, while one with the `bid` of either overwrites it.
    if (!old && house.backups.length >= mostBackups) throw new Refusal(code.badRequest)
    // A backup that is overwritten keeps its name, unless the request contains a new one.
    if (old) Object.assign(old, made, call.text('name') && { name: call.text('name') })
    else house.backups.push({ bid, name: call.text('name'), ...made })
    // The data is already stored by now; only the attribute change is delayed.
    gateway.houseService.later(jobTime, () => gateway.houseService.set({ 36: '0' }), 'backup')
  },
  'PUT /iot/v7/user/house/data/backup/rename': (call) => {
    const house = call.world.houses.forAdministrator(call.text('houseId'), call.account.uid)
    const backup = house.backups.find(({ bid }) => bid === call.text('bid'))
    if (!backup) throw new Refusal(code.badRequest)
    backup.name = call.text('name')
  },
  'DELETE /iot/v7/user/house/data/backup': (call) => {
    const house = call.world.houses.forAdministrator(call.text('houseId'), call.account.uid)
    // An unknown `bid` leaves the list as it was and raises no error, unlike in the rename route.
    house.backups = house.backups.filter(({ bid }) => bid !== call.text('bid'))
  },
  /**
   * `recoverGwId` is the gateway from which the backup was made, `deviceId` the gateway to which it
   * is restored.
   */
  'POST /iot/v7/user/house/data/recover': (call) => {
    const { world, account } = call
    const source = world.houses.byGateway(call.text('recoverGwId'))
    const target = world.houses.byGateway(call.text('deviceId'))
    if (!source || !target) throw new Refusal(code.badRequest)
    // Both calls are made only for their exception: the user must be administrator of the source
    // house and of the target house.
    world.houses.forAdministrator(source.houseId, account.uid)
    world.houses.forAdministrator(target.houseId, account.uid)
    const backup = source.backups.find(({ bid }) => bid === call.text('bid'))
    const gateway = world.gateways.get(target.gwId)
    if (!backup || !gateway) throw new Refusal(code.badRequest)
    gateway.houseService.later(
      jobTime,
      () => {
        // Settings are restored before devices are moved. If source and target are the same
        // gateway, or the source is gone by now, no devices move.
        restore(gateway, backup.data)
        const old = world.gateways.get(source.gwId)
        if (old && old !== gateway) moveDevices(old, gateway)
        gateway.houseService.set({ 37: '0' })
      },
      'restore',
    )
  },
}

export const gatewayRoutes: Routes = {
  'GET /iot/v7/user/device/house/create/judge': (call) => ({ devices: [judge(call)] }),
  'GET /iot/v7/device/tovik/device/info': deviceInfo,
  'POST /iot/v7/user/house': createHouse,
  'POST /iot/v7/user/device/unbind': () => undefined,
  'GET /iot/v7/device/gwId': ({ world }) => ({ gwId: world.showHome.gwId }),
  /** Any user can join the demo house. */
  'POST /iot/v7/user/house/experience/bind': ({ world, account }) => {
    const { houseId, name: houseName, gwId } = world.showHome
    const house = world.houses.get(houseId)
    // The user joins with an empty nickname, and the current house isn't switched here.
    if (house) world.joinHouse(house, account.uid, '')
    return { gwId, houseName, houseId }
  },
  ...backupRoutes,
}
