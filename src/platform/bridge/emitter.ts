import { log } from '../log'

import { type BridgeEventName, type BridgeEvents } from './types'

const isText = (value: unknown) => typeof value === 'string' && value !== ''
const isList = Array.isArray
const isRecord = (value: unknown) =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

type Fields = Record<string, (value: unknown) => boolean>

/**
 * What an event must hold to be of use; whatever else arrives under its name is dropped. `null` marks
 * an event that says all by coming.
 */
const required: Record<BridgeEventName, Fields | null> = {
  gw_connectStatusUpdate: { connType: isText, connState: isText },
  svc_attrsChangeCallback: { devId: isText, attrsInfo: isList },
  dev_featureChangeCallback: { devId: isText, featInfos: isList },
  dev_onlineChangeCallback: { devId: isText, services: isRecord },
  dev_deleteCallback: { devId: isText },
  gw_onlineStatus: { gwId: isText },
  user_accountLogout: { terminalId: isText },
  user_newJoinReqToAdmin: { reqId: isText },
  user_joinHouseSuccess: { houseName: isText },
  user_newInviteJoinHouse: { houseName: isText },
  user_houseDeleted: { houseId: isText },
  user_removedFromHouse: { houseId: isText },
  user_newUserJoined: { houseName: isText },
  gw_msgCallback: { msglist: isList },
  gw_msgApnsCallback: { msglist: isRecord },
  cameraVideoCall: {},
  register_ios_apnsToken: {},
  equesMessageResponse: { result: isRecord },
  reloadSiriData: null,
}

function isWhole(event: BridgeEventName, payload: unknown) {
  const fields = required[event]
  if (!fields) return true
  return (
    isRecord(payload) &&
    Object.entries(fields).every(([field, isRight]) =>
      isRight((payload as Record<string, unknown>)[field]),
    )
  )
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
      if (!Object.hasOwn(required, event) || !isWhole(event, payload)) {
        log.warn(`an event of the wrong form was dropped: ${event}`)
        return
      }
      for (const listener of [...(listeners.get(event) ?? [])]) {
        try {
          listener(payload as never)
        } catch (error) {
          log.error(`${event}: ${error}`)
        }
      }
    },
  }
}

/** Every event that the app listens to. */
export const bridgeEvents = Object.keys(required) as BridgeEventName[]

export type Emitter = ReturnType<typeof createEmitter>
