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
  /** Its first two characters are the weather code. */
  icon?: string
  aqiLevel?: string
  sunrise?: number
  sunset?: number
  cityDisplayName?: string
}

/** Empty weather, shown until the first response arrives. */
const unknown: HomeWeather = {}

/** A Unix time, which may come as text. */
const seconds = (value: unknown) => Number(value) || undefined

/** Validates the weather. If one of its values can't be shown, the whole weather counts as unknown. */
const weatherForm = object<HomeWeather>({
  ...scalars('temp', 'humidity', 'aqiLevel', 'cityDisplayName'),
  sunrise: seconds,
  sunset: seconds,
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

/**
 * Last known sunrise and sunset by gateway. Stored securely, since exact times reveal where a house
 * is.
 */
const lastSunTimes = userSecret<Record<string, SunTimes>>('sunTimes', {})

const storeSunTimes = ({ sunrise, sunset }: SunTimes) =>
  store.dispatch(appActions.update_house_some_times_info({ sunrise, sunset }))

/**
 * Uses the last known sunrise and sunset of the house until its weather is loaded. Otherwise, rooms
 * opened in the evening would first be shown in daylight.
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

/** Weather at the house; reloaded every hour and when the house changes. */
export function useWeather(): HomeWeather {
  const countryCode = useAppSelector(({ appState }) => appState.countryCode)
  const cityName = useAppSelector(({ appState }) => appState.cityName)
  const { mainGwId = '' } = useHouse()
  const minute = useClock((now) => Math.floor(now.getTime() / 60_000))
  const [weather, setWeather] = useState({ gwId: '', now: unknown })
  const last = useRef({ city: '', time: 0 })
  useLastSunTimes(mainGwId)

  useEffect(() => {
    if (!countryCode || !cityName) {
      // Makes sure that the weather is loaded again, even if the next house is in the same city:
      // the sunrise and sunset in the store were reset.
      last.current = { city: '', time: 0 }
      return
    }
    const city = `${countryCode}/${cityName}`
    if (city === last.current.city && Date.now() - last.current.time <= HOUR) return
    const load = { city, time: Date.now() }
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
      last.current = { city: '', time: 0 }
    },
    [],
  )
  // Never shows the weather of the previous house under the name of the current one.
  return weather.gwId === mainGwId ? weather.now : unknown
}
