import { today } from '@/ui'

import { type TimeCondition } from '../tasks/types'

/** The window of what may happen at any time. */
export const allDay = (): TimeCondition => ({
  type: 2,
  intervalDay: 0,
  startDate: today(),
  startTime: '00:00',
  deadTime: '23:59',
})
