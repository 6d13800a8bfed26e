import { type WebSocket } from 'ws'
import {
  type BridgeEventName,
  type BridgeEvents,
  type LinkType,
} from '../../src/platform/bridge/types'
import { type Session } from '../cloud/secrets'
import { pause, pauseOn, type Latency } from '../inspect/latency'
import { timing } from '../inspect/freedoms'
import { inOtherFormat, type Choose } from '../inspect/otherFormats'
import { asList, asRecord, asText } from '../values'

export interface Link {
  socket: WebSocket
  type: LinkType
  gwId: string
  session: Session
  /** Current setting for the simulated latency of this connection, if there is one. */
  latency: () => Latency | undefined
  /** Formats of the next message with this name, if this phone gets other formats. */
  otherFormat: (message: string) => Choose | undefined
  /**
   * Resolves when all messages sent so far have arrived. The next message waits for it, so that
   * delayed messages stay in order.
   */
  arrived?: Promise<unknown>
  /** Resolves when all events so far have been sent: those in other formats can be late. */
  reported?: Promise<unknown>
  /**
   * Link by which the phone gets delayed events: the LAN link may have come up meanwhile. Once this
   * link is closed, they are lost, as the next one begins with newer data.
   */
  inUse?: () => Link
}

const phoneOf = ({ session }: Link) => `${session.uid}/${session.terminalId}`

/** Connections of all phones. */
export class Links {
  private readonly open = new Set<Link>()

  add(link: Link) {
    const isSamePhone = (other: Link) => phoneOf(other) === phoneOf(link)
    link.reported = [...this.open].find(isSamePhone)?.reported
    link.inUse = () => {
      const inUse = this.open.has(link) ? this.ofGateway(link.gwId).filter(isSamePhone) : []
      // With several browser tabs, it is unknown which other link belongs to the tab of this one.
      return (inUse.length === 1 && inUse[0]) || link
    }
    this.open.add(link)
    link.socket.on('close', () => this.open.delete(link))
  }

  /**
   * A phone that is connected by both LAN and WAN gets each event once: events of the house by LAN,
   * events of its user by WAN. The tabs of a browser are the same phone, and each gets the event by
   * a link of its own.
   */
  private reach(wanted: (link: Link) => boolean, preferred: LinkType): Link[] {
    const links = [...this.open].filter(wanted)
    const reached = links.filter(({ type }) => type === preferred)
    const phones = new Set(reached.map(phoneOf))
    return [...reached, ...links.filter((link) => !phones.has(phoneOf(link)))]
  }

  ofGateway(gwId: string): Link[] {
    return this.reach((link) => link.gwId === gwId, 'LAN')
  }

  ofUser(uid: string): Link[] {
    return this.reach((link) => link.session.uid === uid, 'WAN')
  }

  drop(wanted: (link: Link) => boolean) {
    for (const link of this.open) if (wanted(link)) link.socket.close()
  }
}

/** Distinguishes events that have the same name, without their ids. */
function subjectOf(payload: unknown): string {
  const { attrsInfo, result } = asRecord(payload)
  const { svcId, attrId } = asRecord(asList(attrsInfo)[0])
  return [svcId, attrId, asRecord(result).method].map(asText).join('/')
}

export function send<E extends BridgeEventName>(link: Link, event: E, payload: BridgeEvents[E]) {
  const choose = link.otherFormat(`${event} ${subjectOf(payload)}`)
  if (!choose) return sendFrame(link, { event, payload })
  const traffic = event === 'equesMessageResponse' ? 'library' : 'event'
  const frame = { event, payload: inOtherFormat(traffic, payload, choose) }
  const delay = choose('delay', timing.event)
  link.reported = Promise.all([link.reported, delay && pause(delay)]).then(() => {
    const target = link.inUse?.() ?? link
    for (let sent = 0; sent < choose('repeats', timing.repeats); sent++) sendFrame(target, frame)
  })
}

export function sendFrame(link: Link, frame: object) {
  const text = JSON.stringify(frame)
  const deliver = () => {
    if (link.socket.readyState === link.socket.OPEN) link.socket.send(text)
  }
  const latency = link.latency()
  if (latency?.overtaking) void pauseOn(latency).then(deliver)
  else if (latency || link.arrived)
    link.arrived = Promise.all([link.arrived, latency && pauseOn(latency)]).then(deliver)
  else deliver()
}
