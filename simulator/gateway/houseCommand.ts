import { type Caller, type Gateway } from './gateway'

/**
 * Handler of a command to the house service of the main gateway or, by `devId`, of another gateway
 * in the house. Returns the reply's content (status 0), or throws a `Refusal`.
 */
export type HouseCommand = (
  value: unknown,
  gateway: Gateway,
  caller: Caller,
  devId: string,
) => { status?: number; content?: unknown } | void
