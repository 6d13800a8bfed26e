import { isRecord } from '../schema'
import { normalized } from '../normalize'
import { parseStatusCode } from '../parseStatusCode'

import { type BridgeOperations, type LinkCallback, type TaskReply } from './types'

/**
 * Status of one item in a reply. An item without a status counts as a success if it contains a
 * value.
 */
const statusOf = (answer: object) =>
  parseStatusCode((answer as { status?: unknown }).status) ??
  ('attrValue' in answer || 'content' in answer ? 0 : undefined)

const answersOf = (info: unknown) =>
  (Array.isArray(info) ? info : [])
    .map((one) => (isRecord(one) ? one : {}))
    .map((one) => ({
      ...normalized(one),
      status: statusOf(one),
      // Keeps null, which `normalized` removes: null stands for an empty list, undefined for a
      // missing value.
      ...(one.content === null && { content: null }),
    }))

/**
 * Wraps a request, to normalise its reply. Invalid items of the reply become empty ones instead of
 * being removed, so that all items keep their index. If the reply has no `devId`, the `devId` of
 * the request is added.
 */
const answering =
  <Items, Reply>(ask: (devId: string, items: Items) => Promise<Reply>) =>
  async (devId: string, items: Items) => {
    const reply: unknown = await ask(devId, items)
    const { devId: from, info } = isRecord(reply) ? reply : {}
    return { devId: String(from ?? devId), info: answersOf(info) } as Reply
  }

/**
 * Normalises the reply to a request that saves a task. A reply with a task id but without a status
 * counts as a success.
 */
async function saved(reply: Promise<TaskReply>) {
  const { taskId, status } = normalized(await reply)
  return { taskId, status: parseStatusCode(status) ?? (taskId ? 0 : undefined) } as TaskReply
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
    dev_featureRequest: answering(library.dev_featureRequest),
    dev_updateFeaturesRequest: answering(library.dev_updateFeaturesRequest),
    dev_readAttributesRequest: answering(library.dev_readAttributesRequest),
    dev_writeAttributesRequest: answering(library.dev_writeAttributesRequest),
    gw_createTask: (...task) => saved(library.gw_createTask(...task)),
    gw_updateTask: (...task) => saved(library.gw_updateTask(...task)),
    async gw_queryTask(taskId) {
      const task = await library.gw_queryTask(taskId)
      const { triggersInfo, actuatorsInfo } = task
      return {
        ...normalized(task),
        // null stands for an empty list, undefined for missing data.
        triggersInfo: triggersInfo === null ? [] : normalized(triggersInfo),
        actuatorsInfo: actuatorsInfo === null ? [] : normalized(actuatorsInfo),
      }
    },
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
  }
  // Inherits from `library` instead of spreading it: a native module may itself inherit its
  // operations, and a spread would drop them.
  return Object.assign(Object.create(library), forms)
}
