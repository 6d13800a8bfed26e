/*
 * Maps command ids of the house service to handlers, which `Gateway.command` looks up by `cmdId`
 * and runs. A handler that returns nothing gives status 0, and a thrown `Refusal` becomes the
 * status of the reply.
 */
import { type SvcCmd } from '../../src/platform/bridge/types'
import { Refusal } from '../refusal'
import { taskCommands } from '../tasks/commands'
import { asList, asRecord, asText } from '../values'
import { refused } from './codes'
import { type HouseCommand } from './houseCommand'
import { maintenanceCommands } from './maintenance'
import { roomCommands } from './rooms'
import { syncAttributes, syncFeatures } from './sync'
import { tileCommands } from './tiles'

/** Runs a list of commands; a rejected one doesn't stop the others. */
const batch: HouseCommand = (value, gateway, caller) => {
  for (const item of asList(value)) {
    const { devId, endpoint, svcId, cmdId, cmdValue } = asRecord(item)
    const command: SvcCmd = {
      endpoint: Number(endpoint),
      svcId: asText(svcId),
      cmdId: asText(cmdId),
      cmdValue,
    }
    // The reply is dropped: `commands` turns a `Refusal` into a status instead of throwing it, so
    // the loop goes on and the batch itself answers 0 even if an item was refused.
    gateway.commands(asText(devId), [command], caller)
  }
}

const findDevice: HouseCommand = (value, gateway) => {
  const { devId, endpoint } = asRecord(value)
  if (!gateway.service(asText(devId), Number(endpoint))) throw new Refusal(refused.unknownDevice)
}

export const houseCommands: Record<string, HouseCommand> = {
  ...roomCommands,
  ...tileCommands,
  ...taskCommands,
  ...maintenanceCommands,
  46: batch,
  48: findDevice,
  57: syncFeatures,
  58: syncAttributes,
}
