import { isRecord } from '../schema'
import { normalized } from '../normalize'
import { parseStatusCode } from '../parseStatusCode'

import { type BridgeOperations, type LinkCallback, type TaskReply } from './types'

/** Whoever brings what he was asked for needs no further word. */
const statusOf = (answer: object) =>
  parseStatusCode((answer as { status?: unknown }).status) ??
  ('attrValue' in answer || 'content' in answer ? 0 : undefined)

const answersOf = (info: unknown) =>
  (Array.isArray(info) ? info : [])
    .map((one) => (isRecord(one) ? one : {}))
    .map((one) => ({
      ...normalized(one),
      status: statusOf(one),
      // Nothing is what an empty list may be told by; nobody may take it for no word at all.
      ...(one.content === null && { content: null }),
    }))

/** Each item has its answer in its place. A reply that doesn't say whose it is comes from who was asked. */
const answering =
  <Items, Reply>(ask: (devId: string, items: Items) => Promise<Reply>) =>
  async (devId: string, items: Items) => {
    const reply: unknown = await ask(devId, items)
    const { devId: from, info } = isRecord(reply) ? reply : {}
    return { devId: String(from ?? devId), info: answersOf(info) } as Reply
  }

/** A task that has got its id is saved. */
async function saved(reply: Promise<TaskReply>) {
  const { taskId, status } = normalized(await reply)
  return { taskId, status: parseStatusCode(status) ?? (taskId ? 0 : undefined) } as TaskReply
}

/** The code by which an operation tells its end is a number, whatever the library makes of it. */
const coded =
  (callback: LinkCallback): LinkCallback =>
  (error, code) =>
    callback(error, parseStatusCode(code))

/** The operations of a native library, or of what plays it, with answers of one form. */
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
        // Nothing is an empty list; one that is missing is not.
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
  // A native module may not have its operations as properties of its own.
  return Object.assign(Object.create(library), forms)
}
