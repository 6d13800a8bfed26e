/*
 * Defines simulated remotes, relays and serial devices that mostly work on lists of keys. `keyed`
 * gives each key its default fields, and the helpers from `./list` add, edit, remove and press
 * keys in the attribute named by their argument. Learning delivers a random code after a delay,
 * under a name by which it can be cancelled. The blaster and the serial port can also add
 * endpoints to their device and remove them again.
 */
import { randomBytes } from 'node:crypto'
import { SvcType } from '../../src/app/store/svcType'
import { asRecord, asText, type Fields } from '../values'
import { add, edit, press, records, remove, whenFull } from './list'
import { type Command, type LiveService, type ServiceType } from './serviceType'

/**
 * Devices that operate older appliances in place of their remote controls or buttons, by infrared,
 * relay or serial port.
 */

const mostKeys = 24
/**
 * Six random bytes give a text of 12 hexadecimal digits.
 */
const newCode = () => randomBytes(6).toString('hex')
/**
 * The key's own fields come last and win, so a code that is given is kept and a missing one is
 * made up.
 */
const keyed = (key: Fields) => ({ link: '0', curs: '0', code: newCode(), ...key })

/**
 * Ids count from "1", and only the first key gets `link` "1". The lists are built once when the
 * module loads, so the codes of the initial keys differ from one run of the simulator to the next.
 */
const keys = (...names: string[]) =>
  names.map((name, index) => keyed({ id: String(index + 1), name, link: index === 0 ? '1' : '0' }))

/** Simulates the key press on the old remote shortly after learning has started. */
const learn = (attrId: string): Command => ({
  // The fixed name "learn" means that starting again restarts the 3 seconds, and that
  // `stopLearning` finds the pending code.
  run: (_, service) => service.later(3, () => service.set({ [attrId]: newCode() }), 'learn'),
})
/**
 * Prevents a code that is still to come; one that has already arrived stays in its attribute.
 */
const stopLearning: Command = { run: (_, service) => service.stop('learn') }

/**
 * Learning (command 6) is refused once the list has `mostKeys` entries, the same limit that
 * command 1 passes to `add`.
 */
export const learnedRemote: ServiceType = {
  svcId: SvcType.svcInfraredLearning,
  name: 'Learned remote',
  category: 12,
  devType: 'IF02',
  attributes: {
    1: { name: 'keys', start: keys('Power', 'Louder', 'Quieter') },
    5: { name: 'learned code', start: '' },
  },
  commands: {
    1: add('1', { most: mostKeys, complete: keyed }),
    2: edit('1'),
    3: remove('1'),
    5: press('1'),
    6: { ...learn('5'), refuses: whenFull('1', mostKeys) },
    7: { refuses: whenFull('1', mostKeys) },
  },
}

const removeEndpoint: Command = {
  // The removal itself happens during validation, because its result tells whether the command is
  // accepted. The check therefore has a side effect and must not be run twice for one command.
  accepts: (value, service) => service.removeEndpoint(Number(value)),
}

export const infraredBlaster: ServiceType = {
  svcId: SvcType.svcInfraredCodeLibrary,
  name: 'Infrared blaster',
  category: 12,
  devType: 'IF02',
  attributes: {
    6: { name: 'learned code', start: '' },
    7: { name: 'room for remotes', start: '10', range: '0~10' },
    8: { name: 'id with the code library', start: '8c1f64e0a2b7' },
  },
  commands: {
    2: removeEndpoint,
    4: learn('6'),
    5: stopLearning,
    6: {
      // A name is required, as it becomes the name of the new endpoint.
      accepts: (value) => asText(asRecord(value).svcname) !== '',
      run: (value, service) => {
        const { svcname, svcicon } = asRecord(value)
        // Attribute 1 is handed over as an empty list, so the new remote begins without keys.
        service.addEndpoint('51', asText(svcname), { 1: [] }, asText(svcicon))
      },
    },
  },
}

export const televisionRemote: ServiceType = {
  svcId: SvcType.svcTVRemote,
  name: 'Television remote',
  category: 12,
  devType: 'YK01',
  attributes: {
    1: { name: 'id with the code library', start: '8c1f64e0a2b7' },
    2: { name: 'remote', start: '11235' },
    3: { name: 'group', start: '7' },
    4: { name: 'brand', start: '104' },
  },
  commands: {},
}

const channel = { name: 'channel', start: '0', range: '0|1' }

/** Two relays that stand in for the buttons of older appliances. */
export const relayTranslator: ServiceType = {
  svcId: SvcType.svcOutputEndpoint,
  name: 'Relay translator',
  category: 12,
  devType: 'PE',
  attributes: {
    1: channel,
    2: channel,
    3: channel,
    4: channel,
    5: { name: 'keys', start: keys('Garage door', 'Gate') },
  },
  commands: {
    3: {
      accepts: (value) => [1, 2].includes(Number(asRecord(value).channel)),
      run: (value, service) => {
        const { channel: number, status } = asRecord(value)
        // Channel 1 sets attribute 2 and channel 2 sets attribute 4. This command leaves
        // attributes 1 and 3 alone.
        service.set({ [Number(number) === 1 ? 2 : 4]: asText(status) })
      },
    },
    4: press('5'),
    5: add('5', { most: mostKeys, complete: keyed }),
    6: edit('5'),
    7: remove('5'),
  },
}

/**
 * Kept as a constant so that `sendInstructions` can take over its other fields and still call its
 * `run`.
 */
const sendKey = press('1')

/** Sends a key's data through the serial port. The simulated appliance replies with the same data. */
const sendInstructions: Command = {
  ...sendKey,
  run: (id, service) => {
    sendKey.run?.(id, service)
    const key = records(service, '1').find((one) => asText(one.id) === asText(id))
    // The reply goes to attribute 2 of service "58" on the same device. Nothing arrives if the
    // device lacks that service or the key has no `datagroup`, as is the case for the initial
    // keys.
    if (key?.datagroup) service.beside('58')?.set({ 2: asText(key.datagroup) })
  },
}

export const serialTranslator: ServiceType = {
  svcId: SvcType.svcSerialTranslator,
  name: 'Serial translator',
  category: 12,
  devType: 'PE',
  attributes: {
    1: { name: 'keys', start: keys('Projector on', 'Projector off', 'Screen down', 'Screen up') },
  },
  commands: {
    1: add('1', { most: mostKeys, complete: keyed }),
    2: remove('1'),
    3: edit('1'),
    4: sendInstructions,
  },
}

/**
 * Accepts a speed of any length and three single digits, such as "9600,0,8,0".
 */
const isPortSetting = (value: unknown) => /^\d+,\d,\d,\d$/.test(String(value))

export const serialPort: ServiceType = {
  svcId: SvcType.svcSerialTranslatorConfig,
  name: 'Serial port',
  category: 12,
  devType: 'PE',
  attributes: {
    1: { name: 'speed, parity, data and stop bits', start: '9600,0,8,0' },
    2: { name: 'received', start: '' },
  },
  commands: {
    1: {
      // `void` drops the number of the new endpoint, since `run` has no result.
      run: (_, service: LiveService) => void service.addEndpoint('56', 'Serial device', { 1: [] }),
    },
    2: removeEndpoint,
    3: { valueTo: '1', accepts: isPortSetting, status: 1 },
    4: { run: (value, service) => service.set({ 2: asText(asRecord(value).order) }) },
  },
}
