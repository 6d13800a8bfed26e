import { type TimeCondition } from '@/app/tasks/types'
import { today } from '@/ui'

/** Time window without limits: all day, every day. */
export const allDay = (): TimeCondition => ({
  type: 2,
  intervalDay: 0,
  startDate: today(),
  startTime: '00:00',
  deadTime: '23:59',
})
