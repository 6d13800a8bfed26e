/*
 * Describes the settings of doorbells as tables of rows, one table for each page. Rows with
 * choices read their value from the record, where the settings are stored like attributes, and
 * their commands carry the name of the setting as the command id. Conditions on the record decide
 * which rows appear: some need a doorbell without a battery, others need motion detection to be
 * on.
 */
import { type SvcRecord } from '@/app/store'
import { attribute } from '@/app/store/record'
import {
  isOn,
  toggle,
  type ChoiceRow,
  type ListRow,
  type More,
  type SettingRow,
} from '@/device/settings/settingRow'
import { lan_str, withUnit, type TextKey } from '@/i18n'

import { hasBattery } from './bell'
import { type Setting } from './settingsApi'

type Choices = ChoiceRow['choices']

/** How a row reads a doorbell setting from the record, and the command that changes it. */
const readAndChange = (setting: Setting) => ({
  value: (record: SvcRecord) => attribute(record, setting),
  // The id is the name of the setting, not a number as for cameras. The doorbell's `send` function
  // casts it back to a `Setting`, so other names must not be used here.
  command: (cmdValue: string) => ({ cmdId: setting, cmdValue }),
})

const list = (label: TextKey, setting: Setting, choices: Choices): ListRow => ({
  kind: 'list',
  label,
  choices,
  ...readAndChange(setting),
})

/**
 * `more` is spread last, so a field in it wins over the ones set here.
 */
const choice = (
  label: TextKey,
  setting: Setting,
  choices: Choices,
  more?: More<ChoiceRow>,
): ChoiceRow => ({
  kind: 'choice',
  isListed: true,
  label,
  choices,
  ...readAndChange(setting),
  ...more,
})

/**
 * Returns a function, not a list, so the names are looked up whenever the choices are requested
 * and not once when the module loads.
 */
const named =
  (names: [code: string, name: TextKey][]): Choices =>
  () =>
    names.map(([code, name]) => [code, lan_str(name)])

/**
 * The codes are the plain numbers as text, because settings are kept and compared as text: 5
 * becomes the code "5" with the label of 5 seconds.
 */
const seconds =
  (...all: number[]): Choices =>
  () =>
    all.map((one) => [String(one), withUnit(one, 's')])

/**
 * Expects the number to display, which isn't always the code. The ring volume passes its code plus
 * 1, so codes 0 to 6 appear as levels 1 to 7; the warning volume passes codes 1 to 6 unchanged and
 * calls 0 mute.
 */
const levelName = (level: number) => lan_str('device_ykmy_vol_grade', { name: level })

/**
 * True for every record without the battery code, whatever else attribute 4 contains.
 * `missingCard` is stricter and requires the code 52.
 */
const hasMains = (record: SvcRecord) => !hasBattery(record)

export const display: SettingRow[] = [
  choice(
    'device_ykmy_screen_off',
    'lcd_timeout',
    named([
      ['10', 'device_ykmy_screen_off_1'],
      ['20', 'device_ykmy_screen_off_2'],
      ['30', 'device_ykmy_screen_off_3'],
    ]),
  ),
]

/**
 * On a doorbell with a battery only the volume remains, as the note and the list for the ring tone
 * are both hidden.
 */
export const ring: SettingRow[] = [
  { kind: 'note', label: 'device_ykmy_doorbell', shownIf: hasMains },
  {
    ...list(
      'device_ykmy_doorbell',
      'ring_tone',
      named([
        ['0', 'device_ykmy_doorbell_1'],
        ['1', 'device_ykmy_doorbell_2'],
        ['2', 'device_ykmy_doorbell_3'],
      ]),
    ),
    shownIf: hasMains,
  },
  { kind: 'note', label: 'device_ykmy_vol', startsCard: true },
  list('device_ykmy_vol', 'ring_vol', () =>
    [0, 1, 2, 3, 4, 5, 6].map((volume) => [String(volume), levelName(volume + 1)]),
  ),
]

const MUTE = 'air_purifier_mode_mute'
/**
 * The order matters: doorbells with a battery are offered the first entries only, so inserting a
 * voice further up would change their choices.
 */
