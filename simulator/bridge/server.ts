/*
 * Accepts the phones' WebSocket connections and carries out their requests on the simulated
 * gateways. `welcome` turns a socket into a `Link` once `greet` has admitted its first message;
 * from then on `answer` finds the gateway for each operation, runs it and replies under the id of
 * the request. The link is shared state: its `gwId` is the house where the search for a device
 * begins and whose events the phone gets, and `gw_toggleHouse` changes it. Requests to gateways
 * are also noted in the journal, with passcodes masked.
 */
import { type IncomingMessage, type Server } from 'node:http'
import { WebSocketServer, type WebSocket } from 'ws'
import {
  type AttrItem,
  type AttrRef,
  type FeatureAttr,
  type FeatureRef,
  type SvcCmd,
} from '../../src/platform/bridge/types'
import { REFUSED, type ClientFrame, type LinkOperation } from '../../src/platform/bridge/wire'
import { brokerUser } from '../cloud/secrets'
import { serviceTypes } from '../devices'
import { gatewayUnreachable, refused } from '../gateway/codes'
import { type Caller, type Gateway } from '../gateway/gateway'
import { pause } from '../inspect/latency'
import { timing } from '../inspect/freedoms'
import { PLAIN, replyInOtherFormat } from '../inspect/otherFormats'
import { Refusal } from '../refusal'
import { type TaskActuator, type TaskTrigger } from '../tasks/task'
import { asList, asRecord, asText } from '../values'
import { type World } from '../world'
import { callLibrary } from './libraries'
import { send, sendFrame, type Link } from './links'

/**
 * The return value is sent without being awaited, so an operation has to finish synchronously.
 * Returning nothing means success and is sent as 0.
 */
type Operation = (
  gateway: Gateway,
  devId: string,
  items: unknown[],
  caller: Caller,
  link: Link,
) => unknown

/**
 * Throws if the gateway is offline. Needed for operations whose reply has no field that could
 * report an unreachable gateway.
 */
function reached(gateway: Gateway): Gateway {
  // `answer` catches this and sends an error frame instead of a result.
  if (!gateway.online) throw new Refusal(Number(gatewayUnreachable))
  return gateway
}

type GatewayOperation = Exclude<LinkOperation, 'library'>

/**
 * The casts are for the compiler alone and check nothing at runtime. If odd items make an
 * operation throw, the catch in `answer` deals with it.
 */
const operations: Record<GatewayOperation, Operation> = {
  dev_svcCmdsRequest: (gateway, devId, items, caller) =>
    gateway.commands(devId, items as SvcCmd[], caller),
  dev_featureRequest: (gateway, devId, items) => gateway.readFeatures(devId, items as FeatureRef[]),
  dev_updateFeaturesRequest: (gateway, devId, items) =>
    gateway.writeFeatures(devId, items as FeatureAttr[]),
  dev_readAttributesRequest: (gateway, devId, items) =>
    gateway.readAttributes(devId, items as AttrRef[]),
  dev_writeAttributesRequest: (gateway, devId, items) =>
    gateway.writeAttributes(devId, items as AttrItem[]),
  dev_deleteDeviceRequest: (gateway, devId, _, caller) => reached(gateway).dismiss(devId, caller),
  gw_createTask: (gateway, _, [taskType, triggers, actuators]) =>
    reached(gateway).smart.saveTask(
      '',
      Number(taskType),
      triggers as TaskTrigger[],
      actuators as TaskActuator[],
    ),
  gw_updateTask: (gateway, _, [taskId, , taskType, triggers, actuators]) =>
    reached(gateway).smart.saveTask(
      asText(taskId),
      Number(taskType),
      triggers as TaskTrigger[],
      actuators as TaskActuator[],
    ),
  gw_queryTask: (gateway, _, [taskId]) => reached(gateway).smart.describe(asText(taskId)),
  // The gateway found may be the main gateway that lists `devId` as its child. That isn't the
  // house the phone asked for, so the link stays where it is.
  gw_toggleHouse: ({ gwId }, devId, _, __, link) => {
    if (gwId !== devId) return refused.unknownDevice
    link.gwId = gwId
  },
  gw_addSubGw: (gateway, _, [gwId, , name], { uid }) =>
    reached(gateway).outside.adopt(gateway.gwId, asText(gwId), uid, asText(name)),
}

const answeredByCode = ['dev_deleteDeviceRequest', 'gw_toggleHouse', 'gw_addSubGw']
const answeredByTask = ['gw_createTask', 'gw_updateTask', 'gw_queryTask']

