import { type AttributeValues } from '../devices/serviceType'

/** A home written down: what `build` makes a working one of. */
export interface HomePlan {
  name: string
  floors: FloorPlan[]
  /** Devices that nobody has put into a room yet. */
  elsewhere?: DevicePlan[]
  /** Devices in their boxes: while the gateway lets things join, they come one by one. */
  newcomers?: DevicePlan[]
  gatewayType?: string
  location?: { countryCode: string; cityId: string }
}

export interface FloorPlan {
  name: string
  rooms: RoomPlan[]
}

export interface RoomPlan {
  name: string
  /** Number of the picture, "1" to "23". */
  icon?: string
  favourite?: boolean
  devices?: DevicePlan[]
  subRooms?: Omit<RoomPlan, 'subRooms'>[]
}

export interface ServicePlan {
  svcId: string
  /** Endpoint number, where it isn't the next one. */
  ep?: number
  name?: string
  /** Attributes that differ from the start values of the type. */
  values?: AttributeValues
  /** Shown by the tile of its room; so is everything that doesn't say otherwise. */
  favourite?: boolean
}

export interface DevicePlan extends ServicePlan {
  /** Further endpoints beside the first, which the plan itself describes. */
  more?: ServicePlan[]
  devType?: string
  online?: boolean
  /** Strength of its signal in dBm. */
  signal?: number
  version?: string
}

/** A wall switch with one light or several. */
export const lights = (name: string, ...more: string[]): DevicePlan => ({
  svcId: '1',
  name,
  more: more.map((other) => ({ svcId: '1', name: other })),
})

export const climate = (temperature: string, humidity: string): DevicePlan => ({
  svcId: '10',
  name: 'Climate',
  values: { 1: temperature, 2: humidity },
})
