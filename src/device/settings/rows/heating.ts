/*
 * Defines the setting rows for water or electric floor heating and for thermostats that combine
 * heating with a fan. Factories build the rows that both share in form: temperatures, frost
 * protection and factory reset. Ranges come from the device's own range attributes where it
 * reports them, with defaults passed in by each list. Which rows appear depends on supported
 * commands and on other settings, such as the heating system or the master role, so changing one
 * setting can reveal or hide others.
 */
import { type SvcRecord } from '@/app/store'
import { supportsCommands } from '@/app/store/record'
import { boundsOf, codesOf, isFilled, wholeNumber } from '@/app/store/values'
import { lan_str, withUnit, type TextKey } from '@/i18n'
import { numbers } from '@/ui'
import { type Bounds } from '@/ui/sliders/bounds'

import {
  isOn,
  type ChoiceRow,
  type CommandRow,
  type NumberRow,
  type SettingRow,
} from '../settingRow'

import { childLock } from './childLock'

const celsius = () => '℃'

/** Temperature in an attribute, as text: "--" until the device has reported it. */
function degreesIn(record: SvcRecord, attribute: number) {
  // Checks for a value before converting it, since a missing temperature would otherwise be shown
  // as a number.
  const value = record[`attrId${attribute}`]
  return withUnit(isFilled(value) ? wholeNumber(value) : '--', '℃')
}

/** Choices of a setting with two values: the first choice has the code "1", the second one "0". */
const either = (first: TextKey, second: TextKey): [code: string, name: string][] => [
  ['1', lan_str(first)],
  ['0', lan_str(second)],
]

const isMain = isOn(8)
/**
 * Maps everything but 1, including a missing value, to "0", so that the value always matches one
 * of the two choices from either.
 */
const isOne = (value: unknown) => (String(value) === '1' ? '1' : '0')

interface Degrees {
  label: TextKey
  title?: TextKey
  cmdId: string
  attribute: number
  defaultBounds: Bounds
  shownIf?(record: SvcRecord): boolean
}

/**
 * The remaining fields are spread last, so a shownIf from the caller replaces the check for the
 * command and isn't combined with it. The high temperature protection uses this to depend on the
 * heating system alone.
 */
const degrees = ({ cmdId, attribute, defaultBounds, ...row }: Degrees): NumberRow => ({
  kind: 'number',
  shownIf: supportsCommands(cmdId),
  // The name of the range attribute is built from the number: attribute 6 takes its bounds from
  // attrId6Range, or 20 to 35 by default.
  numbers: (record) => numbers(...boundsOf(record[`attrId${attribute}Range`], defaultBounds)),
  unit: celsius,
  value: (record) => wholeNumber(record[`attrId${attribute}`]),
  text: (record) => degreesIn(record, attribute),
  command: (chosen) => ({ cmdId, cmdValue: String(chosen) }),
  ...row,
})

const FROST_OFF = 'off'

/**
 * The command is left to the caller, because devices switch the protection off with different
 * commands.
 */
interface Frost extends Pick<ChoiceRow, 'title' | 'explanation' | 'shownIf' | 'command'> {
  /** Attribute with the on/off state. The attribute with the next number holds the temperature. */
  attribute: number
  defaultBounds: Bounds
}

