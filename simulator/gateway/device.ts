import {
  inRange,
  type AttributeValues,
  type LiveService,
  type ServiceType,
} from '../devices/serviceType'
import { Refusal } from '../refusal'
import { refused } from './codes'
import { type Gateway } from './gateway'

/** Properties of a device as a whole, named as in the app's store. */
export interface DeviceFacts {
  devType: string
  devName: string
  devIcon: string
  roomAutoLink: string
  devOwner: string
  rssi: string
  addTime: string
  category: number
  canBeFound: number
  protocol: number
  maker: number
  brand: number
  firmware: string
  newestFirmware: string
}

/** Properties of one endpoint. */
export interface ServiceFacts {
  svcName: string
  svcIcon: string
  zone: string
  shortcut: 0 | 1
  selfTile: 0 | 1
  linkDev: string
  tileSet: string
  share: 0 | 1
  note: string
}

/** "0" offline, "1" online, "3" online but not ready yet. */
export type DeviceState = '0' | '1' | '3'

/**
 * A device as it appears in one house. If a device is shared, each house has its own `Device` for
 * it, with its own name.
 */
export class Device {
  /** Endpoint number → service. */
  readonly services = new Map<number, Service>()
  /** Gateways of the houses that the device is shared with → the device as it appears there. */
  readonly sharedWith = new Map<Gateway, Device>()
  private ownState: DeviceState = '1'

  constructor(
    readonly devId: string,
    readonly facts: DeviceFacts,
    /**
     * Only for a shared device: the gateway of the house that owns it, and the original device
     * there.
     */
    readonly sharedFrom?: { gateway: Gateway; device: Device },
  ) {}

  get state(): DeviceState {
    if (!this.sharedFrom) return this.ownState
    return this.sharedFrom.gateway.online ? this.sharedFrom.device.state : '0'
  }

  set state(state: DeviceState) {
    this.ownState = state
  }

  get online(): boolean {
    return this.state !== '0'
  }
}

const unnamed: Omit<ServiceFacts, 'svcName'> = {
  svcIcon: '',
  zone: '',
  shortcut: 0,
  selfTile: 0,
  linkDev: '',
  tileSet: '',
  share: 0,
  note: '',
}

/** Maximum of `setTimeout`: longer delays would fire at once. */
const longestWait = 2 ** 31 - 1

/** Callbacks from a service to its gateway. */
export interface ServiceCallbacks {
  changed(attrIds: string[], before: AttributeValues): void
  /** Called when the house that owns the device stops sharing it. */
  takenBack(operator: string): void
  endpoints: {
    add(svcId: string, name: string, values: AttributeValues, icon: string): number
    remove(ep: number): boolean
  }
  people(): string[]
  runScene(sceneId: string): void
  under(): string[]
}

/** One endpoint of a device: type, attributes and replies to commands. */
export class Service implements LiveService {
  readonly facts: ServiceFacts
  readonly values: AttributeValues
  /** The same endpoint in other houses that share the device. */
  readonly sharedWith = new Set<Service>()
  /** All service types that the endpoint can be changed to, its present one included. */
  purposes: string[]
  private readonly original: Service | undefined
  private readonly plans = new Map<string, NodeJS.Timeout>()
  private living: NodeJS.Timeout | undefined

  constructor(
    readonly device: Device,
    readonly ep: number,
    readonly type: ServiceType,
    facts: Partial<ServiceFacts>,
    /** Initial values, or the endpoint of another house that this one mirrors. */
    given: AttributeValues | Service,
    private readonly surroundings: ServiceCallbacks,
  ) {
    this.purposes = [...new Set([type.svcId, ...(type.purposes ?? [])])]
    this.facts = { ...unnamed, svcName: this.type.name, ...facts }
    if (given instanceof Service) {
      this.original = given.original ?? given
      this.original.sharedWith.add(this)
      this.values = this.original.values
      return
    }
    const table = Object.entries(this.type.attributes).map(([id, { start }]) => [
      id,
      typeof start === 'function' ? start(device.devId) : start,
    ])
    const start = structuredClone(Object.fromEntries(table))
    this.values = { ...start, ...this.type.derives?.(given, start), ...given }
  }

  get(attrId: string): string {
    const value = this.values[attrId]
    return value === undefined ? '' : String(value)
  }

  read(attrId: string): unknown {
    return this.values[attrId]
  }

  range(attrId: string): string {
    return this.type.attributes[attrId]?.range ?? ''
  }

