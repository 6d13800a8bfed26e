import { type SvcRecord } from '@/app/store'
import { supportsCommands } from '@/app/store/record'
import { endpoint, leadsTo, type SettingRow } from '@/device/settings/settingRow'
import { lan_str, withUnit, type TextKey } from '@/i18n'

import { settingOf } from '../live/settings'

import { aboutCamera, cameraSwitch, onChannel } from './cameraRow'
import { PeriodRow } from './periodRow'

const levels = ['1', '2', '3', '4', '5']
const levelName = (name: string) => lan_str('device_ykmy_vol_grade', { name })
const levelChoices = () =>
  levels.map((level): [string, string] => [
    level,
    level === '1' ? `${levelName(level)} (${lan_str('kx63_sensitivity_big')})` : levelName(level),
  ])

const nightModes: [mode: string, name: TextKey, hint: TextKey][] = [
  ['1', 'kx63_smart_night_vision', 'kx63_smart_night_vision_hint'],
  ['2', 'outdoor_camera_night_vision_color', 'outdoor_camera_night_vision_color_hint'],
  ['3', 'kx63_infrared_night_vision', 'kx63_infrared_night_vision_hint'],
  ['0', 'smart_closed_2', 'kx63_off_hint'],
]

const nightModeOf = ({ attrId22 }: SvcRecord) => settingOf(attrId22, 'mode') || '0'
const fillLightOf = ({ attrId23 }: SvcRecord) => settingOf(attrId23, 'sensitive') || '1'

export const night: SettingRow[] = [
  leadsTo('camera_night_model', 'LC_Night_Details', endpoint, {
    value(record) {
      const name = nightModes.find(([mode]) => mode === nightModeOf(record))?.[1]
      return name ? lan_str(name) : ''
    },
  }),
  leadsTo('outdoor_camera_light_set', 'LC_Night_FillLight', endpoint, {
    value: (record) => levelName(fillLightOf(record)),
  }),
]

export const nightMode: SettingRow[] = [
  {
    kind: 'list',
    isLast: true,
    label: 'camera_night_model',
    choices: () => nightModes.map(([mode, name, hint]) => [mode, lan_str(name), lan_str(hint)]),
    value: nightModeOf,
    command: (mode, record) => ({ cmdId: '21', cmdValue: { mode, ...onChannel(record) } }),
  },
]

export const fillLight: SettingRow[] = [
  {
    kind: 'list',
    isLast: true,
    label: 'outdoor_camera_light_set',
    choices: levelChoices,
    value: fillLightOf,
    command: (sensitive, record) => ({
      cmdId: '22',
      cmdValue: { sensitive, ...onChannel(record) },
    }),
  },
]

export const wideRange: SettingRow[] = [
  cameraSwitch('kx63_adjust', 20, {
    cmdId: '19',
    commonFields: onChannel,
    hint: () => lan_str('camera_kx64_hdr_2_hint'),
  }),
]

export const spotlight: SettingRow[] = [
  {
    kind: 'list',
    isLast: true,
    label: 'camera_kx64_spotlight_mode',
    choices: () => [
      ['0', lan_str('camera_kx64_spotlight_mode_1')],
      ['1', lan_str('camera_kx64_spotlight_mode_2')],
    ],
    value: ({ attrId29 }) => settingOf(attrId29) || '0',
    command: (state, record) => ({ cmdId: '29', cmdValue: { ...aboutCamera(record), state } }),
  },
]

const loudness: [decibels: string, like: TextKey][] = [
  ['50', 'camera_decibel_set_1'],
  ['60', 'camera_decibel_set_2'],
  ['70', 'camera_decibel_set_3'],
  ['80', 'camera_decibel_set_4'],
  ['90', 'camera_decibel_set_5'],
]
const loudnessOf = ({ attrId25 }: SvcRecord) => settingOf(attrId25, 'value') || '50'
const decibels = (value: string) => withUnit(value, ' db')

export const sound: SettingRow[] = [
  cameraSwitch('camera_sound_detection', 24, {
    commonFields: () => ({}),
    hint: () => lan_str('camera_sound_detection_hint'),
  }),
  {
    kind: 'choice',
    isListed: true,
    label: 'camera_decibel_set',
    shownIf: ({ attrId24 }) => settingOf(attrId24) === '1',
    choices: () => loudness.map(([value, like]) => [value, `${decibels(value)} ${lan_str(like)}`]),
    value: loudnessOf,
    text: (record) => decibels(loudnessOf(record)),
    command: (value) => ({ cmdId: '25', cmdValue: { value } }),
  },
]

const isWatching = ({ attrId1 }: SvcRecord) => settingOf(attrId1) === '1'
const whileWatching = (cmdId: string) => (record: SvcRecord) =>
  isWatching(record) && supportsCommands(cmdId)(record)

export const movement: SettingRow[] = [
  cameraSwitch('ai_camera_motion_detection', 1, {
    commonFields: onChannel,
    hint: () => lan_str('ai_camera_motion_detection_hint'),
  }),
  cameraSwitch('ai_camera_humanoid_detetion', 5, {
    commonFields: onChannel,
    hint: () => lan_str('ai_camera_humanoid_detetion_hint'),
    shownIf: whileWatching('5'),
  }),
  cameraSwitch('ai_camera_intelligence_tracking', 2, {
    commonFields: onChannel,
    hint: () => lan_str('ai_camera_intelligence_tracking_hint'),
    shownIf: (record) => isWatching(record) && record.attrId2 !== undefined,
  }),
  {
    kind: 'choice',
    isListed: true,
    label: 'device_lock_sensitivity',
    shownIf: whileWatching('20'),
    choices: levelChoices,
    value: ({ attrId21 }) => settingOf(attrId21, 'sensitive'),
    text: ({ attrId21 }) => settingOf(attrId21, 'sensitive') || '0',
    command: (sensitive, record) => ({
      cmdId: '20',
      cmdValue: { ...onChannel(record), sensitive },
    }),
  },
  { kind: 'custom', label: 'ai_camera_time', shownIf: isWatching, Content: PeriodRow },
  cameraSwitch('device_lc_link_light', 14, {
    hint: () => lan_str('kx63_flash_hint'),
    shownIf: whileWatching('14'),
  }),
  cameraSwitch('camera_linkage_alarm', 17, {
    hint: () => lan_str('camera_linkage_alarm_hint'),
    shownIf: whileWatching('17'),
  }),
]
