/*
 * Describes the settings of presence and light sensors as rows that translate between stored
 * attributes and what the user picks. Small builder functions produce rows that differ only in
 * label, command and attribute. The presence list joins the rows of two device types and gives
 * each row a type condition, so one record sees one set at most.
 */
import { type SvcRecord } from '@/app/store'
import { supportsCommands } from '@/app/store/record'
import { boundsOf, isFilled, textOf, wholeNumber } from '@/app/store/values'
import { withWordUnit, lan_str, type TextKey } from '@/i18n'
import { numbers } from '@/ui'

import {
  toggle,
  type ChoiceRow,
  type NumberRow,
  type SettingRow,
  type SpanRow,
} from '../settingRow'

const ofType = (devType: string) => (record: SvcRecord) => record.devType === devType

/**
 * Gives 30 as seconds and 300 as 5 minutes. From 60 on the division isn't rounded, so 90 would
 * become 1.5; callers with uneven values round down first.
 */
const duration = (seconds: number) =>
  seconds < 60 ? withWordUnit(seconds, 'device_second') : withWordUnit(seconds / 60, 'smart_minute')

const durations = (all: number[]) =>
  all.map((seconds): [string, string] => [String(seconds), duration(seconds)])

/** Detection ranges of the small presence sensor, in percent. */
const ranges: [code: string, name: TextKey][] = [
  ['25', 'device_dx_range_1'],
  ['50', 'device_dx_range_2'],
  ['75', 'device_dx_range_3'],
  ['100', 'device_dx_range_4'],
  ['0', 'device_dx_range_off'],
]

const small: SettingRow[] = [
  toggle('outdoor_camera_light2_set', 1, '1'),
  {
    kind: 'choice',
    label: 'device_dx_range',
    offline: 'works',
    choices: () => ranges.map(([code, name]) => [code, lan_str(name)]),
    // Must yield the same text as one of the codes above, because the wheel finds its starting
    // position by comparing the two.
    value: ({ attrId2 }) => String(wholeNumber(attrId2)),
    // Replaces the name of the choice in the row, so a stored 50 reads "50%" there while the wheel
    // shows the translated name.
    text: ({ attrId2 }) => `${attrId2 ?? ''}%`,
    command: (code) => ({ cmdId: '2', cmdValue: code }),
  },
  {
    kind: 'choice',
    label: 'device_dx_time',
    offline: 'works',
    choices: () => durations([30, 60, 120, 180, 300, 600, 1200]),
    value: ({ attrId3 }) => String(wholeNumber(attrId3)),
    text: ({ attrId3 }) => duration(wholeNumber(attrId3)),
    command: (code) => ({ cmdId: '3', cmdValue: code }),
  },
]

/**
 * Parses "30,200" into [30, 200]. A missing value, or one with an empty end such as "30", gives
 * undefined, which the row shows as not set. An end of "0" is accepted, since the check is on text
 * and not on numbers.
 */
function ends(value: unknown): [number, number] | undefined {
  const [low, high] = String(value ?? '').split(',')
  return low && high ? [Number(low), Number(high)] : undefined
}

const distance = (label: TextKey, cmdId: string, attribute: number, max: number): SpanRow => ({
  kind: 'span',
  label,
  offline: 'showsToast',
  numbers: () => numbers(10, max, 10),
  unit: 'cm',
  value: (record) => ends(record[`attrId${attribute}`]),
  // Writes the same comma-separated form that `ends` parses.
  command: ([low, high]) => ({ cmdId, cmdValue: `${low},${high}` }),
})

const sensitivity = (label: TextKey, cmdId: string, attribute: number): NumberRow => ({
  kind: 'number',
  label,
  offline: 'showsToast',
  numbers: () => numbers(0, 10),
  value: (record) => wholeNumber(record[`attrId${attribute}`]),
  command: (value) => ({ cmdId, cmdValue: String(value) }),
})

/**
 * Drops the seconds beyond a full minute: 90 becomes 60, while 45 stays 45.
 */
const wholeMinutes = (seconds: number) => (seconds < 60 ? seconds : seconds - (seconds % 60))

/** Presence confirmation time. The device stores it in half seconds. */
const confirmation: ChoiceRow = {
  kind: 'choice',
  label: 'device_presence_exist_time',
  offline: 'showsToast',
  choices: () => durations([15, 30, 60, 120, 180, 300, 480]),
  // Halves the stored value and drops the remainder: both 60 and 61 give the code "30".
  value: ({ attrId10 }) => String(Math.trunc(wholeNumber(attrId10) / 2)),
  text: ({ attrId10 }) =>
    isFilled(attrId10)
      ? duration(wholeMinutes(Math.trunc(wholeNumber(attrId10) / 2)))
      : lan_str('device_details_not_set'),
  // Reverses the halving above: a choice of 30 seconds is sent as "60".
  command: (seconds) => ({ cmdId: '8', cmdValue: String(2 * Number(seconds)) }),
}

const radar: SettingRow[] = [
  distance('device_presence_sport_range', '4', 6, 600),
  sensitivity('device_presence_sport_sensitivity', '5', 7),
  distance('device_presence_exist_range', '6', 8, 450),
  sensitivity('device_presence_exist_sensitivity', '7', 9),
  confirmation,
]

/**
 * The spread copies each row before setting shownIf, which would replace a condition that the row
 * already had.
 */
export const presence: SettingRow[] = [
  ...small.map((row) => ({ ...row, shownIf: ofType('Dx') })),
  ...radar.map((row) => ({ ...row, shownIf: ofType('Fg') })),
]

/** Setting of a light sensor: how much the brightness has to change before the sensor reports it. */
export const light: SettingRow[] = [
  {
    kind: 'number',
    label: 'device_dx_lux_change',
    explanation: 'device_dx_lux_change_1',
    offline: 'works',
    shownIf: supportsCommands('1'),
    // The bounds fill the first two arguments, so they have to be exactly two values for the 10 to
    // stay the third.
    numbers: ({ attrId5Range }) => numbers(...boundsOf(attrId5Range, [10, 500]), 10),
    unit: () => 'LUX',
    value: ({ attrId5 }) => wholeNumber(attrId5),
    text: ({ attrId5 }) => `${textOf(attrId5)} LUX`,
    command: (change) => ({ cmdId: '1', cmdValue: String(change) }),
  },
]
