import { useState } from 'react'
import { ActivityIndicator, StyleSheet } from 'react-native'

import { useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { TimeZoneList } from '@/device/timeZoneList'
import { lan_str } from '@/i18n'
import { Colors, LoadError, Page, Space, useQuery, useBusy } from '@/ui'

import {
  HAS_SUMMER_TIME,
  readTimeZones,
  saveTimeZone,
  useCityName,
  type CameraTimeZone,
  type TimeZone,
} from './timeZone'

export interface TimeZoneListParams {
  devId: string
  epNum: number
  devType: string
  /** Time zone that is selected now. */
  curtTimeZone?: CameraTimeZone
  /**
   * Called after a selection. `zone` is set if the caller has to save the time zone. It is omitted
   * if this page has tried to save it: the caller should then reload.
   */
  refresh(zone?: TimeZone): void
}

const offsetText = (hours: string | number) => `GMT ${Number(hours) > 0 ? '+' : ''}${hours}`

/**
 * Page to select a camera's time zone. Saves the selection, except for models with a setting for
 * summer time: the calling page then saves both together.
 */
export function TimeZoneListPage({ route, navigation }: ScreenProps<'LC_TimeZone_Set'>) {
  const { devId, devType, curtTimeZone, refresh } = route.params
  const { data: zones, hasFailed, refetch } = useQuery('', readTimeZones)
  const [saving, setSaving] = useState<string>()
  const [isSaving, run] = useBusy()
  const whenOnTop = useWhenOnTop()
  const cityOf = useCityName()

  async function choose(zone: TimeZone) {
    if (devType === HAS_SUMMER_TIME) {
      refresh(zone)
      return whenOnTop(navigation.goBack)
    }
    setSaving(zone.id)
    const isSaved = await saveTimeZone(devId, zone.id)
    // Refresh in any case: after a timeout the time zone may have been saved all the same.
    refresh()
    if (isSaved) whenOnTop(navigation.goBack)
  }

  return (
    <Page noScrollView title={lan_str('house_time_zone')}>
      {zones ? (
        <TimeZoneList
          zones={zones.map((zone) => ({
            id: String(zone.id),
            name: cityOf(zone),
            offset: offsetText(zone.timeZone),
            zone,
          }))}
          current={String(curtTimeZone?.id ?? '')}
          saving={isSaving ? saving : undefined}
          onChoose={({ zone }) => void run(() => choose(zone))}
        />
      ) : hasFailed ? (
        <LoadError onRetry={refetch} />
      ) : (
        <ActivityIndicator size="large" color={Colors.green} style={styles.waiting} />
      )}
    </Page>
  )
}

const styles = StyleSheet.create({ waiting: { marginTop: Space.xl } })
