import { lan_str, lan_str_of, textLanguage, type Language, type TextKey } from './lookup'
import { listText } from './punctuation'

/**
 * Schedule of a task, as the gateway stores it: the time at which it runs, or the time window in
 * which it may run.
 */
export interface Schedule {
  /** 1: once, on `startDate`; 2: every day; 3: on the weekdays in `selectWeek`. */
  type?: number | string
  /** Format: "2024-05-06". */
  startDate?: string
  /** Selected weekdays, Monday first: "1:0:0:0:0:0:1" is Monday and Sunday. */
  selectWeek?: string
  startTime?: string
  /** End of the time window. */
  deadTime?: string
  /** Set if the time depends on the sun instead of the clock: "1" for sunrise, "2" for sunset. */
  sunFlag?: string
  /** "1": `mins` minutes before sunrise or sunset; "2": exactly then; "3": `mins` minutes after. */
  express?: string
  mins?: string | number
}

const yearFirst: Language[] = ['zh', 'tw', 'ko']
const monthFirst: Language[] = ['en', ...yearFirst]

/**
 * Date with a unit after each number, as in Chinese and Korean: "2024年05月06日", or without a year
 * "05月06日".
 */
function withUnits(date: string[]): string {
  const units: TextKey[] = ['smart_year', 'smart_month', 'smart_time_day']
  const words = units.slice(-date.length).map((unit, index) => `${date[index]}${lan_str(unit)}`)
  return words.join(textLanguage() === 'ko' ? ' ' : '')
}

/** Writes out a date: "2024-05-06" becomes "May 06 2024". */
export function dayText(date: string): string {
  const parts = date.split('-')
  if (yearFirst.includes(textLanguage())) return withUnits(parts)
  const [year, month, day] = parts
  const name = lan_str_of(`month_${month}`)
  return textLanguage() === 'en' ? `${name} ${day} ${year}` : `${day} ${name} ${year}`
}

/** Month with its year: "May 2024" or "2024年5月". */
export function monthText(year: number, month: number): string {
  const name = lan_str_of(`month_${String(month).padStart(2, '0')}`)
  if (!yearFirst.includes(textLanguage())) return `${name} ${year}`
  return `${year}${lan_str('smart_year')}${textLanguage() === 'ko' ? ' ' : ''}${name}`
}

/**
 * Date in numbers: "05-06" becomes "05/06", or "06/05" in languages that put the day first. The
 * date may also begin with a year. With `hasUnits`, Chinese and Korean write units instead of
 * slashes: "05月06日".
 */
export function shortDay(date: string, { hasUnits = false } = {}): string {
  const parts = date.split('-')
  if (hasUnits && yearFirst.includes(textLanguage())) return withUnits(parts)
  return (monthFirst.includes(textLanguage()) ? parts : parts.reverse()).join('/')
}

const weekDays: TextKey[] = [
  'message_monday',
  'message_tuesday',
  'message_wednesday',
  'message_thursday',
  'message_friday',
  'message_saturday',
  'message_sunday',
]

/**
 * In simplified Chinese, the names of the weekdays are single characters, which need the word for
 * "week" before them.
 */
const weekDay = (day: number) =>
  `${textLanguage() === 'zh' ? lan_str('smart_week') : ''}${lan_str(weekDays[day]!)}`

const list = (days: number[]) => listText(days.map(weekDay))

/** Selected weekdays as text: "Mon to Thur", "Mon, Wed", "Except Sun". */
export function weekText(selectWeek = ''): string {
  const fields = selectWeek.split(':')
  const isChosen = (day: number) => fields[(day + 7) % 7] === '1'
  const days = weekDays.map((_, day) => day)
  const chosen = days.filter(isChosen)
  if (chosen.length === 7) return lan_str('smart_every_day')
  if (chosen.length > 4) {
    return lan_str('smart_except_week', { name: list(days.filter((day) => !isChosen(day))) })
  }
  const starts = chosen.filter((day) => !isChosen(day - 1))
  if (chosen.length < 3 || starts.length > 1) return list(chosen)
  const [first = 0] = starts
  const last = (first + chosen.length - 1) % 7
  return `${weekDay(first)}${lan_str('smart_to_2')}${weekDay(last)}`
}

function isToday(date: string): boolean {
  const [year = 0, month = 0, day = 0] = date.split('-').map(Number)
  return new Date(year, month - 1, day).toDateString() === new Date().toDateString()
}

/**
 * Days on which a schedule runs, as text; undefined for an unknown `type`. `houseDay` is the
 * current date at the house, which may be in another time zone than the phone.
 */
export function scheduleDays(
  { type, startDate = '', selectWeek }: Schedule,
  houseDay?: string,
): string | undefined {
  const isNow = houseDay ? startDate === houseDay : isToday(startDate)
  switch (Number(type)) {
    case 1:
      return dayText(startDate) + (isNow ? lan_str('smart_today_2') : '')
    case 2:
      return lan_str('smart_every_day')
    case 3:
      return weekText(selectWeek)
  }
}

/** The time at which a timer runs, by clock or sun: "08:00", "30 m after sunset". */
export function timerTimeText({ startTime = '', sunFlag, express, mins }: Schedule): string {
  if (!sunFlag) return startTime
  const event = sunFlag === '1' ? 'smart_sun_up' : 'smart_sun_down'
  if (express === '2') return lan_str(`${event}_3`)
  const minutes = Number(mins)
  const isHours = minutes % 60 === 0
  const name = isHours ? minutes / 60 : minutes
  if (express === '1') return lan_str(`${event}_${isHours ? 1 : 2}`, { name })
  return lan_str(`${event}_${isHours ? 5 : 4}`, { name })
}

/** Time window as text; empty if its start or end is missing. */
export const timeWindowText = ({ startTime, deadTime }: Schedule): string =>
  startTime && deadTime ? lan_str('smart_start_end', { name1: startTime, name2: deadTime }) : ''
