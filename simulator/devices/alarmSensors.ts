/*
 * Describes alarm sensors, an alarm input, a siren and a presence sensor as data: their
 * attributes, the commands that change these, and the codes of the messages they cause.
 * `burglarSensor` extends what `alarmSensor` builds, and the other devices are written out in
 * full. Attributes and commands are numbered separately: `valueTo` names the attribute that
 * receives a command's value, while `assigns` holds fixed values. A key such as "1=1" in
 * `messageCodes` pairs an attribute with its value.
 */
import { isOneOf, SvcType } from '../../src/app/store/svcType'
import { type ServiceType } from './serviceType'

/**
 * This object and `armed` are shared by several devices, so a change here affects all of them.
 */
const quiet = { name: 'alarm', start: '0', range: '0|1' }
const armed = { name: 'armed', start: '1', range: '0|1' }

/** Sensors with a single alarm state. */
function alarmSensor(svcId: string, name: string, devType: string, alarm: string): ServiceType {
  return {
    svcId,
    name,
    category: 8,
    devType,
    attributes: { 1: quiet },
    commands: {},
    messageCodes: { '1=1': alarm },
  }
}

/**
 * Has to agree with the entries built by `burglarSensor` below. The alarm contact isn't included,
 * although it can be armed as well.
 */
export const isBurglarSensor = isOneOf(SvcType.svcInfraredDetector, SvcType.svcDoorWindowDetector)

/** Sensors against burglars, which raise no alarm while they are disarmed. */
function burglarSensor(svcId: string, name: string, devType: string, alarm: string): ServiceType {
  // Attribute 1 and its alarm message come from the plain sensor. The spread of `messageCodes`
  // keeps that message beside the two for arming ("2=1") and disarming ("2=0"); without it, the
  // new object would replace it.
  const sensor = alarmSensor(svcId, name, devType, alarm)
  return {
    ...sensor,
    attributes: { 1: quiet, 2: armed },
    commands: { 1: { valueTo: '2' } },
    messageCodes: { ...sensor.messageCodes, '2=1': '010012', '2=0': '010022' },
  }
}

export const alarmSensors: ServiceType[] = [
  burglarSensor(SvcType.svcInfraredDetector, 'Motion sensor', 'Ea', '010031'),
  burglarSensor(SvcType.svcDoorWindowDetector, 'Door sensor', 'Eb', '010011'),
  alarmSensor(SvcType.svcWaterLeakDetector, 'Water sensor', 'Ec', '010041'),
  alarmSensor(SvcType.svcGasDetector, 'Gas sensor', 'Ed', '010051'),
  alarmSensor(SvcType.svcSmokeDetector, 'Smoke sensor', 'Ee', '010061'),
  alarmSensor(SvcType.svcEmergencyBtn, 'Emergency button', 'Ef', '010071'),
]

/** Input for the alarm contact of another system. */
export const alarmInput: ServiceType = {
  svcId: SvcType.svcInputEndpoint,
  name: 'Alarm contact',
  category: 8,
  devType: 'Eg',
  attributes: {
    1: { name: 'open', start: '0', range: '0|1' },
    2: quiet,
    3: armed,
  },
  commands: { 1: { valueTo: '1' }, 2: { valueTo: '3' } },
  messageCodes: { '2=1': '010081' },
}

/**
 * Command 1 silences the siren whatever value is sent, while command 2 sets the state to the value
 * it receives.
 */
export const siren: ServiceType = {
  svcId: SvcType.svcSoundLightAlarm,
  name: 'Siren',
  category: 8,
  devType: 'Eh',
  attributes: { 1: { name: 'sounds', start: '0', range: '0|1|2' } },
  commands: { 1: { assigns: { 1: '0' } }, 2: { valueTo: '1' } },
}

/**
 * Attributes 4 and 5 are readings and have no command. That is why the numbers diverge after
 * command 3: command 4 writes attribute 6, and so on up to command 8 for attribute 10.
 */
export const presenceSensor: ServiceType = {
  svcId: SvcType.svcPresenceSensor,
  name: 'Presence sensor',
  category: 8,
  devType: 'Fg',
  attributes: {
    1: { name: 'light', start: '0', range: '0|1' },
    2: { name: 'detects up to, in %', start: '75', range: '0|25|50|75|100' },
    3: { name: 'seconds until nobody is there', start: '30', range: '0~3600' },
    4: { name: 'movement', start: '0', range: '0|1|2|3|4' },
    5: { name: 'somebody is there', start: '0', range: '0|1' },
    6: { name: 'range for movement in cm', start: '30,500' },
    7: { name: 'sensitivity for movement', start: '5', range: '0~10' },
    8: { name: 'range for presence in cm', start: '30,400' },
    9: { name: 'sensitivity for presence', start: '5', range: '0~10' },
    10: { name: 'half seconds until nobody is there', start: '60', range: '0~7200' },
  },
  commands: {
    1: { valueTo: '1' },
    2: { valueTo: '2' },
    3: { valueTo: '3' },
    4: { valueTo: '6' },
    5: { valueTo: '7' },
    6: { valueTo: '8' },
    7: { valueTo: '9' },
    8: { valueTo: '10' },
  },
  messageCodes: { '4=1': '010292', '4=2': '010302', '4=3': '010312', '5=0': '010322' },
  ticks: {
    every: 900,
    step: (service) => {
      // "0" is listed twice, so nobody is there in two of five steps on average. A random number
      // of 0.5 gives index 2, thus movement "1" and presence "1". Presence is derived from
      // movement so that the two readings agree.
      const movement = ['0', '0', '1', '2', '3'][Math.floor(Math.random() * 5)] ?? '0'
      service.set({ 4: movement, 5: movement === '0' ? '0' : '1' })
    },
  },
}
