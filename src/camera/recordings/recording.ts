/** Whose recordings are listed. */
export interface RecordingsParams {
  deviceId: string
  channelId?: string
  svcName?: string
}

/** The times are those of the clock at home, "2025-12-24 18:05:00": they are shown and handed on as they came. */
export interface Recording {
  /** Cameras of the LC cloud name theirs, others only their files. */
  recordId?: string
  fileName?: string
  channelId?: string
  beginTime: string
  endTime: string
  /** "Event" where an alarm started it. */
  type?: string
}

export interface DayQuestion {
  deviceId: string
  channelId: string
  day: string
  isAlarmOnly: boolean
}

export const idOf = ({ recordId, fileName, beginTime }: Recording) =>
  recordId ?? fileName ?? beginTime

export const isAlarm = ({ type }: Recording) => type === 'Event'

export const clockOf = (time: string) => time.slice(11)

/** Adds what is new and began on that day: a recording that runs past midnight is also found on the next one. */
export function addRecordings(known: Recording[], more: Recording[], day: string): Recording[] {
  const ids = new Set(known.map(idOf))
  const isNew = (recording: Recording) => {
    const isKnown = ids.has(idOf(recording))
    ids.add(idOf(recording))
    return !isKnown && recording.beginTime.startsWith(day)
  }
  return [...known, ...more.filter(isNew)]
}

/** From the latest hour down, "23" first; each keeps the order in which its recordings came. */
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
