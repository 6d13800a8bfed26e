import { type ScreenProps } from '@/app/navigation'
import { useService } from '@/app/store'
import { SettingPage } from '@/device/settings/settingPage'
import { type SettingRow } from '@/device/settings/settingRow'
import { type TextKey } from '@/i18n'

import * as tables from './tables'

const tablePage = (title: TextKey, rows: SettingRow[]) =>
  function CameraSettingPage({ route }: ScreenProps<'LC_NightSet'>) {
    const record = useService(route.params.devId, route.params.epNum)
    return <SettingPage title={title} rows={rows} record={record} />
  }

export const NightPage = tablePage('camera_night_set', tables.night)
export const NightModePage = tablePage('camera_night_set', tables.nightMode)
export const FillLightPage = tablePage('outdoor_camera_light_set', tables.fillLight)
export const SpotlightPage = tablePage('camera_kx64_spotlight', tables.spotlight)
export const SoundPage = tablePage('camera_sound_detection', tables.sound)
export const MovementPage = tablePage('ai_camera_motion_detection', tables.movement)
