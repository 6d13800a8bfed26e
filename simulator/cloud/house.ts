import { type Call, type Routes } from './call'
import { memberOf, type House } from './houses'

/**
 * Data of a house and its gateways. `houseRole` and `houseStatus` depend on the user who sends the
 * request.
 */
function houseRecord({ world, account, host }: Call, house: House) {
  const gateway = world.gateways.get(house.gwId)
  return {
    houseId: house.houseId,
    houseName: house.name,
    houseRole: memberOf(house, account.uid)?.role,
    houseStatus: house.houseId === account.houseId ? 1 : 0,
    createTime: house.createTime,
    updateTime: house.createTime,
    devices: gateway?.gateways.map(({ devId, facts, online }) => ({
      deviceId: devId,
      deviceName: facts.devName,
      subType: facts.devType,
      version: facts.firmware,
      deviceState: online && gateway.online ? '1' : '0',
      adminFlag: devId === house.gwId ? 1 : 0,
      // LAN address of the gateway: the simulator's own host.
      innerIp: host,
    })),
  }
}

/** Houses of the user, the current house first. */
function housesOf(call: Call) {
  return call.world.houses
    .of(call.account.uid)
    .map((house) => houseRecord(call, house))
    .sort((a, b) => b.houseStatus - a.houseStatus)
}

/** Returns one page of a list, selected by the parameters `pageNum` (from 1) and `pageSize`. */
export function page<T>(call: Call, items: T[]): T[] {
  const size = Number(call.text('pageSize')) || 20
  const first = (Math.max(1, Number(call.text('pageNum'))) - 1) * size
  return items.slice(first, first + size)
}

/**
 * House template of the requested house; empty for most houses. Also empty, instead of an error, if
 * there is no such house: new users don't have a gateway yet whose id their phone could send.
 */
function designOf({ world, account, text }: Call): House['design'] {
  const house = world.houses.byGateway(text('deviceId'))
  return house && memberOf(house, account.uid) ? house.design : {}
}

export const houseRoutes: Routes = {
  'GET /iot/v7/user/house/info/using': (call) => ({
    houses: housesOf(call).filter((house) => house.houseStatus === 1),
  }),
  'GET /iot/v7/user/house/info': (call) => {
    const wanted = call.text('houseName').toLowerCase()
    const houses = housesOf(call).filter(({ houseName }) =>
      houseName.toLowerCase().includes(wanted),
    )
    return { houses: page(call, houses) }
  },
  'POST /iot/v7/user/house/switch': (call) => {
    const house = call.world.houses.forMember(call.text('houseId'), call.account.uid)
    call.account.houseId = house.houseId
  },
  'POST /iot/v7/user/house/update': (call) => {
    const house = call.world.houses.forAdministrator(call.text('houseId'), call.account.uid)
    house.name = call.text('houseName')
  },

  'GET /iot/v7/house/room/services': (call) => {
    const { houseSvcVO } = (designOf(call).room ?? {}) as { houseSvcVO?: object }
    const deviceId = call.text('deviceId')
    const houseId = call.world.houses.byGateway(deviceId)?.houseId
    return houseSvcVO ? { houseSvcVO: { houseId, deviceId, ...houseSvcVO } } : {}
  },
  'GET /iot/v7/house/scene/services': (call) => designOf(call).scene ?? {},
  'GET /iot/v7/house/timing/services': (call) => designOf(call).timing ?? {},
  'GET /iot/v7/house/linkage/services': (call) => designOf(call).linkage ?? {},
  'GET /iot/v7/house/process': (call) => {
    const house = call.world.houses.forMember(call.text('houseId'), call.account.uid)
    return { deviceId: house.gwId, houseId: house.houseId, ...house.process }
  },
  'POST /iot/v7/house/process': (call) => {
    const house = call.world.houses.forMember(call.text('houseId'), call.account.uid)
    for (const step of ['roomProcess', 'devProcess', 'smartProcess'] as const)
      if (step in call.fields) house.process[step] = call.text(step)
  },
}
