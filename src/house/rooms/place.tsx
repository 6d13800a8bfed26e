/*
 * Lets the user pick a country, a province and a city, and saves the chosen city with its country
 * on the gateway. One screen serves all three levels: the codes in its route parameters decide
 * which list `loadAreas` requests and what `pick` does next. Each of the first two selections
 * pushes the screen again with one more code. The last one saves the location and then closes all
 * three screens.
 */
import { appActions } from '@/app/actions'
import { withRefusalToast, HttpClient, showNoAnswer } from '@/app/cloud'
import { changeFeatures, currentGatewayId, NO_ANSWER } from '@/app/gateway/requests'
import { useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { store } from '@/app/store'
import { lan_str } from '@/i18n'
import {
  EmptyState,
  ImageRegistry,
  LoadError,
  Page,
  Row,
  RowArrow,
  RowText,
  Section,
  UI,
  useQuery,
} from '@/ui'

import { gatewayErrorText } from '../gateways'

/**
 * Common shape of countries, provinces and cities, whose fields have different names in the reply.
 */
interface Area {
  code: string
  name: string
}

/**
 * Areas selected so far: none, a country, or a country and a province. The screen lists the next
 * level.
 */
export interface PlaceParams {
  /**
   * Must be set whenever `provinceCode` is, because saving needs both the country and the city.
   */
  countryCode?: string
  provinceCode?: string
  /** Name of the selected country or province, whose parts are listed. */
  title?: string
}

/**
 * `path` ends the request's URL, `list` is the key in the reply, and `part` begins the field
 * names. For provinces, that means `/iot/v7/area/province`, `data.provinces`, and `provinceCode`
 * with `provinceName`.
 */
const levels = [
  { path: 'country', list: 'countries', part: 'country' },
  { path: 'province', list: 'provinces', part: 'province' },
  { path: 'city', list: 'cities', part: 'city' },
] as const

/**
 * The index equals the number of levels already selected: 0 lists countries, 1 provinces and 2
 * cities.
 */
const levelOf = ({ countryCode, provinceCode }: PlaceParams) =>
  levels[provinceCode ? 2 : countryCode ? 1 : 0]

async function loadAreas(params: PlaceParams): Promise<Area[] | undefined> {
  const { path, list, part } = levelOf(params)
  const { countryCode, provinceCode } = params
  // Codes that aren't selected yet are left out of the query instead of being sent as undefined.
  const query = { ...(countryCode && { countryCode }), ...(provinceCode && { provinceCode }) }
  const reply = await withRefusalToast(
    HttpClient.get<Record<string, Record<string, string>[]>>(`/iot/v7/area/${path}`, query),
  )
  // Without a reply the result stays undefined, whereas a reply that lacks the list gives an empty
  // one. The screen relies on the difference: it shows its empty state only for an empty list.
  const areas = reply && (reply.data?.[list] ?? [])
  return areas?.map((area) => ({
    code: String(area[`${part}Code`] ?? ''),
    name: area[`${part}Name`] ?? '',
  }))
}

/**
 * Saves the house's location on the gateway, for the weather on the home screen. True when saved; a
 * failure shows a toast.
 */
async function saveLocation(countryCode: string, cityName: string): Promise<boolean> {
  const place = { endpoint: 0, featureId: '7' }
  const answers = await changeFeatures(
    currentGatewayId(),
    { ...place, attrId: '1', attrValue: countryCode },
    { ...place, attrId: '2', attrValue: cityName },
  )
  // One failed attribute is enough for the whole change to count as failed, and the first failure
  // chooses the toast.
  const refused = answers.find(({ status }) => status < 0)
  if (refused?.status === NO_ANSWER) showNoAnswer()
  else if (refused) UI.Toast(gatewayErrorText('smart_set_failure'), 2000, true, 'bottom')
  if (refused) return false
  // Reached only when neither attribute failed, so the store doesn't show a location that the
  // gateway has refused.
  store.dispatch(appActions.update_house_location({ countryCode, cityName }))
  return true
}

/** Number of screens to close after a selection: country, province and city. */
const LOCATION_SCREENS = 3

/** Selects the house's location: country, then province, then city. */
export function PlaceView({ route, navigation }: ScreenProps<'House_Weather_Country'>) {
  const { countryCode, provinceCode, title } = route.params ?? {}
  const {
    data: areas,
    hasFailed,
    refetch,
  } = useQuery({ countryCode, provinceCode }, (place) => UI.Loading.during(() => loadAreas(place)))
  const whenOnTop = useWhenOnTop()

  // The country code is handed on with the province, since the city list and the final save both
  // need it. Every step has to push a new screen, because the closing `pop` counts on three of
  // them.
  async function pick({ code, name }: Area) {
    if (!countryCode)
      return navigation.push('House_Weather_Country', { countryCode: code, title: name })
    if (!provinceCode)
      return navigation.push('House_Weather_Country', {
        countryCode,
        provinceCode: code,
        title: name,
      })
    // After a failed save the city list stays open, so the user can tap a city again.
    if (await UI.Loading.during(() => saveLocation(countryCode, code)))
      whenOnTop(() => navigation.pop(LOCATION_SCREENS))
  }

  return (
    <Page title={title ?? lan_str('home_weather_city')}>
      {hasFailed && !areas && <LoadError onRetry={refetch} />}
      {areas?.length === 0 && (
        <EmptyState
          picture={ImageRegistry.deviceIcon.icon_notDevice}
          text={lan_str('device_camera_no_found_wifi')}
        />
      )}
      {!!areas?.length && (
        <Section>
          {areas.map((area) => (
            <Row key={area.code} onPress={() => void pick(area)}>
              <RowText>{area.name}</RowText>
              {!provinceCode && <RowArrow />}
            </Row>
          ))}
        </Section>
      )}
    </Page>
  )
}