const voices: [code: string, name: TextKey][] = [
  ['0', MUTE],
  ['1', 'device_ykmy_stay_voice_1'],
  ['2', 'device_ykmy_stay_voice_2'],
  ['3', 'device_ykmy_stay_voice_3'],
  ['4', 'device_ykmy_stay_voice_4'],
  ['5', 'device_ykmy_stay_voice_5'],
  ['6', 'device_ykmy_stay_voice_6'],
  ['7', 'device_ykmy_stay_voice_7'],
]
/**
 * Counts the mute entry too, which leaves codes 0 to 4.
 */
const VOICES_WITH_BATTERY = 5

/**
 * Shared by the rows that depend on motion detection, so that they appear and disappear together.
 */
const isWatching = isOn('pir_stat')
/**
 * Warning about high power use, for two settings: code "1" is the highest sensitivity in one of
 * them, and video recording in the other.
 */
const powerWarning = (code: string) =>
  code === '1' ? lan_str('device_ykmy_stay_time_high_power') : undefined

/**
 * Error text for doorbells without a battery that report no working memory card: they can record
 * neither photos nor videos.
 */
const missingCard = (record: SvcRecord) =>
  attribute(record, 4) === '52' && !['', '1'].includes(attribute(record, 'sd_stat'))
    ? lan_str('ai_camera_no_video_hint')
    : undefined

/**
 * The alarm modes are listed as 0, 2, 3, 1 rather than by code: this order gives 1, 3 and 5
 * photos, and then video.
 */
export const detection: SettingRow[] = [
  toggle('device_ykmy_doorbell_light', 'ring_led', 'ring_led', {
    hint: () => lan_str('device_ykmy_doorbell_light_hint'),
    shownIf: hasMains,
  }),
  toggle('ai_camera_motion_detection', 'pir_stat', 'pir_stat', {
    hint: () => lan_str('device_ykmy_detection_hint'),
  }),
  choice('device_ykmy_stay_time', 'alm_dly', seconds(3, 5, 10, 15), {
    startsCard: true,
    explanation: 'device_ykmy_stay_time_hint',
    shownIf: isWatching,
  }),
  choice(
    'device_lock_sensitivity',
    'alm_sens',
    named([
      ['0', 'device_lock_sensitivity_l'],
      ['1', 'device_lock_sensitivity_h'],
    ]),
    {
      explanation: 'device_ykmy_sensitivity_hint',
      warning: powerWarning,
      // Doorbells with a battery have no name for `alm_sens`, so their records never contain a
      // value for this row.
      shownIf: (record) => isWatching(record) && hasMains(record),
    },
  ),
  choice(
    'device_ykmy_alarm_mode',
    'alm_mod',
    named([
      ['0', 'device_ykmy_alarm_mode_1'],
      ['2', 'device_ykmy_alarm_mode_2'],
      ['3', 'device_ykmy_alarm_mode_3'],
      ['1', 'device_ykmy_alarm_mode_4'],
    ]),
    { warning: powerWarning, obstacle: missingCard, shownIf: isWatching },
  ),
  choice(
    'device_ykmy_stay_voice',
    'alm_tone',
    (record) => named(hasBattery(record) ? voices.slice(0, VOICES_WITH_BATTERY) : voices)(record),
    {
      explanation: 'device_ykmy_stay_voice_hint',
      // Look up the name among all voices: a doorbell with a battery may use a voice that the app
      // doesn't offer for it.
      text: (record) => {
        // A code outside the list, or a voice that isn't reported, finds no name and results in an
        // empty text.
        const name = voices.find(([code]) => code === attribute(record, 'alm_tone'))?.[1]
        return name ? lan_str(name) : ''
      },
      shownIf: isWatching,
    },
  ),
  choice(
    'device_ykmy_stayvoice_vol',
    'alm_vol',
    () => [
      ['0', lan_str(MUTE)],
      ...[1, 2, 3, 4, 5, 6].map((volume): [string, string] => [String(volume), levelName(volume)]),
    ],
    { shownIf: isWatching },
  ),
  choice('device_ykmy_staytime_device', 'linger_alm_time', seconds(5, 10, 15, 20), {
    explanation: 'device_ykmy_staytime_device_hint',
    shownIf: isWatching,
  }),
]
