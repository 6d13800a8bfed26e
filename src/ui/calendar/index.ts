export { Calendar } from './calendar'
export { dayOf, movedDay, today } from './days'
