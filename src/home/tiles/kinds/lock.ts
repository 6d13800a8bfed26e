import { attribute } from '@/app/store/record'
import { openByPasscode, openRemotely, supportsRemoteOpening } from '@/device'
import { lan_str } from '@/i18n'

import { type TileBehaviour } from '../behaviour'

/** Tile for door locks: shows and opens only the first lock of the room. */
export const doorLock: TileBehaviour = {
  face([lock]) {
    const bolt = attribute(lock, 1)
    if (bolt === '0') return { state: 'close', text: lan_str('smartlock_locked') }
    const text = lan_str('smartlock_opend')
    return { state: bolt === '1' ? 'open' : 'loading', text, backgroundOpacity: 0.7 }
  },
  tap: (_, [lock]) =>
    lock && {
      does: (begin) => (supportsRemoteOpening(lock) ? openRemotely : openByPasscode)(lock, begin),
    },
}
