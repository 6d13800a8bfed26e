/*
 * Describes five simulated devices with a camera as data: the attributes each one starts with and
 * the commands that change them. For a command, accepts judges the value and run writes attributes
 * through the service, at once or some seconds later. Camera settings take one path: settings()
 * turns an object or JSON text into a record, and keeps() looks for one field in it and stores the
 * record as text again. The lock camera works in stages instead: its commands reply with status 1,
 * and starting the camera depends on the Wi-Fi state that an earlier command left.
 */
import { SvcType } from '../../src/app/store/svcType'
import { joins } from '../lockWifi'
import { asRecord, asText, type Fields } from '../values'
import { aim, turnHead } from './aim'
import { type Attribute, type Command, type ServiceType } from './serviceType'

/**
 * Comes before the group's own fields in setting(), so a group with its own channelId would
 * override this one.
 */
const channelId = '0'

/** Attribute with a group of camera settings as JSON text. Commands replace the whole text. */
const setting = (name: string, value: object): Attribute => ({
  name,
  start: JSON.stringify({ channelId, ...value }),
})

/**
 * Parses the settings in a command. Phones send them as an object, but tasks contain them as JSON
 * text.
 */
function settings(value: unknown): Fields {
  if (typeof value !== 'string') return asRecord(value)
  // Text that isn't valid JSON becomes an empty record. The field checks in accepts then find
  // nothing and refuse the command, where an exception would otherwise leave accepts.
  try {
    return asRecord(JSON.parse(value))
  } catch {
    return {}
  }
}

/**
 * Builds a command that stores a whole group of settings in one attribute. The value counts as
 * valid as soon as it has the given field, whatever that field contains.
 */
function keeps(attrId: string, field = 'state'): Command {
  return {
    accepts: (value) => field in settings(value),
    // Parsing and writing again gives the attribute the same form for both kinds of input. Fields
    // that the command leaves out are gone afterwards, since nothing is merged with the old text.
    run: (value, service) => service.set({ [attrId]: JSON.stringify(settings(value)) }),
  }
}

/**
 * The state is text, not a number. Several attributes can share this object because setting()
 * copies its fields into new JSON text.
 */
const off = { state: '0' }
const on = { state: '1' }

/** Command for pan and tilt. It changes only the camera's picture, and no attribute that phones see. */
const turn: Command = {
  accepts: (value) => asText(asRecord(value).operation) === 'move',
  // A move without h or v is accepted too; the absent number reaches turnHead as NaN.
  run: (value, camera) => turnHead(camera, Number(asRecord(value).h), Number(asRecord(value).v)),
}

/**
 * Command ids and attribute ids differ from 19 to 22: command 19 writes attribute 20, 20 writes
 * 21, 21 writes 22, and both 22 and 23 write 23. From 24 on they agree again, so check the
 * argument of keeps() before you reuse an id.
 */
export const cloudCamera: ServiceType = {
  svcId: SvcType.svcLeCameraDevice,
  name: 'Camera',
  category: 9,
  devType: 'KX63',
  attributes: {
    1: setting('notices movement', on),
    2: setting('follows people', off),
    3: setting('picture upside down', off),
    4: setting('lens covered', off),
    5: setting('tells people from the rest', on),
    6: setting('when it watches', { rules: [] }),
    10: { name: 'nothing moves', start: '1', range: '0|1' },
    12: setting('keeps video of the whole day', off),
    13: setting('spotlight', off),
    14: setting('light on alarm', off),
    15: setting('microphone', on),
    17: setting('siren on alarm', off),
    18: { name: 'Wi-Fi', start: JSON.stringify({ ssid: 'Linden Street', intensity: '4' }) },
    19: { name: 'region', start: '2' },
    20: setting('evens out bright and dark', on),
    21: setting('sensitivity', { sensitive: '3' }),
    22: setting('night vision', { mode: '1' }),
    23: setting('fill light', { sensitive: '3' }),
    24: setting('listens for noise', on),
    25: setting('how loud a noise must be', { value: '70' }),
    27: { name: 'asks somebody to look', start: '0' },
    28: setting('siren', off),
    29: setting('spotlight flashes', off),
    aim,
    storage: {
      name: 'memory card: used, empty, missing, broken or being wiped',
      start: 'used',
      hidden: true,
    },
  },
  commands: {
    1: keeps('1'),
    2: keeps('2'),
    3: keeps('3'),
    4: keeps('4'),
    5: keeps('5'),
    6: keeps('6', 'rules'),
    7: turn,
    9: {
      accepts: (value) => 'channelId' in asRecord(value),
      run: (_, service) => {
        // The card counts as wiped for 8 seconds and only then as empty, so the state in between
        // can be seen.
        service.set({ storage: 'wiped' })
        service.later(8, () => service.set({ storage: 'empty' }), 'storage')
      },
    },
    12: keeps('12'),
    13: keeps('13'),
    14: keeps('14'),
    15: keeps('15'),
    16: { accepts: (value) => 'channelId' in asRecord(value) },
    17: keeps('17'),
    18: { reports: ['18'] },
    19: keeps('20'),
    20: keeps('21', 'sensitive'),
    21: keeps('22', 'mode'),
    22: keeps('23', 'sensitive'),
    23: keeps('23', 'sensitive'),
    24: keeps('24'),
    25: keeps('25', 'value'),
    // Used by tasks, to show the camera's picture to the users.
    27: {
      accepts: (value) => 'state' in settings(value),
      // Attribute 27 holds the bare state, such as "1", and not the JSON text that keeps() would
      // store.
      run: (value, camera) => camera.set({ 27: asText(settings(value).state) }),
    },
    28: keeps('28'),
    29: keeps('29'),
  },
  springsBack: { 27: 1 },
  messageCodes: { '10=0': '010031', '27=1': '010261' },
}

