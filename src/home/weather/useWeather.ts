import { useEffect, useRef, useState } from 'react'

import { appActions } from '@/app/actions'
import { userSecret } from '@/app/userSecret'
import { tryRequest, HttpClient } from '@/app/cloud'
import { store, useAppSelector, useHouse } from '@/app/store'
import { object, INVALID, scalars } from '@/platform/schema'

import { useClock } from '../clock'

const HOUR = 3_600_000
const DAY = 86_400

export interface HomeWeather {
  /** In kelvin. */
  temp?: number | string
  humidity?: number | string
  /** Its first two characters tell the weather. */
  icon?: string
  aqiLevel?: string
  sunrise?: number
  sunset?: number
  cityDisplayName?: string
}

/** Until the first reply. */
const unknown: HomeWeather = {}

/** What can't be shown is as good as unknown. */
const weatherForm = object<HomeWeather>({
  ...scalars('temp', 'humidity', 'aqiLevel', 'sunrise', 'sunset', 'cityDisplayName'),
  icon: (value) => (typeof value === 'string' ? value : undefined),
})
export function readWeather(reply: unknown): HomeWeather {
  const weather = weatherForm(reply)
  return weather === INVALID ? {} : (weather as HomeWeather)
}

interface WeatherReply {
  cityName?: string
  cityDisplayName?: string
  weather?: HomeWeather[]
}

interface SunTimes {
  sunrise: number
  sunset: number
}

/** By gateway. To the second, they tell where a house is. */
const lastSunTimes = userSecret<Record<string, SunTimes>>('sunTimes', {})

const storeSunTimes = ({ sunrise, sunset }: SunTimes) =>
  store.dispatch(appActions.update_house_some_times_info({ sunrise, sunset }))

/**
 * Until the weather is there, the sun rises as it last did at this house: rooms that open in the
 * evening then don't start in daylight.
 */
function useLastSunTimes(gwId: string) {
  useEffect(() => {
    lastSunTimes.get().then(
      ({ [gwId]: former }) => {
        if (!former || store.getState().appState.sunrise) return
        const { sunrise, sunset } = former
        const days = Math.round((Date.now() / 1000 - (sunrise + sunset) / 2) / DAY) * DAY
        if (days >= 0) storeSunTimes({ sunrise: sunrise + days, sunset: sunset + days })
      },
      () => undefined,
    )
  }, [gwId])
}

/** The weather where the house is, asked for when the house is another and every hour. */
export function useWeather(): HomeWeather {
  const countryCode = useAppSelector(({ appState }) => appState.countryCode)
  const cityName = useAppSelector(({ appState }) => appState.cityName)
  const { mainGwId = '' } = useHouse()
  const minute = useClock((now) => Math.floor(now.getTime() / 60_000))
  const [weather, setWeather] = useState({ gwId: '', now: unknown })
  const last = useRef({ place: '', time: 0 })
  useLastSunTimes(mainGwId)

  useEffect(() => {
    if (!countryCode || !cityName) {
      // The next house may be in the same place, but the times of its sun are gone.
      last.current = { place: '', time: 0 }
      return
    }
    const place = `${countryCode}/${cityName}`
    if (place === last.current.place && Date.now() - last.current.time <= HOUR) return
    const load = { place, time: Date.now() }
    last.current = load

    async function request() {
      const reply = await tryRequest(
        HttpClient.get<WeatherReply>('/iot/v7/weather/daily/city_id', {
          countryCode,
          cityId: cityName,
        }),
      )
      if (reply?.resultCode !== 0) {
        load.time = 0
        return
      }
      if (last.current !== load) return
      const { data } = reply
      const cityDisplayName = data?.cityDisplayName || data?.cityName
      const found = readWeather({ ...data?.weather?.[0], cityDisplayName })
      setWeather({ gwId: mainGwId, now: found })
      const { sunrise, sunset } = found
      if (!sunrise || !sunset) return
      storeSunTimes({ sunrise, sunset })
      const known = (all: Record<string, SunTimes>) => ({ ...all, [mainGwId]: { sunrise, sunset } })
      lastSunTimes.change(known).catch(() => undefined)
    }
    void request()
  }, [countryCode, cityName, minute, mainGwId])

  useEffect(
    () => () => {
      last.current = { place: '', time: 0 }
    },
    [],
  )
  // Never that of the former house under the name of the next.
  return weather.gwId === mainGwId ? weather.now : unknown
}
