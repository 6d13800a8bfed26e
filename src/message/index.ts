export { DayBar } from './days/dayBar'
export { DayChoice } from './days/dayChoice'
export { DayList, type Place } from './days/dayList'
export { dayRange } from './days/dayRange'
