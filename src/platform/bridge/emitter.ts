import {
  anything,
  code,
  endpoint,
  flag,
  object,
  id,
  printable,
  arrayOf,
  mapOf,
  numeric,
  optional,
  record,
  text,
  INVALID,
  scalar,
  scalars,
  type Schema,
} from '../schema'
import { normalized } from '../normalize'
import { log } from '../log'

import { doorbellEvent } from './libraryReplies'
import {
  type AttrItem,
  type BridgeEventName,
  type BridgeEvents,
  type FeatureAttr,
  type MessageRecord,
} from './types'

const attribute = object<AttrItem>({ endpoint, attrId: code, svcId: code })
const feature = object<FeatureAttr>({ endpoint, featureId: code, attrId: code })
const message = object<MessageRecord>({
  messageType: id,
  messageCode: code,
  ...scalars(
    'deviceId',
    'epNum',
    'name',
    'operator',
    'floorName',
    'roomName',
    'subRoomName',
    'time',
  ),
})

/** Schema of each event's payload. Invalid events are dropped. */
const events: { [E in BridgeEventName]: Schema } = {
  gw_connectStatusUpdate: object({ connType: text, connState: text }),
  svc_attrsChangeCallback: object({ devId: text, attrsInfo: arrayOf(attribute) }),
  dev_featureChangeCallback: object({ devId: text, featInfos: arrayOf(feature) }),
  dev_onlineChangeCallback: object({
    devId: text,
    isOnline: (value) => flag(value) ?? INVALID,
    type: scalar,
    // An empty map would remove the device, so a missing one must not count as empty.
    services: (value) => (value === undefined ? INVALID : mapOf(code)(value)),
  }),
  dev_deleteCallback: object({ devId: text }),
  gw_onlineStatus: object({ gwId: text, state: id }),
  user_accountLogout: object({ terminalId: text }),
  user_newJoinReqToAdmin: object({ reqId: code, houseName: printable, nickname: printable }),
  user_joinHouseSuccess: object({ houseName: printable }),
  user_newInviteJoinHouse: object({ houseName: printable, inviter: printable }),
  user_houseDeleted: object({ houseId: code, houseName: printable, nickname: printable }),
  user_removedFromHouse: object({ houseId: code, houseName: printable }),
  user_newUserJoined: object({ houseName: printable, nickname: printable }),
  gw_msgCallback: object({ msglist: arrayOf(message) }),
  gw_msgApnsCallback: object({ msglist: message }),
  cameraVideoCall: object({ result: printable }),
  register_ios_apnsToken: record,
  dev_scanLanDevCallback: object({
    device: object({
      devId: text,
      host: scalar,
      devType: scalar,
      devName: scalar,
      bind: numeric,
      protocol: optional(numeric),
    }),
  }),
  equesMessageResponse: doorbellEvent,
  reloadSiriData: anything,
}

type Listener<E extends BridgeEventName> = (payload: BridgeEvents[E]) => void

/** Event emitter that validates payloads. An error in one listener doesn't affect the others. */
export function createEmitter() {
  const listeners = new Map<BridgeEventName, Set<Listener<never>>>()

  return {
    addListener<E extends BridgeEventName>(event: E, listener: Listener<E>) {
      const all = listeners.get(event) ?? new Set()
      listeners.set(event, all.add(listener))
      return { remove: () => void all.delete(listener) }
    },

    emit(event: BridgeEventName, payload: unknown) {
      const news = Object.hasOwn(events, event) ? events[event](normalized(payload)) : INVALID
      if (news === INVALID) {
        log.warn(`an event of the wrong form was dropped: ${event}`)
        return
      }
      for (const listener of [...(listeners.get(event) ?? [])]) {
        try {
          listener(news as never)
        } catch (error) {
          log.error(`${event}: ${error}`)
        }
      }
    },
  }
}

/** Names of all events that the app handles. */
export const bridgeEvents = Object.keys(events) as BridgeEventName[]

export type Emitter = ReturnType<typeof createEmitter>
