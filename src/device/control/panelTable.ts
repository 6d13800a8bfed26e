import { type ComponentType } from 'react'

import { SvcType } from '@/app/store/svcType'

import { type ControlViewProps } from '../panelProps'

interface PanelEntry {
  /** Lazy: the panel's module is loaded when the first device of this type is opened. */
  panel(): ComponentType<ControlViewProps>
  /**
   * False if the control sheet only shows this panel when it is opened from a home tile. When it is
   * opened from elsewhere, it shows the settings of the service instead.
   */
  hasControlView?: false
}

const switchPanel = () => require('../panels/onOff/onOffPanel').ZMLightControlModal
const socketPanel = () => require('../panels/onOff/onOffPanel').SocketControlModal
const curtain = () => require('../panels/curtain/curtainPanel').CurtainControlView
const dimmingLight = () => require('../panels/light/lightPanels').DimmingLightView
const tunableWhiteLight = () => require('../panels/light/lightPanels').ZMThermostatCtlNewView
const colourLight = () => require('../panels/light/lightPanels').ZMToningNewView
const armableSensor = () => require('../panels/security/sensorPanels').ZMSecurityView
const alarmInput = () => require('../panels/security/sensorPanels').ArmableSensorView
const siren = () => require('../panels/security/soundPanels').ZMAudibleAlarmModal
const doorbellChime = () => require('../panels/security/soundPanels').DoorbellChimeView
const climateSensor = () => require('../panels/sensors/temperaturePanel').TemperatureSensorView
const lightSensor = () => require('../panels/sensors/lightPanel').LightSensorView
const presenceSensor = () => require('../panels/sensors/presencePanel').ZMPresenceSensorView
const airQuality = () => require('../panels/sensors/airPanels').AirQualityView
const co2 = () => require('../panels/sensors/airPanels').Co2SensorView
const voc = () => require('../panels/sensors/airPanels').VocSensorView
const formaldehyde = () => require('../panels/sensors/airPanels').FormaldehydeSensorView
const ammonia = () => require('../panels/sensors/airPanels').Nh3SensorView
const hydrogenSulphide = () => require('../panels/sensors/airPanels').H2sSensorView
const avScenes = () => require('../panels/avScenes/avScenePanel').AVSceneControlView
const doorbellGateway = () =>
  require('../panels/doorbellGateway/doorbellGatewayPanel').DoorbellGatewayView
const lock = () => require('../panels/lock/lockPanel').LockControlView
const airConditioner = () => require('../panels/climate/panels').AirConditionCtl
const floorHeating = () => require('../panels/climate/panels').ZMFloorHeatingViewNew
const airPurifier = () => require('../panels/climate/panels').AirPurifierControlView
const freshAir = () => require('../panels/climate/panels').FreshAirControlView
const hvacController = () => require('../panels/climate/panels').HvacControllerView
const vacuum = () => require('../panels/appliances/vacuumPanel').ZMSweepRobotModal
const rangeHood = () => require('../panels/appliances/rangeHoodPanel').ZMJDRangehoodView
const dryingRack = () => require('../panels/appliances/dryingRackPanel').DryingRackView
const musicPlayer = () => require('../panels/music/musicPanel').MusicPlayerView
const panelMusic = () => require('../panels/music/musicPanel').PanelMusicPlayerView
const thermostat = () => require('../panels/climate/thermostatPanel').ThermostatControlView
const learnedRemote = () => require('../ir/learnedRemotePanel').IrLearnerView
const televisionRemote = () => require('../ir/televisionPanel').ZMCommonTVCtrlModal
const camera = () => require('@/camera/panel/cameraPanel').CameraPanel
const contactKeys = () => require('../translators/keypads').OutputEndpointView
const serialKeys = () => require('../translators/keypads').SerialTranslatorView