  private isShown(attrId: string): boolean {
    const attribute = this.type.attributes[attrId]
    return attribute !== undefined && !attribute.hidden
  }

  /** Values of all attributes that phones can see. */
  get shown(): AttributeValues {
    const shown = Object.entries(this.values).filter(([id]) => this.isShown(id))
    return Object.fromEntries(shown)
  }

  answersTo(svcId: string): boolean {
    return this.type.svcId === svcId || (this.type.alsoAnswersTo ?? []).includes(svcId)
  }

  set(given: AttributeValues): void {
    if (this.original) return this.original.set(given)
    const before = { ...this.values }
    const values = { ...this.type.derives?.(given, before), ...given }
    Object.assign(this.values, values)
    this.report(Object.keys(values), before)
    for (const [id, seconds] of Object.entries(this.type.springsBack ?? {}))
      if (values[id] === '1') this.later(seconds, () => this.set({ [id]: '0' }), `release ${id}`)
  }

  private report(attrIds: string[], before: AttributeValues) {
    const shown = attrIds.filter((id) => this.isShown(id))
    if (!shown.length) return
    for (const { surroundings } of [this, ...this.sharedWith]) surroundings.changed(shown, before)
  }

  addEndpoint(svcId: string, name: string, values: AttributeValues = {}, icon = ''): number {
    return this.surroundings.endpoints.add(svcId, name, values, icon)
  }

  removeEndpoint(ep: number): boolean {
    return this.surroundings.endpoints.remove(ep)
  }

  beside(svcId: string): Service | undefined {
    return [...this.device.services.values()].find(({ type }) => type.svcId === svcId)
  }

  people(): string[] {
    return this.surroundings.people()
  }

  runScene(sceneId: string) {
    this.surroundings.runScene(sceneId)
  }

  under(): string[] {
    return this.surroundings.under()
  }

  later(seconds: number, action: () => void, name = '') {
    this.stop(name)
    const timer = setTimeout(
      () => {
        this.plans.delete(name)
        action()
      },
      Math.min(seconds * 1000, longestWait),
    )
    this.plans.set(name, timer)
  }

  travel(attrId: string, target: number, secondsForAll: number) {
    const stepSeconds = Math.min(1, secondsForAll / 4)
    const stride = (100 * stepSeconds) / secondsForAll
    let place = Number(this.get(attrId))
    const step = () => {
      // Stop if another command has changed the value meanwhile.
      if (Math.round(place) !== Number(this.get(attrId))) return
      const way = target - place
      place = Math.abs(way) <= stride ? target : place + Math.sign(way) * stride
      this.set({ [attrId]: String(Math.round(place)) })
      if (place !== target) this.later(stepSeconds, step, attrId)
    }
    this.later(stepSeconds, step, attrId)
  }

  stop(name = '') {
    clearTimeout(this.plans.get(name))
    this.plans.delete(name)
  }

  /** Starts the periodic simulation: readings drift, meters count. */
  live() {
    const { ticks } = this.type
    if (ticks && !this.original)
      this.living = setInterval(() => this.device.online && ticks.step(this), ticks.every * 1000)
  }

  end(operator = '') {
    clearInterval(this.living)
    for (const name of [...this.plans.keys()]) this.stop(name)
    this.original?.sharedWith.delete(this)
    for (const { surroundings } of [...this.sharedWith]) surroundings.takenBack(operator)
  }

  command(cmdId: string, given: unknown): { status: number; content?: unknown } {
    if (!this.device.online) throw new Refusal(refused.deviceOffline)
    if (this.original) return this.original.command(cmdId, given)
    const command = this.type.commands[cmdId]
    if (!command) throw new Refusal(refused.unknownCommand)
    const value = typeof given === 'number' ? String(given) : given

    const refusal = command.refuses?.(value, this)
    if (refusal) throw new Refusal(refusal === 'full' ? refused.listFull : refused.keyOfTheLock)
    const { valueTo, assigns, reports = [] } = command
    const allowed =
      (!valueTo || inRange(this.range(valueTo), value)) && (command.accepts?.(value, this) ?? true)
    if (!allowed) throw new Refusal(refused.badValue)

    if (valueTo) this.set({ [valueTo]: value })
    if (assigns) this.set(assigns)
    if (reports.length) this.report(reports, this.values)
    command.run?.(value, this)
    return { status: command.status ?? 0, content: command.content?.(value, this) }
  }
}
