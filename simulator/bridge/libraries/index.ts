/*
 * Joins the operations of all SDK libraries in one table and runs them for a phone. `callLibrary`
 * masks secret arguments, applies a fault if one was ordered, checks the session, builds the
 * context and calls the operation. The outcome is written to the journal, except for frames of
 * live views, and then sent over the link under the id of the call. Refusals and thrown errors
 * take the same way through `refuse`.
 */
import { type LibraryOperations } from '../../../src/platform/bridge/types'
import { withInjected } from '../../inspect/faults'
import { inOtherFormat } from '../../inspect/otherFormats'
import { asText } from '../../values'
import { type World } from '../../world'
import { send, sendFrame, type Link } from '../links'
import { appliances } from './appliances'
import { cameras } from './cameras'
import { doorbells } from './doorbells'
import { doorbellSettings } from './doorbellSettings'
import { infrared } from './infrared'
import { type CallContext, type Library } from './library'
import { players } from './players'
import { search } from './search'

/**
 * With equal names, the library spread last would win without a warning, so names must be unique
 * across libraries.
 */
const operations: Library<LibraryOperations> = {
  ...doorbells,
  ...doorbellSettings,
  ...cameras,
  ...appliances,
  ...search,
  ...infrared,
  ...players,
}

/** Operation → positions of the arguments that must not be logged. */
const secrets: Partial<Record<string, number[]>> = {
  setEquesParams: [0],
  equesCreateQRCodeNewWithWifiSsid: [1],
  lc_softAp_setWifi: [1, 3],
  LC_StartConfig: [2],
  lc_decodeAlarmPic: [2],
  xmaiGetsetWifiScanWithSsid: [1],
  xmai_setWifiWithDeviceId: [2],
  xmai_setDevicePasswordWithDeviceId: [1],
  encodeCameraWifiInfo: [1, 2],
  jd_registerAccessToken: [0],
  jd_configNetworkStart: [2],
  yaokan_setWifiWithSsid: [1],
  smartConfig_initApSsid: [2],
  autoConnectWifi: [1],
} satisfies Partial<Record<keyof LibraryOperations, number[]>>

/** Whether the operation replies with a picture, which isn't logged. */
const isPicture = (name: string) => name === 'lc_decodeAlarmPic'

/**
 * Whether the operation is polled while a live view is open. Such calls aren't logged, as they
 * would fill the log.
 */
const isFrame = (name: string) => ['player_picture', 'player_film'].includes(name)

/**
 * Runs an operation of a vendor SDK. The first item of the array is the operation's name, the
 * others are its arguments.
 */
export async function callLibrary(
  link: Link,
  id: number,
  [first, ...args]: unknown[],
  world: World,
) {
  const name = asText(first)
  const { uid } = link.session
  // Masks by position, before anything is logged. A `jd_configNetworkStart` call with A1002,
  // Linden and a password is logged as A1002, Linden and ***. Empty arguments stay visible, which
  // shows that a secret was left out.
  const shown = args.map((arg, place) => (arg && secrets[name]?.includes(place) ? '***' : arg))
  const entry = { kind: 'command', name, uid, gwId: link.gwId, values: shown } as const
  const refuse = (error: string) => {
    world.journal.add({ ...entry, answer: error })
    sendFrame(link, { id, error })
  }

  // Faults come before the other checks, so an ordered one takes effect even for a name that has
  // no operation.
  const fault = world.faults.forCommand(name, link.gwId, [], world.senderOf(uid))
  // Tells the phone that the answer will come later, then sends none and logs nothing.
  if (fault?.outcome === 'silent') return sendFrame(link, { id, later: true })
  if (fault && fault.outcome !== 'answer') return refuse(`Ordered: ${fault.outcome}`)
  // `hasOwn` keeps inherited names such as `toString` from being run as operations.
  const run = Object.hasOwn(operations, name) && operations[name as keyof LibraryOperations]
  if (!world.isCurrent(link.session)) return refuse('The user has signed out.')
  if (!run) return refuse(`There is no operation "${name}".`)
  // `gateway` stays undefined if the user may not use the house of the link, so operations must
  // handle a missing one.
  const context: CallContext = {
    uid,
    name: world.accounts.byUid(uid)?.nick ?? '',
    tell: (event, payload) => send(link, event, payload),
    tellOthers: (event, payload) => world.tellHouse(link.gwId, event, payload, link.session),
    world,
    gateway: world.mayUse(uid, link.gwId) ? world.gateways.get(link.gwId) : undefined,
  }
  try {
    const result = run(args, context)
    // This frame has to go out before the `await`; otherwise the phone could time out while a slow
    // operation is still running.
    if (result instanceof Promise) sendFrame(link, { id, later: true })
    // Only faults with the outcome `answer` get this far. The operation really runs, with its side
    // effects, and just its result is changed.
    const answer = fault ? withInjected(await result, fault.data) : await result
    if (!isFrame(name)) world.journal.add({ ...entry, answer: isPicture(name) ? '…' : answer })
    const choose = link.otherFormat(name)
    // An operation without a result is answered with 0 in place of undefined or null.
    sendFrame(link, {
      id,
      result: choose ? inOtherFormat('library', answer ?? 0, choose) : (answer ?? 0),
    })
  } catch (problem) {
    // Catches both errors thrown directly and rejected promises, since the result is awaited
    // inside the `try`.
    refuse(String(problem))
  }
}
