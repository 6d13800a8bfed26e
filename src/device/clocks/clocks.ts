import { lan_str, listText, type TextKey } from '@/i18n'
import { clockRows, clockText, numbers } from '@/ui'

import { listOnDevice } from '../listOnDevice'

/** Alarm clock in the format in which the gateway stores it. */
export interface AlarmClock {
  id?: string | number
  /** Such as "07:05". */
  time: string
  /** Five fields joined by "#"; the last one is the id of the sound. */
  sound: string
  /** "0" rings once, "1" on the days in `weeks`. */
  repeat: string
  /** One digit per weekday, starting with Sunday: "1" if the alarm clock rings on this day, else "0". */
  weeks?: string
  enable: string
}

/** Form state of the editor. Days count from Monday, which is 0. */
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

/** Converts a day of the form, where Monday is 0, to its index in `weeks`, where Sunday is 0. */
const weeksIndexOf = (day: number) => (day + 1) % 7

const daysOf = ({ repeat, weeks = '' }: AlarmClock) =>
  String(repeat) === '1' ? numbers(0, 6).filter((day) => weeks[weeksIndexOf(day)] === '1') : []

export const readClock = (clock: AlarmClock): ClockForm => ({
  rows: clockRows(clock.time),
  days: daysOf(clock),
  sound: clock.sound?.split('#')[4] || USUAL_SOUND,
})

/** List adapter to load and save the alarm clocks of a gateway that can ring. */
export const alarmClocksOf = (gateway: { devId: string; epNum: number; svcId: string }) =>
  listOnDevice<AlarmClock, ClockForm & { enable: string }>(
    { ...gateway, attribute: 2, make: '2', change: '3' },
    {
      fieldsOf: (clock) => ({ ...readClock(clock), enable: String(clock.enable) }),
      entryOf({ rows, days, sound, enable }, old) {
        const flags = numbers(0, 6).map((index) => days.some((day) => weeksIndexOf(day) === index))
        return {
          ...(old && { id: old.id }),
          time: clockText(rows),
          sound: [gateway.devId, 2, 61, 3, sound].join('#'),
          repeat: days.length ? '1' : '0',
          enable,
          ...(days.length && { weeks: flags.map(Number).join('') }),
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

/** Label of the selected weekdays: "All", "Workdays", or their names, starting with Sunday. */
export function daysText(days: number[]): string {
  const indexes = days.map(weeksIndexOf).sort()
  if (indexes.length === 7) return lan_str('message_all')
  if (indexes.join('') === '12345') return lan_str('device_lock_workday')
  return listText(indexes.map((index) => lan_str(names[index]!)))
}

/** Label that says when an alarm clock repeats: "Only once", or its weekdays. */
export function repeatText(clock: AlarmClock): string {
  if (String(clock.repeat) === '0') return lan_str('smart_only_once')
  return String(clock.repeat) === '1' ? daysText(daysOf(clock)) : lan_str('smart_repeat')
}
