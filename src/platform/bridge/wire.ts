import { type BridgeEventName, type BridgeEvents, type LinkType } from './types'

/**
 * What travels over the WebSocket between the app and the simulated home, as JSON text. The first
 * frame is the greeting; nothing else is answered before it was accepted.
 */
export interface LinkGreeting {
  link: LinkType
  gwId: string
  /** WAN: the broker account that the cloud handed out at sign-in. */
  user?: string
  password?: string
  /** LAN: the member of the house who knocks, and the token of his sign-in. */
  uid?: string
  token?: string
}

/**
 * The items of an operation are its list, or its arguments in order where it takes several; task
 * operations go to the main gateway. Where the app waits for a mere code, the answer is that code.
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
  /** An operation of another maker's library: its name, then its arguments. */
  | 'library'

export type ClientFrame =
  | { id: number; greet: LinkGreeting }
  | { id: number; operation: LinkOperation; devId: string; items: unknown[] }
  /** Any answer will do. */
  | { id: number; isAlive: true }

export type ServerFrame =
  | { id: number; result: unknown }
  | { id: number; error: string }
  /** It takes its time; the answer follows in a frame of its own. */
  | { id: number; later: true }
  | { [E in BridgeEventName]: { event: E; payload: BridgeEvents[E] } }[BridgeEventName]

/** Closes a link whose credentials are not (or no longer) good; the phone doesn't try them again. */
export const REFUSED = 4401

/**
 * Attributes of the gateway's house service that carry a whole list of the house after each change,
 * so that every phone shows the same home. Rooms come with what happened to them.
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

/** Value of the rooms attribute; `operate` 3: `zoneId` was removed and its devices have no room now. */
export interface RoomsReport {
  operate: 1 | 2 | 3
  zoneId: string
  rooms: unknown[]
}