/** An error code in the format in which this operation replies. */
function refusal(operation: GatewayOperation, code: number, devId: string, items: unknown[]) {
  // Refusing with -10053 gives -10053 for `gw_addSubGw`, but `{ status: -10053, taskId: '' }` for
  // `gw_createTask`, as a task that wasn't created has no id.
  if (answeredByCode.includes(operation)) return code
  if (answeredByTask.includes(operation))
    return { status: code, taskId: operation === 'gw_createTask' ? '' : asText(items[0]) }
  // The other operations report a status per item, so each item is returned with the code added.
  return { devId, info: items.map((item) => ({ ...asRecord(item), status: code })) }
}

const greetingTime = 10_000

/** Accepts WebSocket connections of phones at /bridge. */
export function serveBridge(server: Server, world: World): WebSocketServer {
  const sockets = new WebSocketServer({ noServer: true, maxPayload: 4 * 1024 * 1024 })
  server.on('upgrade', (request: IncomingMessage, socket, head) => {
    // Drops the query before comparing, so `/bridge?a=1` is accepted. Sockets for other paths are
    // destroyed, so a further WebSocket path on this server would have to be handled in this
    // listener.
    if (request.url?.split('?')[0] !== '/bridge') return socket.destroy()
    // The mere presence of the header counts, not its value. Node gives header names in lower
    // case, so `PLAIN` has to be in lower case, too.
    sockets.handleUpgrade(request, socket, head, (accepted) =>
      welcome(accepted, PLAIN in request.headers, world),
    )
  })
  return sockets
}

/**
 * `link` is the state of the connection: while it is undefined, nothing but a greeting is
 * accepted, and afterwards nothing but signs of life and operations. Anything else closes the
 * socket.
 */
function welcome(socket: WebSocket, isPlain: boolean, world: World) {
  let link: Link | undefined
  const silence = setTimeout(() => socket.close(REFUSED), greetingTime)
  socket.on('close', () => clearTimeout(silence))
  // Without a listener, an `error` event would be thrown and could end the whole process.
  socket.on('error', () => socket.terminate())
  socket.on('message', (data) => {
    const frame = parse(String(data))
    if (!frame) return socket.close(REFUSED)
    if (link && 'isAlive' in frame) return sendFrame(link, { id: frame.id, result: 0 })
    if (link && 'operation' in frame) return answer(link, frame, world)
    if (link || !('greet' in frame)) return socket.close(REFUSED)

    clearTimeout(silence)
    link = greet(socket, frame.greet, world)
    if (!link) return socket.close(REFUSED)
    // Without other formats, `send` and `sendResult` use the usual ones. This has to be set before
    // the link is registered and can get events.
    if (isPlain) link.otherFormat = () => undefined
    world.links.add(link)
    sendFrame(link, { id: frame.id, result: 0 })
  })
}

function parse(data: string): ClientFrame | undefined {
  try {
    const frame = asRecord(JSON.parse(data))
    // The id has to be a number, as the reply repeats it for the phone to find the request it
    // belongs to.
    const isWhole = 'greet' in frame || 'isAlive' in frame || asText(frame.operation)
    return typeof frame.id === 'number' && isWhole ? (frame as unknown as ClientFrame) : undefined
  } catch {
    return undefined
  }
}

/**
 * Authenticates a connection by its first message, the greeting. This input is untrusted: values
 * that aren't text count as missing.
 */
function greet(socket: WebSocket, greeting: unknown, world: World): Link | undefined {
  const fields = asRecord(greeting)
  const type = asText(fields.link)
  if (type !== 'LAN' && type !== 'WAN') return undefined
  // The secret depends on the way in: a token for LAN, a password for WAN.
  const [gwId, secret] = [
    asText(fields.gwId),
    asText(type === 'LAN' ? fields.token : fields.password),
  ]
  const admitted = world.accounts.admit(type === 'LAN' ? 'token' : 'link', secret)
  if (!admitted?.current) return undefined

  const { session } = admitted
  // The name in the greeting must belong to the same session as the secret, so one user's secret
  // doesn't work with another user's name.
  const named = type === 'LAN' ? fields.uid === session.uid : fields.user === brokerUser(session)
  // A WAN link may begin without a house; a LAN link needs one, and its gateway must be online.
  // For WAN, an offline gateway is no obstacle.
  const welcomeHere = gwId ? world.mayUse(session.uid, gwId) : type !== 'LAN'
  const reachable = type !== 'LAN' || world.gateways.get(gwId)?.online
  if (!named || !welcomeHere || !reachable) return undefined
  // Looked up anew for each message, so that changed settings also affect links that are already
  // open.
  const sender = () => world.senderOf(session.uid)
  const latency = () => world.latencies.of(sender)
  const otherFormat = (message: string) =>
    world.otherFormats.of(sender)?.next(session.terminalId, message)
  return { socket, type, gwId, session, latency, otherFormat }
}

type Request = Extract<ClientFrame, { operation: LinkOperation }>

