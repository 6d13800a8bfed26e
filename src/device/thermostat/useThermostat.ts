import { useService } from '@/app/store'

import { sendCommands, tellTimeout } from '../commands'

export interface ThermostatParams {
  devId: string
  epNum: number
  svcId: string
}

/** A thermostat on one of its setting pages; a refusal is told. */
export function useThermostat({ devId, epNum, svcId }: ThermostatParams) {
  const record = useService(devId, epNum)
  async function send(cmdId: string, cmdValue: string) {
    const isAccepted = await sendCommands(devId, epNum, [{ svcId, cmdId, cmdValue }])
    if (!isAccepted) tellTimeout()
    return isAccepted
  }
  return { record, send }
}
