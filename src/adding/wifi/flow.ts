import { answered } from '@/app/cloud'
import { type RouteName } from '@/app/navigation'
import { type TextKey } from '@/i18n'
import { type Answered } from '@/platform/bridge'

import { bindDevice, bindingOf } from '../binding'

import { type Waiting } from './waiting'

/** The network that a new device is told of. */
export interface Wifi {
  wifiName: string
  wifiPwd: string
}

/** What the cloud has to know to put a device into the house. */
export type Bindable = Omit<Parameters<typeof bindDevice>[0], 'houseId'>

/**
 * A device that is in its Wi-Fi now and has to be bound, one of the house that needs nothing more, the page
 * that goes on, or a device that turned out to be of the house.
 */
export type Outcome =
  { bind: Bindable } | { devId: string } | { open: RouteName; params?: object } | 'known'

/**
 * How one kind of device is brought into its Wi-Fi and into the house while the user waits. The page reads
 * the flow and knows no maker.
 */
export interface Flow<Device> {
  /** What the user reads meanwhile. */
  word: TextKey
  /** In ms, for all of it. */
  limit: number
  /** In ms, to find the device, where `limit` leaves time for what follows. This one is shown. */
  searchLimit?: number
  /** The text of a code that the device reads from the phone's screen. */
  code?(device: Device): Promise<string>
  /** Nothing when the device didn't make it. */
  handOver(device: Device, waiting: Waiting): Promise<Outcome | undefined>
  /** Ends what the maker's library may still be doing. */
  stop?(device: Device): void
  /** Only its first report tells that it is there; what others of its type report doesn't count. */
  comesOnline?: boolean
  failure: RouteName
  failureParams?(device: Device): object
  /** Says why the cloud refuses the device, before the page of the failure. */
  tellsRefusal?: boolean
}

const SECOND_TRY = 2000

/**
 * What a maker's library is asked. Where that fails without a word from the device it is asked once more: the
 * phone may just have changed its network.
 */
export async function twice<Result>(
  waiting: Waiting,
  ask: () => Promise<Result | undefined>,
): Promise<Result | undefined> {
  const once = () => waiting.until(ask().catch(() => undefined))
  const first = await once()
  if (first) return first
  await waiting.pause(SECOND_TRY)
  return once()
}

/** The same of a library that calls back. */
export const asked = <Result>(waiting: Waiting, ask: (callback: Answered<Result>) => void) =>
  twice(
    waiting,
    () =>
      new Promise<Result | undefined>((resolve) =>
        ask((error, result) => resolve(error ? undefined : result)),
      ),
  )

/** Puts a device into a house. Where no answer comes it is looked for, and bound again if it isn't there. */
export async function bind(device: Bindable, houseId: string, waiting: Waiting) {
  for (;;) {
    const reply = await waiting.until(answered(bindDevice({ ...device, houseId })))
    if (reply) return reply.resultCode
    await waiting.pause(SECOND_TRY)
    const binding = await waiting.until(bindingOf({ ...device, houseId }))
    if (binding?.boundRelation === 2) return 0
  }
}
