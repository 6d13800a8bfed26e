/*
 * Lists the setting rows for three kinds of cameras: cloud cameras, cameras built into locks, and
 * video doorbells. Most rows only open a page, and differ in the parameters which that page
 * expects. Rows for optional features are hidden unless the record supports the matching command.
 * The time zone is the exception in where it comes from: it is queried from the cloud, so its row
 * loads the value itself and reloads it after an edit.
 */
import { NavigationService } from '@/app/navigation'
import { type SvcRecord } from '@/app/store'
import { supportsCommands } from '@/app/store/record'
import { isFilled } from '@/app/store/values'
import { cameraSwitch } from '@/camera/settings/cameraRow'
import { HAS_SUMMER_TIME, readTimeZone, useCityName } from '@/camera/settings/timeZone'
import { lan_str } from '@/i18n'
import { useQuery } from '@/ui'

import { isOnline } from '../../commands'
import { device, endpoint, leadsTo, toggle, type SettingRow } from '../settingRow'
import { ValueRow } from '../valueRow'

/** Row for the time zone of a camera, which is stored in the cloud. */
function TimeZoneRow({ record }: { record: SvcRecord }) {
  const { devId, devType, ep } = record
  // The device id is the query's key, so another camera gets its own time zone. Until the query
  // has an answer, zone is undefined.
  const { data: zone, refetch } = useQuery(devId, readTimeZone)
  const cityOf = useCityName()

  // Both pages get refetch as a callback, though under different parameter names, so that this row
  // can show the new zone after a change. The names must match what each page reads.
  function open() {
    const about = { devId, epNum: ep, devType }
    // Devices of this type have a page of their own, which isn't given the present zone.
    if (devType === HAS_SUMMER_TIME) {
      NavigationService.navigate('LC_TimeZone', { ...about, refreshZoneTime: refetch })
    } else {
      // This page is given the present zone, or an empty object while the zone hasn't loaded.
      NavigationService.navigate('LC_TimeZone_Set', {
        ...about,
        curtTimeZone: zone ?? {},
        refresh: refetch,
      })
    }
  }
  return (
    <ValueRow
      label={lan_str('house_time_zone')}
      value={cityOf(zone)}
      disabled={!isOnline(record)}
      onPress={open}
    />
  )
}

export const cloudCamera: SettingRow[] = [
  leadsTo('ai_camera_motion_detection', 'LC_CameraSafeProtect', endpoint),
  leadsTo('camera_sound_detection', 'LC_ErrorVoiceSet', endpoint, {
    shownIf: supportsCommands('24'),
  }),
  leadsTo(
    'ai_camera_storage',
    'LC_CameraStorageFormat',
    ({ devId, devType }) => ({ deviceId: devId, deviceType: devType }),
    { offline: 'works' },
  ),
  leadsTo('camera_night_set', 'LC_NightSet', endpoint, { shownIf: supportsCommands('22') }),
  leadsTo('kx63_noise_reduction', 'LC_NoiseReduction', endpoint, {
    shownIf: supportsCommands('23'),
  }),
  {
    kind: 'custom',
    label: 'house_time_zone',
    // The type with summer time shows the row regardless of attrId19. Other cameras need a filled
    // attrId19 other than 1: "0" shows the row, while "1" or a missing value hides it.
    shownIf: ({ devType, attrId19 }) =>
      devType === HAS_SUMMER_TIME || (isFilled(attrId19) && String(attrId19) !== '1'),
    Content: TimeZoneRow,
  },
  leadsTo('kx63_adjust', 'LC_WideDynamicAdjust', endpoint, { shownIf: supportsCommands('19') }),
  leadsTo('camera_kx64_spotlight_mode', 'LC_WhiteLightMode', endpoint, {
    shownIf: supportsCommands('29'),
  }),
  cameraSwitch('ai_camera_hide_the_lens', 4, { shownIf: supportsCommands('4') }),
  cameraSwitch('ai_camera_image_inversion', 3),
  cameraSwitch('outdoor_camera_audio_capture', 15, {
    // Support for the command isn't enough here: the row also waits until the camera has reported
    // a value, so the switch has a state to show.
    shownIf: (record) => supportsCommands('15')(record) && isFilled(record.attrId15),
  }),
  cameraSwitch('device_curtain_24hour', 12),
]

/** Endpoint of the camera in all locks that have one. */
const LOCK_CAMERA = 3

export const lockCamera: SettingRow[] = [
  leadsTo('device_lock_stay', 'Device_CameraDetectionView', device),
  leadsTo(
    'device_lock_set_wifi',
    'Device_InputWifiView',
    ({ devId, devType = '', svcName }) => ({ devId, devType, deviceName: svcName }),
    { offline: 'works' },
  ),
  {
    ...toggle('device_lock_doorbell', 8, '7', { endpoint: LOCK_CAMERA }),
    // Replaces the command from toggle, so it must come after the spread. Command 7 carries two
    // settings at once, and attrId7 is passed along unchanged as pir so that switching the
    // doorbell doesn't alter it. With attrId7 "1", switching off sends pir "1" and doorbell "0".
    command: (on: boolean, { attrId7 }: SvcRecord) => ({
      cmdId: '7',
      cmdValue: { pir: attrId7, doorbell: on ? '1' : '0' },
    }),
  },
  leadsTo('device_see_video', 'Device_CameraPlayView', device, { offline: 'works' }),
]

/** `attrId4` of the video doorbell without a display. */
const WITHOUT_DISPLAY = '66'

export const videoDoorbell: SettingRow[] = [
  leadsTo('ai_camera_motion_detection', 'Eques_Detection', device),
  leadsTo('device_ykmy_doorbell_set', 'Eques_DoorbellSetting', device),
  leadsTo('device_ykmy_show_set', 'Eques_DisplaySetting', device, {
    // Compares as text, so the number 66 and the string "66" both hide the row. A doorbell that
    // hasn't reported attrId4 shows it.
    shownIf: ({ attrId4 }) => String(attrId4) !== WITHOUT_DISPLAY,
  }),
  leadsTo('ai_camera_storage', 'Eques_CameraStorageFormat', device),
  leadsTo('device_lock_set_wifi', 'Eques_Input_Wifi', ({ svcName, devType }) => ({
    deviceName: svcName,
    devType,
    setWifiType: 'setWifi',
  })),
]
