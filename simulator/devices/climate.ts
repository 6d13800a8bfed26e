/*
 * Simulates five devices for heating, cooling and fresh air, each as a set of attributes with
 * commands that write to them. Simple commands name the attribute that takes their value or assign
 * fixed values; the others convert the value in run first. Two helpers add behaviour over time:
 * switchesAt() starts a timer that turns the device on or off, and approaches() moves the room
 * temperature in small steps. Both rely on attribute 1 being the power switch, so a new type that
 * uses them must keep that id.
 */
import { SvcType } from '../../src/app/store/svcType'
import { power } from './onOff'
import { type Attribute, type Command, type LiveService, type ServiceType } from './serviceType'

const degrees = (name: string, start: string, range: string): Attribute => ({ name, start, range })
/**
 * Types with another starting temperature spread this into a new object with their own start, so
 * the shared one stays at 22.
 */
const roomTemperature = degrees('room temperature', '22', '-20~60')
const childLock = { name: 'child lock', start: '0', range: '0|1' }

/**
 * Command that sets the on or off timer. The attribute holds the switching time in Unix seconds;
 * "0" means no timer.
 */
function switchesAt(attrId: string, becomes: '0' | '1'): Command {
  return {
    valueTo: attrId,
    // Accepts whole seconds without a sign. An empty value, a fraction or a negative number is
    // refused, while "0" passes and clears the timer.
    accepts: (value) => /^\d+$/.test(String(value)),
    run: (value, service) => {
      // Date.now() counts milliseconds, hence the division. A time one hour ahead gives about 3600
      // seconds.
      const seconds = Number(value) - Date.now() / 1000
      // Must come before the check below: "0" gives a negative number of seconds, so no new timer
      // starts, and without this line the old one would still switch the device.
      service.stop('clock')
      if (seconds > 0)
        service.later(seconds, () => service.set({ 1: becomes, [attrId]: '0' }), 'clock')
    },
  }
}

/**
 * Simulates the room temperature. It approaches the target temperature while the device is running,
 * and otherwise 22 °C.
 */
function approaches(room: string, wanted: string, works: (service: LiveService) => boolean) {
  // The result goes into ticks of a service type. `room` and `wanted` are attribute ids, and
  // `works` can rule out modes in which the device doesn't affect the temperature.
  return {
    every: 45,
    step: (service: LiveService) => {
      const isOn = service.get('1') === '1' && works(service)
      // A device that is off, or on in a mode that doesn't count, lets the room drift to 22, from
      // above or from below.
      const target = isOn ? Number(service.get(wanted)) : 22
      const now = Number(service.get(room))
      const way = Math.sign(target - now) * 0.5
      // Differences under half a degree are left alone. From 25 with a target of 24, the room goes
      // to 24.5, then 24, and stops. Without the limit, 21.8 would jump to 22.3 and back for ever
      // around 22.
      if (Math.abs(target - now) >= 0.5) service.set({ [room]: String(now + way) })
    },
  }
}

/**
 * For devices that work towards the wanted temperature in whatever mode they are, as long as they
 * are on.
 */
const always = () => true

/**
 * Only modes 1, 2 and 6 pull the room towards the wanted temperature; in 3, 5 and 9 it returns to
 * 22 although the device is on. From command 7 on, ids are no longer those of the attributes: 7
 * writes 8, 8 writes 9 and 13 writes 14.
 */
export const airConditioner: ServiceType = {
  svcId: SvcType.svcAirConditioner,
  name: 'Air conditioner',
  category: 6,
  devType: 'Ga',
  attributes: {
    1: power,
    2: { name: 'mode', start: '1', range: '1|2|3|5|6|9' },
    3: degrees('wanted temperature', '24', '16~32'),
    4: { ...roomTemperature, start: '25' },
    8: { name: 'swing', start: '0', range: '0|1' },
    9: { name: 'fan speed', start: '0', range: '0~5' },
    13: { name: 'units that follow it', start: '' },
    14: childLock,
    15: { name: 'follows a main unit', start: '1', range: '0|1' },
    17: { name: 'fault', start: '' },
    18: { name: 'goes off at', start: '0' },
  },
  commands: {
    1: { valueTo: '1' },
    2: { valueTo: '2' },
    3: { valueTo: '3' },
    7: { valueTo: '8' },
    8: { valueTo: '9' },
    13: { valueTo: '14' },
    14: { assigns: { 17: '' } },
    15: switchesAt('18', '0'),
  },
  messageCodes: { '1=1': '010032', '1=0': '010042' },
  ticks: approaches('4', '3', (service) => ['1', '2', '6'].includes(service.get('2'))),
}

