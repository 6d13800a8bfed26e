/**
 * Fixed table of cities, built once when the module loads. The helper takes its six values by
 * position, so two texts or the two coordinates swapped in a row would still compile.
 */
export interface City {
  cityId: string
  name: string
  countryCode: string
  province: string
  latitude: number
  longitude: number
}

const city = (
  cityId: string,
  name: string,
  countryCode: string,
  province: string,
  latitude: number,
  longitude: number,
): City => ({ cityId, name, countryCode, province, latitude, longitude })

/**
 * South and west are negative, the signs that `sunTimes` expects: New York's -74.01 puts its solar
 * noon 74.01 / 360 of a day, about 4.9 hours, after 12:00 UTC.
 */
export const cities: City[] = [
  city('2950159', 'Berlin', 'DE', 'Berlin', 52.52, 13.41),
  city('2867714', 'Munich', 'DE', 'Bavaria', 48.14, 11.58),
  city('2643743', 'London', 'GB', 'England', 51.51, -0.13),
  city('5128581', 'New York', 'US', 'New York', 40.71, -74.01),
  city('5391959', 'San Francisco', 'US', 'California', 37.77, -122.42),
  city('3448439', 'São Paulo', 'BR', 'São Paulo', -23.55, -46.64),
  city('293397', 'Tel Aviv', 'IL', 'Tel Aviv', 32.08, 34.78),
  city('292223', 'Dubai', 'AE', 'Dubai', 25.2, 55.27),
  city('1609350', 'Bangkok', 'TH', 'Bangkok', 13.75, 100.5),
  city('1581130', 'Hanoi', 'VN', 'Hanoi', 21.02, 105.84),
  city('1642911', 'Jakarta', 'ID', 'Jakarta', -6.21, 106.85),
  city('1835848', 'Seoul', 'KR', 'Seoul', 37.57, 126.98),
  city('1816670', 'Beijing', 'CN', 'Beijing', 39.9, 116.41),
  city('1796236', 'Shanghai', 'CN', 'Shanghai', 31.23, 121.47),
  city('1795565', 'Shenzhen', 'CN', 'Guangdong', 22.54, 114.06),
]
