import { SvcType } from '../../../src/app/store/svcType'
import { type PictureTable } from '../picture'
import { stateFace, type Look } from '../parts/state'
import { serviceSymbols } from '../services'
import { cameraControls } from './stateCamera'
import { climate } from './stateClimate'
import { guides } from './stateGuides'
import { lamps } from './stateLamps'

/** Service type of a sensor → states for which its panel has a large picture. */
const sensors: Record<string, readonly Look[]> = {
  [SvcType.svcInfraredDetector]: ['alarm', 'normal', 'offline', 'warning'],
  [SvcType.svcDoorWindowDetector]: ['alarm', 'normal', 'offline', 'warning'],
  [SvcType.svcWaterLeakDetector]: ['alarm', 'normal', 'offline'],
  [SvcType.svcGasDetector]: ['alarm', 'normal', 'offline'],
  [SvcType.svcSmokeDetector]: ['alarm', 'normal', 'offline'],
  [SvcType.svcEmergencyBtn]: ['alarm', 'normal', 'offline'],
  [SvcType.svcDoorbellBtn]: ['alarm', 'normal', 'offline'],
  [SvcType.svcSoundLightAlarm]: ['alarm', 'normal', 'offline'],
}

/**
 * Symbol of a sensor. Door sensors have another one while the door is open: that is an alarm if the
 * sensor is armed, and otherwise a warning.
 */
const symbolOf = (service: string, look: Look) =>
  service === '7' && (look === 'alarm' || look === 'warning')
    ? 'own:doorSensorOpen'
    : (serviceSymbols[service] ?? 'shield')

const faces: PictureTable = Object.fromEntries(
  Object.entries(sensors).flatMap(([service, looks]) =>
    looks.map((look) => [
      `device_state_${service}_${look}`,
      stateFace(symbolOf(service, look), look),
    ]),
  ),
)

const doorSize = 175

export const deviceStateImg: PictureTable = {
  ...lamps,
  ...climate,
  ...cameraControls,
  ...guides,
  ...faces,
  device_state_31_alarm2: stateFace('own:siren', 'alarm', 200, 'fire'),
  device_state_59_disarmed: stateFace('door', 'offline', doorSize),
  device_state_59_open_normal: stateFace('door-open', 'normal', doorSize),
  device_state_59_open_alarm: stateFace('door-open', 'alarm', doorSize),
  device_state_59_close_normal: stateFace('door', 'normal', doorSize),
  device_state_59_close_alarm: stateFace('door', 'alarm', doorSize),
}
