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
        // Pink in place of grey, which would look disabled in this grid.
        color: color === Colors.grayModeColor ? Colors.pinkModeColor : color,
      })),
  },
}

/** Keys that the user has created on a remote control or a signal translator (such as serial or I/O). */
export const remoteKeys = (svcId: SvcId): ActionType => ({
  tiles: {
    cmdId: keyCommands(svcId)?.send ?? '',
    of: (record) =>
      keysOf(record).map(({ id, name = '' }) => ({ cmdValue: String(id), name: String(name) })),
  },
})
