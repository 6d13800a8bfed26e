import { type WebSocket } from 'ws'
import {
  type BridgeEventName,
  type BridgeEvents,
  type LinkType,
} from '../../src/platform/bridge/types'
import { type Session } from '../cloud/secrets'
import { pauseOn, type Latency } from '../inspect/latency'
import { altFormat } from '../inspect/altFormat'

export interface Link {
  socket: WebSocket
  type: LinkType
  gwId: string
  session: Session
  /** Current setting for the simulated latency of this connection, if there is one. */
  latency: () => Latency | undefined
  /** Whether messages to this phone are converted to the alternative wire format (`altFormat`). */
  usesAltFormat: () => boolean
  /**
   * Resolves when all messages sent so far have arrived. The next message waits for it, so that
   * delayed messages stay in order.
   */
  arrived?: Promise<unknown>
}

/** Connections of all phones. */
export class Links {
  private readonly open = new Set<Link>()

  add(link: Link) {
    this.open.add(link)
    link.socket.on('close', () => this.open.delete(link))
  }

  /**
   * A phone that is connected by both LAN and WAN gets each event once: events of the house by LAN,
   * events of its user by WAN.
   */
  private reach(wanted: (link: Link) => boolean, preferred: LinkType): Link[] {
    const perPhone = new Map<string, Link>()
    for (const link of this.open) {
      if (!wanted(link)) continue
      const phone = `${link.session.uid}/${link.session.terminalId}`
      if (!perPhone.has(phone) || link.type === preferred) perPhone.set(phone, link)
    }
    return [...perPhone.values()]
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

export function send<E extends BridgeEventName>(link: Link, event: E, payload: BridgeEvents[E]) {
  sendFrame(link, { event, payload: link.usesAltFormat() ? altFormat(payload) : payload })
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
