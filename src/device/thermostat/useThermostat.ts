import { useService } from '@/app/store'

import { askEndpoint, showFailure } from '../commands'

export interface ThermostatParams {
  devId: string
  epNum: number
  svcId: string
}

/** State and commands for the settings pages of a thermostat; shows an error if a command fails. */
export function useThermostat({ devId, epNum, svcId }: ThermostatParams) {
  const record = useService(devId, epNum)
  async function send(cmdId: string, cmdValue: string) {
    const status = await askEndpoint(devId, epNum, [{ svcId, cmdId, cmdValue }])
    if (status < 0) showFailure(status)
    return status >= 0
  }
  return { record, send }
}
