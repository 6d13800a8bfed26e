import { type Route } from '@/app/navigation'

/** The legal statements have a route for signed-out users and one for signed-in users. */
export const statementRoute = (name: 'Disclaimer' | 'Mine_Disclaimer'): Route => ({
  name,
  getComponent: () => require('./disclaimer').DisclaimerView,
  options: (card) => require('./disclaimer').disclaimerOptions(card),
})
