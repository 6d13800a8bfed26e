import { useEffect, useRef, useState } from 'react'
import { AppState } from 'react-native'

import { sendToDevices, NO_ANSWER, setDeviceStates } from '@/app/gateway/requests'
import { NavigationService } from '@/app/navigation'
import { sevKey, useAppSelector, useIsLoaded, type SvcRecord, type TileRecord } from '@/app/store'
import { type TileKind } from '@/app/utils/tileKinds'
import { showFailure, showRequestFailed } from '@/device'
import { lan_str, type TextKey } from '@/i18n'
import {
  UI,
  useBusy,
  useDoubleTapGuard,
  useTimer,
  useOptimisticValues,
  type TileContent,
  type TileState,
} from '@/ui'

import { type Reaction, type TileCommand, type Wait } from './behaviour'
import { faceOf } from './face'
import { kinds } from './kinds/table'
import { useTileServices } from './services'
import { tileName } from './tileSet'

/** Longest time between the taps of a double tap, in milliseconds. */
const DOUBLE_TAP = 600

/**
 * Reported state of each device, by its `sevKey`. `all` contains the states of all devices, joined
 * into one text.
 */
type ReportedStates = Record<string, string>

const reportedStatesOf = (
  services: SvcRecord[],
  reportedState: Wait['reportedState'] = () => '',
): ReportedStates => ({
  all: services.map(reportedState).join(),
  ...Object.fromEntries(services.map((one) => [sevKey(one.devId, one.ep), reportedState(one)])),
})

/**
 * Content of a tile, and the handler for its taps. Optimistic: after a tap, the tile shows the
 * expected state until the devices report theirs.
 */
export function useTile(zoneId: string, tile: TileRecord, kind: TileKind) {
  const { behaviour } = kinds[kind]
  const { services } = useTileServices(zoneId, tile)
  const lastTap = useRef(0)
  const singleTap = useTimer()
  const pendingTap = useRef<() => void>(undefined)
  const [isAtWork, run] = useBusy()
  const [pendingContent, setPendingContent] = useState<TileContent>()
  const wasAnswered = useRef(true)

  const { reportedState, timeout } = behaviour.wait ?? {}
  const showIfTimedOut = () => wasAnswered.current || showRequestFailed()
  const { setValues, isWaiting } = useOptimisticValues(
    reportedStatesOf(services, reportedState),
    showIfTimedOut,
  )

  const name = tileName(tile)
  // Without this, a tile would say that it has no devices while the house is still loading. If the
  // gateway is offline, the house never loads, but the store still has the devices.
  const areKnown = useAppSelector(
    ({ devStore: { sevmap } }) =>
      services.length > 0 || tile.svcs.every(({ devId, ep }) => sevmap[sevKey(devId, ep)]?.svcId),
  )
  const isReady = useIsLoaded(areKnown, 'devices')
  const own: TileContent = isReady ? faceOf(behaviour, services) : { state: 'loading', text: '' }
  const face = ((isWaiting || isAtWork) && pendingContent) || own

  const openSheet = (title = name) =>
    NavigationService.navigate('DevCtlModal', {
      viewType: 'home',
      tileId: kind,
      zoneId,
      tileName: title,
      tileData: tile,
    })

  const hint = (key: TextKey) => UI.Toast(lan_str(key), 1000, false, 'center')

  async function sendCommands({ commands, optimisticContent, targetState }: TileCommand) {
    const targetStates: ReportedStates =
      // Without a target state, waits for a value that no device ever reports, so that the next
      // change of any device ends the wait.
      targetState === undefined
        ? { all: `whatever follows ${commands[0]?.cmdId}` }
        : Object.fromEntries(services.map(({ devId, ep }) => [sevKey(devId, ep), targetState]))
    const send = async () => {
      wasAnswered.current = false
      // Presses of remote control keys are never resent, as the device would count a second press.
      // Other commands set a state, so sending them twice does no harm.
      const request = behaviour.isStep ? sendToDevices : setDeviceStates
      const [{ status }] = await request(commands)
      wasAnswered.current = status !== NO_ANSWER
      // With optimistic content, the user sees the failure when the tile returns to the reported
      // state. Without it, an error has to be shown.
      if (status !== 0 && wasAnswered.current && !optimisticContent) showFailure(status)
      return status === 0
    }
    const previousContent = isWaiting ? pendingContent : undefined
    setPendingContent(optimisticContent)
    if (!(await setValues(targetStates, send, timeout)))
      setPendingContent((now) => (now === optimisticContent ? previousContent : now))
  }

  async function work(does: (begin: () => void) => unknown) {
    setPendingContent(undefined)
    await does(() => setPendingContent({ ...own, state: 'loading' }))
  }

  function react(reaction: Reaction) {
    if (!reaction) return
    if (reaction === 'opensSheet') openSheet()
    else if ('does' in reaction) void run(() => work(reaction.does))
    else if ('hint' in reaction) hint(reaction.hint)
    else void sendCommands(reaction)
  }

  const common: Partial<Record<TileState, () => Reaction>> = {
    offline: () => 'opensSheet',
    needSet: () => ({ hint: 'device_set_as_common' }),
    ...(!isReady && { loading: () => undefined }),
    unReady: () =>
      behaviour.unReady ? behaviour.unReady.tap(services) : { hint: 'device_initialization_hint' },
  }
  const reactionTo = (tap: () => Reaction) => (common[face.state] ?? tap)()

  // A single tap waits in case a second tap follows. Run its action at once when the tile unmounts
  // or the app goes to the background, as no second tap can follow then.
  useEffect(() => {
    const flush = () => pendingTap.current?.()
    const changes = AppState.addEventListener('change', (state) => state !== 'active' && flush())
    return () => {
      changes.remove()
      flush()
    }
  }, [])

  const isRepeatedTap = useDoubleTapGuard()
  function press() {
    const single = () => {
      singleTap.stop()
      pendingTap.current = undefined
      react(reactionTo(() => behaviour.tap(face.state, services)))
    }
    const { doubleTap, ignoresDoubleTap } = behaviour
    if (!doubleTap) return isRepeatedTap() && !behaviour.isStep?.(services) ? undefined : single()

    const isDouble = Date.now() - lastTap.current <= DOUBLE_TAP
    lastTap.current = Date.now()
    singleTap.stop()
    pendingTap.current = isDouble ? undefined : single
    if (!isDouble) singleTap.start(single, DOUBLE_TAP)
    else if (!ignoresDoubleTap?.(services)) react(reactionTo(() => doubleTap(services)))
  }

  return { name, face, services, behaviour, press, openSheet }
}
