import { useEffect, useState } from 'react'

import { appActions } from '@/app/actions'
import { answered, HttpClient } from '@/app/cloud'
import { changeFeatures, currentGateway } from '@/app/gateway/requests'
import { NavigationService, type ScreenProps } from '@/app/navigation'
import { store } from '@/app/store'
import { lan_str } from '@/i18n'
import { EmptyState, ImageRegistry, Page, Row, RowArrow, RowText, Section, UI } from '@/ui'

interface Area {
  code: string
  name: string
}

/** What leads to the list that is shown: nothing yet, a country, or a province too. */
export interface PlaceParams {
  countryCode?: string
  provinceCode?: string
  /** Of the area whose parts are shown. */
  title?: string
}

const levels = [
  { path: 'country', list: 'countries', part: 'country' },
  { path: 'province', list: 'provinces', part: 'province' },
  { path: 'city', list: 'cities', part: 'city' },
] as const

const levelOf = ({ countryCode, provinceCode }: PlaceParams) =>
  levels[provinceCode ? 2 : countryCode ? 1 : 0]

async function loadAreas(params: PlaceParams): Promise<Area[] | undefined> {
  const { path, list, part } = levelOf(params)
  const { countryCode, provinceCode } = params
  const query = { ...(countryCode && { countryCode }), ...(provinceCode && { provinceCode }) }
  const reply = await answered(
    HttpClient.get<Record<string, Record<string, string>[]>>(`/iot/v7/area/${path}`, query),
  )
  if (reply?.resultCode !== 0) return undefined
  return reply.data?.[list]?.map((area) => ({
    code: area[`${part}Code`] ?? '',
    name: area[`${part}Name`] ?? '',
  }))
}

/** True once the gateway keeps the place, whose weather the home then shows. */
async function choose(countryCode: string, cityName: string): Promise<boolean> {
  const place = { endpoint: 0, featureId: '7' }
  const answers = await changeFeatures(
    currentGateway(),
    { ...place, attrId: '1', attrValue: countryCode },
    { ...place, attrId: '2', attrValue: cityName },
  )
  if (answers.some(({ status }) => status < 0)) return false
  store.dispatch(appActions.update_house_location({ countryCode, cityName }))
  return true
}

/** Where the house stands: the country, then the province, then the city. */
export function PlaceView({ route, navigation }: ScreenProps<'House_Weather_Country'>) {
  const params = route.params ?? {}
  const [areas, setAreas] = useState<Area[]>()
  const [{ countryCode, provinceCode, title }] = useState(params)
  useEffect(() => {
    void UI.Loading.during(() => loadAreas({ countryCode, provinceCode })).then((found) =>
      setAreas(found ?? []),
    )
  }, [countryCode, provinceCode])

  async function pick({ code, name }: Area) {
    if (!countryCode)
      return navigation.push('House_Weather_Country', { countryCode: code, title: name })
    if (!provinceCode)
      return navigation.push('House_Weather_Country', {
        countryCode,
        provinceCode: code,
        title: name,
      })
    if (await UI.Loading.during(() => choose(countryCode, code))) NavigationService.popToTop()
    else UI.Toast(lan_str('house_gateway_offline'), 2000, true, 'bottom')
  }

  return (
    <Page title={title ?? lan_str('home_weather_city')}>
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
