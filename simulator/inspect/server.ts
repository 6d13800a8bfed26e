import { randomInt } from 'node:crypto'
import { SvcType } from '../../src/app/store/svcType'
import { press } from '../gateway/buttons'
import { type FastifyInstance, type FastifyReply, type FastifyRequest } from 'fastify'
import { type BridgeEventName } from '../../src/platform/bridge/types'
import { administrator, memberOf } from '../cloud/houses'
import { spareGateways } from '../cloud/spareGateways'
import { type Gateway } from '../gateway/gateway'
import { deviceMessage } from '../gateway/messageDrafts'
import { touch } from '../gateway/panelScreen'
import { asList, asRecord, asText, type Fields } from '../values'
import { type World } from '../world'
import { BadRequest } from './badRequest'
import { type Fault } from './faults'
import { createHome, devicePlan, stateOf } from './homes'
import { type Entry } from './journal'
import { OtherFormats } from './otherFormats'

type Inspection = (fields: Fields, world: World) => unknown

function gatewayOf(fields: Fields, world: World): Gateway {
  const gateway = world.gateways.get(asText(fields.gwId))
  if (!gateway) throw new BadRequest('Name a home by its "gwId".')
  return gateway
}

function deviceOf(fields: Fields, world: World) {
  for (const gateway of world.gateways.values()) {
    const device = gateway.devices.get(asText(fields.devId))
    if (device) return { gateway, device }
  }
  throw new BadRequest('There is no device with this "devId".')
}

function serviceOf(fields: Fields, world: World) {
  const { gateway, device } = deviceOf(fields, world)
  const service = device.services.get(Number(fields.ep ?? 1))
  if (!service) throw new BadRequest('The device has no such "ep".')
  return { gateway, service }
}

function uidOf(fields: Fields, world: World): string | undefined {
  return world.accounts.find(asText(fields.account))?.uid
}

/** Log of a house: the commands and events of its gateway, and the cloud requests of its members. */
function journal(fields: Fields, world: World) {
  const gwId = asText(fields.gwId)
  const name = asText(fields.account)
  const uids = gwId
    ? (world.houses.byGateway(gwId)?.members.map(({ uid }) => uid) ?? [])
    : [uidOf(fields, world) ?? name]
  const after = Number(fields.after ?? 0)
  const kind = asText(fields.kind)
  return world.journal.list(
    (entry: Entry) =>
      entry.number > after &&
      (!kind || entry.kind === kind) &&
      ((!gwId && !name) ||
        (gwId !== '' && entry.gwId === gwId) ||
        (!entry.gwId && uids.includes(entry.uid ?? ''))),
  )
}

/** Account or house to which a test setting applies. If both are missing, it applies to everybody. */
const ownerOf = (fields: Fields) => ({
  account: asText(fields.account) || undefined,
  gwId: asText(fields.gwId) || undefined,
})

function orderFault(fields: Fields, world: World) {
  const { outcome } = fields
  if (outcome !== 'fail' && outcome !== 'refuse' && outcome !== 'silent' && outcome !== 'answer')
    throw new BadRequest('"outcome" is "fail", "refuse", "silent" or "answer".')
  if (!fields.path === !fields.command) throw new BadRequest('Give either "path" or "command".')
  const fault: Fault = {
    ...ownerOf(fields),
    path: asText(fields.path) || undefined,
    method: asText(fields.method).toUpperCase() || undefined,
    command: fields.command ? asRecord(fields.command) : undefined,
    outcome,
    code: fields.code === undefined ? undefined : Number(fields.code),
    data: fields.data,
    times: Number(fields.times ?? 1),
  }
  world.faults.add(fault)
}

function slowDown(fields: Fields, world: World) {
  const [from, to] = [Number(fields.from ?? 300), Number(fields.to ?? 1500)]
  if (!(from >= 0 && to >= from)) throw new BadRequest('"from" and "to" are times in ms.')
  world.latencies.add({ ...ownerOf(fields), from, to, overtaking: fields.overtaking === true })
}

