const radians = Math.PI / 180
const dayLength = 86_400

/** Sunrise and sunset of a day in Unix seconds, accurate to a few minutes. */
export function sunTimes(place: { latitude: number; longitude: number }, date: Date) {
  const day = Math.floor(date.getTime() / 1000 / dayLength)
  const yearStart = Date.UTC(date.getUTCFullYear(), 0, 1) / 1000 / dayLength
  const season = (2 * Math.PI * (day - yearStart - 80)) / 365.24
  const declination = Math.asin(0.398 * Math.sin(season))
  // At sunrise and sunset, the centre of the sun is 0.83° below the horizon, because of atmospheric
  // refraction and the sun's size.
  const height =
    (Math.sin(-0.83 * radians) - Math.sin(place.latitude * radians) * Math.sin(declination)) /
    (Math.cos(place.latitude * radians) * Math.cos(declination))
  const halfDay = (Math.acos(Math.max(-1, Math.min(1, height))) / Math.PI) * (dayLength / 2)
  const noon = day * dayLength + dayLength / 2 - (place.longitude / 360) * dayLength
  return { sunrise: Math.round(noon - halfDay), sunset: Math.round(noon + halfDay) }
}
