import { letsIn } from '../../networks'
import { type World } from '../../world'

/**
 * A new device connects to the Wi-Fi with these credentials; with a wrong password it never gets
 * online.
 */
export function setUp(world: World, deviceId: string, ssid: string, password: string): boolean {
  const isIn = letsIn(ssid, password)
  world.settingUp.set(deviceId, isIn ? Date.now() : Infinity)
  return isIn
}
