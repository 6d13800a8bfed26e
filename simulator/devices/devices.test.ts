/*
 * Runs each registered service type in a small simulated home and checks what its commands do to
 * its attributes. The general test sends all sample values to each command and looks for values
 * out of range; the tests after it follow single devices in detail. `deviceOf` replaces the shared
 * `home` and `tell` sends to that home, so a service is of use only until the next `deviceOf`
 * call. Time is faked, so changes go on only when a test advances the clock.
 */
import { serviceTypes } from '.'
import { type Service } from '../gateway/device'
import { type Gateway } from '../gateway/gateway'
import { build } from '../home/build'
import { inRange } from './serviceType'

/**
 * Current time in seconds, for one of the sample values below. The sample values include all
 * formats that phones send. Each command accepts at least one sample value.
 */
const now = Math.floor(Date.now() / 1000)
const values: unknown[] = [
  ...['', '0', '1', '2', '4', '15', '21', '50', '100', '120', '1000', '5000', '999', 'x', '-3'],
  ...['1,30', '0,0', '10,20', '20,25', '300,0,0', '12,200,99', '01#02', '2200-0700', '9600,0,8,0'],
  ...['240', '123456', '246810', '11080000', '5,1', '1,2', '[]', 'no json', String(now + 600)],
  { start: '2200', end: '0700' },
  { channelId: '0', state: '1', type: 'KX63', operation: 'move', channel: 1, status: 1 },
  { rules: [], mode: '2', sensitive: '4', value: '60', volumeSize: 9, pir: '2', doorbell: '0' },
  { sense: '2', seconds: '15', order: 'A1', svcname: 'Remote', svcid: '51' },
  { devId: 'other', endpoint: 1, ep: '1', svcId: '1', sceneId: '1', operate: 1 },
  [{ devId: 'other', endpoint: 1, svcId: '1' }],
  { id: '1', name: 'New', time: '07:30', color: '1,2,3', light: 90, temp: '80', eLight: 70 },
  { id: '2', name: 'New' },
  { cold: '20', warm: '60', c: '10', name: 'New' },
  { userId: '', nick: 'Grandma', newNick: 'Granny', keyId: '4', type: '2', sceneId: '1' },
  { pin: '654321', active: '20250101000001', dead: '20990101235959', count: 10000, nick: '' },
]

const caller = { uid: '', name: '', tell: () => undefined }
let home: Gateway

/**
 * Creates a home with one device of this type, and returns the device's service. The device has two
 * remotes as additional endpoints.
 */
function deviceOf(svcId: string): Service {
  // `home` is undefined before the first call. In later tests `afterEach` has already closed it,
  // so `close` must allow a second call.
  home?.close()
  const remotes = [{ svcId: '51' }, { svcId: '51' }]
  home = build({ name: 'Test', floors: [], elsewhere: [{ svcId, more: remotes }] }, 'gateway', {
    publish: () => undefined,
    notify: () => undefined,
    dissolve: () => undefined,
    adopt: () => undefined,
    people: () => ['1000000001', '1000000002'],
  })
  home.live()
  const [, service] = [...home.services()]
  if (!service) throw new Error('The device was not built.')
  return service
}

/**
 * Attributes whose value is neither the initial value nor within the range that the service type
 * defines.
 */
function impossible({ shown, type }: Service) {
  // The check for undefined is needed: an attribute that the type doesn't define has no `start`
  // either, so the two would be equal and the missing value would pass.
  return Object.entries(shown).filter(([id, value]) => {
    const { start, range } = type.attributes[id] ?? {}
    return value === undefined || !(value === start || inRange(range, value))
  })
}

/**
 * Goes through the gateway instead of calling the service directly, and returns the status of the
 * first answer. No answer gives -1, which the tests count as a refusal.
 */
function tell({ device, type }: Service, cmdId: string, cmdValue: unknown): number {
  const command = { endpoint: 1, svcId: type.svcId, cmdId, cmdValue }
  return home.commands(device.devId, [command], caller).info[0]?.status ?? -1
}

beforeEach(() => jest.useFakeTimers())
afterEach(() => {
  // Closes the home while the clock is still the fake one that its timers were set on.
  home.close()
  jest.useRealTimers()
})

const types = [...serviceTypes.values()].map(
  (type) => [`${type.svcId} ${type.name}`, type] as const,
)

test.each(types)(
  '%s accepts its commands and keeps its values in range',
  (_, { svcId, commands }) => {
    for (const cmdId of Object.keys(commands)) {
      // Each command gets a new device, but the values reach it one after another, so each value
      // meets the state that the earlier ones left. Types without commands skip this loop and get
      // only the last check.
      const service = deviceOf(svcId)
      const accepted = values.filter((value) => {
        const isAccepted = tell(service, cmdId, value) >= 0
        jest.advanceTimersByTime(3000)
        // `cmdId` and `value` are on both sides so that a failure shows which input caused it.
        expect({ cmdId, value, wrong: impossible(service) }).toEqual({ cmdId, value, wrong: [] })
        return isAccepted
      })
      expect({ cmdId, accepted: accepted.length }).not.toEqual({ cmdId, accepted: 0 })
      // Another hour, for slow changes and periodic readings that 3 seconds don't reach.
      jest.advanceTimersByTime(60 * 60_000)
      expect({ cmdId, wrong: impossible(service) }).toEqual({ cmdId, wrong: [] })
    }
    expect(tell(deviceOf(svcId), 'unknown', '')).toBeLessThan(0)
  },
)