/** Frost protection: the temperature at which heating starts, or off. */
function frostProtection({ attribute, defaultBounds, ...row }: Frost): ChoiceRow {
  // Devices without an on/off state report only the temperature.
  const isOff = (record: SvcRecord) => wholeNumber(record[`attrId${attribute}`], NaN) === 0
  // For attribute 8 the state is read from attrId8 and the temperature from attrId9. The two must
  // stay next to each other.
  const limit = (record: SvcRecord) => wholeNumber(record[`attrId${attribute + 1}`])
  const off = () => lan_str('smart_closed_2')
  return {
    kind: 'choice',
    label: 'device_floorheat_protection_c',
    // Offers "off" only if the range of the state is exactly "0|1". With that range and default
    // bounds of 5 to 15, the list has "off" followed by eleven temperatures.
    choices: (record) => [
      ...(record[`attrId${attribute}Range`] === '0|1'
        ? [[FROST_OFF, off()] as [string, string]]
        : []),
      ...numbers(...boundsOf(record[`attrId${attribute + 1}Range`], defaultBounds)).map(
        (chosen): [string, string] => [String(chosen), withUnit(chosen, '℃')],
      ),
    ],
    value: (record) => (isOff(record) ? FROST_OFF : String(limit(record))),
    // The text is built separately from the value, so that an unreported temperature appears as
    // "--".
    text: (record) => (isOff(record) ? off() : degreesIn(record, attribute + 1)),
    ...row,
  }
}

const factoryReset = (cmdId: string, cmdValue = ''): CommandRow => ({
  kind: 'command',
  label: 'device_floorheat_restore_factory',
  shownIf: supportsCommands(cmdId),
  // The question also labels its confirming button and is marked as risky, as a reset can't be
  // taken back by switching the row again.
  question: () => ({
    title: 'device_floorheat_restore_factory',
    text: 'device_floorheat_restore_factory_hint',
    agree: 'device_floorheat_restore_factory',
    isRisky: true,
  }),
  command: () => ({ cmdId, cmdValue }),
})

/**
 * Returns a condition for shownIf, comparing as text so that a number and a string both match.
 * With the system unreported, neither the water nor the electric rows appear.
 */
const heatedBy = (system: '1' | '2') => (record: SvcRecord) => String(record.attrId11) === system

const systems: Record<number, TextKey> = {
  1: 'device_floorheat_system_w',
  2: 'device_floorheat_system_e',
}

const floorHeatingRows: SettingRow[] = [
  {
    kind: 'choice',
    label: 'device_floorheat_system',
    shownIf: supportsCommands('4'),
    // Asks while no choice has been passed, and not again for the system that is then chosen. The
    // warning therefore belongs to changing the system at all, not to one of the systems.
    question: (_, chosen) =>
      chosen === undefined
        ? {
            title: 'device_floorheat_hint',
            text: 'device_floorheat_hint_content',
            agree: 'device_floorheat_i_can',
            isRisky: true,
          }
        : undefined,
    // Uses both systems if the device reports no range. Each code must have an entry in systems,
    // or there is no name to show.
    choices: ({ attrId11Range }) =>
      codesOf(attrId11Range, [1, 2]).map((code) => [String(code), lan_str(systems[code]!)]),
    value: ({ attrId11 }) => String(attrId11),
    command: (code) => ({ cmdId: '4', cmdValue: code }),
  },
  degrees({
    label: 'device_floorheat_set_temperature',
    title: 'device_chose_temperature',
    cmdId: '5',
    attribute: 6,
    defaultBounds: [20, 35],
  }),
  degrees({
    label: 'device_floorheat_protection_h',
    title: 'device_chose_temperature',
    cmdId: '6',
    attribute: 7,
    defaultBounds: [20, 60],
    shownIf: heatedBy('2'),
  }),
  frostProtection({
    attribute: 8,
    defaultBounds: [5, 15],
    title: 'device_chose_temperature',
    shownIf: heatedBy('1'),
    // Switching off has a command of its own without a value; a temperature goes out with command
    // 7. Choosing 8 degrees sends "8".
    command: (code) => (code === FROST_OFF ? { cmdId: '10' } : { cmdId: '7', cmdValue: code }),
  }),
  factoryReset('8', '1'),
  childLock('11'),
]

/**
 * Restricts the whole list to administrators in one place, so a row added to it is covered as
 * well.
 */
export const floorHeating = floorHeatingRows.map((row) => ({
  ...row,
  forAdministrators: true as const,
}))

