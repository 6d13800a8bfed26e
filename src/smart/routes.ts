import { type Route } from '@/app/navigation'

import { type CreateReturn } from './center/smartMain'

declare module '@/app/navigation/routeNames' {
  interface RouteParams {
    Smart_Main: { createReturn?: CreateReturn } | undefined
  }
}

export const routes: Route[] = [
  { name: 'Smart_Main', getComponent: () => require('./center/smartMain').SmartMainView },
]
