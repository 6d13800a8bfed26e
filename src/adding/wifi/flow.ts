import { tryRequest } from '@/app/cloud'
import { type RouteName } from '@/app/navigation'
import { type TextKey } from '@/i18n'
import { type Answered } from '@/platform/bridge'

import { bindDevice, bindingOf } from '../binding'

import { type CancelScope } from './cancelScope'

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
export type ProvisionResult =
  { bind: Bindable } | { devId: string } | { open: RouteName; params?: object } | 'known'

/**
 * How one kind of device is brought into its Wi-Fi and into the house while the user waits. The page reads
 * the flow and knows no maker.
 */
export interface Flow<Device> {
  /** What the user reads meanwhile. */
  waitingText: TextKey
  /** In ms, for all of it. */
  limit: number
  /** In ms, to find the device, where `limit` leaves time for what follows. This one is shown. */
  searchLimit?: number
  /** The text of a code that the device reads from the phone's screen. */
  code?(device: Device): Promise<string>
  /** Nothing when the device didn't make it. */
  provision(device: Device, scope: CancelScope): Promise<ProvisionResult | undefined>
  /** Ends what the maker's library may still be doing. */
  stop?(device: Device): void
  /** Only its first report tells that it is there; what others of its type report doesn't count. */
  waitsForOnlineReport?: boolean
  failure: RouteName
  failureParams?(device: Device): object
  /** Says why the cloud refuses the device, before the page of the failure. */
  showsErrorCode?: boolean
}

const RETRY_DELAY = 2000

/**
 * What a maker's library is asked. Where that fails without a word from the device it is asked once more: the
 * phone may just have changed its network.
 */
export async function withRetry<Result>(
  scope: CancelScope,
  ask: () => Promise<Result | undefined>,
): Promise<Result | undefined> {
  const once = () => scope.guard(ask().catch(() => undefined))
  const first = await once()
  if (first) return first
  await scope.sleep(RETRY_DELAY)
  return once()
}

/** The same of a library that calls back. */
export const callWithRetry = <Result>(
  scope: CancelScope,
  ask: (callback: Answered<Result>) => void,
) =>
  withRetry(
    scope,
    () =>
      new Promise<Result | undefined>((resolve) =>
        ask((error, result) => resolve(error ? undefined : result)),
      ),
  )

/** Puts a device into a house. Where no answer comes it is looked for, and bound again if it isn't there. */
export async function bind(device: Bindable, houseId: string, scope: CancelScope) {
  for (;;) {
    const reply = await scope.guard(tryRequest(bindDevice({ ...device, houseId })))
    if (reply) return reply.resultCode
    await scope.sleep(RETRY_DELAY)
    const binding = await scope.guard(bindingOf({ ...device, houseId }))
    if (binding?.boundRelation === 2) return 0
  }
}
