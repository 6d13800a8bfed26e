import {
  anything,
  code,
  endpoint,
  form,
  id,
  label,
  listOf,
  mapOf,
  record,
  text,
  UNFIT,
  word,
  words,
  type Check,
} from '../checks'
import { entered } from '../entering'
import { log } from '../log'

import {
  type AttrItem,
  type BridgeEventName,
  type BridgeEvents,
  type FeatureAttr,
  type MessageRecord,
} from './types'

const attribute = form<AttrItem>({ endpoint, attrId: code, svcId: code })
const feature = form<FeatureAttr>({ endpoint, featureId: code, attrId: code })
const message = form<MessageRecord>({
  messageType: id,
  messageCode: code,
  ...words('deviceId', 'epNum', 'name', 'operator', 'floorName', 'roomName', 'subRoomName', 'time'),
})

/** What an event must hold to be of use; whatever else arrives under its name is dropped. */
const events: { [E in BridgeEventName]: Check } = {
  gw_connectStatusUpdate: form({ connType: text, connState: text }),
  svc_attrsChangeCallback: form({ devId: text, attrsInfo: listOf(attribute) }),
  dev_featureChangeCallback: form({ devId: text, featInfos: listOf(feature) }),
  dev_onlineChangeCallback: form({ devId: text, isOnline: id, type: word, services: mapOf(code) }),
  dev_deleteCallback: form({ devId: text }),
  gw_onlineStatus: form({ gwId: text, state: id }),
  user_accountLogout: form({ terminalId: text }),
  user_newJoinReqToAdmin: form({ reqId: code, houseName: label, nickname: label }),
  user_joinHouseSuccess: form({ houseName: text }),
  user_newInviteJoinHouse: form({ houseName: text, inviter: label }),
  user_houseDeleted: form({ houseId: code, houseName: label, nickname: label }),
  user_removedFromHouse: form({ houseId: code, houseName: label }),
  user_newUserJoined: form({ houseName: text, nickname: label }),
  gw_msgCallback: form({ msglist: listOf(message) }),
  gw_msgApnsCallback: form({ msglist: message }),
  cameraVideoCall: form({ result: label }),
  register_ios_apnsToken: record,
  dev_scanLanDevCallback: form({
    device: form({ devId: text, host: word, devType: word, devName: word, bind: id, protocol: id }),
  }),
  equesMessageResponse: form({ result: record }),
  reloadSiriData: anything,
}

type Listener<E extends BridgeEventName> = (payload: BridgeEvents[E]) => void

/** Hands each event to everybody who listens; one listener's failure doesn't reach the others. */
export function createEmitter() {
  const listeners = new Map<BridgeEventName, Set<Listener<never>>>()

  return {
    addListener<E extends BridgeEventName>(event: E, listener: Listener<E>) {
      const all = listeners.get(event) ?? new Set()
      listeners.set(event, all.add(listener))
      return { remove: () => void all.delete(listener) }
    },

    emit(event: BridgeEventName, payload: unknown) {
      const news = Object.hasOwn(events, event) ? events[event](entered(payload)) : UNFIT
      if (news === UNFIT) {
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

/** Every event that the app listens to. */
export const bridgeEvents = Object.keys(events) as BridgeEventName[]

export type Emitter = ReturnType<typeof createEmitter>
