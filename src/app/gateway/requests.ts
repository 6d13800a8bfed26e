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

/** Longest wait for a device or the gateway, whatever became of the answer. */
const ANSWER_LIMIT = 20_000

/** The status of what got no answer. It is below 0, as with every refusal, and no code: those are whole. */
export const NO_ANSWER = -0.5

type Answer = { status: number }
/** One answer for each thing asked, in its place. */
type Answers<Asked extends unknown[], Given extends Answer> = { [Place in keyof Asked]: Given }

/** A command to the gateway's own house service. Some take an explicit null, some no value at all. */
export const houseCmd = (cmdId: string, ...value: [] | [unknown]): SvcCmd => ({
  endpoint: 1,
  svcId: '103',
  cmdId,
  ...(value.length && { cmdValue: value[0] }),
})

export const currentGatewayId = () => store.getState().gwStore.houseInfo.mainGwId ?? ''

interface Reply<Item> {
  devId: string
  info: (Item & { status?: number })[]
}

/**
 * Waits for the answers of `devId`. It never throws: whoever asked reads from each status what became
 * of his request, as what counts as accepted differs from command to command.
 */
async function answers<Asked extends unknown[], Item extends object>(
  devId: string,
  asked: Asked,
  request: () => Promise<Reply<Item>>,
) {
  const all = (status: number) => asked.map((one) => ({ ...(one as object), status }))
  const given = await withTimeout(ANSWER_LIMIT, devId ? request() : noDevice()).then(
    ({ devId: from, info }) => {
      // The gateway's own refusal comes with its code in place of the device.
      if (from !== devId) return all(Math.min(parseStatusCode(from) ?? NO_ANSWER, NO_ANSWER))
      return asked.map((_, place) => ({
        ...info[place],
        status: info[place]?.status ?? NO_ANSWER,
      }))
    },
    (error) => {
      log.warn(`request to ${devId}: ${error}`)
      return all(NO_ANSWER)
    },
  )
  return given as unknown as Answers<Asked, Item & Answer>
}

/**
 * Asks once more if a link fell before the answer came: nobody knows then how far the request got. Only for
 * what does no harm when it is said twice, as long as `isWanted`.
 */
export async function retryOnLinkLoss<Reply>(
  request: () => Promise<Reply>,
  isWanted = () => true,
): Promise<Reply> {
  const { result: fall, stop } = waitForLinkLoss()
  try {
    return await request()
  } catch (error) {
    stop()
    if (!(await fall) || !isWanted()) throw error
    return request()
  } finally {
    stop()
  }
}

const noDevice = () => Promise.reject(new Error('there is none'))

/** Requests are numbered. A link keeps their order: all before the latest that was answered have arrived. */
let latest = 0
let latestAnswered = 0

async function send(devId: string, commands: SvcCmd[]) {
  const own = ++latest
  const reply = await TovikSDKManager.dev_svcCmdsRequest(devId, commands)
  latestAnswered = Math.max(latestAnswered, own)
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

/** By device, the number of the latest request that no new link says again. */
const latestNonRepeatable = new Map<string, number>()

/** For the request that is sent next. */
function neverResend(devIds: string[]) {
  for (const devId of devIds) latestNonRepeatable.set(devId, latest + 1)
  return () => false
}

/** Sends commands to one device and gives what it said to each. */
export const sendToDevice = <Commands extends SvcCmd[]>(devId: string, ...commands: Commands) =>
  command(devId, commands, neverResend([devId]))

/** The same for the main gateway of the house in use. */
export const sendToGateway = <Commands extends SvcCmd[]>(...commands: Commands) =>
  sendToDevice(currentGatewayId(), ...commands)

/**
 * The same for questions, and for what a page saves: a link that falls doesn't end them. Not for commands
 * that make, remove or turn something round.
 */
export const sendToDeviceWithRetry = <Commands extends SvcCmd[]>(
  devId: string,
  ...commands: Commands
) => command(devId, commands, () => true)

/** The same for the main gateway of the house in use. */
export const sendToGatewayWithRetry = <Commands extends SvcCmd[]>(...commands: Commands) =>
  sendToDeviceWithRetry(currentGatewayId(), ...commands)

/** With the time that a new link takes, a press is over before its control has given it up. */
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
 * How devices shall be is said again on the next link, unless that would undo something: what was set after
 * it, a "stop" that isn't said again with it, what others may have set since, or a valve that somebody has
 * shut and a breaker that has tripped.
 */
function resendWhileCurrent(devIds: string[], commands: SvcCmd[]) {
  if (commands.some(({ svcId }) => isRisky(svcId))) return neverResend(devIds)
  const before = latest
  const end = Date.now() + MAX_RESEND_AGE
  const isFollowed = (devId: string) => (latestNonRepeatable.get(devId) ?? 0) > before
  return () => !devIds.some(isFollowed) && latestAnswered <= before && Date.now() < end
}

/** Tells a device how it shall be; not for keys and steps, of which each is one more. */
export const setDeviceState = <Commands extends SvcCmd[]>(devId: string, ...commands: Commands) =>
  command(devId, commands, resendWhileCurrent([devId], commands))

/** A command that the gateway passes on to one of the devices in the home. */
export type DeviceCommand = SvcCmd & { devId: string }

const devicesOf = (commands: DeviceCommand[]) => commands.map(({ devId }) => devId)

/** Commands for several devices at once; the one answer tells whether the gateway passes them on. */
export const sendToDevices = (commands: DeviceCommand[]) =>
  command(currentGatewayId(), [houseCmd('46', commands)] as const, neverResend(devicesOf(commands)))

/** The same for how they shall be. */
export const setDeviceStates = (commands: DeviceCommand[]) =>
  command(
    currentGatewayId(),
    [houseCmd('46', commands)] as const,
    resendWhileCurrent(devicesOf(commands), commands),
  )

/** Names, rooms, icons and the like of a device. */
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
