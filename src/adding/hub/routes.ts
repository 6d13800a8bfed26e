/*
 * Declares the optional parameters of the Device_Add page and exports an empty route list.
 */
import { type Route } from '@/app/navigation'

import { type Adding } from '../openAdding'

declare module '@/app/navigation/routeNames' {
  interface RouteParams {
    Device_Add: Adding | undefined
  }
}

export const routes: Route[] = []
