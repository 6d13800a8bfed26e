/*
 * Checks the texts for dates, limits, weekdays, levels and times against fixed strings. The first
 * table puts the same six inputs through four languages; the rest is in English. The language is
 * state shared by the whole text module, so each group loads its table before it expects anything.
 */
import {
  dayText,
  levelText,
  limitText,
  timerTimeText,
  monthText,
  scheduleDays,
  shortDay,
  weekText,
  timeWindowText,
  type Language,
} from '.'
import { setTexts } from './lookup'

/**
 * The language set here stays until the next call. The table below ends with Portuguese, so the
 * English group has to switch back before its first test.
 */
const speak = (language: Language) => setTexts(language, require(`./tables/${language}.json`))

test.each<[Language, string, string, string, string, string, string]>([
  ['en', 'May 06 2024', 'May 2024', '05/06', 'TemperatureAbove25', 'Mon to Wed', '4 Level'],
  ['zh', '2024年05月06日', '2024年5月', '05/06', '温度高于25', '周一至周三', '4 档'],
  ['ko', '2024년 05월 06일', '2024년 5월', '05/06', '온도 25 초과', '월 ~ 수', '4 단'],
  ['pt', '06 Mai 2024', 'Mai 2024', '06/05', 'Temperatura acima de 25', 'Seg a Qua', 'Nível 4'],
])('%s puts words in its own order', (language, day, month, short, limit, week, level) => {
  speak(language)
  expect(dayText('2024-05-06')).toBe(day)
  expect(monthText(2024, 5)).toBe(month)
  expect(shortDay('05-06')).toBe(short)
  expect(limitText('above', '25', { of: 'device_temperature' })).toBe(limit)
  expect(weekText('1:1:1:0:0:0:0')).toBe(week)
  expect(levelText('4')).toBe(level)
})

describe('in English', () => {
  beforeAll(() => speak('en'))

  // Flags run from Monday to Sunday. Three days in a row become a range, even across the end of
  // the week: 1:0:0:0:0:1:1 gives "Sat to Mon". Two neighbours stay a list, as in "Mon, Sun", and
  // five weekdays are named by the two days that are missing.
  test.each([
    ['0:0:0:0:0:0:0', ''],
    ['0:0:1:0:0:0:0', 'Wed'],
    ['1:0:0:0:0:0:1', 'Mon, Sun'],
    ['1:0:0:0:0:1:1', 'Sat to Mon'],
    ['1:1:1:0:0:0:1', 'Sun to Wed'],
    ['1:0:1:0:1:0:0', 'Mon, Wed, Fri'],
    ['1:1:0:1:1:0:0', 'Mon, Tue, Thur, Fri'],
    ['1:1:1:1:1:0:0', 'Except Sat, Sun'],
    ['1:1:1:1:1:1:1', 'Everyday'],
  ])('the week %s reads "%s"', (week, text) => expect(weekText(week)).toBe(text))

  // Full hours are shown in hours: 120 minutes give "2 h", while 45 stay "45 m".
  test.each([
    [{ startTime: '08:00' }, '08:00'],
    [{ sunFlag: '1', express: '1', mins: '60' }, '1 h before sunrise'],
    [{ sunFlag: '1', express: '1', mins: '45' }, '45 m before sunrise'],
    [{ sunFlag: '2', express: '2', mins: '0' }, 'At sunset'],
    [{ sunFlag: '2', express: '3', mins: '120' }, '2 h after sunset'],
    [{ sunFlag: '2', express: '3', mins: '15' }, '15 m after sunset'],
  ])('the time %j reads "%s"', (schedule, text) => expect(timerTimeText(schedule)).toBe(text))

  test('today is marked, and a time window needs a start and an end', () => {
    // Months count from 0, so this is 6 May, one minute before midnight: the 6th must still be
    // today, and the 7th not yet.
    jest.useFakeTimers({ now: new Date(2024, 4, 6, 23, 59) })
    expect(scheduleDays({ type: 1, startDate: '2024-05-06' })).toBe('May 06 2024(Today)')
    expect(scheduleDays({ type: 1, startDate: '2024-05-07' })).toBe('May 07 2024')
    expect(scheduleDays({ type: 9 })).toBeUndefined()
    expect(timeWindowText({ startTime: '22:00', deadTime: '06:00' })).toBe('From 22:00 to 06:00')
    expect(timeWindowText({ startTime: '22:00' })).toBe('')
  })
})
