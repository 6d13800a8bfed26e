import { askDevices, NO_ANSWER, type DeviceCommand } from '@/app/gateway/requests'
import { sevKey, type SvcRecord } from '@/app/store'
import { useWishes } from '@/ui'

import { tellTimeout } from '../../commands'

/** What each command to a light sets. */
const attributes: Record<string, `attrId${number}`> = {
  4: 'attrId2',
  5: 'attrId3',
  15: 'attrId8',
  16: 'attrId9',
}

const levelsOf = (light: SvcRecord) =>
  Object.values(attributes).map((name) => ({
    name,
    key: `${sevKey(light.devId, light.ep)} ${name}`,
  }))

/**
 * Lights that are set together. They answer one by one; until then each has what it was set to last.
 */
export function useLights(reported: SvcRecord[]) {
  const { shown, wish } = useWishes<Record<string, unknown>>(
    Object.fromEntries(
      reported.flatMap((light) => levelsOf(light).map(({ name, key }) => [key, light[name]])),
    ),
  )
  const lights = reported.map((light) => ({
    ...light,
    ...Object.fromEntries(levelsOf(light).map(({ name, key }) => [name, shown[key]])),
  }))

  function set(commands: DeviceCommand[]) {
    const levels = commands.map(({ devId, endpoint, cmdId, cmdValue }) => [
      `${sevKey(devId, endpoint)} ${attributes[cmdId]}`,
      cmdValue,
    ])
    void wish(Object.fromEntries(levels), async () => {
      const [{ status }] = await askDevices(commands)
      if (status === NO_ANSWER) tellTimeout()
      return status >= 0
    })
  }
  return { lights, set }
}
