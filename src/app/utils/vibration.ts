import { storage } from '@/platform/storage'
import { vibrate } from '@/platform/vibration'

const SETTING = 'App_Vibration'

/** User setting for haptic feedback; on by default. */
export const vibrationSetting = {
  async isOn(ifBroken = true): Promise<boolean> {
    try {
      return JSON.parse((await storage.get(SETTING)) ?? 'true') === true
    } catch {
      return ifBroken
    }
  },
  set: (isOn: boolean) => storage.set(SETTING, JSON.stringify(isOn)),
}

/** Haptic feedback for a command, unless it is turned off in the settings. */
export async function makeVibration() {
  if (await vibrationSetting.isOn(false)) vibrate()
}
