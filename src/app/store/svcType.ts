/**
 * Types of services (endpoints). The codes are always text. If a new one can be switched, is a
 * curtain or hosts other services, add it to `isSwitchable`, `isCurtain` or `hostsOtherServices`
 * below: the app uses no other group.
 */
export const SvcType = {
  svcSwitch: '1',
  svcSmartLock: '2',
  svcAirConditioner: '3',
  svcFreshAirController: '4',
  svcFloorHeatingController: '5',
  svcInfraredDetector: '6',
  svcDoorWindowDetector: '7',
  svcWaterLeakDetector: '8',
  svcSocket: '9',
  svcTemperatureSensor: '10',
  svcHumiditySensor: '11',
  svcCurtainMotor: '12',
  svcGasDetector: '15',
  svcSmokeDetector: '16',
  svcLightSensor: '19',
  svcCurtainController: '22',
  svcEmergencyBtn: '23',
  svcSceneBtn: '24',
  svcDoorbellBtn: '25',
  svcDimmingBtn: '26',
  svcDualControlBtn: '27',
  svcSwitchRelated: '30',
  svcSoundLightAlarm: '31',
  svcDoorbell: '32',
  svcLockCamera: '33',
  svcFreshAir: '34',
  svcExhaust: '35',
  svcFan: '36',
  svcWaterPump: '37',
  svcMagnetCurtainOpen: '38',
  svcMagnetCurtainClose: '39',
  svcTV: '40',
  svcWaterHeater: '41',
  svcElectricKettle: '42',
  svcAirPurifierDevice: '43',
  svcInfraredCodeLibrary: '44',
  svcLeCameraDevice: '45',
  svcCircuitBreaker: '46',
  svcMechanicalHand: '47',
  svcRepeater: '48',
  svcRobotVacuum: '49',
  svcAVController: '50',
  svcInfraredLearning: '51',
  svcColorLight: '52',
  svcWarmLight: '53',
  svcOutputEndpoint: '54',
  svcYiKangCamera: '55',
  svcSerialTranslator: '56',
  svcSmartScreen: '57',
  svcSerialTranslatorConfig: '58',
  svcInputEndpoint: '59',
  svcRangeHood: '60',
  svcFancyBell: '61',
  svcAlarmClock: '62',
  svcCurtainBinding: '63',
  svcDimmingBinding: '64',
  svcWarmLightBinding: '65',
  svcBackgroundMusic: '68',
  svcCO2Detector: '69',
  svcVOCDetector: '70',
  svcFormaldehydeDetector: '71',
  svcPresenceSensor: '72',
  svcBridge: '74',
  svcAmericanThermostat: '75',
  svcFanHeatingThermostat: '76',
  svcCentralControlBtn: '77',
  svcBindingBtn: '78',
  svcCurtainMotorDevice: '79',
  svcNH3Detector: '80',
  svcH2SDetector: '81',
  svcClothesRack: '82',
  svcBackgroundMusicB8: '83',
  svcXiongmaiCamera: '84',
  svcWarmLightController: '85',
  svcColorLightController: '86',
  svcDoorPhone: '88',
  svcTVRemote: '89',
  svcGateway: '103',
} as const

export type NamedSvcId = (typeof SvcType)[keyof typeof SvcType]

/** Type of a service. Includes codes that occur in some houses but have no name in `SvcType`. */
export type SvcId = NamedSvcId | '18' | '98' | '99' | '100'

/**
 * Creates a type guard for these service types. The guard accepts any value, and returns false for
 * types that this app doesn't know.
 */
export const isOneOf =
  (...types: SvcId[]) =>
  (svcId: unknown): svcId is SvcId =>
    types.includes(svcId as SvcId)

export const isSensor = isOneOf(
  SvcType.svcInfraredDetector,
  SvcType.svcDoorWindowDetector,
  SvcType.svcWaterLeakDetector,
  SvcType.svcTemperatureSensor,
  SvcType.svcHumiditySensor,
  SvcType.svcGasDetector,
  SvcType.svcSmokeDetector,
  SvcType.svcLightSensor,
  SvcType.svcCO2Detector,
  SvcType.svcVOCDetector,
  SvcType.svcFormaldehydeDetector,
  SvcType.svcPresenceSensor,
  SvcType.svcNH3Detector,
  SvcType.svcH2SDetector,
)

export const isController = isOneOf(
  SvcType.svcSwitch,
  SvcType.svcAirConditioner,
  SvcType.svcFreshAirController,
  SvcType.svcFloorHeatingController,
  SvcType.svcSocket,
  SvcType.svcCurtainMotor,
  SvcType.svcCurtainController,
  SvcType.svcDimmingBtn,
  SvcType.svcSwitchRelated,
  SvcType.svcFreshAir,
  SvcType.svcExhaust,
  SvcType.svcFan,
  SvcType.svcWaterPump,
  SvcType.svcTV,
  SvcType.svcWaterHeater,
  SvcType.svcElectricKettle,
  SvcType.svcAirPurifierDevice,
  SvcType.svcCircuitBreaker,
  SvcType.svcMechanicalHand,
  SvcType.svcColorLight,
  SvcType.svcWarmLight,
  SvcType.svcRangeHood,
  SvcType.svcWarmLightController,
  SvcType.svcColorLightController,
)

export const isSecurity = isOneOf(
  SvcType.svcSmartLock,
  SvcType.svcInfraredDetector,
  SvcType.svcDoorWindowDetector,
  SvcType.svcGasDetector,
  SvcType.svcSmokeDetector,
  SvcType.svcEmergencyBtn,
  SvcType.svcSoundLightAlarm,
  SvcType.svcDoorbell,
  SvcType.svcLockCamera,
  SvcType.svcYiKangCamera,
  SvcType.svcXiongmaiCamera,
  SvcType.svcDoorPhone,
)

/**
 * Types of devices that can be switched on and off. A scene that only turns on such devices can be
 * switched off again.
 */
export const isSwitchable = isOneOf(
  SvcType.svcSwitch,
  SvcType.svcSocket,
  SvcType.svcDimmingBtn,
  SvcType.svcFreshAir,
  SvcType.svcExhaust,
  SvcType.svcFan,
  SvcType.svcWaterPump,
  SvcType.svcTV,
  SvcType.svcWaterHeater,
  SvcType.svcElectricKettle,
  SvcType.svcCircuitBreaker,
)

/**
 * Infrared blasters and serial translators. They only pass commands on to other devices, which
 * appear as further endpoints of the blaster or translator.
 */
export const hostsOtherServices = isOneOf(
  SvcType.svcInfraredCodeLibrary,
  SvcType.svcSerialTranslatorConfig,
)

export const isCamera = isOneOf(
  SvcType.svcLockCamera,
  SvcType.svcLeCameraDevice,
  SvcType.svcYiKangCamera,
  SvcType.svcXiongmaiCamera,
)

export const isLight = isOneOf(
  SvcType.svcDimmingBtn,
  SvcType.svcColorLight,
  SvcType.svcWarmLight,
  SvcType.svcDimmingBinding,
  SvcType.svcWarmLightBinding,
  SvcType.svcWarmLightController,
  SvcType.svcColorLightController,
)

export const isCurtain = isOneOf(
  SvcType.svcCurtainMotor,
  SvcType.svcCurtainController,
  SvcType.svcMagnetCurtainOpen,
  SvcType.svcMagnetCurtainClose,
  SvcType.svcCurtainBinding,
  SvcType.svcCurtainMotorDevice,
)
