/*
 * Describes the page for a lock camera's reaction to lingering as a table of rows. The switch and
 * the sensitivity share one attribute, in which 0 means off, and the other rows are hidden while
 * it is off. Sensitivity and time travel in one command, so changing either sends the current
 * value of the other along. Missing or unexpected values are replaced by defaults, for display as
 * well as in those commands.
 */
import { type ScreenProps } from '@/app/navigation'
import { useService, type SvcRecord } from '@/app/store'
import { SettingPage } from '@/device/settings/settingPage'
import { type SettingRow } from '@/device/settings/settingRow'
import { lan_str, withUnit, type TextKey } from '@/i18n'

/** Endpoint of the camera, the same in all door locks that have a camera. */
const CAMERA = 3

/** Value from the record if it is one of the choices, else the default. */
const oneOf = (value: unknown, codes: string[], otherwise: string) =>
  codes.find((code) => code === String(value)) ?? otherwise

const [OFF, LOW, HIGH] = ['0', '1', '2'] as const
const times = ['5', '10', '15']
const kinds: [code: string, name: TextKey][] = [
  ['1', 'device_lock_image'],
  ['2', 'device_lock_video'],
]

/**
 * A missing or unknown value counts as high, so the switch appears on unless the record really
 * contains 0.
 */
const senseOf = ({ attrId5 }: SvcRecord) => oneOf(attrId5, [OFF, LOW, HIGH], HIGH)
/**
 * The number 15 and the text "15" both give "15", while 7 or a missing value gives "10".
 */
const timeOf = ({ attrId6 }: SvcRecord) => oneOf(attrId6, times, '10')
const isWatching = (record: SvcRecord) => senseOf(record) !== OFF

const watch = (sense: string, seconds: string) => ({ cmdId: '5', cmdValue: { sense, seconds } })

const rows: SettingRow[] = [
  {
    kind: 'switch',
    label: 'device_lock_stay',
    hint: () => lan_str('device_lock_stay_hint'),
    value: isWatching,
    // Switching off overwrites the sensitivity with 0, so the former level can't be restored:
    // switching on starts at high. Both directions also set the time to 10 seconds.
    command: (isOn) => watch(isOn ? HIGH : OFF, '10'),
  },
  {
    kind: 'choice',
    isListed: 'atOnce',
    label: 'device_lock_stay_time',
    startsCard: true,
    shownIf: isWatching,
    choices: () => times.map((time) => [time, withUnit(time, 's')]),
    value: timeOf,
    // Changing the time to 15 at low sensitivity sends `sense` "1" and `seconds` "15".
    command: (time, record) => watch(senseOf(record), time),
  },
  {
    kind: 'choice',
    isListed: 'atOnce',
    label: 'device_lock_record_type',
    shownIf: isWatching,
    choices: () => kinds.map(([code, name]) => [code, lan_str(name)]),
    value: ({ attrId7 }) => oneOf(attrId7, ['1', '2'], '2'),
    // The command contains two values, so attribute 8 is passed back as it is and only `pir`
    // changes.
    command: (pir, { attrId8 }) => ({ cmdId: '7', cmdValue: { pir, doorbell: attrId8 } }),
  },
  {
    kind: 'choice',
    isListed: 'atOnce',
    label: 'device_lock_sensitivity',
    shownIf: isWatching,
    // Off isn't offered here, and can't be the current value either, since the row is hidden then.
    choices: () => [
      [LOW, lan_str('device_lock_sensitivity_l')],
      [HIGH, lan_str('device_lock_sensitivity_h')],
    ],
    value: senseOf,
    command: (sense, record) => watch(sense, timeOf(record)),
  },
]

/** Settings for what a door lock's camera does when somebody lingers at the door. */
export function LingeringPage({ route }: ScreenProps<'Device_CameraDetectionView'>) {
  const record = useService(route.params.devId, CAMERA)
  return <SettingPage title="device_lock_stay" rows={rows} record={record} />
}
