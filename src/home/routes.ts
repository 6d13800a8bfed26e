import { type Route } from '@/app/navigation'
import { type RoomInfo } from '@/app/store'

declare module '@/app/navigation/routeNames' {
  interface RouteParams {
    Home_RoomTileEdit: { zoneId: string; zoneData: RoomInfo }
  }
}

export const routes: Route[] = [
  {
    name: 'HomeView',
    getComponent: () => require('./homeView').HomeView,
    options: { headerShown: false },
  },
  {
    name: 'Home_RoomTileEdit',
    getComponent: () => require('./editing/roomTileEdit').RoomTileEditView,
  },
]
