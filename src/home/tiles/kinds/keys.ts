import { type SvcRecord } from '@/app/store'
import { keyCommands, keysOf, type RemoteKey } from '@/device'
import { lan_str } from '@/i18n'

import { commandTo, type TileBehaviour } from '../behaviour'

const isCurrent = (key?: RemoteKey) => String(key?.curs) === '1'

function linked(service: SvcRecord | undefined) {
  const keys = keysOf(service)
  const of = (link: string) => keys.filter((key) => String(key.link) === link)
  const [on, off] = [of('1'), of('2')]
  return { on: on[0], off: off[0], isOn: on.some(isCurrent), isOff: off.some(isCurrent) }
}

/**
 * Tile for a remote control, or for a device that sends serial or relay commands. Two keys that the
 * user has created serve as "on" and "off". Only the first device of the tile is used.
 */
export const remoteKeys: TileBehaviour = {
  face([first]) {
    const { on, off, isOn, isOff } = linked(first)
    const key = on && (isOn || !isOff) ? on : off
    if (!key) return { state: 'unReady', text: lan_str('infrared_repeater_home') }
    const text = String(key.name ?? '')
    return key === on
      ? { state: 'open', text, isName: true }
      : { state: 'close', text, isName: true, backgroundOpacity: 0.8 }
  },
  tap(_, [first]) {
    const send = first && keyCommands(first.svcId)?.send
    if (!send) return undefined
    const { on, off, isOn } = linked(first)
    const key = (isOn && off) || on || off
    return {
      commands: [commandTo(first, send, key?.id ?? '')],
      // No loading state if this is already the current key: the device would report no change, so
      // the loading state would last until the timeout.
      optimisticContent: isCurrent(key)
        ? undefined
        : { state: 'loading', text: '', backgroundOpacity: 0.7 },
    }
  },
  isStep([first]) {
    const { on, off } = linked(first)
    return (!on || !off) && !keyCommands(first?.svcId ?? '')?.opensDoors
  },
  wait: { reportedState: (remote) => JSON.stringify(keysOf(remote)), timeout: 15_000 },
  unReady: { text: 'infrared_repeater_home', tap: () => undefined },
}
