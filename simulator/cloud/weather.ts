/*
 * Answers weather requests with invented but repeatable values instead of real forecasts. The
 * first route picks the city closest to the given coordinates, the second finds it by id, and both
 * derive the weather from city and date through `today`.
 */
import { cities, type City } from '../places'
import { sunTimes } from '../sun'
import { type Call, type Routes } from './call'

function nearest(latitude: number, longitude: number): City {
  // A degree of longitude is shorter than a degree of latitude away from the equator, hence the
  // factor 0.6, a rough value for all cities.
  const distance = (city: City) =>
    Math.hypot(city.latitude - latitude, (city.longitude - longitude) * 0.6)
  return cities.reduce((best, city) => (distance(city) < distance(best) ? city : best))
}

const icons = ['01d', '02d', '03d', '10d', '04d', '02d', '09d']

/** Weather derived from city and date: constant during a day. */
function today(city: City) {
  const day = Math.floor(Date.now() / 86_400_000) + Math.round(city.longitude)
  const season = Math.cos(((new Date().getMonth() - 6) / 6) * Math.PI) * Math.sign(city.latitude)
  // For latitude 50 in July, `season` is 1, so the result is 24 - 12.5 + 9 = 20.5, shifted by -2
  // to 2 depending on the day. In January it is around 2.5. South of the equator, the sign turns
  // the seasons round.
  const celsius = 24 - Math.abs(city.latitude) * 0.25 + season * 9 + (day % 5) - 2
  return {
    temp: Math.round((celsius + 273.15) * 10) / 10,
    humidity: 45 + ((day * 7) % 40),
    icon: icons[day % icons.length],
    aqiLevel: String(1 + (day % 3)),
    ...sunTimes(city, new Date()),
  }
}

export const weatherRoutes: Routes = {
  'GET /iot/v7/weather/current/coord': (call) => {
    const city = nearest(Number(call.text('latitude')), Number(call.text('longitude')))
    return { countryCode: city.countryCode, cityId: city.cityId, ...today(city) }
  },
  'GET /iot/v7/weather/daily/city_id': (call: Call) => {
    // An unknown id gets the weather of the first city rather than an error.
    const city = cities.find(({ cityId }) => cityId === call.text('cityId')) ?? cities[0]
    return city && { cityName: city.name, cityDisplayName: city.name, weather: [today(city)] }
  },
}
