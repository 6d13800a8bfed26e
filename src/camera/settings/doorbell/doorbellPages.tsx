/*
 * Builds the setting pages of doorbells, each from a title and a table of rows. A hook supplies
 * the record including the settings, the function that sends changes, and the state of the query.
 * If there is no query, the page is told that the doorbell is gone.
 */
import { type ScreenProps } from '@/app/navigation'
import { SettingPage } from '@/device/settings/settingPage'
import { type SettingRow } from '@/device/settings/settingRow'
import { type TextKey } from '@/i18n'
import { QueryState } from '@/ui'

import * as tables from './tables'
import { useDoorbellSettings } from './useDoorbellSettings'

const tablePage = (title: TextKey, rows: SettingRow[]) =>
  function DoorbellSettingPage({ route }: ScreenProps<'Eques_Detection'>) {
    const { record, send, asked } = useDoorbellSettings(route.params.devId)
    return (
      <SettingPage title={title} rows={rows} record={record} isGone={!asked} send={send}>
        {asked && <QueryState isDevice {...asked} />}
      </SettingPage>
    )
  }

export const DisplayPage = tablePage('mine_set', tables.display)
export const RingPage = tablePage('mine_set', tables.ring)
export const DetectionPage = tablePage('ai_camera_motion_detection', tables.detection)
