import { type SvcRecord } from '@/app/store'
import { listOf } from '@/app/store/values'
import { lan_str } from '@/i18n'

import { commandTo, type TileBehaviour } from '../behaviour'

/** A key of a remote; `link` says which of the tile's two states it stands for. */
interface RemoteKey {
  id?: string
  name?: string
  link?: string | number
  curs?: string | number
}

const keysOf = (service: SvcRecord | undefined, attrId: number) =>
  listOf<RemoteKey | null>(service?.[`attrId${attrId}`]).filter((key) => !!key)

const isCurrent = (key?: RemoteKey) => String(key?.curs) === '1'

function linked(service: SvcRecord | undefined, attrId: number) {
  const keys = keysOf(service, attrId)
  const of = (link: string) => keys.filter((key) => String(key.link) === link)
  const [on, off] = [of('1'), of('2')]
  return { on: on[0], off: off[0], isOn: on.some(isCurrent), isOff: off.some(isCurrent) }
}

/** Two keys of the first remote make one switch. */
const keyPair = (attrId: number, cmdId: string): TileBehaviour => ({
  face([first]) {
    const { on, off, isOn, isOff } = linked(first, attrId)
    const key = on && (isOn || !isOff) ? on : off
    if (!key) return { state: 'unReady', text: lan_str('infrared_repeater_home') }
    const text = String(key.name ?? '')
    return key === on
      ? { state: 'open', text, isName: true }
      : { state: 'close', text, isName: true, white: 0.8 }
  },
  tap(_, [first]) {
    if (!first) return undefined
    const { on, off, isOn } = linked(first, attrId)
    const key = (isOn && off) || on || off
    return {
      commands: [commandTo(first, cmdId, key?.id ?? '')],
      // The remote reports the key that was sent last, so the same one again is no news.
      meanwhile: isCurrent(key) ? undefined : { state: 'loading', text: '', white: 0.7 },
    }
  },
  wait: { place: (remote) => JSON.stringify(keysOf(remote, attrId)), limit: 15_000 },
  unReady: { text: 'infrared_repeater_home', tap: () => undefined },
})

export const infraredKeys = keyPair(1, '5')
export const relayKeys = keyPair(5, '4')
export const serialKeys = keyPair(1, '4')
