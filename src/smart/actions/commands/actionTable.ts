import { SvcType, type SvcId } from '@/app/store/svcType'

import { type ActionType } from './actionType'
import * as choices from './choices'
import * as climate from './climate'
import { dimmer, lamp } from './lights'
import { musicHost, musicPlayer } from './music'
import { rangeHood } from './rangeHood'
import * as tiles from './tiles'

/** Actions that tasks can run, by service type. To support another type, add it here. */
export const actionTable: Partial<Record<SvcId, ActionType>> = {
  [SvcType.svcSwitch]: choices.switched,
  [SvcType.svcSocket]: choices.switched,
  [SvcType.svcFreshAir]: choices.switched,
  [SvcType.svcExhaust]: choices.switched,
  [SvcType.svcFan]: choices.switched,
  [SvcType.svcWaterPump]: choices.switched,
  [SvcType.svcTV]: choices.switched,
  [SvcType.svcWaterHeater]: choices.switched,
  [SvcType.svcElectricKettle]: choices.switched,
  [SvcType.svcCircuitBreaker]: choices.switched,
  [SvcType.svcMechanicalHand]: choices.mechanicalHand,
  [SvcType.svcInfraredDetector]: choices.arming,
  [SvcType.svcDoorWindowDetector]: choices.arming,
  [SvcType.svcCurtainMotor]: choices.curtain,
  [SvcType.svcCurtainMotorDevice]: choices.curtain,
  [SvcType.svcCurtainController]: choices.curtainController,
  [SvcType.svcDimmingBtn]: dimmer,
  [SvcType.svcColorLight]: lamp,
  [SvcType.svcWarmLight]: lamp,
  [SvcType.svcWarmLightController]: lamp,
  [SvcType.svcColorLightController]: lamp,
  [SvcType.svcAirConditioner]: climate.airConditioner,
  [SvcType.svcFanHeatingThermostat]: climate.heatingUnit,
  [SvcType.svcAmericanThermostat]: climate.thermostat,
  [SvcType.svcFloorHeatingController]: climate.floorHeating,
  [SvcType.svcFreshAirController]: climate.freshAir,
  [SvcType.svcAirPurifierDevice]: climate.purifier,
  [SvcType.svcSmartLock]: choices.lock,
  [SvcType.svcLeCameraDevice]: choices.camera,
  [SvcType.svcSoundLightAlarm]: choices.siren,
  [SvcType.svcDoorbell]: choices.doorbell,
  [SvcType.svcFancyBell]: tiles.doorbellGateway,
  [SvcType.svcInfraredLearning]: tiles.remoteKeys(SvcType.svcInfraredLearning),
  [SvcType.svcOutputEndpoint]: tiles.remoteKeys(SvcType.svcOutputEndpoint),
  [SvcType.svcSerialTranslator]: tiles.remoteKeys(SvcType.svcSerialTranslator),
  [SvcType.svcAVController]: choices.avController,
  [SvcType.svcBackgroundMusic]: musicPlayer,
  [SvcType.svcBackgroundMusicB8]: musicHost,
  [SvcType.svcRobotVacuum]: choices.vacuum,
  [SvcType.svcRangeHood]: rangeHood,
  [SvcType.svcClothesRack]: choices.dryingRack,
}
