import { NavigationService } from '@/app/navigation'
import { type SvcRecord } from '@/app/store'
import { boundsOf, codesOf, wholeNumber, type Bounds } from '@/app/store/values'
import { lan_str, measure, type TextKey } from '@/i18n'
import { numbers } from '@/ui'

import { steps, takes, type ChoiceRow, type RangeRow, type SettingRow } from '../settingRow'

const celsius = () => '℃'

const degreesIn = (range: unknown, usual: Bounds) => numbers(...boundsOf(range, usual))

/** A setting with two values, of which "1" is the first. */
const either = (first: TextKey, second: TextKey): [code: string, name: string][] => [
  ['1', lan_str(first)],
  ['0', lan_str(second)],
]

const isMain = ({ attrId8 }: SvcRecord) => String(attrId8) === '1'
const isOne = (value: unknown) => (String(value) === '1' ? '1' : '0')

const FROST_OFF = 'off'
const systems: TextKey[] = ['device_db_system_mode_1', 'device_db_system_mode_2']

const frostProtection: ChoiceRow = {
  kind: 'choice',
  label: 'device_floorheat_protection_c',
  shownIf: (record) => takes('12')(record) && ['4', '5'].includes(String(record.attrId3)),
  explanation: 'device_db_frost_protection',
  choices: ({ attrId11Range, attrId12Range }) => [
    ...(attrId11Range === '0|1'
      ? [[FROST_OFF, lan_str('smart_closed_2')] as [string, string]]
      : []),
    ...degreesIn(attrId12Range, [3, 10]).map((degrees): [string, string] => [
      String(degrees),
      measure(degrees, '℃'),
    ]),
  ],
  value: ({ attrId11, attrId12 }) =>
    wholeNumber(attrId11) === 0 ? FROST_OFF : String(wholeNumber(attrId12)),
  command: (code) =>
    code === FROST_OFF ? { cmdId: '13', cmdValue: '5' } : { cmdId: '12', cmdValue: code },
}

/** Thermostats that heat the floor and cool with a fan. */
export const fanHeating: SettingRow[] = [
  {
    kind: 'choice',
    label: 'device_82_mode_set',
    title: 'device_floorheat_system',
    shownIf: takes('8'),
    choices: ({ attrId7Range }) =>
      codesOf(attrId7Range, [0, 1]).map((code) => [String(code), lan_str(systems[code]!)]),
    value: ({ attrId7 }) => String(attrId7),
    command: (code) => ({ cmdId: '8', cmdValue: code }),
  },
  frostProtection,
  {
    kind: 'range',
    label: 'device_floorheat_set_temperature',
    shownIf: takes('5'),
    numbers: ({ attrId5Range }) => degreesIn(attrId5Range, [20, 35]),
    unit: celsius,
    value: ({ attrId5 }) => wholeNumber(attrId5),
    command: (degrees) => ({ cmdId: '5', cmdValue: String(degrees) }),
  },
  {
    kind: 'range',
    label: 'device_db_calibration',
    explanation: 'device_db_calibration_hint',
    shownIf: takes('6'),
    numbers: () => steps(-5, 5, 0.5),
    unit: celsius,
    value: ({ attrId6 }) => Number(attrId6) || 0,
    // Below zero there is a command of its own, which takes the number without its sign.
    command: (degrees) => ({
      cmdId: degrees < 0 ? '7' : '6',
      cmdValue: String(Math.abs(degrees)),
    }),
  },
  {
    kind: 'choice',
    label: 'device_db_master_slave',
    forAdministrators: true,
    shownIf: takes('9'),
    choices: () => either('device_db_master', 'device_db_slave'),
    value: ({ attrId8 }) => isOne(attrId8),
    question: (record, chosen) =>
      chosen === '1' && !isMain(record)
        ? { title: 'device_db_master_ok', text: 'device_db_master_hint', isRisky: true }
        : undefined,
    command: (code, record) =>
      code === '1' || isMain(record) ? { cmdId: '9', cmdValue: code } : undefined,
  },
  {
    kind: 'choice',
    label: 'device_db_out_status',
    shownIf: (record) => takes('10')(record) && isMain(record),
    choices: () => either('device_open', 'device_close'),
    value: ({ attrId9 }) => isOne(attrId9),
    command: (code) => ({ cmdId: '10', cmdValue: code }),
  },
  {
    kind: 'choice',
    label: 'device_db_out_mode',
    shownIf: (record) => takes('11')(record) && isMain(record),
    choices: () => [
      ['1', lan_str('device_cryogen')],
      ['2', lan_str('device_heating')],
    ],
    value: ({ attrId10 }) => (String(attrId10) === '1' ? '1' : '2'),
    command: (code) => ({ cmdId: '11', cmdValue: code }),
  },
  {
    kind: 'command',
    label: 'device_floorheat_restore_factory',
    shownIf: takes('15'),
    question: () => ({
      title: 'device_floorheat_restore_factory',
      text: 'device_floorheat_restore_factory_hint',
      agree: 'device_floorheat_restore_factory',
      isRisky: true,
    }),
    command: () => ({ cmdId: '15' }),
  },
]

/** What a press of the thermostat's own keys does besides. */
const keyAnswer = (label: TextKey, cmdId: string, attribute: number): SettingRow => ({
  kind: 'switch',
  label,
  startsCard: true,
  value: (record) => String(record[`attrId${attribute}`]) === '1',
  command: (isOn) => ({ cmdId, cmdValue: isOn ? '1' : '0' }),
})

const thermostatPage = (
  label: TextKey,
  page: 'Thermostat_Scale_Set' | 'Thermostat_Backlash' | 'Thermostat_Auto_Mode',
  hint?: TextKey,
): SettingRow => ({
  kind: 'page',
  label,
  startsCard: true,
  offline: 'works',
  hint: () => (hint ? lan_str(hint) : ''),
  open: ({ devId, ep, svcId }) => NavigationService.navigate(page, { devId, epNum: ep, svcId }),
})

/** Thermostats that drive a heating and cooling system. */
export const thermostat: SettingRow[] = [
  keyAnswer('device_82_set_sound', '8', 8),
  keyAnswer('device_82_set_shock', '9', 9),
  thermostatPage('device_82_set_mark', 'Thermostat_Scale_Set'),
  thermostatPage('device_82_return_difference', 'Thermostat_Backlash'),
  thermostatPage('device_82_auto_set', 'Thermostat_Auto_Mode', 'device_82_auto_hint'),
  {
    kind: 'command',
    label: 'device_floorheat_restore_factory',
    startsCard: true,
    question: () => ({
      title: 'house_hint',
      text: 'device_82_restore_factory',
      agree: 'app_determine',
    }),
    command: () => ({ cmdId: '12' }),
  },
]

const USUAL_MINUTES = 30

function minutes(label: TextKey, cmdId: string, attribute: number, most: number): RangeRow {
  const value = (record: SvcRecord) => wholeNumber(record[`attrId${attribute}`], USUAL_MINUTES)
  return {
    kind: 'range',
    label,
    shownIf: takes(cmdId),
    numbers: () => numbers(1, most),
    unit: () => lan_str('message_minute'),
    value,
    text: (record) => `${value(record)} ${lan_str('smart_minute')}`,
    command: (chosen) => ({ cmdId, cmdValue: String(chosen) }),
  }
}

export const dryingRack: SettingRow[] = [
  minutes('drying_rack_time_5', '9', 9, 180),
  minutes('drying_rack_time_6', '10', 10, 30),
]