// The columns are the type, the attribute with the list, the built-in ids and the id expected for
// a new mode. The ids of '53' start at 2, so its eight modes are followed by 10: the highest id
// counts, not the number of modes.
test.each([
  ['26', '6', ['1', '2', '3'], '4'],
  ['52', '4', ['1', '2', '3', '4', '5', '6', '7', '8', '9'], '10'],
  ['53', '4', ['2', '3', '4', '5', '6', '7', '8', '9'], '10'],
  ['86', '4', ['1', '2'], '3'],
])('new modes of %s never get the id of a built-in one', (svcId, list, builtIn, next) => {
  const light = deviceOf(svcId)
  const ids = () => (light.read(list) as { id: string }[]).map(({ id }) => id)
  expect(ids()).toEqual(builtIn)
  light.command('7', { name: 'New', color: '1,2,3', light: 9 })
  expect(ids()).toEqual([...builtIn, next])
  for (const id of ids()) light.command('11', id)
})

test('slow changes take their time, and a new command ends them', () => {
  const dimmer = deviceOf('26')
  dimmer.command('11', '1')
  // Mode 1 fades from 0 to 100 in 5 s, so the brightness is about 50 now.
  jest.advanceTimersByTime(2500)
  expect(Number(dimmer.get('2'))).toBeGreaterThan(20)
  expect(Number(dimmer.get('2'))).toBeLessThan(80)
  dimmer.command('4', '7')
  // Longer than the rest of the fade, which would overwrite the 7 if it were still running.
  jest.advanceTimersByTime(9000)
  expect(dimmer.get('2')).toBe('7')

  const rack = deviceOf('82')
  rack.command('5', '1,3')
  // The rack was set to 3 minutes: after 61 s 2 are left, and after 181 s none.
  jest.advanceTimersByTime(61_000)
  expect(rack.get('6')).toBe('1,2')
  jest.advanceTimersByTime(120_000)
  expect(rack.get('6')).toBe('0,0')

  const music = deviceOf('68')
  const song = () => JSON.parse(music.get('2')) as { key: string; seek: number }
  music.command('8', '2,1')
  jest.advanceTimersByTime(60_000)
  expect(song()).toMatchObject({ key: '2', seek: 60 })
  jest.advanceTimersByTime(140_000)
  expect(song().key).toBe('3')
})

test('a remote learns one code for each key, and none when its memory is full', () => {
  const remote = deviceOf('51')
  const key = { name: '', curs: '', link: '' }
  remote.command('6', key)
  jest.advanceTimersByTime(4000)
  const code = remote.get('5')
  remote.command('7', key)
  remote.command('1', { ...key, code })
  jest.advanceTimersByTime(4000)
  expect(remote.get('5')).toBe(code)
  while ((remote.read('1') as unknown[]).length < 24) remote.command('1', { ...key, code })
  expect(() => remote.command('6', key)).toThrow('-10056')
})

test("built-in modes of a light are kept apart from the user's", () => {
  const light = deviceOf('26')
  const moods = () => light.read('6') as { id: string; name: string }[]
  light.command('7', { name: 'Dinner', type: 1, eLight: 30 })
  // Removes 'Dinner', which had id 4. 'Film' still gets 5, not the id that became free.
  light.command('8', '4')
  light.command('7', { name: 'Film', type: 1, eLight: 10 })
  expect(moods().map(({ id, name }) => id + name)).toEqual(['1', '2', '3', '5Film'])
  light.command('11', '5')
  // Type 1 isn't a fade, so the brightness is 10 at once, without advancing the clock.
  expect([light.get('1'), light.get('2'), light.get('7')]).toEqual(['1', '10', '5'])
  while (moods().length < 20) light.command('7', { name: 'More' })
  expect(() => light.command('7', { name: 'Too many' })).toThrow()
})

test('a lock opens only with its keys, and with a one-time passcode once', () => {
  const lock = deviceOf('2')
  const opens = (pin: string) => {
    // Clears the result of the previous attempt, so that a refused code can't seem to have opened
    // the lock.
    lock.set({ 1: '0', 14: { type: '0' } })
    lock.command('1', pin)
    return lock.get('1') === '1'
  }
  expect([opens('000000'), opens(''), opens('246810')]).toEqual([false, false, true])
  jest.advanceTimersByTime(6000)
  expect(lock.get('1')).toBe('0')
  for (const pin of ['554433', '665544']) lock.command('12', pin)
  jest.advanceTimersByTime(1500)
  expect(lock.read('16')).toMatchObject({ type: '1', errCode: '0' })
  // The first passcode is used up by its first use, and the second one stays valid.
  expect([opens('554433'), opens('554433'), opens('665544')]).toEqual([true, false, true])
  expect(JSON.stringify(lock.command('3', ''))).not.toContain('246810')
})
