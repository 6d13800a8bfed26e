import { useEffect, useState } from 'react'
import { ActivityIndicator, StyleSheet } from 'react-native'

import { showCloudError } from '@/app/cloud'
import {
  NavigationService,
  useReplacing,
  useWhenOnTop,
  type RouteName,
  type ScreenProps,
} from '@/app/navigation'
import { store, waitForState, type RootState } from '@/app/store'
import { endAfter, RELOAD_GRACE_PERIOD } from '@/app/utils/async'
import { lan_str } from '@/i18n'
import { log } from '@/platform/log'
import { Colors, Page, Space, Text, Type, useSecondsLeft } from '@/ui'

import { resetTo } from '../resetTo'
import { SecondsLeft } from '../secondsLeft'
import { useBackToAddDevice } from '../useBackToAddDevice'

import { DeviceCode } from './deviceCode'
import { bind, type Flow, type ProvisionResult } from './flow'
import { flowsByRoute } from './flows'
import { heldSecrets } from './heldSecrets'
import { createCancelScope, type CancelScope } from './cancelScope'

type Navigation = ScreenProps<RouteName>['navigation']
interface Named {
  deviceName?: string
  title?: string
  /** Name of the Wi-Fi for the device; `undefined` if the device needs no Wi-Fi setup. */
  wifiName?: string
  wifiPwd?: string
  devicePwd?: string
}

const nameOf = ({ deviceName, title }: Named) => deviceName ?? title ?? lan_str('device_add')

/** Long enough for any device; the page has a timeout of its own. */
const DAY = 24 * 3_600_000

/**
 * Waits until the device has come online, and returns its record. Watches the store instead of the
 * online reports: a report may be lost during a disconnect, but the store is reloaded afterwards.
 * `before` is the state in which the device doesn't count as online yet.
 */
function untilOnline(deviceId: string, before: RootState, signal: AbortSignal) {
  // The house may store the id in other letter case.
  const id = deviceId.toLowerCase()
  const onlineRecord = ({ devStore }: RootState) =>
    Object.values(devStore.sevmap).find(
      ({ devId, state }) => state === '1' && devId?.toLowerCase() === id,
    )
  const earlier = onlineRecord(before)
  const newRecord = (state: RootState) =>
    onlineRecord(state) === earlier ? undefined : onlineRecord(state)
  return waitForState(newRecord, DAY, signal)
}

/** State of the waiting page while a device is being added. */
interface Wait {
  scope: CancelScope
  /** State of the store when the page opened. */
  opened: RootState
  cancelLimit(): void
}

/**
 * Binds a connected device to the house, unless `outcome` shows that this isn't necessary. Returns
 * the added device or the page to open next, "known" if the device was added earlier, and
 * `undefined` on failure.
 */
async function bindToHouse(
  flow: Flow<Named>,
  device: Named,
  outcome: ProvisionResult,
  { scope, opened, cancelLimit }: Wait,
) {
  const { houseId = '' } = store.getState().gwStore.houseInfo
  if (outcome === 'known' || 'open' in outcome) return outcome
  if ('devId' in outcome) return { ...outcome, deviceName: nameOf(device) }
  const { deviceId } = outcome.bind
  const resultCode = await bind(outcome.bind, houseId, scope)
  if (resultCode !== 0) {
    if (flow.showsErrorCode) showCloudError(resultCode)
    return undefined
  }
  const bound = { devId: deviceId, deviceName: nameOf(device) }
  if (!flow.waitsForOnlineReport) return bound

  if (flow.hasNoOnlineLimit) cancelLimit()
  const controller = new AbortController()
  scope.onCancel(() => controller.abort())
  // A device that was in the house before may have come online before it was bound again.
  const record = await scope.guard(untilOnline(deviceId, opened, controller.signal))
  return record && { ...bound, devId: record.devId }
}

/**
 * Adds the device and opens the next page. Returns the timestamp at which the wait ends; 0 if it has
 * no limit.
 */
function useAdding(flow: Flow<Named>, device: Named, navigation: Navigation) {
  const replace = useReplacing()
  const whenOnTop = useWhenOnTop()
  const [endsAt, setEndsAt] = useState(() => Date.now() + (flow.searchLimit ?? flow.limit))
  useEffect(() => {
    const opened = store.getState()
    const scope = createCancelScope()
    const cancelTimeout = endAfter(flow.limit, fail, RELOAD_GRACE_PERIOD)
    function cancelLimit() {
      cancelTimeout()
      setEndsAt(0)
    }
    // Cancels the flow at once instead of on unmount, as the page stays mounted for a moment after
    // `replace`.
    function end() {
      cancelTimeout()
      scope.cancel()
    }
    function fail() {
      end()
      replace(flow.failure, flow.failureParams?.(device))
    }

    async function add() {
      const outcome = await flow.provision(device, scope)
      if (!outcome) return fail()
      const next = await bindToHouse(flow, device, outcome, { scope, opened, cancelLimit })
      if (!next) return fail()
      end()
      if (next === 'known') return whenOnTop(() => NavigationService.navigate('Device_Main'))
      if ('open' in next) return replace(next.open, next.params)
      whenOnTop(() => resetTo(navigation, 'Device_Add_Success', next))
    }
    add().catch((error) => {
      log.warn(`new device: ${error}`)
      fail()
    })
    return () => {
      end()
      flow.stop?.(device)
    }
  }, [device, flow, navigation, replace, whenOnTop])
  return endsAt
}

/**
 * Waiting page while a new device is connected to the Wi-Fi and added to the house. If the user
 * leaves the page, the flow is cancelled.
 */
export function WaitView({ route, navigation }: ScreenProps<keyof typeof flowsByRoute>) {
  const [device] = useState((): Named => {
    const { wifiName }: Named = route.params
    const { devicePwd, wifiPwd } = heldSecrets.get()
    return { ...route.params, devicePwd, wifiPwd: wifiName && wifiPwd }
  })
  const flow = flowsByRoute[route.name] as Flow<Named>
  const endsAt = useAdding(flow, device, navigation)
  const secondsLeft = useSecondsLeft(endsAt)
  // On this route, the page itself shows the QR code that the camera reads. There is no earlier
  // page with a code to return to, so the back button opens "Add device".
  useBackToAddDevice(route.name === 'XMai_Camera_Scan')
  return (
    <Page title={nameOf(device)} contentStyle={styles.content}>
      {flow.code ? (
        <DeviceCode ask={() => flow.code!(device)} />
      ) : (
        <ActivityIndicator size="large" color={Colors.green} style={styles.wheel} />
      )}
      <Text style={styles.waitingText}>{lan_str(flow.waitingText)}</Text>
      {endsAt > 0 && <SecondsLeft>{secondsLeft}</SecondsLeft>}
    </Page>
  )
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, alignItems: 'center', gap: Space.l, padding: Space.xl },
  wheel: { height: 200 },
  waitingText: { ...Type.row, color: Colors.greenText, textAlign: 'center' },
})
