/*
 * Works out which tiles a room has, and lets users hide, order and group them. `kindOf` assigns
 * service types to tile kinds, and `TileBook.of` gathers the services of a room by kind at every
 * request. The book stores only what can't be derived from the services: arrangements, the numbers
 * of single tiles, and groups. The handlers at the end change the book and then report the tiles
 * as changed, except for the one that just reads a room.
 */
import { SvcType } from '../../src/app/store/svcType'
import { Refusal } from '../refusal'
import { asFlag, asList, asRecord, asText } from '../values'
import { refused } from './codes'
import { type Service } from './device'
import { type Gateway } from './gateway'
import { type HouseCommand } from './houseCommand'
import { type TileRecord, type TileSet } from './records'

/**
 * Tile kind → service types that it shows. If several kinds list a service type, the first one
 * applies.
 */
const kinds: Record<number, string[]> = {
  1: [
    SvcType.svcSwitch,
    SvcType.svcDimmingBtn,
    SvcType.svcSwitchRelated,
    SvcType.svcColorLight,
    SvcType.svcWarmLight,
    SvcType.svcWarmLightController,
    SvcType.svcColorLightController,
  ],
  2: [SvcType.svcCurtainMotor, SvcType.svcCurtainMotorDevice],
  3: [SvcType.svcAirConditioner],
  4: [SvcType.svcBackgroundMusic],
  5: [SvcType.svcSmartLock],
  6: [SvcType.svcTV],
  7: [SvcType.svcFreshAirController, SvcType.svcFreshAir],
  8: [
    SvcType.svcLeCameraDevice,
    SvcType.svcYiKangCamera,
    SvcType.svcXiongmaiCamera,
    SvcType.svcDoorPhone,
  ],
  9: [SvcType.svcSocket],
  10: [SvcType.svcCurtainController],
  11: [
    SvcType.svcInfraredDetector,
    SvcType.svcDoorWindowDetector,
    SvcType.svcWaterLeakDetector,
    SvcType.svcGasDetector,
    SvcType.svcSmokeDetector,
    SvcType.svcEmergencyBtn,
  ],
  12: [SvcType.svcFloorHeatingController],
  13: [SvcType.svcExhaust],
  14: [SvcType.svcFan],
  15: [SvcType.svcWaterPump],
  16: [SvcType.svcWaterHeater],
  17: [SvcType.svcElectricKettle],
  18: [SvcType.svcMechanicalHand],
  19: [SvcType.svcCircuitBreaker],
  20: [SvcType.svcAirPurifierDevice],
  21: [SvcType.svcRobotVacuum],
  22: [SvcType.svcInfraredLearning],
  23: [SvcType.svcOutputEndpoint],
  24: [SvcType.svcSerialTranslator],
  25: [SvcType.svcRangeHood],
  27: [SvcType.svcAmericanThermostat, SvcType.svcFanHeatingThermostat],
  28: [SvcType.svcClothesRack],
  29: [SvcType.svcBackgroundMusicB8],
}
/**
 * Not a key of `kinds`, because only groups have this kind: on its own, a service of the types
 * below belongs to kind 1.
 */
const moodLights = 26
const moodLightTypes: string[] = [
  SvcType.svcDimmingBtn,
  SvcType.svcColorLight,
  SvcType.svcWarmLight,
]

/**
 * Number ranges keep the three sorts of tiles apart: the tile of a kind has the number of the
 * kind, such as 9, single tiles of this kind start at 9001, and groups at 9000001.
 */
const singleTiles = 1000
const combinedTiles = 1_000_000

export const kindOf = new Map<string, number>()
// Integer keys are visited in ascending order, so the lowest kind wins for a type listed twice.
for (const [kind, services] of Object.entries(kinds))
  for (const svcId of services) if (!kindOf.has(svcId)) kindOf.set(svcId, Number(kind))

/**
 * Tile kind of a group that a user has created. Phones don't send the kind, so it is derived from
 * the services in the group.
 */
function kindOfGroup(svcIds: string[]): number {
  // The order of the tests matters: one curtain motor makes the group kind 2 even if it contains
  // sockets. A socket with a warm light gives 9, two warm lights give 26, and a warm light with a
  // plain switch gives 1.
  if (
    svcIds.some(
      (svcId) => svcId === SvcType.svcCurtainMotor || svcId === SvcType.svcCurtainMotorDevice,
    )
  )
    return 2
  if (svcIds.includes(SvcType.svcSocket)) return 9
  return svcIds.every((svcId) => moodLightTypes.includes(svcId)) ? moodLights : 1
}

const place = ({ device, ep }: Service) => ({ devId: device.devId, ep })

interface Arrangement {
  hide: 0 | 1
  num: string
}

interface Group {
  zoneId: string
  tile: number
  name: string
  svcs: TileRecord['svcs']
}

export interface TileBackup {
  arranged: [string, Arrangement][]
  singles: [string, number][]
  groups: Group[]
}

/**
 * Tiles of all rooms: one for each kind of device in the room, one for each service with a tile of
 * its own, and the user's groups.
 */
export class TileBook {
  /**
   * The key consists of room id and tile number, such as `7_1`, as the same kind can occur in
   * several rooms.
   */
  private arranged = new Map<string, Arrangement>()
  /**
   * "kind/device id/endpoint" → number of the tile. Contains only services that have a tile of
   * their own.
   */
  private singles = new Map<string, number>()
  private groups: Group[] = []

  constructor(private readonly gateway: Gateway) {}

