import {
  TovikSDKManager,
  type AttrItem,
  type AttrRef,
  type FeatureAttr,
  type FeatureRef,
  type SvcCmd,
  type SvcCmdAnswer,
} from '@/platform/bridge'
import { log } from '@/platform/log'
import { parseStatusCode } from '@/platform/parseStatusCode'

import { store } from '../store'
import { isOneOf, SvcType } from '../store/svcType'
import { withTimeout } from '../utils/async'

import { waitForLinkLoss } from './waitForEvent'

/** Timeout (ms) of requests to devices and gateways. */
const REPLY_TIMEOUT = 20_000

/**
 * Status of a request that timed out; the gateway may still have carried out the request. The value
 * is negative, like all errors. It isn't an integer, so that it never equals an error code of the
 * gateway.
 */
export const NO_ANSWER = -0.5

type Answer = { status: number }
/** One answer for each item of the request, in the same order. */
type Answers<Asked extends unknown[], Given extends Answer> = { [Place in keyof Asked]: Given }

/**
 * Creates a command to the gateway's own service. Pass null as the value if the command requires an
 * explicit null, and no value if it takes none.
 */
export const houseCmd = (cmdId: string, ...value: [] | [unknown]): SvcCmd => ({
  endpoint: 1,
  svcId: SvcType.svcGateway,
  cmdId,
  ...(value.length && { cmdValue: value[0] }),
})

/** Whether there is a link to the gateway. Without one, requests wait for it before they are sent. */
export const isConnected = () => store.getState().appState.mqttState

export const currentGatewayId = () => store.getState().gwStore.houseInfo.mainGwId ?? ''

interface Reply<Item> {
  devId: string
  info: (Item & { status?: number })[]
}

/**
 * Waits for the reply of `devId` and returns one answer per requested item. An item that the reply
 * leaves out counts as a success, without a value. Never throws: callers check each `status`, as
 * the codes for success differ from command to command.
 */
async function answers<Asked extends unknown[], Item extends object>(
  devId: string,
  asked: Asked,
  request: () => Promise<Reply<Item>>,
) {
  const all = (status: number) => asked.map((one) => ({ ...(one as object), status }))
  const result = await withTimeout(REPLY_TIMEOUT, devId ? request() : noDevice()).then(
    ({ devId: from, info }) => {
      // If the gateway rejects the request, the reply has an error code in place of the device's
      // id.
      if (from !== devId) return all(Math.min(parseStatusCode(from) ?? NO_ANSWER, NO_ANSWER))
      return asked.map((_, index) => ({
        ...info[index],
        status: info[index]?.status ?? 0,
      }))
    },
    (error) => {
      log.warn(`request to ${devId}: ${error}`)
      return all(NO_ANSWER)
    },
  )
  return result as unknown as Answers<Asked, Item & Answer>
}

/**
 * Retries once if the link was lost before the reply, as the request may not have arrived. Only for
 * idempotent requests. Doesn't retry if `isWanted` returns false after the link was lost.
 */
export async function retryOnLinkLoss<Reply>(
  request: () => Promise<Reply>,
  isWanted = () => true,
): Promise<Reply> {
  const { result: linkLoss, stop } = waitForLinkLoss()
  try {
    return await request()
  } catch (error) {
    stop()
    if (!(await linkLoss) || !isWanted()) throw error
    return request()
  } finally {
    stop()
  }
}

const noDevice = () => Promise.reject(new Error('there is none'))

/**
 * Number of the latest request. Requests arrive in the order in which they were sent, so once a
 * request is answered, all earlier ones have arrived too.
 */
let latest = 0
let latestAnswered = 0

async function send(devId: string, commands: SvcCmd[]) {
  const requestId = ++latest
  const reply = await TovikSDKManager.dev_svcCmdsRequest(devId, commands)
  latestAnswered = Math.max(latestAnswered, requestId)
  return reply
}

const command = <Commands extends SvcCmd[]>(
  devId: string,
  commands: Commands,
  isWantedAgain: () => boolean,
) =>
  answers<Commands, SvcCmdAnswer>(devId, commands, () =>
    retryOnLinkLoss(() => send(devId, commands), isWantedAgain),
  )

/**
 * Device id → `requestId` of the latest request to this device that must not be resent after the
 * link is lost.
 */
const latestNonRepeatable = new Map<string, number>()

/**
 * Marks the next request to these devices as one that must not be resent after a lost link. Returns
 * the matching `isWanted` function for `retryOnLinkLoss`.
 */
function neverResend(devIds: string[]) {
  for (const devId of devIds) latestNonRepeatable.set(devId, latest + 1)
  return () => false
}

