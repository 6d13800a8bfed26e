import { tryRequest } from '@/app/cloud'
import { type RouteName } from '@/app/navigation'
import { type TextKey } from '@/i18n'
import { type Answered } from '@/platform/bridge'

import { bindDevice, bindingOf } from '../binding'

import { type CancelScope } from './cancelScope'

/** Name and password of the Wi-Fi for a new device. */
export interface Wifi {
  wifiName: string
  wifiPwd: string
}

/** Data that the cloud needs to bind a device to a house. */
export type Bindable = Omit<Parameters<typeof bindDevice>[0], 'houseId'>

/**
 * Result of `provision`. `bind`: the device is connected and still has to be bound to the house.
 * `devId`: the device is already in the house. `open`: the page to open next. "known": the device
 * was added earlier, and only its Wi-Fi has changed.
 */
export type ProvisionResult =
  { bind: Bindable } | { devId: string } | { open: RouteName; params?: object } | 'known'

/**
 * Describes how one kind of device is connected to the Wi-Fi and added to the house while the user
 * waits. `WaitView` runs the flows of all devices, so everything that is specific to a maker
 * belongs in the flow.
 */
export interface Flow<Device> {
  waitingText: TextKey
  /** Timeout for the whole flow (ms). */
  limit: number
  /**
   * Timeout for finding the device (ms), which the countdown shows. `limit` also covers the steps
   * after that.
   */
  searchLimit?: number
  /** Text of the QR code that the device reads from the phone's screen. */
  code?(device: Device): Promise<string>
  /** Connects the device to the Wi-Fi. Resolves to `undefined` on failure. */
  provision(device: Device, scope: CancelScope): Promise<ProvisionResult | undefined>
  /** Called when the waiting page closes, to stop whatever the maker's library is still doing. */
  stop?(device: Device): void
  /** Set if the device only counts as added after its first online report. */
  waitsForOnlineReport?: boolean
  /** Set if `limit` ends with the binding, as the first online report may come much later. */
  hasNoOnlineLimit?: boolean
  failure: RouteName
  failureParams?(device: Device): object
  /** Show the cloud's error code before the error page opens. */
  showsErrorCode?: boolean
}

const RETRY_DELAY = 2000

/**
 * Calls a maker's library and retries once after a failure: the phone may just have changed its
 * network.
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

/** `withRetry` for library functions that take a callback. */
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

/**
 * Binds a device to a house. After a timeout the outcome is unknown: checks the binding, and
 * retries if the device isn't bound.
 */
export async function bind(device: Bindable, houseId: string, scope: CancelScope) {
  const { devicePassword: _, ...known } = device
  for (;;) {
    const reply = await scope.guard(tryRequest(bindDevice({ ...device, houseId })))
    if (reply) return reply.resultCode
    await scope.sleep(RETRY_DELAY)
    const binding = await scope.guard(bindingOf({ ...known, houseId }))
    if (binding?.boundRelation === 2) return 0
  }
}
