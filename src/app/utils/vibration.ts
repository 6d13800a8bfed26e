import { storage } from '@/platform/storage'
import { vibrate } from '@/platform/vibration'

const SETTING = 'App_Vibration'

/** Whether the phone lets the user feel what he does; it does until he says no. */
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

/** Lets the user feel that a command was taken, unless the settings say no. */
export async function makeVibration() {
  if (await vibrationSetting.isOn(false)) vibrate()
}
