import { type Route } from '@/app/navigation'

/** The statements can be read before a sign-in and after it. */
export const statementRoute = (name: 'Disclaimer' | 'Mine_Disclaimer'): Route => ({
  name,
  getComponent: () => require('./disclaimer').DisclaimerView,
  options: (card) => require('./disclaimer').disclaimerOptions(card),
})
