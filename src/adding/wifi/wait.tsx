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

/**
 * Waits until the device is online. Watches the store instead of the online reports: a report may
 * be lost during a disconnect, but the store is reloaded afterwards.
 */
function untilOnline(deviceId: string, limit: number, signal: AbortSignal) {
  const onlineRecord = ({ devStore }: RootState) =>
    Object.values(devStore.sevmap).find((one) => one.devId === deviceId && one.state === '1')
  const earlier = onlineRecord(store.getState())
  const newRecord = (state: RootState) =>
    onlineRecord(state) === earlier ? undefined : onlineRecord(state)
  return waitForState(newRecord, limit, signal)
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
  scope: CancelScope,
) {
  const { houseId = '' } = store.getState().gwStore.houseInfo
  if (outcome === 'known' || 'open' in outcome) return outcome
  if ('devId' in outcome) return { ...outcome, deviceName: nameOf(device) }
  // Subscribe to the online state before sending the request: the device may come online before the
  // cloud has replied.
  const { deviceId } = outcome.bind
  const controller = new AbortController()
  scope.onCancel(() => controller.abort())
  const online = flow.waitsForOnlineReport && untilOnline(deviceId, flow.limit, controller.signal)
  const resultCode = await bind(outcome.bind, houseId, scope)
  if (resultCode === 0) {
    if (online && !(await scope.guard(online))) return undefined
    return { devId: deviceId, deviceName: nameOf(device) }
  }
  if (flow.showsErrorCode) showCloudError(resultCode)
  return undefined
}

function useAdding(flow: Flow<Named>, device: Named, navigation: Navigation) {
  const replace = useReplacing()
  const whenOnTop = useWhenOnTop()
  useEffect(() => {
    const scope = createCancelScope()
    const cancelLimit = endAfter(flow.limit, fail, RELOAD_GRACE_PERIOD)
    // Cancels the flow at once instead of on unmount, as the page stays mounted for a moment after
    // `replace`.
    function end() {
      cancelLimit()
      scope.cancel()
    }
    function fail() {
      end()
      replace(flow.failure, flow.failureParams?.(device))
    }

    async function add() {
      const outcome = await flow.provision(device, scope)
      if (!outcome) return fail()
      const next = await bindToHouse(flow, device, outcome, scope)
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
  const [end] = useState(() => Date.now() + (flow.searchLimit ?? flow.limit))
  const secondsLeft = useSecondsLeft(end)
  useAdding(flow, device, navigation)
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
      <SecondsLeft>{secondsLeft}</SecondsLeft>
    </Page>
  )
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, alignItems: 'center', gap: Space.l, padding: Space.xl },
  wheel: { height: 200 },
  waitingText: { ...Type.row, color: Colors.greenText, textAlign: 'center' },
})
