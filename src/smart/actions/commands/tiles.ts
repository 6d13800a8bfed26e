import { listOf } from '@/app/store/values'
import { sounds } from '@/device'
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

interface Key {
  id: string | number
  name: string
  code?: string
}

/** Stands in the device's own list for adding a key. */
const ADD_CELL = '#00'

const keys = (cmdId: string, attribute: number): ActionType => ({
  tiles: {
    cmdId,
    of: (record) =>
      listOf<Key>(record[`attrId${attribute}`])
        .filter(({ code }) => code !== ADD_CELL)
        .map(({ id, name }) => ({ cmdValue: String(id), name })),
  },
})

export const learnedRemote = keys('5', 1)
export const relayTranslator = keys('4', 5)
export const serialTranslator = keys('4', 1)