/**
 * On and off are two commands without a value here, which moves the others up by one: command 3
 * writes attribute 2 and command 4 writes 3. Without ticks, the room temperature doesn't move by
 * itself.
 */
export const freshAir: ServiceType = {
  svcId: SvcType.svcFreshAirController,
  name: 'Fresh air',
  category: 6,
  devType: 'Gb',
  attributes: {
    1: power,
    2: { name: 'mode', start: '1', range: '1|2|3|4|5' },
    3: { name: 'fan speed', start: '1', range: '0~3' },
    4: roomTemperature,
    5: { name: 'part of a larger system', start: '0', range: '0|1' },
    6: { name: 'goes off at', start: '0' },
    7: { name: 'fault', start: '' },
  },
  commands: {
    1: { assigns: { 1: '1' } },
    2: { assigns: { 1: '0' } },
    3: { valueTo: '2' },
    4: { valueTo: '3' },
    6: switchesAt('6', '0'),
    7: { assigns: { 7: '' } },
  },
  messageCodes: { '1=1': '010032', '1=0': '010042' },
}

/**
 * Command 7 sets the frost limit and turns the protection on with it; command 10 turns it off and
 * keeps the limit. Command 8 switches off and repeats the start values of 2, 6, 7, 9, 14 and 16,
 * so change those in both places. The timer turns this device on, not off.
 */
export const floorHeating: ServiceType = {
  svcId: SvcType.svcFloorHeatingController,
  name: 'Floor heating',
  category: 6,
  devType: 'Gc',
  attributes: {
    1: power,
    2: degrees('wanted temperature', '23', '10~32'),
    3: { ...roomTemperature, start: '21.5' },
    6: degrees('highest temperature', '32', '20~35'),
    7: degrees('lowest temperature', '10', '5~20'),
    8: { name: 'protects from frost', start: '1', range: '0|1' },
    9: degrees('protects from frost below', '5', '3~10'),
    11: { name: 'water or electric', start: '1', range: '1|2' },
    14: childLock,
    16: { name: 'goes on at', start: '0' },
  },
  commands: {
    1: { valueTo: '1' },
    2: { valueTo: '2' },
    4: { valueTo: '11' },
    5: { valueTo: '6' },
    6: { valueTo: '7' },
    7: { valueTo: '9', assigns: { 8: '1' } },
    8: { assigns: { 1: '0', 2: '23', 6: '32', 7: '10', 9: '5', 14: '0', 16: '0' } },
    10: { assigns: { 8: '0' } },
    11: { valueTo: '14' },
    13: switchesAt('16', '1'),
  },
  messageCodes: { '1=1': '010032', '1=0': '010042' },
  ticks: approaches('3', '2', always),
}

/**
 * The anchors make the whole value count: with a length of 2, "12" passes, but "1", "123" and "1a"
 * don't.
 */
const isDigits = (length: number) => (value: unknown) =>
  new RegExp(`^\\d{${length}}$`).test(String(value))

/**
 * Command 12 switches off and writes the start values of 2, 5, 6, 8, 9, 11 and 15 again. The heat
 * source, the stages and the two limits in 13 and 14 survive it.
 */