  of(zoneId: string): TileSet {
    const gathered = new Map<number, TileRecord['svcs']>()
    for (const service of this.gateway.services()) {
      const kind = kindOf.get(service.type.svcId)
      if (service.facts.zone !== zoneId || !kind) continue
      const svcs = gathered.get(kind) ?? []
      gathered.set(kind, svcs)
      svcs.push(place(service))
      // The service stays in the tile of its kind and gets a second tile of its own. `singleTile`
      // may assign a number here, so even reading can change `singles`.
      if (service.facts.selfTile) gathered.set(this.singleTile(service, kind), [place(service)])
    }
    const arrangement = (tile: number) =>
      this.arranged.get(`${zoneId}_${tile}`) ?? { hide: 0, num: '' }
    // The filters below affect only the reply. A stored group keeps its services, so they show up
    // again if they return to the room.
    return {
      zoneId,
      tiles: [...gathered].map(([tile, svcs]) => ({ tile, svcs, ...arrangement(tile) })),
      cbTiles: this.groups
        .filter((group) => group.zoneId === zoneId)
        .map(({ tile, name, svcs }) => ({
          tile,
          name,
          // Services that have left the room are removed from the group too.
          svcs: svcs.filter(
            ({ devId, ep }) => this.gateway.service(devId, ep)?.facts.zone === zoneId,
          ),
          ...arrangement(tile),
        }))
        .filter(({ svcs }) => svcs.length),
      enir: [],
    }
  }

  private singleTile(service: Service, kind: number): number {
    const { devId, ep } = place(service)
    const key = `${kind}/${devId}/${ep}`
    const known = this.singles.get(key)
    if (known) return known
    // Numbers are unique in the whole house, not only in a room, so a service keeps its number
    // when it moves. The first two locks with their own tiles get 5001 and 5002.
    const taken = new Set(this.singles.values())
    let tile = kind * singleTiles + 1
    while (taken.has(tile)) tile++
    this.singles.set(key, tile)
    return tile
  }

  arrange(zoneId: string, tile: number, change: Partial<Arrangement>) {
    const key = `${zoneId}_${tile}`
    // Later parts win: a tile that is first hidden and then ordered to position 3 ends up with
    // `hide` 1 and `num` '3', because each `change` contains only one of the fields.
    this.arranged.set(key, { hide: 0, num: '', ...this.arranged.get(key), ...change })
  }

  combine(zoneId: string, name: string, services: Service[]): number {
    const kind = kindOfGroup(services.map(({ type }) => type.svcId))
    // Without groups of kind 9 this is 9000000 for that kind, so the first one gets 9000001.
    // Groups of all rooms count, so two rooms don't share a number.
    const last = Math.max(
      kind * combinedTiles,
      ...this.groups
        .map(({ tile }) => tile)
        .filter((tile) => Math.floor(tile / combinedTiles) === kind),
    )
    this.groups.push({ zoneId, tile: last + 1, name, svcs: services.map(place) })
    return last + 1
  }

  separate(zoneId: string, tile: number) {
    this.groups = this.groups.filter((group) => group.zoneId !== zoneId || group.tile !== tile)
  }

  /**
   * The tiles of a kind need no removal: they follow from the room of each service, which
   * `removeRoom` has already cleared.
   */
  forgetRoom(zoneId: string) {
    this.groups = this.groups.filter((group) => group.zoneId !== zoneId)
  }

  backup(): TileBackup {
    return { arranged: [...this.arranged], singles: [...this.singles], groups: this.groups }
  }

  restore({ arranged, singles, groups }: TileBackup) {
    this.arranged = new Map(arranged)
    this.singles = new Map(singles)
    this.groups = groups
  }
}

const hideTile: HouseCommand = (value, gateway) => {
  const { zoneId, tile, hide } = asRecord(value)
  gateway.tileBook.arrange(asText(zoneId), Number(tile), { hide: asFlag(hide) })
  gateway.reporter.listChanged('tiles')
}

const orderTiles: HouseCommand = (value, gateway) => {
  const { zoneId, tiles } = asRecord(value)
  for (const [index, tile] of asList(tiles).entries())
    gateway.tileBook.arrange(asText(zoneId), Number(tile), { num: String(index + 1) })
  gateway.reporter.listChanged('tiles')
}

const combineTiles: HouseCommand = (value, gateway) => {
  const { zoneId, name, svcs } = asRecord(value)
  // All services are looked up before the group is created, so an unknown one changes nothing.
  const services = asList(svcs).map((item) => {
    const { devId, ep } = asRecord(item)
    const service = gateway.service(asText(devId), Number(ep))
    if (!service) throw new Refusal(refused.unknownDevice)
    return service
  })
  if (!services.length) throw new Refusal(refused.badValue)
  const tile = gateway.tileBook.combine(asText(zoneId), asText(name), services)
  gateway.reporter.listChanged('tiles')
  return { content: { zoneId, tile } }
}

const separateTiles: HouseCommand = (value, gateway) => {
  for (const { zoneId, tile } of asList(value).map(asRecord))
    gateway.tileBook.separate(asText(zoneId), Number(tile))
  gateway.reporter.listChanged('tiles')
}

export const tileCommands: Record<string, HouseCommand> = {
  41: (zoneId, gateway) => ({ content: gateway.tileBook.of(asText(zoneId)) }),
  45: hideTile,
  65: orderTiles,
  77: combineTiles,
  78: separateTiles,
}
