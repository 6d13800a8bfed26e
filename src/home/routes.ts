/*
 * Lists the home screens for the navigation and declares the parameters that their routes take.
 * Each `getComponent` requires its screen when called, so importing this list doesn't load the
 * screens.
 */
import { type Route } from '@/app/navigation'
import { type RoomInfo, type SvcRecord } from '@/app/store'

/**
 * Merges these entries into the app's shared `RouteParams`. They exist for the type checker only,
 * so a route name changed here must be changed in `routes` too.
 */
declare module '@/app/navigation/routeNames' {
  interface RouteParams {
    Home_RoomTileEdit: { zoneId: string; zoneData: RoomInfo }
    Home_RoomTileDelete: { zoneId: string }
    Home_CombinatTiles: { zoneId: string }
    /**
     * `index` selects the kind of devices for one tile that switches several. Without `index`, each
     * selected device gets its own tile.
     */
    Home_AddTile: { index?: number; zoneId: string }
    Home_AddTile_Result: { list: SvcRecord[]; zoneId: string }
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
  {
    name: 'Home_RoomTileDelete',
    getComponent: () => require('./editing/roomTileDelete').RoomTileDeleteView,
  },
  {
    name: 'Home_CombinatTiles',
    getComponent: () => require('./newTile/chooseKind').ChooseKindView,
  },
  {
    name: 'Home_AddTile',
    getComponent: () => require('./newTile/chooseDevices').ChooseDevicesView,
  },
  { name: 'Home_AddTile_Result', getComponent: () => require('./newTile/nameTile').NameTileView },
]
