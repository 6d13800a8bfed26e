import { type Caller, type Gateway } from './gateway'

/**
 * Handler of a command to the house service of a gateway. `devId` is the id of this gateway: the
 * main gateway, or another gateway in the house. Returns status (default: 0) and content of the
 * reply, or throws a `Refusal`.
 */
export type HouseCommand = (
  value: unknown,
  gateway: Gateway,
  caller: Caller,
  devId: string,
) => { status?: number; content?: unknown } | void
