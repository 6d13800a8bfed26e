import { type Route } from '@/app/navigation'
import { type TileRecord } from '@/app/store'

/** A home tile opens the sheet on its devices, everybody else on one service. */
type DevCtlRouteParams =
  | {
      viewType: 'home'
      zoneId?: string
      /** The tile's kind. */
      tileId?: number
      tileName?: string
      tileData?: TileRecord
    }
  | { viewType: 'device'; devId: string; epNum: number }

declare module '@/app/navigation/routeNames' {
  interface RouteParams {
    DevCtlModal: DevCtlRouteParams
  }
}

export const routes: Route[] = [
  { name: 'DevCtlModal', getComponent: () => require('./control/devCtlModal').DevCtlModal },
]