const fanSystems: TextKey[] = ['device_db_system_mode_1', 'device_db_system_mode_2']

/** Thermostats that heat the floor and cool with a fan. */
export const fanHeating: SettingRow[] = [
  {
    kind: 'choice',
    label: 'device_82_mode_set',
    title: 'device_floorheat_system',
    shownIf: supportsCommands('8'),
    choices: ({ attrId7Range }) =>
      codesOf(attrId7Range, [0, 1]).map((code) => [String(code), lan_str(fanSystems[code]!)]),
    value: ({ attrId7 }) => String(attrId7),
    command: (code) => ({ cmdId: '8', cmdValue: code }),
  },
  frostProtection({
    attribute: 11,
    defaultBounds: [3, 10],
    explanation: 'device_db_frost_protection',
    // Needs both the command and one of two values of attrId3, so the row can come and go while
    // the page is open.
    shownIf: (record) =>
      supportsCommands('12')(record) && ['4', '5'].includes(String(record.attrId3)),
    // Unlike floor heating, switching off here sends a value along, with command 13.
    command: (code) =>
      code === FROST_OFF ? { cmdId: '13', cmdValue: '5' } : { cmdId: '12', cmdValue: code },
  }),
  degrees({
    label: 'device_floorheat_set_temperature',
    cmdId: '5',
    attribute: 5,
    defaultBounds: [20, 35],
  }),
  {
    kind: 'number',
    label: 'device_db_calibration',
    explanation: 'device_db_calibration_hint',
    shownIf: supportsCommands('6'),
    // Steps of 0.5 from -5 to 5 give 21 choices.
    numbers: () => numbers(-5, 5, 0.5),
    unit: celsius,
    // Doesn't use wholeNumber, because half degrees must survive. A missing or unreadable value
    // becomes 0.
    value: ({ attrId6 }) => Number(attrId6) || 0,
    // Negative values have a command of their own, which takes the number without its sign.
    command: (chosen) => ({ cmdId: chosen < 0 ? '7' : '6', cmdValue: String(Math.abs(chosen)) }),
  },
  {
    kind: 'choice',
    label: 'device_db_master_slave',
    forAdministrators: true,
    shownIf: supportsCommands('9'),
    choices: () => either('device_db_master', 'device_db_slave'),
    value: ({ attrId8 }) => isOne(attrId8),
    // Asks only when a device that isn't the master is about to become it. Choosing the present
    // role or giving up the master role needs no confirmation.
    question: (record, chosen) =>
      chosen === '1' && !isMain(record)
        ? { title: 'device_db_master_ok', text: 'device_db_master_hint', isRisky: true }
        : undefined,
    // Yields no command if a device that isn't the master is set to slave, as nothing would
    // change. From master to slave it sends "0".
    command: (code, record) =>
      code === '1' || isMain(record) ? { cmdId: '9', cmdValue: code } : undefined,
  },
  {
    kind: 'choice',
    label: 'device_db_out_status',
    // The output rows apply to the master alone, so they disappear once the device becomes a
    // slave.
    shownIf: (record) => supportsCommands('10')(record) && isMain(record),
    choices: () => either('device_open', 'device_close'),
    value: ({ attrId9 }) => isOne(attrId9),
    command: (code) => ({ cmdId: '10', cmdValue: code }),
  },
  {
    kind: 'choice',
    label: 'device_db_out_mode',
    shownIf: (record) => supportsCommands('11')(record) && isMain(record),
    choices: () => [
      ['1', lan_str('device_cryogen')],
      ['2', lan_str('device_heating')],
    ],
    // The codes are 1 and 2 here, not 1 and 0, so isOne doesn't fit. Anything other than 1 is
    // shown as "2".
    value: ({ attrId10 }) => (String(attrId10) === '1' ? '1' : '2'),
    command: (code) => ({ cmdId: '11', cmdValue: code }),
  },
  factoryReset('15'),
]
