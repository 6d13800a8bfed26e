import { SvcType } from '../../src/app/store/svcType'
import {
  type AttrItem,
  type AttrRef,
  type AttrReply,
  type BridgeEventName,
  type BridgeEvents,
  type FeatureAttr,
  type FeatureRef,
  type FeatureReply,
  type SvcCmd,
  type SvcCmdAnswer,
  type SvcCmdsReply,
} from '../../src/platform/bridge/types'
import { clockOf, type Clock } from '../clock'
import { serviceType } from '../devices'
import { inRange, varied, type AttributeValues, type Variation } from '../devices/serviceType'
import { type DevicePlan } from '../home/plan'
import { pictures } from '../pictures'
import { Refusal } from '../refusal'
import { Engine } from '../tasks/engine'
import { Smart } from '../tasks/smart'
import { type Task } from '../tasks/task'
import { gatewayUnreachable, refused } from './codes'
import { Device, Service, type DeviceFacts, type DeviceState, type ServiceFacts } from './device'
import { readFeature, writeFeature } from './features'
import { houseCommands } from './houseCommands'
import { addPlanned, newIdOf } from './joining'
import { messageAbout, messageFor, type MessageDraft } from './messageDrafts'
import {
  type FloorInfo,
  type LinkageTask,
  type RoomInfo,
  type SceneInfo,
  type SecurityModeBinding,
  type TimeTask,
} from './records'
import { Reporter, type ListName } from './reporter'
import { TileBook } from './tiles'

export type Tell = <E extends BridgeEventName>(event: E, payload: BridgeEvents[E]) => void

/** User who sends a command, with a function that sends events only to this user's phone. */
export interface Caller {
  uid: string
  name: string
  /** The user isn't an administrator of the house. */
  isOrdinary?: boolean
  tell: Tell
  /** Delay (ms) with which the gateway reports the lists of a full sync; 0 by default. */
  syncDelay?(): number
}

/**
 * Callbacks with which a gateway reaches the phones and the cloud. The cloud stores the gateway's
 * messages.
 */
export interface GatewayCallbacks {
  publish: Tell
  notify(notice: MessageDraft): void
  /** User ids of the house's members. The user who created the house comes first. */
  people(): string[]
  /** Deletes the house. Throws if the user isn't an administrator of the house. */
  dissolve(uid: string): void
  /** Adds the gateway `childId` as a child gateway to the house of the gateway `hostId`. */
  adopt(hostId: string, childId: string, uid: string, name?: string): void
}

/** The gateway of a house: its rooms and tasks, and the devices connected to it. */
export class Gateway {
  readonly createdAt = Date.now()
  readonly devices = new Map<string, Device>()
  readonly location = { countryCode: '', cityId: '' }
  readonly tasks = new Map<string, Task>()
  floors: FloorInfo[] = []
  rooms: RoomInfo[] = []
  scenes: SceneInfo[] = []
  timers: TimeTask[] = []
  routines: LinkageTask[] = []
  bindings: SecurityModeBinding[] = []
  recommended: unknown = { recommRoom: '', recommWakeup: '', recommSleep: '' }
  online = true
  /** New devices, which join one by one while the gateway is in pairing mode. */
  readonly newcomers: DevicePlan[] = []
  /**
   * Callbacks that reconnect the devices of a replaced gateway to this one, one callback for each
   * device. They are called while this gateway is in pairing mode.
   */
  readonly returning: (() => void)[] = []

  readonly reporter: Reporter
  readonly tileBook = new TileBook(this)
  readonly smart = new Smart(this)
  readonly engine = new Engine(this)
  /** Name of the user whose command is running; messages give it as `operator`. */
  private actor = ''
  private readonly lastGiven: Record<string, number> = {}

  constructor(
    readonly gwId: string,
    readonly outside: GatewayCallbacks,
  ) {
    this.reporter = new Reporter(this, outside)
    this.engine.start()
  }

