import { listOf } from '@/app/store/values'
import { lan_str, type TextKey } from '@/i18n'
import { Colors } from '@/ui'

import { type ActionType } from './actionType'

const { greenModeColor, pinkModeColor, redModeColor, yellowModeColor } = Colors

/** What each sound of a doorbell gateway is for. */
const sounds: [use: TextKey, color: string][] = [
  ['doorbell_gateway_use_1', greenModeColor],
  ['doorbell_gateway_use_1', greenModeColor],
  ['doorbell_gateway_use_1', greenModeColor],
  ['doorbell_gateway_alarmclock', pinkModeColor],
  ['doorbell_gateway_alarmclock', pinkModeColor],
  ['doorbell_gateway_use_2', redModeColor],
  ['doorbell_gateway_use_3', redModeColor],
  ['doorbell_gateway_use_4', yellowModeColor],
  ['device_security', redModeColor],
  ['device_mini_device_name', redModeColor],
  ['doorbell_gateway_sound_11', redModeColor],
  ['doorbell_gateway_sound_12', redModeColor],
]

export const doorbellGateway: ActionType = {
  tiles: {
    cmdId: '3',
    of: () =>
      sounds.map(([use, color], index) => ({
        cmdValue: String(index + 1),
        name: lan_str(`doorbell_gateway_sound_${index + 1}` as TextKey),
        hint: lan_str(use),
        color,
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
