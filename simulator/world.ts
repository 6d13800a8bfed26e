import { type BridgeEventName, type BridgeEvents } from '../src/platform/bridge/types'
import { Links, send } from './bridge/links'
import { Accounts } from './cloud/accounts'
import { administrator, Houses, memberOf, ordinary, type House, type Member } from './cloud/houses'
import { Messages, withPictures } from './cloud/messages'
import { modelOf, planOf } from './cloud/models'
import { freeGateway, spareGateways } from './cloud/spareGateways'
import { Secrets, type Session } from './cloud/secrets'
import { CameraEvents } from './cloud/cameraEvents'

import { refused } from './gateway/codes'
import { type Gateway, type GatewayCallbacks } from './gateway/gateway'
import { type MessageDraft } from './gateway/messageDrafts'
import { adoptHouse } from './gateway/sharing'
import { build } from './home/build'
import { gatewayPlan, type HomePlan } from './home/plan'
import { Faults, type Sender } from './inspect/faults'
import { Journal } from './inspect/journal'
import { type Oddities } from './inspect/oddities'
import { ActiveSettings } from './inspect/activeSettings'
import { type Latency } from './inspect/latency'
import { type OtherFormats } from './inspect/otherFormats'
import { Refusal } from './refusal'
import { type Fields } from './values'

/** State of the whole simulator, and the routing of its events. */
export class World {
  readonly secrets: Secrets
  readonly accounts: Accounts
  readonly houses = new Houses()
  readonly gateways = new Map<string, Gateway>()
  readonly links = new Links()
  readonly journal = new Journal()
  readonly faults = new Faults()
  readonly latencies = new ActiveSettings<Latency>()
  readonly otherFormats = new ActiveSettings<OtherFormats>()
  readonly messages = new Messages()
  readonly cameraEvents = new CameraEvents()
  /** Device id → special cases for the device's statistics. */
  readonly oddStatistics = new Map<string, Oddities>()
  readonly cameraZones = new Map<string, Fields>()
  /** Demo house that any user may join. */
  readonly showHome = { houseId: '200000002', gwId: 'D0CF5E0A1B2D', name: 'Show home' }
  /** Announcements to all users, shown when they open the app. */
  announcements: { content: string; startTime: number; endTime: number }[] = []
  readonly pushSettings = new Map<string, Fields>()
  /** Phone id → language code. */
  readonly languages = new Map<string, string>()
  /**
   * Id in the picture URL of a setup guide's last page → function to call when that picture is
   * requested.
   */
  readonly guides = new Map<string, () => void>()
  /**
   * Device id → time at which the device joined the Wi-Fi, or `Infinity` if its password was wrong.
   * Contains devices that don't belong to a house yet.
   */
  readonly settingUp = new Map<string, number>()
  /** Accounts whose phone is showing a Wi-Fi QR code to a camera. */
  readonly readingCodes = new Map<string, object>()
  /** Pairing requests of doorbells: request id → device id. */
  readonly doorbellRequests = new Map<string, string>()
  /** Users who have signed in to the appliance vendor's platform. */
  readonly applianceUsers = new Set<string>()
  /** User id → gateways in the user's local network. Other users don't find them. */
  readonly nearbyGateways = new Map<string, string[]>()
  /** Host name of the cloud in the most recent request of a phone. */
  host = ''
  /** Uploaded pictures. */
  readonly pictures = new Map<string, { mime: string; bytes: Buffer }>()

  constructor(signingSecret: string) {
    this.secrets = new Secrets(signingSecret)
    this.accounts = new Accounts(this.secrets, (uid, terminalId) =>
      this.tellUser(uid, 'user_accountLogout', { terminalId }),
    )
  }

  addHome(plan: HomePlan, gwId: string, owner: Member, houseId?: string): House {
    const outside: GatewayCallbacks = {
      publish: (event, payload) => this.tellHouse(gwId, event, payload),
      notify: (notice) => this.notify(gwId, notice),
      dissolve: (uid) => this.dissolve(gwId, uid),
      adopt: (...gateways) => this.adopt(...gateways),
      people: () => this.houses.byGateway(gwId)?.members.map(({ uid }) => uid) ?? [],
    }
    this.gateways.set(gwId, build(plan, gwId, outside))
    const house = this.houses.add(plan.name, gwId, owner, houseId)
    const account = this.accounts.byUid(owner.uid)
    if (account) account.houseId ||= house.houseId
    return house
  }

  private notify(gwId: string, notice: MessageDraft) {
    const gateway = this.gateways.get(gwId)
    if (!gateway) return
    this.cameraEvents.hear(notice)
    const message = withPictures(this.messages.add(gateway, notice), this.host)
    this.tellHouse(gwId, 'gw_msgCallback', { msglist: [message] })
  }

