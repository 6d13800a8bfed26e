import { SvcType } from '../../src/app/store/svcType'
import { type AttrItem, type FeatureAttr } from '../../src/platform/bridge/types'
import { HOUSE_ATTR, type RoomsReport } from '../../src/platform/bridge/wire'
import { type Service } from './device'
import { type Gateway, type GatewayCallbacks } from './gateway'
import { type MessageDraft } from './messageDrafts'

/**
 * Delay of reports (ms). It lets the reply to a command arrive first, and combines changes that
 * belong together into one report.
 */
const delay = 25

export type ListName = 'floors' | 'scenes' | 'timers' | 'routines' | 'tiles'

/** Collects changes and reports them to the phones of the house. */
export class Reporter {
  private readonly attributes = new Map<Service, Set<string>>()
  private news: { service: Service; attrId: string; attrValue: unknown }[] = []
  private readonly lists = new Set<ListName>()
  private rooms: Omit<RoomsReport, 'rooms'>[] = []
  private features: { devId: string; item: FeatureAttr }[] = []
  private notices: MessageDraft[] = []
  private timer: NodeJS.Timeout | undefined

  constructor(
    private readonly gateway: Gateway,
    private readonly outside: GatewayCallbacks,
  ) {}

  attributesChanged(service: Service, attrIds: string[]) {
    const changed = this.attributes.get(service) ?? new Set()
    for (const attrId of attrIds)
      if (service.type.attributes[attrId]?.isNews)
        this.news.push({ service, attrId, attrValue: service.values[attrId] })
      else this.attributes.set(service, changed.add(attrId))
    this.soon()
  }

  /** Reports the complete list, not only what changed in it. */
  listChanged(name: ListName) {
    this.lists.add(name)
    this.soon()
  }

  roomsChanged(operate: RoomsReport['operate'], zoneId = '') {
    this.rooms.push({ operate, zoneId })
    this.listChanged('tiles')
  }

  featureChanged(devId: string, item: FeatureAttr) {
    this.features.push({ devId, item })
    this.soon()
  }

  noticed(notice: MessageDraft) {
    this.notices.push(notice)
    this.soon()
  }

  private soon() {
    this.timer ??= setTimeout(() => this.report(), delay)
  }

  /** Sends the reports that were held back while the gateway was offline. */
  resume() {
    this.soon()
  }

  private report() {
    this.timer = undefined
    const { gwId, online } = this.gateway
    if (!online) return
    for (const [{ device, ep, type, values }, attrIds] of this.attributes) {
      const items = [...attrIds].map((attrId) => ({
        endpoint: ep,
        svcId: type.svcId,
        attrId,
        attrValue: values[attrId],
      }))
      // A report of the house service must contain only one item, because phones determine the kind
      // of the report by its first item.
      if (type.svcId === SvcType.svcGateway)
        for (const item of items) this.send(device.devId, [item])
      else this.send(device.devId, items)
    }
    for (const { service, ...item } of this.news)
      this.send(service.device.devId, [
        { endpoint: service.ep, svcId: service.type.svcId, ...item },
      ])
    const houseReport = (attrId: string, attrValue: unknown) =>
      this.send(gwId, [{ endpoint: 1, svcId: SvcType.svcGateway, attrId, attrValue }])
    for (const change of this.rooms)
      houseReport(HOUSE_ATTR.rooms, { ...change, rooms: this.gateway.rooms })
    for (const name of this.lists) houseReport(HOUSE_ATTR[name], this.gateway.list(name))
    for (const devId of new Set(this.features.map((change) => change.devId))) {
      const featInfos = this.features.filter((change) => change.devId === devId)
      this.outside.publish('dev_featureChangeCallback', {
        devId,
        featInfos: featInfos.map(({ item }) => item),
      })
    }
    this.news = []
    this.features = []
    this.attributes.clear()
    this.lists.clear()
    this.rooms = []
    for (const notice of this.notices.splice(0)) this.outside.notify(notice)
  }

  private send(devId: string, attrsInfo: AttrItem[]) {
    this.outside.publish('svc_attrsChangeCallback', { devId, attrsInfo })
  }

  stop() {
    clearTimeout(this.timer)
  }
}
