/**
 * Most pages have two names: one for whoever comes from adding devices, by `routeName` "DeviceAdd", and one
 * for whoever comes from his houses.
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