  private dissolve(gwId: string, byUid: string) {
    const house = this.houses.byGateway(gwId)
    if (!house) return
    if (!this.isAdministrator(byUid, gwId)) throw new Refusal(refused.notAllowed)
    const { houseId, name: houseName, members } = house
    this.removeHouse(house)
    const news = { houseId, houseName, nickname: this.accounts.byUid(byUid)?.nick ?? '' }
    for (const { uid } of members) {
      const account = this.accounts.byUid(uid)
      if (account?.houseId === houseId) account.houseId = this.houses.of(uid)[0]?.houseId ?? ''
      this.tellUser(uid, 'user_houseDeleted', news)
    }
  }

  /**
   * Adds a child gateway to a house: either a free gateway, or the main gateway of another house of
   * the same user.
   */
  private adopt(hostId: string, childId: string, uid: string, name = '') {
    const host = this.mayUse(uid, hostId) && this.gateways.get(hostId)
    const childHouse = this.isAdministrator(uid, childId) && this.gateways.get(childId)
    const isAlreadyChild = host && host !== childHouse && host.devices.has(childId)
    if (isAlreadyChild) return
    const freeModel = this.ownerOf(childId) ? undefined : freeGateway(childId)
    if (!host || host === childHouse || !(childHouse || freeModel))
      throw new Refusal(refused.unknownDevice)
    const language = this.languages.get(this.accounts.byUid(uid)?.session?.terminalId ?? '') ?? ''
    const model = modelOf(freeModel ?? '')
    const plan = model ? planOf(model, language) : gatewayPlan(freeModel)
    const join = () =>
      childHouse
        ? adoptHouse(host, childHouse, name || undefined)
        : void host.join({ ...plan, ...(name && { name }) }, childId)
    host.houseService.later(2, join, `join ${childId}`)
  }

  joinHouse(house: House, uid: string, houseNickname: string) {
    const account = this.accounts.byUid(uid)
    if (!account || memberOf(house, uid)) return
    const { houseId, name: houseName } = house
    for (const member of house.members)
      this.tellUser(member.uid, 'user_newUserJoined', { houseName, nickname: account.nick })
    house.members.push({ uid, role: ordinary, houseNickname })
    account.houseId ||= houseId
  }

  leaveHouse(house: House, uid: string) {
    house.members = house.members.filter((member) => member.uid !== uid)
    const account = this.accounts.byUid(uid)
    if (account?.houseId === house.houseId) account.houseId = this.houses.of(uid)[0]?.houseId ?? ''
    const [first] = house.members
    if (!first) this.removeHouse(house)
    else if (!house.members.some(({ role }) => role === administrator)) first.role = administrator
  }

  /** Deletes a house. Its gateway is reset, and can then be added to any house. */
  removeHouse(house: House) {
    const gateway = this.gateways.get(house.gwId)
    if (gateway) {
      const subType = gateway.houseService.device.facts.devType
      spareGateways[house.gwId] = { subType, state: '0' }
      gateway.close()
    }
    this.gateways.delete(house.gwId)
    this.messages.remove(house.gwId)
    this.houses.remove(house)
  }

  /** Gateway of the house that the device belongs to. */
  ownerOf(devId: string): Gateway | undefined {
    return [...this.gateways.values()].find(({ devices }) => devices.has(devId))
  }

  mayUse(uid: string, gwId: string): boolean {
    const house = this.houses.byGateway(gwId)
    return house !== undefined && memberOf(house, uid) !== undefined
  }

  isAdministrator(uid: string, gwId: string): boolean {
    const house = this.houses.byGateway(gwId)
    return house !== undefined && memberOf(house, uid)?.role === administrator
  }

  isCurrent({ uid, issued }: { uid: string; issued: number }): boolean {
    return this.accounts.byUid(uid)?.session?.issued === issued
  }

  /**
   * Sends an event to all phones that show this house and have access to it. The phone that caused
   * the event is left out.
   */
  tellHouse<E extends BridgeEventName>(
    gwId: string,
    event: E,
    payload: BridgeEvents[E],
    teller?: Session,
  ) {
    this.journal.add({ kind: 'event', name: event, gwId, values: payload })
    for (const link of this.links.ofGateway(gwId)) {
      if (link.session.terminalId === teller?.terminalId) continue
      if (this.mayUse(link.session.uid, gwId) && this.isCurrent(link.session))
        send(link, event, payload)
    }
  }

  tellUser<E extends BridgeEventName>(uid: string, event: E, payload: BridgeEvents[E]) {
    this.journal.add({ kind: 'event', name: event, uid, values: payload })
    for (const link of this.links.ofUser(uid)) send(link, event, payload)
  }

  /** Identity of a sender, for matching injected faults. */
  senderOf(uid: string, name = ''): Sender {
    const account = this.accounts.byUid(uid) ?? this.accounts.find(name)
    return {
      accounts: [account?.phone, account?.email, name].filter((text): text is string => !!text),
      gwIds: account ? this.houses.of(account.uid).map((house) => house.gwId) : [],
    }
  }

  close() {
    for (const gateway of this.gateways.values()) gateway.close()
  }
}
