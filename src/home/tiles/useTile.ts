import { useEffect, useRef, useState } from 'react'
import { AppState } from 'react-native'

import { askDevices, NO_ANSWER, setDevices } from '@/app/gateway/requests'
import { NavigationService } from '@/app/navigation'
import { sevKey, type SvcRecord, type TileRecord } from '@/app/store'
import { type TileKind } from '@/app/utils/tileKinds'
import { tellFailure, tellTimeout } from '@/device'
import { lan_str, type TextKey } from '@/i18n'
import { UI, useBusy, useSecondTap, useTimer, useWishes, type TileFace, type TileState } from '@/ui'

import { type Reaction, type TileOrder, type Wait } from './behaviour'
import { faceOf } from './face'
import { kinds } from './kinds/table'
import { useTileServices } from './services'
import { tileName } from './tileSet'

/** Taps closer together than this are one double tap. */
const DOUBLE_TAP = 600

/** What each device tells of its way, by its key, and all of them together. */
type Places = Record<string, string>

const placesOf = (services: SvcRecord[], place: Wait['place'] = () => ''): Places => ({
  all: services.map(place).join(),
  ...Object.fromEntries(services.map((one) => [sevKey(one.devId, one.ep), place(one)])),
})

/** A tile's face and what its taps do. */
export function useTile(zoneId: string, tile: TileRecord, kind: TileKind) {
  const { behaviour } = kinds[kind]
  const { services } = useTileServices(zoneId, tile)
  const lastTap = useRef(0)
  const singleTap = useTimer()
  const pendingTap = useRef<() => void>(undefined)
  const [isAtWork, run] = useBusy()
  const [going, setGoing] = useState<TileFace>()
  const isHeard = useRef(true)

  const { place, limit } = behaviour.wait ?? {}
  const tellSilence = () => isHeard.current || tellTimeout()
  const { wish, isWaiting } = useWishes(placesOf(services, place), tellSilence)

  const name = tileName(tile)
  const own = faceOf(behaviour, services)
  const face = ((isWaiting || isAtWork) && going) || own

  const openSheet = (title = name) =>
    NavigationService.navigate('DevCtlModal', {
      viewType: 'home',
      tileId: kind,
      zoneId,
      tileName: title,
      tileData: tile,
    })

  const hint = (key: TextKey) => UI.Toast(lan_str(key), 1000, false, 'center')

  async function order({ commands, meanwhile, aim }: TileOrder) {
    const wanted: Places =
      aim === undefined
        ? { all: `whatever follows ${commands[0]?.cmdId}` }
        : Object.fromEntries(services.map(({ devId, ep }) => [sevKey(devId, ep), aim]))
    const send = async () => {
      isHeard.current = false
      // Each press of a key is one more; anything else says how the devices shall be.
      const ask = behaviour.isStep ? askDevices : setDevices
      const [{ status }] = await ask(commands)
      isHeard.current = status !== NO_ANSWER
      // A refusal shows by itself where the tile is again what it was.
      if (status !== 0 && isHeard.current && !meanwhile) tellFailure(status)
      return status === 0
    }
    const before = isWaiting ? going : undefined
    setGoing(meanwhile)
    if (!(await wish(wanted, send, limit))) setGoing((now) => (now === meanwhile ? before : now))
  }

  async function work(does: (begin: () => void) => unknown) {
    setGoing(undefined)
    await does(() => setGoing({ ...own, state: 'loading' }))
  }

  function react(reaction: Reaction) {
    if (!reaction) return
    if (reaction === 'opensSheet') openSheet()
    else if ('does' in reaction) void run(() => work(reaction.does))
    else if ('hint' in reaction) hint(reaction.hint)
    else void order(reaction)
  }

  const common: Partial<Record<TileState, () => Reaction>> = {
    offline: () => 'opensSheet',
    needSet: () => ({ hint: 'device_set_as_common' }),
    unReady: () =>
      behaviour.unReady ? behaviour.unReady.tap(services) : { hint: 'device_initialization_hint' },
  }
  const reactionTo = (tap: () => Reaction) => (common[face.state] ?? tap)()

  // No second tap can follow once the tile or the app goes away: the pending one is sent at once.
  useEffect(() => {
    const flush = () => pendingTap.current?.()
    const changes = AppState.addEventListener('change', (state) => state !== 'active' && flush())
    return () => {
      changes.remove()
      flush()
    }
  }, [])

  const isSecondTap = useSecondTap()
  function press() {
    const single = () => {
      singleTap.stop()
      pendingTap.current = undefined
      react(reactionTo(() => behaviour.tap(face.state, services)))
    }
    const { doubleTap, ignoresDoubleTap } = behaviour
    if (!doubleTap) return isSecondTap() && !behaviour.isStep?.(services) ? undefined : single()

    const isDouble = Date.now() - lastTap.current <= DOUBLE_TAP
    lastTap.current = Date.now()
    singleTap.stop()
    pendingTap.current = isDouble ? undefined : single
    if (!isDouble) singleTap.start(single, DOUBLE_TAP)
    else if (!ignoresDoubleTap?.(services)) react(reactionTo(() => doubleTap(services)))
  }

  return { name, face, services, behaviour, press, openSheet }
}
