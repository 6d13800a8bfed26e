import { type Gateway } from '../gateway/gateway'

/**
 * Returns a function that sends commands to the house as this user. The function throws if the
 * gateway rejects a command.
 */
export function houseCommander(gateway: Gateway, uid: string, name: string) {
  const caller = { uid, name, tell: () => undefined }
  return (cmdId: string, cmdValue: unknown) => {
    const command = { endpoint: 1, svcId: '103', cmdId, cmdValue }
    const status = gateway.commands(gateway.gwId, [command], caller).info[0]?.status
    if (status !== 0) throw new Error(`The home refused command ${cmdId}: ${status}.`)
  }
}