  get houseService(): Service {
    const service = this.service(this.gwId, 1)
    if (!service) throw new Error(`Gateway ${this.gwId} has no house service.`)
    return service
  }

  get clock(): Clock {
    return clockOf(this.houseService.get('9'))
  }

  *services(): Iterable<Service> {
    for (const device of this.devices.values()) yield* device.services.values()
  }

  service(devId: string, ep: number): Service | undefined {
    return this.devices.get(devId)?.services.get(ep)
  }

  /**
   * Returns an id that was never used before. If the id of a deleted item were used again, the new
   * item would inherit its data.
   */
  newId(kind: 'room' | 'floor' | 'task', taken: Iterable<string>): string {
    const id = Math.max(this.lastGiven[kind] ?? 0, ...[...taken].map(Number)) + 1
    this.lastGiven[kind] = id
    return String(id)
  }

  /** All gateways of the house, the main one first. */
  get gateways(): Device[] {
    const all = [...this.devices.values()]
    return all.filter(({ services }) => services.get(1)?.type.svcId === SvcType.svcGateway)
  }

  list(name: ListName): unknown {
    if (name !== 'tiles') return this[name]
    return Object.fromEntries(this.rooms.map(({ zoneId }) => [zoneId, this.tileBook.of(zoneId)]))
  }

  addDevice(devId: string, facts: DeviceFacts, sharedFrom?: Device['sharedFrom']): Device {
    const device = new Device(devId, facts, sharedFrom)
    sharedFrom?.device.sharedWith.set(this, device)
    this.devices.set(devId, device)
    return device
  }

  addService(
    device: Device,
    ep: number,
    svcId: string,
    facts: Partial<ServiceFacts>,
    given: AttributeValues | Service,
    variation: Variation = {},
  ): Service {
    device.services.get(ep)?.end()
    const type =
      given instanceof Service ? given.type : varied(serviceType(svcId), variation, given)
    const service = new Service(device, ep, type, facts, given, {
      changed: (attrIds, before) => this.changed(service, attrIds, before),
      takenBack: (operator) => this.dropEndpoint(device, ep, operator),
      endpoints: {
        add: (newSvcId, svcName, newValues, svcIcon) =>
          this.growEndpoint(device, newSvcId, { svcName, svcIcon }, newValues),
        remove: (oldEp) => this.dropEndpoint(device, oldEp),
      },
      people: () => this.outside.people(),
      runScene: (sceneId) => this.smart.runScene(sceneId, undefined, { kind: 'person', name: '' }),
      under: () => this.under(device).map(({ devId }) => devId),
    })
    device.services.set(ep, service)
    return service
  }

  /** Devices connected through this one. */
  under({ devId }: Device): Device[] {
    return [...this.devices.values()].filter(
      (other) => other.devId !== devId && other.facts.devOwner === devId,
    )
  }

  /** Adds a new device to the house. */
  join(plan: DevicePlan, devId = newIdOf(plan), owner = this.gwId): Device {
    const addTime = Math.ceil(Date.now() / 1000)
    const device = addPlanned(this, plan, { devId, addTime, owner })
    this.announce(device)
    const signal = { endpoint: 0, featureId: '3', attrId: '4', attrValue: device.facts.rssi }
    this.reporter.featureChanged(devId, signal)
    for (const other of this.under(device)) this.announce(other)
    return device
  }

  place(service: Service, zone: string) {
    if (service.facts.zone === zone) return
    service.facts.zone = zone
    const item = { endpoint: service.ep, featureId: '8', attrId: '2', attrValue: zone }
    this.reporter.featureChanged(service.device.devId, item)
  }

  private changed(service: Service, attrIds: string[], before: AttributeValues) {
    this.reporter.attributesChanged(service, attrIds)
    const notice = messageFor(service, before, this.actor)
    if (notice) this.notify(notice)
    this.engine.attributesChanged(service, before)
    const isButton = service.type.svcId === SvcType.svcSceneBtn && !service.device.sharedFrom
    if (isButton && attrIds.includes('6')) this.buttonPressed(service)
  }

