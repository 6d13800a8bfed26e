import { type Caller, type Gateway } from './gateway'

/**
 * A command to the house service of the main gateway or, as `devId` tells, of another gateway in the
 * house. Status 0 and no content where it returns nothing; a refusal is thrown.
 */
export type HouseCommand = (
  value: unknown,
  gateway: Gateway,
  caller: Caller,
  devId: string,
) => { status?: number; content?: unknown } | void
