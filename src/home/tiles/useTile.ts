import { useEffect, useRef, useState } from 'react'

import { askDevices } from '@/app/gateway/requests'
import { NavigationService } from '@/app/navigation'
import { store, type SvcRecord, type TileRecord } from '@/app/store'
import { type TileKind } from '@/app/utils/tileKinds'
import { lan_str, type TextKey } from '@/i18n'
import { UI, useTimer, type TileFace, type TileState } from '@/ui'

import { type Reaction, type Wait } from './behaviour'
import { faceOf, isSettled } from './face'
import { kinds } from './kinds/table'
import { isSame, useTileServices } from './services'
import { tileName } from './tileSet'

/** Taps closer together than this are one double tap. */
const DOUBLE_TAP = 600

interface Meanwhile {
  face: TileFace
  /** The devices as they were when the wait began. */
  since: SvcRecord[]
  endsAt: number
}

/** Several devices can look the same together while each of them has moved on. */
function isOver(wait: Wait, own: TileFace, { since }: Meanwhile, services: SvcRecord[]) {
  if (wait.until !== 'news') return wait.until === 'settled' && isSettled(own)
  const told = (service: SvcRecord) => `${service.state} ${wait.place(service)}`
  return !isSame(since.map(told), services.map(told))
}

/** A tile's face and what its taps do. */
export function useTile(zoneId: string, tile: TileRecord, kind: TileKind) {
  const { behaviour } = kinds[kind]
  const { services, gather } = useTileServices(zoneId, tile)
  const [meanwhile, setMeanwhile] = useState<Meanwhile>()
  const lastTap = useRef(0)
  const singleTap = useTimer()

  const name = tileName(tile)
  const own = faceOf(behaviour, services)
  const { until, limit } = behaviour.wait
  const isAnswered =
    !!meanwhile && meanwhile.since !== services && isOver(behaviour.wait, own, meanwhile, services)
  if (isAnswered) setMeanwhile(undefined)
  const face = meanwhile && !isAnswered ? meanwhile.face : own

  useEffect(() => {
    if (!meanwhile) return
    const timer = setTimeout(() => setMeanwhile(undefined), meanwhile.endsAt - Date.now())
    return () => clearTimeout(timer)
  }, [meanwhile])

  const openSheet = (title = name) =>
    NavigationService.navigate('DevCtlModal', {
      viewType: 'home',
      tileId: kind,
      zoneId,
      tileName: title,
      tileData: tile,
    })

  const hint = (key: TextKey) => UI.Toast(lan_str(key), 1000, false, 'center')

  async function react(reaction: Reaction) {
    if (!reaction) return
    if (reaction === 'opensSheet') return openSheet()
    if ('does' in reaction) return reaction.does()
    if ('hint' in reaction) return hint(reaction.hint)
    // A tile that was refused stays as it is.
    const [{ status }] = await askDevices(reaction.commands)
    if (status !== 0) return
    const now = gather(store.getState())
    const { meanwhile: shown } = reaction
    if (!shown) return setMeanwhile(undefined)
    setMeanwhile((running) => ({
      face: shown,
      // Devices may be faster than the gateway's answer; one step of a long way doesn't count yet.
      since: until === 'settled' ? services : now,
      // Tapping on and on doesn't hold the old state off for longer.
      endsAt: (until === 'settled' && running?.endsAt) || Date.now() + limit,
    }))
  }

  const common: Partial<Record<TileState, () => Reaction>> = {
    offline: () => 'opensSheet',
    needSet: () => ({ hint: 'device_set_as_common' }),
    unReady: () =>
      behaviour.unReady ? behaviour.unReady.tap(services) : { hint: 'device_initialization_hint' },
  }
  const reactionTo = (tap: () => Reaction) => (common[face.state] ?? tap)()

  function press() {
    const single = () => void react(reactionTo(() => behaviour.tap(face.state, services)))
    const { doubleTap, ignoresDoubleTap } = behaviour
    if (!doubleTap) return single()

    const isDouble = Date.now() - lastTap.current <= DOUBLE_TAP
    lastTap.current = Date.now()
    singleTap.stop()
    if (!isDouble) singleTap.start(single, DOUBLE_TAP)
    else if (!ignoresDoubleTap?.(services)) void react(reactionTo(() => doubleTap(services)))
  }

  return { name, face, services, behaviour, press, openSheet }
}
