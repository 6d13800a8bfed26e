import { type MessageRecord } from '../../src/platform/bridge/types'
import { type Gateway } from '../gateway/gateway'
import { type MessageDraft } from '../gateway/messageDrafts'
import { asText } from '../values'

export interface Message extends MessageRecord {
  messageId: string
  gwId: string
  time: number
  /** 1 while the message is unread, then 0. */
  count: number
  category: number
  zoneId: string
}

/** Maximum number of messages per house. */
const kept = 10_000

export function isAlarm({ messageCode }: { messageCode: string }): boolean {
  return messageCode.endsWith('1')
}

/** The messages of each house, newest first. */
export class Messages {
  private readonly houses = new Map<string, Message[]>()
  private lastId = 0
  /**
   * Keys of the pinned messages: either an endpoint, or the id of a gateway, which stands for all
   * automation messages of its house.
   */
  readonly pinned = new Set<string>()

  of(gwId: string): Message[] {
    return this.houses.get(gwId) ?? []
  }

  add(gateway: Gateway, notice: MessageDraft, time = Date.now()): Message {
    const { zoneId = '', extData, operator = '', ...rest } = notice
    const room = gateway.rooms.find((other) => other.zoneId === zoneId)
    const master = gateway.rooms.find((other) => other.zoneId === room?.masterZone)
    const floor = gateway.floors.find((other) => other.floorId === room?.floorId)
    const message: Message = {
      ...rest,
      messageId: String(++this.lastId),
      gwId: gateway.gwId,
      operator,
      floorName: floor?.name ?? '',
      roomName: (master ?? room)?.name ?? '',
      subRoomName: master ? room?.name : '',
      time,
      count: 1,
      category: gateway.devices.get(notice.deviceId ?? '')?.facts.category ?? 0,
      zoneId,
      extData: JSON.stringify({ operator, ...extData }),
    }
    const others = this.of(gateway.gwId)
    this.houses.set(gateway.gwId, others)
    const place = others.findIndex((other) => other.time <= time)
    others.splice(place < 0 ? others.length : place, 0, message)
    if (others.length > kept) others.length = kept
    return message
  }

  remove(gwId: string, unwanted: (message: Message) => boolean = () => true) {
    const left = this.of(gwId).filter((message) => !unwanted(message))
    this.houses.set(gwId, left)
  }
}

/** Makes picture URLs absolute, with the host by which the phone reached the cloud. */
export function withPictures<T extends { extData?: unknown }>(message: T, host: string): T {
  const extData = asText(message.extData).replaceAll('"/pictures/', `"http://${host}/pictures/`)
  return { ...message, extData }
}
