/*
 * Describes switches, sockets, appliances and the circuit breaker as plain data that `Service`
 * interprets. Attributes give start values and ranges, and commands name the attributes they
 * write. `derives` supplies values that go with a change, and `ticks` runs at intervals while the
 * device is online. Types that measure take all three metering hooks from one `meter` call, whose
 * ids must match their own watts and energy attributes.
 */
import { SvcType } from '../../src/app/store/svcType'
import { meter, onOff, power } from './onOff'
import { type ServiceType } from './serviceType'

/**
 * Keys have the form "attribute id=value", so both values of attribute 1 have a code. Types with
 * more to tell spread this table and add to it.
 */
const tells = { '1=1': '010032', '1=0': '010042' }

/** Service types that a wall switch can be changed to. */
const purposes = [
  SvcType.svcSwitch,
  SvcType.svcSceneBtn,
  SvcType.svcDoorbellBtn,
  SvcType.svcDualControlBtn,
  SvcType.svcFreshAir,
  SvcType.svcExhaust,
  SvcType.svcFan,
  SvcType.svcWaterPump,
  SvcType.svcMagnetCurtainOpen,
  SvcType.svcMagnetCurtainClose,
  SvcType.svcTV,
  SvcType.svcWaterHeater,
  SvcType.svcElectricKettle,
  SvcType.svcCentralControlBtn,
  SvcType.svcBindingBtn,
]

/**
 * Ids 4 and 5 are watts and energy in `switchService`; sockets keep them in 2 and 3.
 */
const lamp = meter('4', '5', 28)

/**
 * Command ids and attribute ids are numbered independently: command 7 with "0" is checked against
 * the range of attribute 3 and then stored there.
 */
export const switchService: ServiceType = {
  svcId: SvcType.svcSwitch,
  name: 'Switch',
  category: 3,
  devType: 'Aa',
  purposes,
  attributes: {
    1: power,
    3: { name: 'backlight', start: '1', range: '0|1' },
    4: { name: 'watts', start: '0', range: '0~2200' },
    5: { name: 'energy in Wh', start: '9650', range: '0~99999999' },
    6: { name: 'after a power cut', start: '0', range: '0|1' },
    7: { name: 'key card is in, for those with a slot', start: '0', range: '0|1' },
  },
  commands: {
    ...onOff,
    4: { assigns: { 5: '0' } },
    5: { valueTo: '6' },
    6: lamp.reports,
    7: { valueTo: '3' },
  },
  messageCodes: tells,
  derives: lamp.follows,
  ticks: lamp.life,
}

/** Devices that can only be switched on and off. */
function plainSwitch(svcId: string, name: string, category = 3): ServiceType {
  // Without `derives` and `ticks`, such a device has no meter, and `live` starts no interval for
  // it.
  return {
    svcId,
    name,
    category,
    devType: 'Aa',
    purposes,
    attributes: { 1: power },
    commands: onOff,
    messageCodes: tells,
  }
}

/**
 * Sockets that are named after the appliance plugged into them. They also accept the commands of
 * ordinary sockets (type 9).
 */
function appliance(svcId: string, name: string, watts: number): ServiceType {
  // Each appliance gets a meter of its own, because the wattage differs.
  const { reports, follows, life } = meter('2', '3', watts)
  return {
    ...plainSwitch(svcId, name, 4),
    devType: 'Ba',
    purposes: [SvcType.svcSocket, SvcType.svcTV, SvcType.svcWaterHeater, SvcType.svcElectricKettle],
    alsoAnswersTo: [SvcType.svcSocket],
    attributes: {
      1: power,
      2: { name: 'watts', start: '0', range: '0~3000' },
      3: { name: 'energy in Wh', start: '48200', range: '0~99999999' },
      6: { name: 'switched off by overload', start: '0', range: '0|1' },
    },
    commands: { ...onOff, 4: { assigns: { 3: '0' } }, 7: reports },
    derives: follows,
    ticks: life,
  }
}

/**
 * An empty `purposes` leaves just the present type, which `Service` adds itself, so changing to
 * any other is refused.
 */
export const plainSwitches: ServiceType[] = [
  { ...plainSwitch(SvcType.svcSwitchRelated, 'Linked light'), purposes: [] },
  plainSwitch(SvcType.svcFreshAir, 'Ventilation'),
  plainSwitch(SvcType.svcExhaust, 'Extractor'),
  plainSwitch(SvcType.svcFan, 'Ceiling fan'),
  plainSwitch(SvcType.svcWaterPump, 'Water pump'),
  { ...plainSwitch(SvcType.svcMechanicalHand, 'Valve turner', 8), purposes: [] },
  appliance(SvcType.svcTV, 'Television', 95),
  appliance(SvcType.svcWaterHeater, 'Water heater', 1900),
  appliance(SvcType.svcElectricKettle, 'Kettle', 2100),
]

const plug = meter('2', '3', 85)

/**
 * Command 6 replies with status 1 on success, where the others reply with the default 0.
 */
export const socket: ServiceType = {
  svcId: SvcType.svcSocket,
  name: 'Socket',
  category: 4,
  devType: 'Ba',
  purposes: [SvcType.svcTV, SvcType.svcWaterHeater, SvcType.svcElectricKettle],
  attributes: {
    1: power,
    2: { name: 'watts', start: '0', range: '0~2500' },
    3: { name: 'energy in Wh', start: '12840', range: '0~99999999' },
    6: { name: 'switched off by overload', start: '0', range: '0|1' },
    8: { name: 'after a power cut', start: '0', range: '0|1' },
    9: { name: 'indicator light', start: '1', range: '0|1|2|3' },
  },
  commands: {
    ...onOff,
    4: { assigns: { 3: '0' } },
    5: { valueTo: '8' },
    6: { valueTo: '9', status: 1 },
    7: plug.reports,
  },
  messageCodes: { ...tells, '6=1': '010171' },
  derives: plug.follows,
  ticks: plug.life,
}

const mains = meter('2', '3', 1450)

/**
 * Command 1 must come after the spread of `onOff` to replace it: switching on also clears the
 * overload mark.
 */
export const circuitBreaker: ServiceType = {
  svcId: SvcType.svcCircuitBreaker,
  name: 'Circuit breaker',
  category: 3,
  devType: 'Ac',
  attributes: {
    1: power,
    2: { name: 'watts', start: '0', range: '0~11000' },
    3: { name: 'energy in Wh', start: '1284000', range: '0~99999999' },
    4: { name: 'after a power cut', start: '1', range: '0|1' },
    5: { name: 'overload limit in watts', start: '7000', range: '1000~11000' },
    6: { name: 'switched off by overload', start: '0', range: '0|1' },
  },
  commands: {
    ...onOff,
    1: { assigns: { 1: '1', 6: '0' } },
    4: { assigns: { 3: '0' } },
    5: { valueTo: '4' },
    6: { valueTo: '5' },
    8: mains.reports,
  },
  messageCodes: { ...tells, '6=1': '010171' },
  derives: mains.follows,
  ticks: {
    every: mains.life.every,
    // The meter steps first, so that the comparison sees the new reading.
    step: (service) => {
      mains.life.step(service)
      // Values are strings, and as text "10000" would sort below "7000". A load of exactly the
      // limit doesn't trip.
      const isTooMuch = Number(service.get('2')) > Number(service.get('5'))
      // One `set` reports all three changes together, and the explicit "0" watts takes precedence
      // over a derived value.
      if (isTooMuch) service.set({ 1: '0', 2: '0', 6: '1' })
    },
  },
}
