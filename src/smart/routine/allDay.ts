import { type TimeCondition } from '@/app/tasks/types'
import { today } from '@/ui'

/** The window of what may happen at any time. */
export const allDay = (): TimeCondition => ({
  type: 2,
  intervalDay: 0,
  startDate: today(),
  startTime: '00:00',
  deadTime: '23:59',
})