  /** Runs the scene of a scene button. */
  private buttonPressed(button: Service) {
    if (button.get('6') !== '1') return
    button.set({ 1: '1' })
    const cause = { kind: 'button', name: button.facts.svcName } as const
    if (button.get('2') === '1') this.smart.runScene(button.get('3'), undefined, cause)
  }

  notify(notice: MessageDraft) {
    this.reporter.noticed(notice)
  }

  /** Adds an endpoint to a device, such as a remote to an infrared blaster. */
  private growEndpoint(
    device: Device,
    svcId: string,
    { svcName, svcIcon }: { svcName: string; svcIcon: string },
    values: AttributeValues,
  ) {
    const ep = Math.max(0, ...[...device.services.keys()].filter((other) => other < 100)) + 1
    const zone = [...device.services.values()][0]?.facts.zone ?? ''
    const facts = {
      svcName,
      svcIcon: svcIcon || pictures.ofService(svcId),
      zone,
      shortcut: 1,
    } as const
    this.addService(device, ep, svcId, facts, values)
    this.announce(device)
    this.reporter.listChanged('tiles')
    return ep
  }

  dropEndpoint(device: Device, ep: number, operator = this.actor): boolean {
    const service = device.services.get(ep)
    if (!service) return false
    if (device.services.size === 1) {
      this.removeDevice(device.devId, operator)
      return true
    }
    service.end(operator)
    device.services.delete(ep)
    this.announce(device)
    this.reporter.listChanged('tiles')
    return true
  }

  /** Removes a device from the house. Only administrators can remove gateways. */
  dismiss(devId: string, { name, isOrdinary }: Caller) {
    const isGateway = this.gateways.some((gateway) => gateway.devId === devId)
    if (isGateway && isOrdinary) throw new Refusal(refused.notAllowed)
    this.removeDevice(devId, name)
  }

  removeDevice(devId: string, operator = this.actor) {
    const device = this.devices.get(devId)
    if (!device || devId === this.gwId) throw new Refusal(refused.unknownDevice)
    for (const other of this.under(device)) this.removeDevice(other.devId, operator)
    const [first] = device.services.values()
    if (first)
      this.notify({ ...messageAbout(first), messageType: 1, messageCode: '010201', operator })
    for (const service of device.services.values()) service.end(operator)
    device.sharedFrom?.device.sharedWith.delete(this)
    this.devices.delete(devId)
    this.outside.publish('dev_deleteCallback', { devId, type: device.facts.devType })
    this.reporter.listChanged('tiles')
  }

  commands(devId: string, cmds: SvcCmd[], caller: Caller): SvcCmdsReply {
    if (!this.online) return { devId: gatewayUnreachable, info: [] }
    if (!this.devices.has(devId)) return { devId: String(refused.unknownDevice), info: [] }
    const before = this.actor
    this.actor = caller.name
    const info = cmds.map((cmd) => this.command(devId, cmd, caller))
    this.actor = before
    return { devId, info }
  }

  private command(devId: string, cmd: SvcCmd, caller: Caller): SvcCmdAnswer {
    const { svcId, cmdId, cmdValue } = cmd
    try {
      if (svcId !== SvcType.svcGateway)
        return { svcId, cmdId, ...this.serviceOf(devId, cmd).command(cmdId, cmdValue) }
      const run = houseCommands[cmdId]
      if (!run) throw new Refusal(refused.unknownCommand)
      return { svcId, cmdId, status: 0, ...run(cmdValue, this, caller, devId) }
    } catch (problem) {
      if (problem instanceof Refusal) return { svcId, cmdId, status: problem.code }
      throw problem
    }
  }

