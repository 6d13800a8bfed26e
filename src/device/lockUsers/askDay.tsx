import { useState } from 'react'

import { DateUtil } from '@/app/utils/dateUtil'
import { lan_str } from '@/i18n'
import {
  askOnSheet,
  Button,
  numbers,
  Space,
  twoDigits,
  useFlushedConfirm,
  ZMScrollPickView,
} from '@/ui'

const years = numbers(2020, 2118)
const months = numbers(1, 12)

const lengthOf = (year: number, month: number) => new Date(year, month, 0).getDate()

/**
 * Formats a date, such as "2025-03-04". If the month doesn't have that day, such as February 30,
 * the last day of the month is used.
 */
export function dayText([year, month, day]: [year: number, month: number, day: number]) {
  const last = lengthOf(year, month)
  return [year, twoDigits(month), twoDigits(Math.min(day, last))].join('-')
}

function DayForm({ start, onDay }: { start: string; onDay(day: string): void }) {
  const [day, setDay] = useState(start)
  const parts = day.split('-').map(Number) as [number, number, number]
  const [year, month, date] = parts
  const days = numbers(1, lengthOf(year, month))
  const wheels = [years, months, days]
  const confirm = useFlushedConfirm(() => onDay(day))
  return (
    <>
      <ZMScrollPickView
        dataArray={wheels}
        selectValue={[year - years[0]!, month - 1, date - 1]}
        units={[lan_str('smart_year'), lan_str('smart_month'), lan_str('smart_time_day')]}
        onChanged={({ col, row }) =>
          setDay((last) => {
            const next = last.split('-').map(Number) as [number, number, number]
            next[col] = wheels[col]![row]!
            return dayText(next)
          })
        }
      />
      <Button label={lan_str('app_determine')} style={{ margin: Space.l }} onPress={confirm} />
    </>
  )
}

/** Asks the user for a date such as "2025-03-04"; starts with the current value, or today. */
export const askDay = (title: string, day: string) =>
  askOnSheet<string>(
    (finish) => <DayForm start={day || DateUtil.getyyyyMMddDate(Date.now())} onDay={finish} />,
    { needTitle: true, titleStr: title },
  )
