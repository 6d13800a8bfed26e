import { type SvcId } from '@/app/store/svcType'
import { keyCommands, keysOf, sounds } from '@/device'
import { lan_str } from '@/i18n'
import { Colors } from '@/ui'

import { type ActionType } from './actionType'

export const doorbellGateway: ActionType = {
  tiles: {
    cmdId: '3',
    of: () =>
      sounds.map(({ id, name, use, color }) => ({
        cmdValue: id,
        name: lan_str(name),
        hint: lan_str(use),
        // Where nothing but the name can be seen of it, grey would look closed.
        color: color === Colors.grayModeColor ? Colors.pinkModeColor : color,
      })),
  },
}

/** One of the keys that the user has made on a remote or a translator. */
export const remoteKeys = (svcId: SvcId): ActionType => ({
  tiles: {
    cmdId: keyCommands(svcId)?.send ?? '',
    of: (record) =>
      keysOf(record).map(({ id, name = '' }) => ({ cmdValue: String(id), name: String(name) })),
  },
})
