/** Camera whose recordings are listed. */
export interface RecordingsParams {
  deviceId: string
  channelId?: string
  svcName?: string
}

/**
 * Recording of a camera. Times are in the local time of the house, such as "2025-12-24 18:05:00".
 * The app shows them and sends them back without converting them.
 */
export interface Recording {
  /** Only recordings of the LC cloud have an id; all others have a `fileName`. */
  recordId?: string
  fileName?: string
  channelId?: string
  beginTime: string
  endTime: string
  /** "Event" if an alarm has started the recording. */
  type?: string
}

export interface DayQuery {
  deviceId: string
  channelId: string
  day: string
  isAlarmOnly: boolean
}

export const idOf = ({ recordId, fileName, beginTime }: Recording) =>
  recordId ?? fileName ?? beginTime

export const isAlarm = ({ type }: Recording) => type === 'Event'

export const clockOf = (time: string) => time.slice(11)

/**
 * Adds new recordings, but only those that began on this day: a recording that runs past midnight
 * is returned for both days.
 */
export function addRecordings(known: Recording[], more: Recording[], day: string): Recording[] {
  const ids = new Set(known.map(idOf))
  const isNew = (recording: Recording) => {
    const isKnown = ids.has(idOf(recording))
    ids.add(idOf(recording))
    return !isKnown && recording.beginTime.startsWith(day)
  }
  return [...known, ...more.filter(isNew)]
}

/** Groups recordings by hour, the latest hour first. Within an hour, the recordings keep their order. */
export function byHour(recordings: Recording[]): { hour: string; recordings: Recording[] }[] {
  const hours = new Map<string, Recording[]>()
  for (const recording of recordings) {
    const hour = clockOf(recording.beginTime).slice(0, 2)
    hours.set(hour, [...(hours.get(hour) ?? []), recording])
  }
  return [...hours]
    .sort(([one], [other]) => Number(other) - Number(one))
    .map(([hour, own]) => ({ hour, recordings: own }))
}
