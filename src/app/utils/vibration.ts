import { storage } from '@/platform/storage'
import { vibrate } from '@/platform/vibration'

const SETTING = 'App_Vibration'

/** Lets the user feel that a command was taken, unless the settings say no. */
export async function makeVibration() {
  try {
    const isWanted = JSON.parse((await storage.get(SETTING)) ?? 'true')
    if (isWanted) vibrate()
  } catch {
    // A setting that can't be read counts as off.
  }
}
