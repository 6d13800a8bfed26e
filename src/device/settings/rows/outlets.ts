/*
 * Assembles the setting rows of outlets, switches and lights from shared pieces. Several lists
 * reuse the same statistics, energy reset and power-cut rows, and add a condition or pass another
 * attribute number where the types differ.
 */
import { type SvcRecord } from '@/app/store'
import { supportsCommands } from '@/app/store/record'
import { isFilled } from '@/app/store/values'

import {
  endpoint,
  hasRange,
  leadsTo,
  toggle,
  type CommandRow,
  type SettingRow,
} from '../settingRow'

const statistics = leadsTo(
  'device_statistics',
  'Device_SetCharts',
  ({ devId, svcId }) => ({ devId, svcId }),
  { offline: 'works' },
)

/**
 * There is no isDone here, so the press handler sends this command with expectsNoReport set, once
 * the user has agreed to the question.
 */
const clearEnergy: CommandRow = {
  kind: 'command',
  label: 'device_power_reset',
  shownIf: supportsCommands('4'),
  question: () => ({ title: 'house_hint', text: 'device_power_reset_hint' }),
  command: () => ({ cmdId: '4' }),
}

/**
 * Row for the state of an outlet after a power cut, which is stored in a different attribute for
 * each type.
 */
const afterPowerCut = (attribute: number) =>
  leadsTo('device_state', 'DeviceDetail_StateHold', endpoint, {
    shownIf(record: SvcRecord) {
      // The row is hidden while the attribute is empty or 2. String() makes the number 2 and the
      // text "2" count alike. For example, afterPowerCut(6) reads attrId6, and a "1" there shows
      // the row.
      const value = record[`attrId${attribute}`]
      return isFilled(value) && String(value) !== '2'
    },
  })

export const meteringSwitch: SettingRow[] = [
  { ...statistics, shownIf: hasRange(5) },
  clearEnergy,
  afterPowerCut(6),
  toggle('switch_backlight', 3, '7', { shownIf: supportsCommands('7') }),
]

export const socket: SettingRow[] = [
  { ...statistics, shownIf: hasRange(3) },
  clearEnergy,
  afterPowerCut(8),
  leadsTo('device_eb_light', 'Socket_LightSet', endpoint, { shownIf: supportsCommands('6') }),
]

export const circuitBreaker: SettingRow[] = [
  statistics,
  clearEnergy,
  leadsTo(
    'device_overload_protection',
    'DeviceDetail_Overload',
    ({ devId, ep }) => ({ devId, epNum: ep }),
    { shownIf: ({ attrId5Range }) => isFilled(attrId5Range) },
  ),
  afterPowerCut(4),
]

export const colourLight: SettingRow[] = [afterPowerCut(7)]

export const warmLight: SettingRow[] = [
  ...colourLight,
  toggle('device_mode_cwChange', 10, '17', { shownIf: supportsCommands('17'), isNeverFaded: true }),
]