function sendResult(link: Link, { id, operation, devId, items }: Request, result: unknown) {
  const { svcId = '', cmdId = '' } = asRecord(items[0])
  // The first item alone names the message: command 57 of service 103 becomes `dev_svcCmdsRequest
  // 103/57`. Without these ids, the name ends in a bare slash.
  const choose = link.otherFormat(`${operation} ${asText(svcId)}/${asText(cmdId)}`)
  // `gw_toggleHouse` is an operation of the link itself, not of a real gateway.
  if (!choose || operation === 'gw_toggleHouse') return sendFrame(link, { id, result })
  const frame = { id, result: replyInOtherFormat(operation, devId, result, choose) }
  const delay = choose('delay', timing.reply)
  // A delayed reply doesn't hold up the others, so replies can arrive in another order than their
  // requests.
  if (delay) void pause(delay).then(() => sendFrame(link, frame))
  else sendFrame(link, frame)
}

function answer(link: Link, frame: Request, world: World) {
  const { id, operation, devId } = frame
  const { uid } = link.session
  const items = asList(frame.items)
  if (operation === 'library') return void callLibrary(link, id, items, world)
  // Checks own properties, as a name such as `toString` would otherwise find an inherited
  // function.
  if (!Object.hasOwn(operations, operation))
    return sendFrame(link, { id, error: `There is no operation "${operation}".` })
  const entry = {
    kind: 'command',
    name: operation,
    uid,
    gwId: link.gwId,
    values: { devId, items: withoutSecrets(items) },
  } as const

  // Faults come before the search for the gateway, so a request with a fault changes nothing
  // there.
  const fault = world.faults.forCommand(operation, devId, items.map(asRecord), world.senderOf(uid))
  if (fault) {
    world.journal.add({ ...entry, answer: fault.outcome })
    if (fault.outcome === 'fail') sendFrame(link, { id, error: 'The gateway did not answer.' })
    if (fault.outcome === 'refuse') {
      sendResult(link, frame, refusal(operation, fault.code ?? -1, devId, items))
    }
    // With an outcome other than these two, the phone gets no reply at all.
    return
  }

  // A child gateway is also a device in the house of its main gateway. But `gw_toggleHouse`
  // switches to the child gateway's own house, so look for that house first.
  const from = operation === 'gw_toggleHouse' ? devId : link.gwId
  // A session that is no longer current finds no gateway, even if its socket is still open, and
  // gets the refusal for an unknown device.
  const gateway = world.isCurrent(link.session) && gatewayFor(world, uid, from, devId)
  const name = world.accounts.byUid(uid)?.nick ?? ''
  const caller: Caller = {
    uid,
    name,
    isOrdinary: !!gateway && !world.isAdministrator(uid, gateway.gwId),
    tell: (event, payload) => send(link, event, payload),
    syncDelay: () => link.otherFormat('sync')?.('delay', timing.sync) ?? 0,
  }
  try {
    const result = gateway
      ? operations[operation](gateway, devId, items, caller, link)
      : refusal(operation, refused.unknownDevice, String(refused.unknownDevice), [])
    world.journal.add({ ...entry, answer: withoutSecrets(result) })
    sendResult(link, frame, result ?? 0)
  } catch (problem) {
    // Invalid input of one client must not stop the simulator for all others.
    if (!(problem instanceof Refusal)) console.error(problem)
    // A `Refusal` is an expected answer and is noted by its code; any other exception is noted as
    // `broken` and printed to the console.
    world.journal.add({ ...entry, answer: problem instanceof Refusal ? problem.code : 'broken' })
    sendFrame(link, { id, error: String(problem) })
  }
}

/** Finds a device's gateway: in the given house, else in the user's other houses. */
function gatewayFor(world: World, uid: string, first: string, devId: string): Gateway | undefined {
  // The first id can come straight from the phone, so it has to pass `mayUse` like the others. It
  // may occur twice in the list, which merely repeats a lookup.
  const gwIds = [first, ...world.houses.of(uid).map((house) => house.gwId)]
  return gwIds
    .filter((gwId) => world.mayUse(uid, gwId))
    .map((gwId) => world.gateways.get(gwId))
    .find((gateway) => gateway?.devices.has(devId))
}

/** Masks the passcodes in lock commands, also in commands that are part of a task. */
function withoutSecrets(value: unknown): unknown {
  // Builds a masked copy at every level and leaves the original alone, since the same items and
  // results are still needed for the operation and the reply.
  if (Array.isArray(value)) return value.map(withoutSecrets)
  if (typeof value !== 'object' || value === null) return value
  const { svcId, cmdId } = asRecord(value)
  const isSecret = !!serviceTypes.get(asText(svcId))?.commands[asText(cmdId)]?.secret
  const shown = Object.entries(value).map(([key, inner]) => [key, withoutSecrets(inner)])
  return {
    ...Object.fromEntries(shown),
    ...(isSecret && 'cmdValue' in value && { cmdValue: '***' }),
  }
}