/**
 * Sends commands to a device, without a retry. Returns one reply per command, in the same order.
 * Never throws: a failure shows in the reply's `status`.
 */
export const sendToDevice = <Commands extends SvcCmd[]>(devId: string, ...commands: Commands) =>
  command(devId, commands, neverResend([devId]))

/** Sends the commands to the main gateway of the current house. */
export const sendToGateway = <Commands extends SvcCmd[]>(...commands: Commands) =>
  sendToDevice(currentGatewayId(), ...commands)

/**
 * Sends commands to a device, and resends them if the link is lost before the reply. For queries
 * and idempotent writes, not for commands that create, delete or toggle something.
 */
export const sendToDeviceWithRetry = <Commands extends SvcCmd[]>(
  devId: string,
  ...commands: Commands
) => command(devId, commands, () => true)

/**
 * Sends the commands to the main gateway of the current house, and resends them if the link is lost
 * before the reply.
 */
export const sendToGatewayWithRetry = <Commands extends SvcCmd[]>(...commands: Commands) =>
  sendToDeviceWithRetry(currentGatewayId(), ...commands)

/**
 * Commands that are older than this (ms) aren't resent after a lost link. Reconnecting takes
 * further time, so they would arrive after the control on screen has shown a timeout.
 */
const MAX_RESEND_AGE = 7000

const isRisky = isOneOf(
  SvcType.svcSmartLock,
  SvcType.svcMechanicalHand,
  SvcType.svcCircuitBreaker,
  SvcType.svcElectricKettle,
  SvcType.svcWaterHeater,
  SvcType.svcWaterPump,
)

/**
 * Returns a function that checks, after a lost link, whether these commands may still be resent.
 * The function returns false after `MAX_RESEND_AGE`. It also returns false if a later command may
 * already have taken effect, as resending the older commands would undo it. Commands to risky
 * devices such as locks, valves and breakers are never resent, as somebody may have operated the
 * device by hand meanwhile.
 */
function resendWhileCurrent(devIds: string[], commands: SvcCmd[]) {
  if (commands.some(({ svcId }) => isRisky(svcId))) return neverResend(devIds)
  const before = latest
  const end = Date.now() + MAX_RESEND_AGE
  const hasNewerCommand = (devId: string) => (latestNonRepeatable.get(devId) ?? 0) > before
  return () => {
    const isOvertaken = devIds.some(hasNewerCommand) || latestAnswered > before
    return !isOvertaken && Date.now() < end
  }
}

/**
 * Sets a device's state. The commands may be resent after a lost link, so don't use this for
 * commands that toggle a state or change it by one step.
 */
export const setDeviceState = <Commands extends SvcCmd[]>(devId: string, ...commands: Commands) =>
  command(devId, commands, resendWhileCurrent([devId], commands))

/** Command that the gateway forwards to one of its devices. */
export type DeviceCommand = SvcCmd & { devId: string }

const devicesOf = (commands: DeviceCommand[]) => commands.map(({ devId }) => devId)

/**
 * Sends commands to several devices in one request, without a retry. The reply's status only says
 * whether the gateway forwards the commands, not whether the devices carry them out.
 */
export const sendToDevices = (commands: DeviceCommand[]) =>
  command(currentGatewayId(), [houseCmd('46', commands)] as const, neverResend(devicesOf(commands)))

/** Sets the state of several devices in one request, which may be resent after a lost link. */
export const setDeviceStates = (commands: DeviceCommand[]) =>
  command(
    currentGatewayId(),
    [houseCmd('46', commands)] as const,
    resendWhileCurrent(devicesOf(commands), commands),
  )

/** Changes features of a device: its name, room, icon and the like. */
export const changeFeatures = <Items extends FeatureAttr[]>(devId: string, ...items: Items) =>
  answers<Items, FeatureAttr>(devId, items, () =>
    retryOnLinkLoss(() => TovikSDKManager.dev_updateFeaturesRequest(devId, items)),
  )

export const readFeatures = <Items extends FeatureRef[]>(devId: string, ...items: Items) =>
  answers<Items, FeatureAttr>(devId, items, () =>
    retryOnLinkLoss(() => TovikSDKManager.dev_featureRequest(devId, items)),
  )

export const readAttributes = <Items extends AttrRef[]>(devId: string, ...items: Items) =>
  answers<Items, AttrItem>(devId, items, () =>
    retryOnLinkLoss(() => TovikSDKManager.dev_readAttributesRequest(devId, items)),
  )

export const writeAttributes = <Items extends AttrItem[]>(devId: string, ...items: Items) =>
  answers<Items, AttrItem>(devId, items, () =>
    retryOnLinkLoss(() => TovikSDKManager.dev_writeAttributesRequest(devId, items)),
  )