/** Sends an event to one user if an account is given, else to the whole house. */
function pushEvent(fields: Fields, world: World) {
  const event = asText(fields.event) as BridgeEventName
  const payload = fields.payload as never
  const uid = uidOf(fields, world)
  if (uid) world.tellUser(uid, event, payload)
  else world.tellHouse(gatewayOf(fields, world).gwId, event, payload)
}

/**
 * Sends `count` reports of changed values, each in a WebSocket frame of its own. The endpoints take
 * turns.
 */
function burst(fields: Fields, world: World) {
  const gateway = gatewayOf(fields, world)
  const targets = [...gateway.services()].filter(({ type }) => type.svcId !== SvcType.svcGateway)
  const count = Number(fields.count ?? 100)
  for (let sent = 0; sent < count && targets.length; sent++) {
    const target = targets[sent % targets.length]
    if (!target) return
    const value = target.get('1') === '1' ? '0' : '1'
    target.values[1] = value
    world.tellHouse(gateway.gwId, 'svc_attrsChangeCallback', {
      devId: target.device.devId,
      attrsInfo: [{ endpoint: target.ep, svcId: target.type.svcId, attrId: '1', attrValue: value }],
    })
  }
}

const oddities = ['state', 'v6ExistState', 'supportMigrate']

/**
 * Puts a gateway into the local network of a user: a new one without a house, or the gateway of a
 * house. Another call for the same gateway changes its state.
 */
function putGateway(fields: Fields, world: World) {
  const uid = uidOf(fields, world)
  if (!uid) throw new BadRequest('Name somebody by his "account".')
  const deviceId = asText(fields.deviceId) || `GW${randomInt(1e9, 1e10)}`
  if (!world.gateways.has(deviceId)) {
    const { devType = 'gwq41', online = true, ...odd } = fields
    spareGateways[deviceId] = {
      subType: asText(devType),
      state: '0',
      ...spareGateways[deviceId],
      ...Object.fromEntries(oddities.flatMap((name) => (name in odd ? [[name, odd[name]]] : []))),
      deviceState: online ? '1' : '0',
    }
    world.tellUser(uid, 'gw_onlineStatus', { gwId: deviceId, state: online ? 1 : 0 })
  }
  world.nearbyGateways.set(uid, [...new Set([...(world.nearbyGateways.get(uid) ?? []), deviceId])])
  return { deviceId }
}

