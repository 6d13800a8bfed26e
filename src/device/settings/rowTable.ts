/*
 * Maps service types to functions that return their setting rows. An entry calls a loader, and the
 * loader calls require, so importing this table loads none of the files named in the loaders; only
 * the re-exported general rows load at once. Later calls get the same module from the module
 * cache. The table is Partial, so callers must handle a type without an entry.
 */
import { SvcType, type SvcId } from '@/app/store/svcType'

import { type SettingRow } from './settingRow'

export { general } from './rows/general'

/**
 * The require calls sit inside functions because an import at the top would load the files at
 * once. In TypeScript, a plain require returns any, so the compiler doesn't notice a misspelt
 * export in the table below; the entry would return undefined at run time.
 */
const alarms = () => require('./rows/alarmClock')
const bells = () => require('./rows/bells')
const bindings = () => require('./rows/bindings')
const cameras = () => require('./rows/cameras')
const climate = () => require('./rows/climate')
const curtains = () => require('./rows/curtains')
const heating = () => require('./rows/heating')
const hubs = () => require('./rows/hubs')
const locks = () => require('./rows/locks')
const outlets = () => require('./rows/outlets')
const sensors = () => require('./rows/sensors')
const translators = () => require('./rows/translators')

/**
 * Setting rows of each service type, from top to bottom. Lazy: a file is loaded with the first
 * device that needs it.
 */
export const rowTable: Partial<Record<SvcId, () => SettingRow[]>> = {
  [SvcType.svcSwitch]: () => outlets().meteringSwitch,
  [SvcType.svcSocket]: () => outlets().socket,
  [SvcType.svcCircuitBreaker]: () => outlets().circuitBreaker,
  [SvcType.svcWarmLightController]: () => outlets().warmLight,
  [SvcType.svcColorLightController]: () => outlets().colourLight,

  [SvcType.svcAirConditioner]: () => climate().airConditioner,
  [SvcType.svcAmericanThermostat]: () => climate().thermostat,
  [SvcType.svcAirPurifierDevice]: () => climate().airPurifier,
  [SvcType.svcClothesRack]: () => climate().dryingRack,
  // Heating has its own loader, so these two entries don't call the climate one.
  [SvcType.svcFloorHeatingController]: () => heating().floorHeating,
  [SvcType.svcFanHeatingThermostat]: () => heating().fanHeating,

  [SvcType.svcCurtainMotor]: () => curtains().curtainMotor,
  [SvcType.svcCurtainController]: () => curtains().curtainController,
  [SvcType.svcCurtainMotorDevice]: () => curtains().motorWithLimits,

  [SvcType.svcPresenceSensor]: () => sensors().presence,
  [SvcType.svcLightSensor]: () => sensors().light,
  [SvcType.svcInputEndpoint]: () => translators().contactInput,
  [SvcType.svcOutputEndpoint]: () => translators().contactOutput,
  [SvcType.svcSerialTranslatorConfig]: () => translators().serialPort,
  [SvcType.svcInfraredCodeLibrary]: () => translators().infrared,

  [SvcType.svcSmartLock]: () => locks().lock,
  [SvcType.svcLeCameraDevice]: () => cameras().cloudCamera,
  [SvcType.svcLockCamera]: () => cameras().lockCamera,
  [SvcType.svcYiKangCamera]: () => cameras().videoDoorbell,
  [SvcType.svcDoorbell]: () => bells().doorbell,
  [SvcType.svcAlarmClock]: () => alarms().alarmClock,

  [SvcType.svcSceneBtn]: () => bindings().sceneButton,
  [SvcType.svcDoorbellBtn]: () => bindings().deviceButton,
  [SvcType.svcDualControlBtn]: () => bindings().switchButton,
  // Shares its rows with svcDualControlBtn, so an edit to switchButton affects both types.
  [SvcType.svcCurtainBinding]: () => bindings().switchButton,
  // The deviceButton rows serve four types: this one, svcDoorbellBtn, svcWarmLightBinding and
  // svcBindingBtn. A row meant for just one of them needs its own list.
  [SvcType.svcDimmingBinding]: () => bindings().deviceButton,
  [SvcType.svcWarmLightBinding]: () => bindings().deviceButton,
  [SvcType.svcBindingBtn]: () => bindings().deviceButton,
  [SvcType.svcMagnetCurtainOpen]: () => bindings().curtainButton,
  [SvcType.svcMagnetCurtainClose]: () => bindings().curtainButton,
  // Unlike the button types above, this one takes its rows from the hubs file.
  [SvcType.svcCentralControlBtn]: () => hubs().groupButton,

  [SvcType.svcRepeater]: () => hubs().repeater,
  [SvcType.svcBridge]: () => hubs().lightBridge,
  [SvcType.svcBackgroundMusicB8]: () => hubs().panelMusic,
  [SvcType.svcSmartScreen]: () => hubs().wallPanel,
}