/** Panel for each service type. Register new panels here. */
export const ControlViewTable: Partial<Record<string, PanelEntry>> = {
  [SvcType.svcSwitch]: { panel: switchPanel },
  [SvcType.svcFreshAir]: { panel: switchPanel, hasControlView: false },
  [SvcType.svcExhaust]: { panel: switchPanel, hasControlView: false },
  [SvcType.svcFan]: { panel: switchPanel, hasControlView: false },
  [SvcType.svcWaterPump]: { panel: switchPanel, hasControlView: false },
  [SvcType.svcCircuitBreaker]: { panel: switchPanel },
  [SvcType.svcMechanicalHand]: { panel: switchPanel },
  [SvcType.svcSocket]: { panel: socketPanel },
  [SvcType.svcTV]: { panel: socketPanel, hasControlView: false },
  [SvcType.svcWaterHeater]: { panel: socketPanel, hasControlView: false },
  [SvcType.svcElectricKettle]: { panel: socketPanel, hasControlView: false },
  [SvcType.svcSmartLock]: { panel: lock },
  [SvcType.svcCurtainMotor]: { panel: curtain },
  [SvcType.svcCurtainController]: { panel: curtain },
  [SvcType.svcCurtainMotorDevice]: { panel: curtain },
  [SvcType.svcDimmingBtn]: { panel: dimmingLight },
  [SvcType.svcColorLight]: { panel: dimmingLight },
  [SvcType.svcWarmLight]: { panel: dimmingLight },
  [SvcType.svcWarmLightController]: { panel: tunableWhiteLight },
  [SvcType.svcColorLightController]: { panel: colourLight },
  [SvcType.svcAirConditioner]: { panel: airConditioner },
  [SvcType.svcInfraredDetector]: { panel: armableSensor },
  [SvcType.svcDoorWindowDetector]: { panel: armableSensor },
  [SvcType.svcWaterLeakDetector]: { panel: armableSensor },
  [SvcType.svcGasDetector]: { panel: armableSensor },
  [SvcType.svcSmokeDetector]: { panel: armableSensor },
  [SvcType.svcEmergencyBtn]: { panel: armableSensor },
  [SvcType.svcDoorbellBtn]: { panel: armableSensor },
  [SvcType.svcInputEndpoint]: { panel: alarmInput },
  [SvcType.svcSoundLightAlarm]: { panel: siren },
  [SvcType.svcDoorbell]: { panel: doorbellChime },
  [SvcType.svcTemperatureSensor]: { panel: climateSensor },
  [SvcType.svcHumiditySensor]: { panel: airQuality },
  [SvcType.svcLightSensor]: { panel: lightSensor },
  [SvcType.svcPresenceSensor]: { panel: presenceSensor },
  [SvcType.svcCO2Detector]: { panel: co2 },
  [SvcType.svcVOCDetector]: { panel: voc },
  [SvcType.svcFormaldehydeDetector]: { panel: formaldehyde },
  [SvcType.svcNH3Detector]: { panel: ammonia },
  [SvcType.svcH2SDetector]: { panel: hydrogenSulphide },
  [SvcType.svcAVController]: { panel: avScenes },
  [SvcType.svcFancyBell]: { panel: doorbellGateway },
  [SvcType.svcFreshAirController]: { panel: freshAir },
  [SvcType.svcFloorHeatingController]: { panel: floorHeating },
  [SvcType.svcAirPurifierDevice]: { panel: airPurifier },
  [SvcType.svcRobotVacuum]: { panel: vacuum },
  [SvcType.svcRangeHood]: { panel: rangeHood },
  [SvcType.svcClothesRack]: { panel: dryingRack },
  [SvcType.svcBackgroundMusic]: { panel: musicPlayer },
  [SvcType.svcBackgroundMusicB8]: { panel: panelMusic },
  [SvcType.svcInfraredLearning]: { panel: learnedRemote },
  [SvcType.svcTVRemote]: { panel: televisionRemote },
  [SvcType.svcOutputEndpoint]: { panel: contactKeys },
  [SvcType.svcSerialTranslator]: { panel: serialKeys },
  [SvcType.svcAmericanThermostat]: { panel: thermostat },
  [SvcType.svcFanHeatingThermostat]: { panel: hvacController },
  [SvcType.svcLeCameraDevice]: { panel: camera },
  [SvcType.svcDoorPhone]: { panel: camera },
  [SvcType.svcXiongmaiCamera]: { panel: camera },
  [SvcType.svcYiKangCamera]: { panel: camera },
}

export const hasControlView = (svcId: string) => {
  const entry = ControlViewTable[svcId]
  return !!entry && entry.hasControlView !== false
}
