import { useRef } from 'react'
import { ActivityIndicator, StyleSheet } from 'react-native'

import { NavigationService, useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { ValueRow } from '@/device/settings/valueRow'
import { lan_str, type TextKey } from '@/i18n'
import {
  Colors,
  HeaderButton,
  LoadError,
  Page,
  Row,
  RowText,
  Section,
  Space,
  Switch,
  useQuery,
  useBusy,
  useDraft,
} from '@/ui'

import { MonthDayPicker, type MonthDayPickerControl } from './monthDayPicker'
import { readTimeZone, saveTimeZone, useCityName, type CameraTimeZone, type City } from './timeZone'
import { yearMomentText } from './yearMoment'

export interface TimeZoneParams {
  devId: string
  epNum: number
  devType: string
  /** Called after each attempt to save the time zone, to reload it. */
  refreshZoneTime(): void
}

const ends: [name: 'beginSunTime' | 'endSunTime', label: TextKey][] = [
  ['beginSunTime', 'message_starting_time'],
  ['endSunTime', 'message_end_time'],
]

const cityIn = ({ id, cityName, cityNameEn }: City): City => ({ id, cityName, cityNameEn })

interface EditorProps extends ScreenProps<'LC_TimeZone'> {
  held: CameraTimeZone
}

function TimeZoneEditor({ held, route, navigation }: EditorProps) {
  const { devId, epNum, devType, refreshZoneTime } = route.params
  const { beginSunTime = '', endSunTime = '' } = held
  const { draft, edit } = useDraft({
    city: cityIn(held),
    hasSummer: !!beginSunTime && !!endSunTime,
    beginSunTime,
    endSunTime,
  })
  const { city, hasSummer } = draft
  const picker = useRef<MonthDayPickerControl>(null)
  const cityOf = useCityName()
  const [isSaving, run] = useBusy()
  const whenOnTop = useWhenOnTop()

  async function save() {
    const { beginSunTime, endSunTime } = draft
    // Without these fields the camera has no summer time.
    const summer = hasSummer && beginSunTime && endSunTime ? { beginSunTime, endSunTime } : {}
    const isSaved = await saveTimeZone(devId, String(city.id), summer)
    // Refresh in any case: after a timeout the time zone may have been saved all the same.
    refreshZoneTime()
    if (isSaved) whenOnTop(navigation.goBack)
    else edit({ city: cityIn(held) })
  }

  const chooseCity = () =>
    NavigationService.navigate('LC_TimeZone_Set', {
      devId,
      epNum,
      devType,
      curtTimeZone: city,
      refresh: (zone) => zone && edit({ city: cityIn(zone) }),
    })

  return (
    <Page
      title={lan_str('house_time_zone')}
      headerEnd={
        <HeaderButton
          label={lan_str('mine_save')}
          disabled={isSaving || !city.id}
          onPress={() => void run(save)}
        />
      }
    >
      <Section>
        <ValueRow
          label={lan_str('camera_kx64_timezone_region')}
          value={cityOf(city)}
          onPress={chooseCity}
        />
        <Row>
          <RowText>{lan_str('camera_kx65_timezone_dst')}</RowText>
          <Switch
            label={lan_str('camera_kx65_timezone_dst')}
            value={hasSummer}
            onValueChange={(on) => edit({ hasSummer: on })}
          />
        </Row>
        {hasSummer &&
          ends.map(([name, label]) => (
            <ValueRow
              key={name}
              label={lan_str(label)}
              value={yearMomentText(draft[name]) || lan_str('device_unpartitioned')}
              isUrgent={!draft[name]}
              onPress={() =>
                picker.current?.open({
                  title: lan_str(label),
                  start: draft[name],
                  onConfirm: (moment) => edit({ [name]: moment }),
                })
              }
            />
          ))}
      </Section>
      <MonthDayPicker ref={picker} />
    </Page>
  )
}

/**
 * Falls back to an empty time zone, so that the user can set one even if the current one can't be
 * loaded.
 */
const readOrEmpty = async (devId: string) => (await readTimeZone(devId)) ?? {}

/** Page for the time zone of a camera and its summer time. */
export function TimeZonePage(props: ScreenProps<'LC_TimeZone'>) {
  const { data: held, hasFailed, refetch } = useQuery(props.route.params.devId, readOrEmpty)
  if (held) return <TimeZoneEditor held={held} {...props} />
  return (
    <Page title={lan_str('house_time_zone')}>
      {hasFailed ? (
        <LoadError onRetry={refetch} />
      ) : (
        <ActivityIndicator size="large" color={Colors.green} style={styles.waiting} />
      )}
    </Page>
  )
}

const styles = StyleSheet.create({ waiting: { marginTop: Space.xl } })
