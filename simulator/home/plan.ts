import { type AttributeValues, type Variation } from '../devices/serviceType'
import { type DeviceState } from '../gateway/device'

/** A home written down: what `build` makes a working one of. */
export interface HomePlan {
  name: string
  floors: FloorPlan[]
  /** Devices that nobody has put into a room yet. */
  elsewhere?: DevicePlan[]
  /** Devices in their boxes: while the gateway lets things join, they come one by one. */
  newcomers?: DevicePlan[]
  gatewayType?: string
  /** What its gateway has of its own besides the type, such as older software. */
  gateway?: Partial<DevicePlan>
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

export interface ServicePlan extends Variation {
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
  state?: DeviceState
  /** Strength of its signal in dBm. */
  signal?: number
  version?: string
  newestVersion?: string
  /** 4 for what reaches the house through the cloud. */
  protocol?: number
  /** Devices that reach the house through this one. */
  under?: DevicePlan[]
}

/** What a gateway has besides its own service, by its model; all of it joins together. */
const gatewayParts: Record<string, ServicePlan[]> = {
  gwq47: [{ svcId: '61' }, { svcId: '62', favourite: false }],
  gwq48: [{ svcId: '57', favourite: false }, ...panelLights(3)],
  LMV7031: [{ svcId: '57', favourite: false }, ...panelLights(3)],
  gwq49: [{ svcId: '57', favourite: false }, ...panelLights(2)],
}

function panelLights(count: number): ServicePlan[] {
  return Array.from({ length: count }, (_, index) => ({
    svcId: '1',
    name: `Panel light ${index + 1}`,
  }))
}

/** `names` are those of its parts, in their order. */
export const gatewayPlan = (
  devType = 'gwq41',
  name = 'Gateway',
  names: string[] = [],
): DevicePlan => ({
  svcId: '103',
  devType,
  name,
  favourite: false,
  more: gatewayParts[devType]?.map((part, index) => ({ ...part, name: names[index] ?? part.name })),
})