const inspections: Record<string, Inspection> = {
  'POST /inspect/homes': (fields, world) => createHome(world, fields),
  /** Makes an account a member of another house, as if the user had accepted an invitation. */
  'POST /inspect/members': (fields, world) => {
    const house = world.houses.byGateway(gatewayOf(fields, world).gwId)
    const uid = uidOf(fields, world)
    if (!house || !uid) throw new BadRequest('Name somebody by his "account".')
    world.joinHouse(house, uid, '')
    const member = memberOf(house, uid)
    if (member && fields.administrator === true) member.role = administrator
  },
  'GET /inspect/journal': journal,
  'GET /inspect/code': (fields, world) => ({
    code: world.accounts.lastCode(asText(fields.account)) ?? null,
  }),
  'POST /inspect/fault': orderFault,
  'POST /inspect/slow': slowDown,
  'DELETE /inspect/slow': (fields, world) => world.latencies.end(ownerOf(fields)),
  'POST /inspect/terse': (fields, world) =>
    world.otherFormats.add(new OtherFormats(ownerOf(fields), Number(fields.seed ?? 1))),
  'DELETE /inspect/terse': (fields, world) => world.otherFormats.end(ownerOf(fields)),
  'POST /inspect/event': pushEvent,
  'POST /inspect/burst': burst,
  /**
   * Adds a message about a device. It is stored in the cloud and sent to the phones, like any other
   * message.
   */
  'POST /inspect/message': (fields, world) => {
    const { gateway, service } = serviceOf(fields, world)
    const notice = deviceMessage(service, asText(fields.code), asText(fields.operator))
    gateway.notify({ ...notice, extData: { ...notice.extData, ...asRecord(fields.extData) } })
  },
  /** Adds camera events, `every` ms apart. */
  'POST /inspect/cameraEvents': (fields, world) => {
    const { device } = deviceOf(fields, world)
    const [count, every] = [Number(fields.count ?? 1), Number(fields.every ?? 60_000)]
    const last = Number(fields.time ?? Date.now())
    for (let place = 0; place < count; place++)
      world.cameraEvents.add(device.devId, {
        time: last - place * every,
        isRing: fields.isRing === true,
        type: Number(fields.type ?? 4),
        pictures: Number(fields.pictures ?? 1),
        isLost: fields.isLost === true,
      })
  },
  /** Sets special cases for a device's charts: missing values, or another time zone. */
  'POST /inspect/statistics': (fields, world) => {
    const missing = asList(fields.missing).map(asText)
    const timeZone = asText(fields.timeZone) || undefined
    world.oddStatistics.set(asText(fields.devId), { missing, timeZone })
  },
  /** Announcement to all users, for one day; an empty text removes it. */
  'POST /inspect/notice': (fields, world) => {
    const [content, day] = [asText(fields.content), 24 * 3_600_000]
    const times = { startTime: Date.now() - day, endTime: Date.now() + day }
    world.announcements = content ? [{ content, ...times }] : []
  },
  'POST /inspect/attributes': (fields, world) => {
    serviceOf(fields, world).service.set(asRecord(fields.values))
  },
  'POST /inspect/press': (fields, world) => {
    const { gateway, service: button } = serviceOf(fields, world)
    if (button.type.svcId !== SvcType.svcSmartScreen) return press(gateway, button)
    const { component, page, cell = 1 } = fields
    const where = { component: asText(component), page: Number(page), cell: Number(cell) }
    if (!touch(gateway, button, where)) throw new BadRequest('The panel shows nothing there.')
  },
  'POST /inspect/online': (fields, world) => {
    const state = stateOf(fields)
    const main = world.gateways.get(asText(fields.devId))
    if (main) return main.setOnline(state !== '0')
    const { gateway, device } = deviceOf(fields, world)
    gateway.setState(device, state)
  },
  /**
   * Adds a new device to the house. `device` has the same fields as the devices in `POST
   * /inspect/homes`; `gwId` may be a child gateway.
   */
  'POST /inspect/join': (fields, world) => {
    const gwId = asText(fields.gwId)
    const gateway = world.gateways.get(gwId) ?? deviceOf({ devId: gwId }, world).gateway
    return { devId: gateway.join(devicePlan(asRecord(fields.device)), undefined, gwId).devId }
  },
  'POST /inspect/gateway': putGateway,
  'DELETE /inspect/links': (fields, world) => {
    const gwId = asText(fields.gwId)
    world.links.drop((link) => !gwId || link.gwId === gwId)
  },
}

const loopback = /^(127\.|::1$|::ffff:127\.)/
const localHost = /^(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/

/**
 * Rejects requests from other machines, and those of external websites that are open in a browser
 * on this machine.
 */
async function refuseOthers(request: FastifyRequest, reply: FastifyReply) {
  const { origin = `http://${request.host}` } = request.headers
  const local = [request.host, origin.replace(/^https?:\/\//, '')].every((name) =>
    localHost.test(name),
  )
  if (!loopback.test(request.ip) || !local) return reply.code(403).send()
}

function parse(body: unknown): Fields {
  if (typeof body !== 'string' || !body) return {}
  try {
    return asRecord(JSON.parse(body))
  } catch {
    throw new BadRequest('The body is not JSON.')
  }
}

export function serveInspect(app: FastifyInstance, world: World) {
  for (const [route, inspect] of Object.entries(inspections)) {
    const [method = '', url = ''] = route.split(' ')
    app.route({
      method,
      url,
      // Each route runs the check itself. A check of the request's path could be bypassed, as the
      // same path can be written in several ways.
      onRequest: refuseOthers,
      handler: (request) =>
        inspect({ ...asRecord(request.query), ...parse(request.body) }, world) ?? { done: true },
    })
  }
}
