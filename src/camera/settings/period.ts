import { type SvcRecord } from '@/app/store'
import { parseList, parseJson } from '@/app/store/values'
import { type TimeCondition } from '@/ui/pickers/effectiveTime'

export type Period = Pick<TimeCondition, 'selectWeek' | 'startTime' | 'deadTime'>

/** The camera stores its schedule as one rule per weekday. */
interface Rule {
  period: string
  beginTime: string
  endTime: string
  enable: boolean
}

const week = ['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday', 'Sunday']

const toMinute = (time: string) => time.split(':').slice(0, 2).join(':')

/**
 * Schedule of the motion detection, `undefined` if none is set. The hours of the first rule are
 * used for all days.
 */
export function readPeriod({ attrId6 }: SvcRecord): Period | undefined {
  const rules = parseList<Rule>(parseJson<{ rules?: unknown }>(attrId6)?.rules)
  const [first] = rules
  return (
    first && {
      selectWeek: week.map((day) => (rules.some(({ period }) => period === day) ? 1 : 0)).join(':'),
      startTime: toMinute(first.beginTime),
      deadTime: toMinute(first.endTime),
    }
  )
}

export const writePeriod = ({ selectWeek, startTime, deadTime }: Period): Rule[] =>
  selectWeek.split(':').flatMap((isChosen, day) =>
    isChosen === '1'
      ? {
          beginTime: `${startTime}:00`,
          endTime: `${deadTime}:00`,
          enable: true,
          period: week[day]!,
        }
      : [],
  )