/**
 * Command 3 only reports the door setting, while command 1 ends a call by writing "0" to the
 * attribute that rings.
 */
export const doorPhone: ServiceType = {
  svcId: SvcType.svcDoorPhone,
  name: 'Door phone',
  category: 9,
  devType: 'KD10',
  attributes: {
    1: { name: 'rings', start: '0' },
    3: setting('door', off),
    4: setting('lens covered', off),
    13: setting('spotlight', off),
    19: { name: 'region', start: '2' },
    28: setting('siren', off),
    aim,
  },
  commands: {
    // Ends the call.
    1: { assigns: { 1: '0' } },
    3: { reports: ['3'] },
    4: keeps('4'),
    7: turn,
    13: keeps('13'),
    28: keeps('28'),
  },
  springsBack: { 1: 5 },
  messageCodes: { '1=1': '010131' },
}

/**
 * Commands may arrive under the cloud camera's service type, so command 4 has the same id and the
 * same form of value as there.
 */
export const networkCamera: ServiceType = {
  svcId: SvcType.svcXiongmaiCamera,
  name: 'Garden camera',
  category: 9,
  devType: 'XM01',
  alsoAnswersTo: [SvcType.svcLeCameraDevice],
  attributes: { 4: setting('lens covered', off), aim },
  commands: { 4: keeps('4') },
}

/** Id of a doorbell in the vendor's service. */
export const doorbellId = (devId: string) => devId.toLowerCase().slice(0, 8)

/**
 * Has no commands, so its attributes change only from outside. Attribute 5 starts with a function
 * of the device id: "AB12CD34EF" gives "ab12cd34", and two doorbells differ there only if the
 * first eight characters of their ids do.
 */
export const videoDoorbell: ServiceType = {
  svcId: SvcType.svcYiKangCamera,
  name: 'Video doorbell',
  category: 9,
  devType: 'ykmy',
  attributes: {
    1: { name: 'rings', start: '0', range: '0|1' },
    2: { name: 'somebody is there', start: '0', range: '0|1' },
    3: { name: 'number', start: 'YK-20417' },
    4: { name: 'model', start: '66' },
    5: { name: 'id with its cloud', start: doorbellId },
    settings: { name: 'what its own app sets', start: {}, hidden: true },
    awake: { name: 'sleeps to spare its battery', start: '0', hidden: true },
  },
  commands: {},
  springsBack: { 1: 5, 2: 5 },
  messageCodes: { '1=1': '010131', '2=1': '010151' },
}

/** Battery camera of a video door lock; it sleeps until the live view is opened. */
export const lockCamera: ServiceType = {
  svcId: SvcType.svcLockCamera,
  name: 'Lock camera',
  category: 9,
  devType: 'Bn',
  attributes: {
    1: { name: 'camera id', start: (devId: string) => `LC${devId.slice(0, 8)}` },
    2: { name: 'bound', start: '1', range: '0|1' },
    5: { name: 'sensitivity', start: '1', range: '0|1|2' },
    6: { name: 'seconds of lingering', start: '10', range: '5|10|15' },
    7: { name: 'keeps pictures or clips', start: '1', range: '1|2' },
    8: { name: 'picture when the doorbell rings', start: '1', range: '0|1' },
    9: { name: 'Wi-Fi set', start: '1', range: '0|1' },
    10: { name: 'camera started', start: '0', range: '0|1|2|3|4' },
    11: { name: 'version', start: '2.1.7' },
  },
  commands: {
    1: { status: 1, reports: ['1'] },
    2: {
      status: 1,
      secret: true,
      // The reply doesn't tell whether the Wi-Fi was joined; attribute 9 does, 4 seconds later.
      // Success also marks the camera as bound, but failure leaves attribute 2 as it was.
      run: (value, lock) =>
        lock.later(
          4,
          () => lock.set(joins(asText(value)) ? { 9: '1', 2: '1' } : { 9: '0' }),
          'wifi',
        ),
    },
    3: {
      status: 1,
      // Reads the Wi-Fi state when the 2 seconds are over, not when the command arrives. A camera
      // with Wi-Fi then reports "1", one without it "4".
      run: (_, service) =>
        service.later(2, () => service.set({ 10: service.get('9') === '1' ? '1' : '4' })),
    },
    5: {
      status: 1,
      accepts: (value) => 'seconds' in asRecord(value),
      run: (value, service) => {
        // The fields have other names than the attributes: { sense: '2', seconds: '15' } sets 5 to
        // "2" and 6 to "15". Only the presence of seconds is checked before.
        const { sense, seconds } = asRecord(value)
        service.set({ 5: asText(sense), 6: asText(seconds) })
      },
    },
    7: {
      status: 1,
      accepts: (value) => 'pir' in asRecord(value),
      run: (value, service) => {
        const { pir, doorbell } = asRecord(value)
        service.set({ 7: asText(pir), 8: asText(doorbell) })
      },
    },
  },
}
