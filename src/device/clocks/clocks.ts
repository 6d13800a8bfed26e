import { lan_str, listText, type TextKey } from '@/i18n'
import { clockRows, clockText, numbers } from '@/ui'

import { listOnDevice } from '../listOnDevice'

/** An alarm clock as the gateway keeps it. */
export interface AlarmClock {
  id?: string | number
  /** "07:05" */
  time: string
  /** Five fields joined by "#"; the last one is the number of the sound. */
  sound: string
  /** "0" once, "1" on the days of `weeks`. */
  repeat: string
  /** Seven signs "0" or "1", Sunday first. */
  weeks?: string
  enable: string
}

/** What the editor shows of a clock; days count from Monday, 0. */
export interface ClockForm {
  rows: [hour: number, minute: number]
  days: number[]
  sound: string
}

export const sounds: [number: string, name: TextKey][] = [
  ['4', 'doorbell_gateway_sound_4'],
  ['5', 'device_voice_didi'],
]
const [[USUAL_SOUND]] = sounds as [[string, TextKey]]

export const newClock: ClockForm = { rows: [0, 0], days: [], sound: USUAL_SOUND }

/** Where the gateway keeps a day that counts from Monday. */
const weeksIndexOf = (day: number) => (day + 1) % 7

const daysOf = ({ repeat, weeks = '' }: AlarmClock) =>
  String(repeat) === '1' ? numbers(0, 6).filter((day) => weeks[weeksIndexOf(day)] === '1') : []

export const readClock = (clock: AlarmClock): ClockForm => ({
  rows: clockRows(clock.time),
  days: daysOf(clock),
  sound: clock.sound?.split('#')[4] || USUAL_SOUND,
})

/** The clocks of a chime. */
export const alarmClocksOf = (gateway: { devId: string; epNum: number; svcId: string }) =>
  listOnDevice<AlarmClock, ClockForm & { enable: string }>(
    { ...gateway, attribute: 2, make: '2', change: '3' },
    {
      fieldsOf: (clock) => ({ ...readClock(clock), enable: String(clock.enable) }),
      entryOf({ rows, days, sound, enable }, old) {
        const marks = numbers(0, 6).map((place) => days.some((day) => weeksIndexOf(day) === place))
        return {
          ...(old && { id: old.id }),
          time: clockText(rows),
          sound: [gateway.devId, 2, 61, 3, sound].join('#'),
          repeat: days.length ? '1' : '0',
          enable,
          ...(days.length && { weeks: marks.map(Number).join('') }),
        }
      },
    },
  )

const names: TextKey[] = [
  'smar_sunday',
  'smar_monday',
  'smar_tuesday',
  'smar_wednesday',
  'smar_thursday',
  'smar_friday',
  'smar_saturday',
]

/** "All", "Workdays", or the names of the days from Sunday on. */
export function daysText(days: number[]): string {
  const places = days.map(weeksIndexOf).sort()
  if (places.length === 7) return lan_str('message_all')
  if (places.join('') === '12345') return lan_str('device_lock_workday')
  return listText(places.map((place) => lan_str(names[place]!)))
}

/** On which days a clock of the list rings. */
export function repeatText(clock: AlarmClock): string {
  if (String(clock.repeat) === '0') return lan_str('smart_only_once')
  return String(clock.repeat) === '1' ? daysText(daysOf(clock)) : lan_str('smart_repeat')
}
