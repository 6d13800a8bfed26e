/*
 * Collects the service types of all device modules in one list and makes them available by their
 * service id. `known` is turned into the map `serviceTypes` once, when the module loads;
 * `serviceType` looks up single types in it, and the tests go through the whole map.
 */
import { alarmInput, alarmSensors, presenceSensor, siren } from './alarmSensors'
import { airPurifier, dryingRack, rangeHood, robotVacuum } from './appliances'
import { bindingButtons, doorbellButton, groupButton, sceneButton } from './bindings'
import { cloudCamera, doorPhone, lockCamera, networkCamera, videoDoorbell } from './cameras'
import { airConditioner, floorHeating, freshAir, heatingController, thermostat } from './climate'
import { colourController, colourLight, twoChannelLight, warmthLight } from './colourLights'
import { blindMotor, curtain, curtainController } from './curtains'
import { dimmer } from './dimmer'
import { airQualitySensor, climateSensor, gasReadings, lightSensor } from './environmentSensors'
import { house, lightBridge, repeater, unlistedDevice, unsupportedDevice, wallPanel } from './house'
import { lock } from './lock'
import { musicPlayer, panelMusic } from './music'
import {
  infraredBlaster,
  learnedRemote,
  relayTranslator,
  serialPort,
  serialTranslator,
  televisionRemote,
} from './remotes'
import { type ServiceType } from './serviceType'
import { alarmClock, avController, chime, doorbellGateway } from './sound'
import { circuitBreaker, plainSwitches, socket, switchService } from './switches'

/**
 * A new type must be added here, or `serviceType` throws for its id. The inner arrays only group
 * related types and are spread into one flat list.
 */
const known: ServiceType[] = [
  ...[house, wallPanel, lightBridge, repeater, unlistedDevice, unsupportedDevice],
  ...[lock, lockCamera, cloudCamera, doorPhone, networkCamera, videoDoorbell],
  ...[switchService, socket, circuitBreaker, ...plainSwitches],
  ...[dimmer, colourLight, warmthLight, twoChannelLight, colourController],
  ...[curtain, curtainController, blindMotor],
  ...[airConditioner, freshAir, floorHeating, thermostat, heatingController],
  ...[...alarmSensors, alarmInput, siren, presenceSensor],
  ...[climateSensor, lightSensor, airQualitySensor, ...gasReadings],
  ...[...bindingButtons, sceneButton, doorbellButton, groupButton],
  ...[airPurifier, robotVacuum, rangeHood, dryingRack],
  ...[musicPlayer, panelMusic, avController, chime, doorbellGateway, alarmClock],
  ...[learnedRemote, infraredBlaster, televisionRemote],
  ...[relayTranslator, serialTranslator, serialPort],
]

/**
 * Ids must be unique: of two types with the same `svcId`, the map would keep only the later one,
 * without an error.
 */
export const serviceTypes: ReadonlyMap<string, ServiceType> = new Map(
  known.map((type) => [type.svcId, type]),
)

export function serviceType(svcId: string): ServiceType {
  const type = serviceTypes.get(svcId)
  // Fails at once with the id in the message, so callers get a type and don't have to handle
  // undefined.
  if (!type) throw new Error(`There is no service type ${svcId}.`)
  return type
}
