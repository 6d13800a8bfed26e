import { type MessageRecord } from '../../src/platform/bridge/types'
import { type Gateway } from '../gateway/gateway'
import { type Notice } from '../gateway/notices'

export interface Message extends MessageRecord {
  messageId: string
  gwId: string
  time: number
  /** 1 until somebody has read it. */
  count: number
  category: number
  zoneId: string
}

const kept = 5000

export function isAlarm({ messageCode }: { messageCode: string }): boolean {
  return messageCode.endsWith('1')
}

/** The messages of all houses, newest first. */
export class Messages {
  private all: Message[] = []
  private lastId = 0
  /** Keys of what is pinned to the top. */
  readonly pinned = new Set<string>()

  add(gateway: Gateway, notice: Notice, time = Date.now()): Message {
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
    this.all.unshift(message)
    if (this.all.length > 2 * kept) this.all.length = kept
    return message
  }

  find(wanted: (message: Message) => boolean): Message[] {
    return this.all.filter(wanted)
  }

  remove(unwanted: (message: Message) => boolean) {
    this.all = this.all.filter((message) => !unwanted(message))
  }
}
