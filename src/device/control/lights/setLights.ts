import { askDevices, type DeviceCommand } from '@/app/gateway/requests'

/** Sets the lights; true once the gateway has agreed. */
export async function setLights(commands: DeviceCommand[]): Promise<boolean> {
  const [{ status }] = await askDevices(commands)
  return status >= 0
}
