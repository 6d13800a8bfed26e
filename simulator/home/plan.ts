import { type AttributeValues, type Variation } from '../devices/serviceType'
import { type DeviceState } from '../gateway/device'

/** Fixture from which `build` creates a simulated home. */
export interface HomePlan {
  name: string
  floors: FloorPlan[]
  /** Devices without a room. */
  elsewhere?: DevicePlan[]
  /** Devices that aren't added yet: they join one by one while pairing is on. */
  newcomers?: DevicePlan[]
  gatewayType?: string
  /** Properties of the gateway that differ from its model, such as older firmware. */
  gateway?: Partial<DevicePlan>
  location?: { countryCode: string; cityId: string }
}

export interface FloorPlan {
  name: string
  rooms: RoomPlan[]
}

export interface RoomPlan {
  name: string
  /** Number of the room's picture, from "1" to "23". */
  icon?: string
  favourite?: boolean
  devices?: DevicePlan[]
  subRooms?: Omit<RoomPlan, 'subRooms'>[]
}

export interface ServicePlan extends Variation {
  svcId: string
  /** Endpoint number; default: the number after that of the previous endpoint. */
  ep?: number
  name?: string
  /** Attributes that differ from the type's initial values. */
  values?: AttributeValues
  /** Whether the home screen shows the service on a tile of its room; default: true. */
  favourite?: boolean
}

export interface DevicePlan extends ServicePlan {
  /** Further endpoints; the plan itself describes the first. */
  more?: ServicePlan[]
  devType?: string
  state?: DeviceState
  /** Signal strength in dBm. */
  signal?: number
  version?: string
  newestVersion?: string
  /** 4 for devices connected through the cloud. */
  protocol?: number
  /** Devices connected through this one. */
  under?: DevicePlan[]
}

/**
 * Gateway model → additional services of the gateway. They are added to the house together with the
 * gateway.
 */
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

/** Fixture of a gateway. `names` are the names of its additional services, in order. */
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
