import { type SvcRecord } from '@/app/store'
import { SvcType, type SvcId } from '@/app/store/svcType'
import { lan_str, withUnit } from '@/i18n'
import { findPicture } from '@/ui'

import { songOf } from '../../panels/music/players'
import { airConditionerMode, fanSpeed, hasTargetTemperature } from '../../words'

export interface ServiceState {
  text: string
  /** True while the device is on, open or running: its row is then highlighted. */
  isActive?: boolean
  /** Icon of an armable sensor: disarmed, armed or alarm. */
  sign?: ReturnType<typeof findPicture>
}

type Describe = (record: SvcRecord) => ServiceState

const sign = (name: string) => findPicture('homeView', `tile_scvlist_safe_${name}`)

const onOff: Describe = ({ attrId1 }) =>
  attrId1 === '1'
    ? { text: lan_str('smart_pened'), isActive: true }
    : { text: lan_str('home_closed') }

const valve: Describe = ({ attrId1 }) =>
  attrId1 === '1'
    ? { text: lan_str('device_valve_opened'), isActive: true }
    : { text: lan_str('device_valve_closed') }

const whenOn =
  (describe: (record: SvcRecord) => string): Describe =>
  (record) =>
    record.attrId1 === '1'
      ? { text: describe(record), isActive: true }
      : { text: lan_str('device_closed') }

const airConditioner = whenOn(({ attrId2, attrId3 }) => {
  const degrees = hasTargetTemperature(attrId2) ? withUnit(String(attrId3 ?? '--'), '℃') : ''
  return `${airConditionerMode(attrId2)} ${degrees}`.trim()
})

const lock: Describe = ({ attrId1 }) =>
  attrId1 === '0'
    ? { text: lan_str('smartlock_locked') }
    : { text: lan_str('smartlock_opend'), isActive: true }

const curtain: Describe = ({ attrId2 }) => {
  if (attrId2 === '0') return { text: lan_str('device_closed_2') }
  if (attrId2 === '100') return { text: lan_str('home_opened_2'), isActive: true }
  return {
    text: `${lan_str('smart_pull_open')} ${withUnit(String(attrId2 ?? '--'), '%')}`,
    isActive: true,
  }
}

const music: Describe = (record) =>
  record.attrId1 === '1'
    ? { text: songOf(record).name, isActive: true }
    : { text: lan_str('smart_music_stop') }

const armableSensor: Describe = ({ attrId1, attrId2 }) => {
  if (attrId2 === '0') return { text: lan_str('device_disarmed'), sign: sign('unsafe') }
  if (attrId1 === '0') return { text: lan_str('device_security_ing'), sign: sign('right') }
  if (attrId1 === '1') return { text: lan_str('device_with_alarm'), sign: sign('warning') }
  return { text: '' }
}

const table: Partial<Record<string, Describe>> = {
  [SvcType.svcAirConditioner]: airConditioner,
  [SvcType.svcFreshAirController]: whenOn(({ attrId3, attrId3Range }) =>
    fanSpeed(attrId3, attrId3Range),
  ),
  [SvcType.svcFloorHeatingController]: whenOn(({ attrId3 }) =>
    withUnit(String(attrId3 ?? '--'), '℃'),
  ),
  [SvcType.svcSmartLock]: lock,
  [SvcType.svcMechanicalHand]: valve,
  [SvcType.svcCurtainMotor]: curtain,
  [SvcType.svcCurtainMotorDevice]: curtain,
  [SvcType.svcBackgroundMusic]: music,
  [SvcType.svcBackgroundMusicB8]: music,
  [SvcType.svcCurtainController]: () => ({ text: lan_str('home_curtain_hint') }),
}
const switched: SvcId[] = [
  SvcType.svcSwitch,
  SvcType.svcSwitchRelated,
  SvcType.svcDimmingBtn,
  SvcType.svcSocket,
  SvcType.svcFreshAir,
  SvcType.svcExhaust,
  SvcType.svcFan,
  SvcType.svcWaterPump,
  SvcType.svcTV,
  SvcType.svcWaterHeater,
  SvcType.svcElectricKettle,
  SvcType.svcColorLight,
  SvcType.svcWarmLight,
  SvcType.svcRangeHood,
  SvcType.svcAmericanThermostat,
  SvcType.svcFanHeatingThermostat,
  SvcType.svcWarmLightController,
  SvcType.svcColorLightController,
]
const armableSensors: SvcId[] = [
  SvcType.svcInfraredDetector,
  SvcType.svcDoorWindowDetector,
  SvcType.svcWaterLeakDetector,
  SvcType.svcGasDetector,
  SvcType.svcSmokeDetector,
  SvcType.svcEmergencyBtn,
]
for (const type of switched) table[type] = onOff
for (const type of armableSensors) table[type] = armableSensor

/** Short state text of a device, shown below its name. */
export function getStateDes(record: SvcRecord): ServiceState {
  const state = table[record.svcId]?.(record) ?? { text: '' }
  return record.state === '0' ? { ...state, text: lan_str('smartlock_offline') } : state
}

const brightness: Partial<Record<string, (record: SvcRecord) => number>> = {
  [SvcType.svcDimmingBtn]: ({ attrId2 }) => Number(attrId2) / 100,
  [SvcType.svcColorLight]: ({ attrId2 }) => Number(attrId2) / 255,
  [SvcType.svcWarmLight]: ({ attrId2 }) => Number(attrId2) / 255,
  [SvcType.svcColorLightController]: ({ attrId9 }) => Number(attrId9) / 100,
}

/** Brightness from 0 to 1; 0 for devices without one. */
export const brightnessOf = (record: SvcRecord) =>
  Math.min(1, Math.max(0, brightness[record.svcId]?.(record) || 0))
