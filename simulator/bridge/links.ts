import { type WebSocket } from 'ws'
import {
  type BridgeEventName,
  type BridgeEvents,
  type LinkType,
} from '../../src/platform/bridge/types'
import { type Pass } from '../cloud/secrets'

export interface Link {
  socket: WebSocket
  type: LinkType
  gwId: string
  pass: Pass
}

/** The phones that are connected. */
export class Links {
  private readonly open = new Set<Link>()

  add(link: Link) {
    this.open.add(link)
    link.socket.on('close', () => this.open.delete(link))
  }

  /**
   * A phone that is linked both at home and through the cloud hears a thing once: news of the house
   * over the home network, news about its user through the cloud.
   */
  private reach(wanted: (link: Link) => boolean, preferred: LinkType): Link[] {
    const perPhone = new Map<string, Link>()
    for (const link of this.open) {
      if (!wanted(link)) continue
      const phone = `${link.pass.uid}/${link.pass.terminalId}`
      if (!perPhone.has(phone) || link.type === preferred) perPhone.set(phone, link)
    }
    return [...perPhone.values()]
  }

  ofGateway(gwId: string): Link[] {
    return this.reach((link) => link.gwId === gwId, 'LAN')
  }

  ofUser(uid: string): Link[] {
    return this.reach((link) => link.pass.uid === uid, 'WAN')
  }

  drop(wanted: (link: Link) => boolean) {
    for (const link of this.open) if (wanted(link)) link.socket.close()
  }
}

export function send<E extends BridgeEventName>(link: Link, event: E, payload: BridgeEvents[E]) {
  if (link.socket.readyState === link.socket.OPEN)
    link.socket.send(JSON.stringify({ event, payload }))
}
