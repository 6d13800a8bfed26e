/**
 * Most pages have two names: one for whoever comes from adding devices, by `routeName` "DeviceAdd", and one
 * for whoever comes from his houses.
 */
export const familyOf = (routeName?: string) => (routeName === 'DeviceAdd' ? devices : houses)

const devices = {
  scan: 'Device_QRScan',
  search: 'Device_FindLanGw',
  type: 'Device_Add_InputID',
  found: 'Device_Add_CreateHouse',
  founded: 'Device_Add_CreateHouseSuccess',
  join: 'Device_Add_HouseApplyJoin',
} as const

const houses = {
  scan: 'AddGW_QRScan',
  search: 'AddGW_FindLanDev',
  type: 'AddGW_InputID',
  found: 'AddGW_CreateHouse',
  founded: 'Mine_CreateHouseSuccess',
  join: 'Mine_HouseApplyJoin',
} as const
