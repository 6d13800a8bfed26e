import { withTimeout } from '../endAfter'
import { isRecord } from '../schema'
import { normalized, parseJsonValue } from '../normalize'
import { parseStatusCode } from '../parseStatusCode'

import { normalizeLibraries } from './libraryReplies'
import { type BridgeOperations, type LinkCallback, type TaskRecord, type TaskReply } from './types'

/** Timeout (ms) of requests to gateways and devices: the native library may never reply. */
const REPLY_TIMEOUT = 20_000

type Fields = Record<string, unknown>

/** Normalises an item of a reply. An item without a status counts as a success. */
function itemOf(item: unknown): Fields {
  const fields = isRecord(item) ? normalized(item) : {}
  return { ...fields, status: parseStatusCode(fields.status || 0) ?? -1 }
}

const ids = ['endpoint', 'svcId', 'featureId', 'attrId']

/**
 * Whether an item may be the answer to a question: none of the ids in the question may differ, but
 * the item may leave some out.
 */
const answers = (item: Fields | undefined, asked: Fields) =>
  !!item &&
  ids.every(
    (id) => !(id in asked) || (item[id] ?? '') === '' || String(item[id]) === String(asked[id]),
  )

/**
 * Finds the answer to each question by its ids, as devices may reorder the items of a reply and
 * leave out those without a value: these were read, and are empty.
 */
const byIds = (items: Fields[], asked: Fields[]) =>
  asked.map((one, index) => {
    const found = answers(items[index], one)
      ? items[index]
      : items.find((item) => item.attrId && answers(item, one))
    return { status: 0, ...found, ...one, attrValue: found?.attrValue ?? one.attrValue }
  })

/**
 * Wraps a request, to normalise its reply. If the reply has no `devId`, the `devId` of the request
 * is added. If the gateway rejects the request, `devId` is an error code, and there are no items.
 */
const answering =
  <Asked, Reply>(
    ask: (devId: string, asked: Asked[]) => Promise<Reply>,
    sort: (items: Fields[], asked: Fields[]) => Fields[] = (items) => items,
  ) =>
  async (devId: string, asked: Asked[]) => {
    const reply: unknown = await withTimeout(REPLY_TIMEOUT, ask(devId, asked))
    const { devId: from, info } = isRecord(reply) ? reply : {}
    if (from && String(from) !== devId) return { devId: String(from), info: [] } as Reply
    const items = Array.isArray(info) ? info.map(itemOf) : []
    return { devId, info: sort(items, asked as Fields[]) } as Reply
  }

/**
 * Normalises the reply to a request that saves a task. A reply with a task id but without a status
 * counts as a success.
 */
async function saved(reply: Promise<TaskReply>) {
  const { taskId, status } = normalized(await withTimeout(REPLY_TIMEOUT, reply))
  return { taskId, status: parseStatusCode(status) ?? (taskId ? 0 : undefined) } as TaskReply
}

/** Triggers or actions of a task; undefined if there is no valid list. */
function partsOf(list: unknown) {
  const parts = parseJsonValue(list || [])
  if (!Array.isArray(parts)) return undefined
  return normalized(parts).map((part: Fields) => ({ ...part, type: parseStatusCode(part.type) }))
}

async function readTask(reply: Promise<TaskRecord & { status?: unknown }>) {
  const task = normalized(await withTimeout(REPLY_TIMEOUT, reply))
  // A gateway leaves out what is empty. But a reply without any content isn't a task, nor is a
  // rejection, which may repeat the task id.
  const isRejected = parseStatusCode(task?.status)! < 0
  if ((!task?.taskId || isRejected) && !task?.actuatorsInfo) throw new Error('no task')
  const { triggersInfo, actuatorsInfo } = task
  return {
    ...task,
    triggersInfo: partsOf(triggersInfo),
    actuatorsInfo: partsOf(actuatorsInfo),
  } as TaskRecord
}

/** Wraps a callback so that it always gets the result code as a number. */
const coded =
  (callback: LinkCallback): LinkCallback =>
  (error, code) =>
    callback(error, parseStatusCode(code))

/** Wraps the native library, or its simulation, so that all replies have the same shape. */
export function normalizeReplies(library: BridgeOperations): BridgeOperations {
  const forms: Partial<BridgeOperations> = {
    dev_svcCmdsRequest: answering(library.dev_svcCmdsRequest),
    dev_featureRequest: answering(library.dev_featureRequest, byIds),
    dev_updateFeaturesRequest: answering(library.dev_updateFeaturesRequest, byIds),
    dev_readAttributesRequest: answering(library.dev_readAttributesRequest, byIds),
    dev_writeAttributesRequest: answering(library.dev_writeAttributesRequest, byIds),
    svc_updateSevMap: async (state, report) =>
      normalized(await library.svc_updateSevMap(state, report)),
    gw_createTask: (...task) => saved(library.gw_createTask(...task)),
    gw_updateTask: (...task) => saved(library.gw_updateTask(...task)),
    gw_queryTask: (taskId) => readTask(library.gw_queryTask(taskId)),
    dev_deleteDeviceRequest: (devId, callback) =>
      library.dev_deleteDeviceRequest(devId, coded(callback)),
    gw_addSubGw: (gwId, host, reserved, devType, devName, mainGwId, mainHost, callback) =>
      library.gw_addSubGw(
        gwId,
        host,
        reserved,
        devType,
        devName,
        mainGwId,
        mainHost,
        coded(callback),
      ),
    gw_initMQTT: (gwId, mqttData, callback) => library.gw_initMQTT(gwId, mqttData, coded(callback)),
    gw_loginLan: (uid, innerIp, gwId, reserved, callback) =>
      library.gw_loginLan(uid, innerIp, gwId, reserved, coded(callback)),
    gw_disconnectMQTT: (gwId, callback) => library.gw_disconnectMQTT(gwId, coded(callback)),
    gw_toggleHouse: (gwId, callback) => library.gw_toggleHouse(gwId, coded(callback)),
    ...normalizeLibraries(library),
  }
  // Inherits from `library` instead of spreading it: a native module may itself inherit its
  // operations, and a spread would drop them.
  return Object.assign(Object.create(library), forms)
}