export const thermostat: ServiceType = {
  svcId: SvcType.svcAmericanThermostat,
  name: 'Thermostat',
  category: 6,
  devType: 'Gd',
  attributes: {
    1: power,
    2: { name: 'fan runs all the time', start: '0', range: '0|1|2' },
    3: { name: 'shows °C or °F', start: '0', range: '0|1' },
    4: { name: 'heat source', start: '0101' },
    5: { name: 'mode', start: '1', range: '1|2|3' },
    6: degrees('wanted temperature', '21', '10~32'),
    7: { name: 'stages', start: '01010101' },
    8: { name: 'keys make a sound', start: '1', range: '0|1' },
    9: { name: 'keys vibrate', start: '0', range: '0|1' },
    10: { name: 'units that follow it', start: '' },
    11: { name: 'heats with its other source', start: '0', range: '0|1' },
    12: { ...roomTemperature, start: '20.5' },
    13: degrees('heats below', '19', '10~32'),
    14: degrees('cools above', '26', '10~32'),
    15: { name: 'goes off at', start: '0' },
  },
  commands: {
    1: { valueTo: '1' },
    2: { valueTo: '5' },
    3: { valueTo: '6' },
    4: {
      // Translates between two numberings: "1" is stored as "0" and another digit as "2", so this
      // command never stores "1".
      run: (value, service) => service.set({ 2: value === '1' ? '0' : '2' }),
      accepts: isDigits(1),
    },
    5: { valueTo: '3' },
    6: {
      accepts: isDigits(2),
      // Pads each of the two digits to a pair, so "12" is stored as "0102".
      run: (value, service) => service.set({ 4: `0${String(value)[0]}0${String(value)[1]}` }),
    },
    7: {
      // The first digit picks the stage, 2 to 4, so the first pair of attribute 7 can't be changed
      // by this command.
      accepts: (value) => /^[2-4]\d$/.test(String(value)),
      run: (value, service) => {
        const [stage = '2', place = '1'] = String(value)
        // Splits the text into pairs and replaces one. "32" on "01010101" changes the pair at
        // index 2 to "02" and gives "01010201".
        const pairs = service.get('7').match(/../g) ?? []
        pairs[Number(stage) - 1] = `0${place}`
        service.set({ 7: pairs.join('') })
      },
    },
    8: { valueTo: '8' },
    9: { valueTo: '9' },
    11: { valueTo: '11' },
    12: { assigns: { 1: '0', 2: '0', 5: '1', 6: '21', 8: '1', 9: '0', 11: '0', 15: '0' } },
    13: {
      accepts: (value, service) => {
        // A missing or unreadable number is NaN, which fails every comparison, so "20" alone is
        // refused. "18,25" passes and "25,18" doesn't; 10 and 32 themselves are allowed.
        const [low = NaN, high = NaN] = String(value).split(',').map(Number)
        return low >= 10 && high <= 32 && low < high && service.get('14') !== ''
      },
      run: (value, service) => {
        // Splits the value again to store the numbers in the form they were sent in.
        const [low, high] = String(value).split(',')
        service.set({ 13: low, 14: high })
      },
    },
    14: switchesAt('15', '0'),
  },
  messageCodes: { '1=1': '010032', '1=0': '010042' },
  ticks: approaches('12', '6', always),
}

/**
 * Two commands write the correction in attribute 6: command 6 as sent, command 7 with the opposite
 * sign. Command 12 sets the frost limit and turns the protection on, and 13 only turns it off.
 */
export const heatingController: ServiceType = {
  svcId: SvcType.svcFanHeatingThermostat,
  name: 'Heating and cooling',
  category: 6,
  devType: 'Ge',
  attributes: {
    1: power,
    2: degrees('wanted temperature', '22', '16~32'),
    3: { name: 'mode', start: '2', range: '1|2|3|4|5' },
    4: { name: 'fan speed', start: '4', range: '1|2|3|4' },
    5: degrees('highest temperature', '32', '20~35'),
    6: degrees('correction', '0', '-5~5'),
    7: { name: 'without floor heating', start: '0', range: '0|1' },
    8: { name: 'main unit', start: '1', range: '0|1' },
    9: { name: 'valve', start: '1', range: '0|1' },
    10: { name: 'cooling or heating', start: '2', range: '1|2' },
    11: { name: 'protects from frost', start: '1', range: '0|1' },
    12: degrees('protects from frost below', '5', '3~10'),
    13: { name: 'goes off at', start: '0' },
    14: roomTemperature,
    15: { name: 'fault', start: '' },
  },
  commands: {
    1: { valueTo: '1' },
    2: { valueTo: '2' },
    3: { valueTo: '3' },
    4: { valueTo: '4' },
    5: { valueTo: '5' },
    6: { valueTo: '6' },
    7: {
      // Half degrees from -5 to 5: "4.5" and "-5" pass, "5.5" and "1.3" don't.
      accepts: (value) => /^-?([0-4](\.5)?|5)$/.test(String(value)),
      // "1.5" is stored as "-1.5". For "0" the result is negative zero, which String() writes as
      // plain "0".
      run: (value, service) => service.set({ 6: String(-Number(value)) }),
    },
    8: { valueTo: '7' },
    9: { valueTo: '8' },
    10: { valueTo: '9' },
    11: { valueTo: '10' },
    12: { valueTo: '12', assigns: { 11: '1' } },
    13: { assigns: { 11: '0' } },
    14: switchesAt('13', '0'),
    15: { assigns: { 1: '0', 2: '22', 3: '2', 4: '4', 5: '32', 6: '0', 13: '0' } },
  },
  messageCodes: { '1=1': '010032', '1=0': '010042' },
  ticks: approaches('14', '2', always),
}
