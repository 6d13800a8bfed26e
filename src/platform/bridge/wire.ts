import { type BridgeEventName, type BridgeEvents, type LinkType } from './types'

/**
 * First frame that the app sends on a WebSocket connection to the simulated home. All frames are
 * JSON text. The server answers no other frame before it has accepted the greeting.
 */
export interface LinkGreeting {
  link: LinkType
  gwId: string
  /**
   * For the cloud link (WAN): user name and password for the message broker, from the cloud's reply
   * at sign-in.
   */
  user?: string
  password?: string
  /** For the LAN link: id of the user and token of the session. */
  uid?: string
  token?: string
}

/**
 * Operations that the app sends to the simulated home in a `ClientFrame`. The frame's `items` is
 * the list that the operation takes, such as commands; for an operation without a list, `items`
 * contains its arguments in order. Task operations are sent to the main gateway. An operation
 * without any other result returns its result code.
 */
export type LinkOperation =
  | 'dev_svcCmdsRequest'
  | 'dev_featureRequest'
  | 'dev_updateFeaturesRequest'
  | 'dev_readAttributesRequest'
  | 'dev_writeAttributesRequest'
  | 'dev_deleteDeviceRequest'
  | 'gw_createTask'
  | 'gw_updateTask'
  | 'gw_queryTask'
  | 'gw_toggleHouse'
  | 'gw_addSubGw'
  /** Any operation of a third-party SDK: `items` contains the operation's name, then its arguments. */
  | 'library'

export type ClientFrame =
  | { id: number; greet: LinkGreeting }
  | { id: number; operation: LinkOperation; devId: string; items: unknown[] }
  /** Keep-alive ping. Any reply proves that the connection is alive. */
  | { id: number; isAlive: true }

export type ServerFrame =
  | { id: number; result: unknown }
  | { id: number; error: string }
  /** The operation takes longer than the timeout; its result follows in another frame. */
  | { id: number; later: true }
  | { [E in BridgeEventName]: { event: E; payload: BridgeEvents[E] } }[BridgeEventName]

/** WebSocket close code for invalid or expired credentials; the app doesn't reconnect then. */
export const REFUSED = 4401

/**
 * Attributes of the gateway's own service. `features` and `attributes` are full syncs, which the
 * app requests. Each of the others is reported after every change, with its complete value, such as
 * the list of all scenes, so that all phones show the same. The rooms attribute also contains what
 * has changed.
 */
export const HOUSE_ATTR = {
  rooms: '13',
  security: '28',
  features: '29',
  attributes: '30',
  scenes: '218',
  timers: '225',
  routines: '233',
  tiles: '241',
  floors: '250',
} as const

/**
 * Value of the rooms attribute. `operate` 3: the room `zoneId` was deleted, and its devices have no
 * room now.
 */
export interface RoomsReport {
  operate: 1 | 2 | 3
  zoneId: string
  rooms: unknown[]
}
