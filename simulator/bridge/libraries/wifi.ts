import { letsIn } from '../../networks'
import { type World } from '../../world'

/** A new device tries the network that it was told of; with a wrong password the cloud never sees it. */
export function setUp(world: World, deviceId: string, ssid: string, password: string): boolean {
  const isIn = letsIn(ssid, password)
  world.settingUp.set(deviceId, isIn ? Date.now() : Infinity)
  return isIn
}
