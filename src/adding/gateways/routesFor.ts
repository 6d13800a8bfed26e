/**
 * Routes of the pages that add a gateway. Each page has two routes: one for users who come from
 * "Add device" (`routeName` is "DeviceAdd"), and one for users who come from the list of houses.
 */
export const routesFor = (routeName?: string) =>
  routeName === 'DeviceAdd' ? addDeviceRoutes : houseListRoutes

const addDeviceRoutes = {
  scan: 'Device_QRScan',
  search: 'Device_FindLanGw',
  type: 'Device_Add_InputID',
  createHouse: 'Device_Add_CreateHouse',
  houseCreated: 'Device_Add_CreateHouseSuccess',
  join: 'Device_Add_HouseApplyJoin',
} as const

const houseListRoutes = {
  scan: 'AddGW_QRScan',
  search: 'AddGW_FindLanDev',
  type: 'AddGW_InputID',
  createHouse: 'AddGW_CreateHouse',
  houseCreated: 'Mine_CreateHouseSuccess',
  join: 'Mine_HouseApplyJoin',
} as const