  private serviceOf(devId: string, { endpoint, svcId }: AttrRef | SvcCmd): Service {
    const service = this.service(devId, Number(endpoint))
    if (!service?.answersTo(svcId)) throw new Refusal(refused.unknownDevice)
    return service
  }

  /**
   * Finds the service of an attribute. Returns `undefined` if the service doesn't have this
   * attribute, or hides it from phones.
   */
  private shownBy(devId: string, { endpoint, svcId, attrId }: AttrRef): Service | undefined {
    const service = this.service(devId, Number(endpoint))
    return service?.answersTo(svcId) && attrId in service.shown ? service : undefined
  }

  readAttributes(devId: string, items: AttrRef[]): AttrReply {
    if (!this.online) return { devId: gatewayUnreachable, info: [] }
    const info = items.map((item): AttrItem => {
      const service = this.shownBy(devId, item)
      if (!service) return { ...item, status: refused.unknownCommand }
      return { ...item, attrValue: service.values[item.attrId], status: 0 }
    })
    return { devId, info }
  }

  writeAttributes(devId: string, items: AttrItem[]): AttrReply {
    if (!this.online) return { devId: gatewayUnreachable, info: [] }
    const info = items.map((item): AttrItem => {
      const service = this.shownBy(devId, item)
      if (!service) return { ...item, status: refused.unknownCommand }
      if (!inRange(service.range(item.attrId), item.attrValue))
        return { ...item, status: refused.badValue }
      service.set({ [item.attrId]: item.attrValue })
      return { ...item, status: 0 }
    })
    return { devId, info }
  }

  readFeatures(devId: string, items: FeatureRef[]): FeatureReply {
    if (!this.online) return { devId: gatewayUnreachable, info: [] }
    return { devId, info: items.map((item) => readFeature(this, devId, item)) }
  }

  writeFeatures(devId: string, items: FeatureAttr[]): FeatureReply {
    if (!this.online) return { devId: gatewayUnreachable, info: [] }
    return { devId, info: items.map((item) => writeFeature(this, devId, item)) }
  }

  setState(device: Device, state: DeviceState): void {
    const { sharedFrom } = device
    if (sharedFrom) return sharedFrom.gateway.setState(sharedFrom.device, state)
    if (device.state === state) return
    const wasOnline = device.online
    device.state = state
    this.stateChanged(device, device.online !== wasOnline)
  }

  /**
   * Reports the new state of a device. With `isNews`, a message is created as well: when the device
   * goes online or offline, but not while it is getting ready.
   */
  private stateChanged(device: Device, isNews: boolean) {
    this.announce(device)
    const [service] = device.services.values()
    const messageCode = device.online ? '010232' : '010242'
    if (service && isNews) this.notify({ ...messageAbout(service), messageType: 2, messageCode })
    for (const [gateway, guest] of device.sharedWith) gateway.stateChanged(guest, isNews)
  }

  /** Reports a device's state and the types of its endpoints. */
  announce({ devId, facts, state, services }: Device) {
    const types = [...services].map(([ep, service]) => [String(ep), service.type.svcId])
    this.outside.publish('dev_onlineChangeCallback', {
      devId,
      type: facts.devType,
      isOnline: Number(state),
      appdo: 1,
      services: Object.fromEntries(types),
    })
  }

  setOnline(online: boolean) {
    this.online = online
    this.outside.publish('gw_onlineStatus', { gwId: this.gwId, state: online ? 1 : 0 })
    if (online) this.reporter.resume()
    for (const { sharedWith } of this.devices.values())
      for (const [gateway, guest] of sharedWith) gateway.stateChanged(guest, true)
  }

  live() {
    for (const service of this.services()) service.live()
  }

  close() {
    this.reporter.stop()
    this.engine.stop()
    for (const service of this.services()) service.end()
    for (const { sharedFrom } of this.devices.values()) sharedFrom?.device.sharedWith.delete(this)
  }
}
