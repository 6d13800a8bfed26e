import { NO_ANSWER, setDeviceStates, type DeviceCommand } from '@/app/gateway/requests'
import { type SvcRecord } from '@/app/store'

import { isOnline, showRequestFailed } from '../../commands'
import { setAttributes, useOptimisticRecords } from '../../optimisticRecords'

/** Id of a command to a light → attribute that the command changes. */
const attributes: Record<string, `attrId${number}`> = {
  4: 'attrId2',
  5: 'attrId3',
  15: 'attrId8',
  16: 'attrId9',
}

/**
 * Sends commands to several lights at once. The returned `lights` contain optimistic values,
 * because the lights report their new states one after another.
 */
export function useLights(reported: SvcRecord[]) {
  const lights = reported.map(useOptimisticRecords())

  function set(commands: DeviceCommand[]) {
    // Skip offline lights: they report nothing, so an optimistic value would be shown until its
    // timeout.
    const outcomes = commands
      .filter(({ devId, endpoint }) =>
        reported.some((one) => one.devId === devId && one.ep === endpoint && isOnline(one)),
      )
      .map(
        ({ devId, endpoint: ep, cmdId, cmdValue }) =>
          [{ devId, ep }, { [attributes[cmdId]!]: cmdValue }] as const,
      )
    void setAttributes(outcomes, async () => {
      const [{ status }] = await setDeviceStates(commands)
      if (status === NO_ANSWER) showRequestFailed()
      return status >= 0
    })
  }
  return { lights, set }
}
