/*
 * Holds the setting rows for climate devices and drying racks: air conditioners, thermostats, air
 * purifiers and racks with timed functions. Rows that differ only in label, attribute or limit
 * come from small factories, which read the attribute by its number. Device types pick their list;
 * the lists share no state.
 */
import { type SvcRecord } from '@/app/store'
import { supportsCommands } from '@/app/store/record'
import { textOf, wholeNumber } from '@/app/store/values'
import { withWordUnit, lan_str, type TextKey } from '@/i18n'
import { numbers } from '@/ui'

import {
  endpoint,
  isSet,
  leadsTo,
  toggle,
  type InfoRow,
  type NumberRow,
  type SettingRow,
} from '../settingRow'

import { childLock } from './childLock'

export const airConditioner: SettingRow[] = [{ ...childLock('13'), forAdministrators: true }]

const thermostatRows: SettingRow[] = [
  toggle('device_82_set_sound', 8, '8'),
  toggle('device_82_set_shock', 9, '9'),
  leadsTo('device_82_set_mark', 'Thermostat_Scale_Set', endpoint, { offline: 'works' }),
  leadsTo('device_82_return_difference', 'Thermostat_Backlash', endpoint, { offline: 'works' }),
  leadsTo('device_82_auto_set', 'Thermostat_Auto_Mode', endpoint, {
    offline: 'works',
    hint: () => lan_str('device_82_auto_hint'),
  }),
  {
    kind: 'command',
    label: 'device_floorheat_restore_factory',
    offline: 'works',
    question: () => ({ title: 'house_hint', text: 'device_82_restore_factory' }),
    command: () => ({ cmdId: '12' }),
  },
]

/**
 * Gives every thermostat row the same two flags, so each one starts its own card and stays
 * unfaded. The flags come last and override a row's own.
 */
export const thermostat = thermostatRows.map((row) => ({
  ...row,
  startsCard: true as const,
  isNeverFaded: true as const,
}))

/** Row with the remaining life of a filter, in hours. */
const filter = (label: TextKey, attribute: number): InfoRow => ({
  kind: 'info',
  label,
  shownIf: isSet(attribute),
  // Until the filter's life is reported, the row shows "--" before the unit.
  value: (record) => `${textOf(record[`attrId${attribute}`]) || '--'}${lan_str('smart_hours')}`,
})

export const airPurifier: SettingRow[] = [
  filter('device_filter1_life', 7),
  filter('device_filter2_life', 9),
]

const USUAL_MINUTES = 30

function minutes(label: TextKey, cmdId: string, attribute: number, max: number): NumberRow {
  // The picker and the row's text both use this function, so they agree on the 30 minutes that
  // stand in for an unreported duration.
  const value = (record: SvcRecord) => wholeNumber(record[`attrId${attribute}`], USUAL_MINUTES)
  return {
    kind: 'number',
    label,
    shownIf: supportsCommands(cmdId),
    // The range begins at 1, so 0 can't be chosen. The upper end differs by function: 180 for one,
    // 30 for the other.
    numbers: () => numbers(1, max),
    unit: () => lan_str('message_minute'),
    value,
    text: (record) => withWordUnit(value(record), 'smart_minute'),
    command: (chosen) => ({ cmdId, cmdValue: String(chosen) }),
  }
}

export const dryingRack: SettingRow[] = [
  minutes('drying_rack_time_5', '9', 9, 180),
  minutes('drying_rack_time_6', '10', 10, 30),
]
