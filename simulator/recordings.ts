import { cameraAt } from './cameraPicture'
import { type Clock } from './clock'
import { type Service } from './gateway/device'
import { type Gateway } from './gateway/gateway'

const DAY = 24 * 3_600_000
const LENGTH = 90_000
const KEPT_DAYS = 7
const USUAL = 48
/** Number of recordings on the day on which the house was created, the day before, and so on. */
const counts = [USUAL, 200, 0]

export interface Recording {
  id: string
  begin: number
  end: number
  isAlarm: boolean
}

/** Formats a timestamp in the house's local time, such as "2025-12-24 18:05:00". */
const wallText = (clock: Clock, instant: number) =>
  new Date(clock.wallOf(instant)).toISOString().slice(0, 19).replace('T', ' ')

/** Jitter (ms), so that recordings don't begin at regular times. */
const MAX_JITTER = 240_000
const jitter = (index: number, count: number) =>
  index === count - 1 ? 0 : (index * 97_000) % MAX_JITTER

/** Spreads the recordings evenly over the day, with jitter; the last one continues past midnight. */
function recordedOn(clock: Clock, midnight: number, count: number): Recording[] {
  const [start, end] = [midnight, midnight + DAY].map((wall) => clock.instantOf(wall)) as [
    number,
    number,
  ]
  return Array.from({ length: count }, (_, index) => {
    const offset = Math.floor((((index + 1) / count) * (end - start)) / 1000) * 1000
    const begin = start + offset - 60_000 - jitter(index, count)
    return { id: String(begin / 1000), begin, end: begin + LENGTH, isAlarm: index % 3 === 0 }
  })
}

/** Recordings on a camera's memory card, oldest first; none if the card is missing or was erased. */
export function recordingsOf(gateway: Gateway, camera: Service): Recording[] {
  const card = camera.get('storage')
  if (card && card !== 'used') return []
  const { clock } = gateway
  const dayOf = (instant: number) => Math.floor(clock.wallOf(instant) / DAY)
  const [today, created] = [dayOf(Date.now()), dayOf(gateway.createdAt)]
  return Array.from({ length: KEPT_DAYS + 1 }, (_, index) => today - KEPT_DAYS + index)
    .flatMap((day) => recordedOn(clock, day * DAY, counts[created - day] ?? USUAL))
    .filter(({ end }) => end < Date.now())
}

/** Recordings that overlap a period, given as text in the house's local time. */
export const recordingsBetween = (gateway: Gateway, camera: Service, from: string, to: string) =>
  recordingsOf(gateway, camera)
    .map((film) => ({
      ...film,
      beginTime: wallText(gateway.clock, film.begin),
      endTime: wallText(gateway.clock, film.end),
    }))
    .filter(({ beginTime, endTime }) => beginTime <= to && endTime >= from)

/** The frame at `seconds` of a recording, found by id or start time; undefined if there is none. */
export function recordedPicture(
  gateway: Gateway,
  camera: Service,
  { recordId = '', beginTime = '' }: { recordId?: string; beginTime?: string },
  seconds: number,
) {
  const film = recordingsOf(gateway, camera).find(({ id, begin }) =>
    recordId ? id === recordId : wallText(gateway.clock, begin) === beginTime,
  )
  if (!film) return undefined
  const time = Math.min(film.end, film.begin + Math.max(0, seconds) * 1000)
  const shown = (time - film.begin) / (film.end - film.begin)
  return {
    length: (film.end - film.begin) / 1000,
    picture: cameraAt(gateway, camera, time, film.isAlarm ? shown : undefined),
  }
}
