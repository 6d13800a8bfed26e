import { setTimeout } from 'node:timers/promises'

import { type Caller, type Gateway } from '../../gateway/gateway'
import { type World } from '../../world'

/** Context of an SDK call: the user who calls, the user's house, and functions to send events. */
export interface CallContext extends Caller {
  world: World
  /** Sends an event to the other phones that show this house. */
  tellOthers: Caller['tell']
  /** The user's current house; undefined for new users. */
  gateway?: Gateway
}

/**
 * The operations of a vendor SDK. An operation that returns a promise may take longer than the
 * usual request timeout.
 */
export type Library<Operations> = {
  [Name in keyof Operations]?: (args: unknown[], context: CallContext) => unknown
}

/**
 * Returns the result after a delay. The timer doesn't keep the process alive, and an error rejects
 * the promise instead of crashing the simulator.
 */
export const after = <Result>(seconds: number, result: () => Result) =>
  setTimeout(seconds * 1000, undefined, { ref: false }).then(result)
