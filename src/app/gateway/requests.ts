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
import { readCode } from '@/platform/readCode'

import { store } from '../store'
import { withinLimit } from '../utils/async'

import { fallOfLink } from './heard'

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

export const currentGateway = () => store.getState().gwStore.houseInfo.mainGwId ?? ''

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
  const given = await withinLimit(ANSWER_LIMIT, devId ? request() : noDevice()).then(
    ({ devId: from, info }) => {
      // The gateway's own refusal comes with its code in place of the device.
      if (from !== devId) return all(Math.min(readCode(from) ?? NO_ANSWER, NO_ANSWER))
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
 * what does no harm when it is said twice.
 */
export async function acrossLinks<Reply>(request: () => Promise<Reply>): Promise<Reply> {
  const { word: fall, stop } = fallOfLink()
  try {
    return await request()
  } catch (error) {
    stop()
    if (!(await fall)) throw error
    return request()
  } finally {
    stop()
  }
}

const noDevice = () => Promise.reject(new Error('there is none'))

/** Sends commands to one device and gives what it said to each. */
export const askDevice = <Commands extends SvcCmd[]>(devId: string, ...commands: Commands) =>
  answers<Commands, SvcCmdAnswer>(devId, commands, () =>
    TovikSDKManager.dev_svcCmdsRequest(devId, commands),
  )

/** The same for the main gateway of the house in use. */
export const askHouse = <Commands extends SvcCmd[]>(...commands: Commands) =>
  askDevice(currentGateway(), ...commands)

/**
 * The same for questions, and for how something shall be: a link that falls doesn't end them. Not for
 * commands that make, remove or turn something round.
 */
export const reaskDevice = <Commands extends SvcCmd[]>(devId: string, ...commands: Commands) =>
  answers<Commands, SvcCmdAnswer>(devId, commands, () =>
    acrossLinks(() => TovikSDKManager.dev_svcCmdsRequest(devId, commands)),
  )

/** The same for the main gateway of the house in use. */
export const reaskHouse = <Commands extends SvcCmd[]>(...commands: Commands) =>
  reaskDevice(currentGateway(), ...commands)

/** A command that the gateway passes on to one of the devices in the home. */
export type DeviceCommand = SvcCmd & { devId: string }

/** Commands for several devices at once; the one answer tells whether the gateway passes them on. */
export const askDevices = (commands: DeviceCommand[]) => askHouse(houseCmd('46', commands))

/** The same for how they shall be, across links. */
export const reaskDevices = (commands: DeviceCommand[]) => reaskHouse(houseCmd('46', commands))

/** Names, rooms, icons and the like of a device. */
export const changeFeatures = <Items extends FeatureAttr[]>(devId: string, ...items: Items) =>
  answers<Items, FeatureAttr>(devId, items, () =>
    acrossLinks(() => TovikSDKManager.dev_updateFeaturesRequest(devId, items)),
  )

export const readFeatures = <Items extends FeatureRef[]>(devId: string, ...items: Items) =>
  answers<Items, FeatureAttr>(devId, items, () =>
    acrossLinks(() => TovikSDKManager.dev_featureRequest(devId, items)),
  )

export const readAttributes = <Items extends AttrRef[]>(devId: string, ...items: Items) =>
  answers<Items, AttrItem>(devId, items, () =>
    acrossLinks(() => TovikSDKManager.dev_readAttributesRequest(devId, items)),
  )

export const writeAttributes = <Items extends AttrItem[]>(devId: string, ...items: Items) =>
  answers<Items, AttrItem>(devId, items, () =>
    acrossLinks(() => TovikSDKManager.dev_writeAttributesRequest(devId, items)),
  )
