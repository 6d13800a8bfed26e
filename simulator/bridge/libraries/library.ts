import { setTimeout } from 'node:timers/promises'

import { type Caller, type Gateway } from '../../gateway/gateway'
import { type World } from '../../world'

/** Who calls an operation, and from where. */
export interface CallContext extends Caller {
  world: World
  /** To the other phones that show the house. */
  tellOthers: Caller['tell']
  /** The house that the phone shows; new users have none. */
  gateway?: Gateway
}

/** What the operations of a library do; a promise takes longer than phones wait for an answer. */
export type Library<Operations> = {
  [Name in keyof Operations]?: (args: unknown[], around: CallContext) => unknown
}

/** Ends with the process, as nobody waits for it then. An error rejects the promise, not the whole simulator. */
export const after = <Result>(seconds: number, result: () => Result) =>
  setTimeout(seconds * 1000, undefined, { ref: false }).then(result)
