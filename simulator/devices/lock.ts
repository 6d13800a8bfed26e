/*
 * Simulates a door lock whose passcodes, cards and fingerprints live in one hidden list attribute,
 * `keys`. Commands read the list through `keysOf`, which turns owners into user ids, and write
 * back a whole new list. Entered passcodes pass through `tried`, which keeps one counter and one
 * block for commands 1 and 2, before `unlock` opens the door. Changes to the list are announced as
 * events in attribute 16, and refused openings in attribute 14. Delayed effects run through
 * `service.later`, so they must read the list again when they run.
 */
import { SvcType } from '../../src/app/store/svcType'
import { asRecord, asText, type Fields } from '../values'
import { records } from './list'
import { anyTimes, type Command, type LiveService, type ServiceType } from './serviceType'

const wrongPasscode = { type: '2' }
const remoteUnlockOff = { type: '3' }
/**
 * Has the same content as `remoteUnlockOff`, but goes to attribute 16 instead of 14. The meaning
 * of a `type` depends on the attribute that carries it.
 */
const keysChanged = { type: '3' }
/**
 * Event with the result of creating a passcode. `errCode` "1": the passcode is already in use; "3":
 * the list is full.
 */
const made = (errCode: string, keyId = '') => ({ type: '1', errCode, keyId })

/**
 * Fields in `more` win over the defaults. A count of 10000 makes a key permanent in practice, as
 * `unlock` deletes a key when its count is exactly 1 and never counts down.
 */
const key = (keyId: string, type: string, more: Fields = {}): Fields => ({
  userId: '',
  nick: '',
  keyId,
  type,
  sceneId: '',
  count: 10000,
  active: '',
  pin: '',
  atTheLock: false,
  ...more,
})

/**
 * Initial passcodes (type 1), cards (2) and fingerprints (3). `person` is the position of their
 * owner among the members of the house.
 */
const startKeys = [
  key('1', '1', { person: 1, pin: '246810' }),
  key('2', '3', { person: 1 }),
  key('3', '3', { person: 2, atTheLock: true }),
  key('4', '2', { nick: 'Grandma' }),
  key('5', '1', { pin: '112233', active: '20250101000001' }),
  key('6', '1', { pin: '998877', count: 1 }),
]

/**
 * Passcodes, cards and fingerprints that the lock knows. Leaves out those whose owner doesn't exist
 * in this house.
 */
const keysOf = (service: LiveService): Fields[] =>
  records(service, 'keys').flatMap(({ person, ...one }) => {
    // Keys without `person` pass unchanged. This covers added keys and also lists that were
    // written back, because `person` is dropped on reading and `userId` is stored in its place.
    if (!person) return [one]
    // Positions start at 1, so `person: 2` reads index 1 of the members. In a house with one
    // member that key is left out, and the next write of the list removes it for good.
    const userId = service.people()[Number(person) - 1]
    return userId ? [{ ...one, userId }] : []
  })

/**
 * Opens the lock for some seconds, and runs the scene that is bound to the key (passcode, card or
 * fingerprint). A key that can be used only once is deleted.
 */
function unlock(service: LiveService, by: Fields) {
  // Attribute 22 names the owner, or else the nickname. It stays empty for the manager passcode
  // and for remote opening, which pass an empty record.
  service.set({ 1: '1', 22: asText(by.userId) || asText(by.nick) })
  if (by.sceneId) service.runScene(asText(by.sceneId))
  if (by.count === 1) {
    const others = keysOf(service).filter(({ keyId }) => keyId !== by.keyId)
    service.set({ keys: others, 16: keysChanged })
  }
  // The name makes a second opening replace the pending one, so the lock closes 5 seconds after
  // the latest opening, not the first.
  service.later(5, () => service.set({ 1: '0', 22: '' }), 'lock again')
}

const mostTries = 5
const blockedFor = 180

/**
 * Counts an attempt to open the lock, and returns whether it succeeds. After too many wrong
 * passcodes, the lock rejects all passcodes for a while, even correct ones.
 */
function tried(service: LiveService, isRight: boolean): boolean {
  // Attempts during the block aren't counted, so they don't prolong it.
  if (service.get('4') === '1') return false
  // A correct passcode sets the counter back to 0. With `tries` at "4", another wrong one gives 5,
  // which isn't below `mostTries`, so the block starts and the counter begins again at 0.
  const wrong = isRight ? 0 : Number(service.get('tries')) + 1
  service.set({ tries: String(wrong) })
  if (wrong < mostTries) return isRight
  service.set({ 4: '1', tries: '0' })
  service.later(blockedFor, () => service.set({ 4: '0' }), 'take passcodes again')
  return false
}

const keyOf = (service: LiveService, keyId: unknown) =>
  keysOf(service).find((one) => asText(one.keyId) === asText(keyId))

/**
 * Runs the action after a second, as the lock has to wake up first. Actions for different keys can
 * be pending at the same time.
 */
const soon = (service: LiveService, which: string, action: () => void) =>
  service.later(1, action, `key ${which}`)

/**
 * Stores a key under the highest id plus one and returns that id: the initial six keys lead to
 * "7", an empty list to "1". The type is "1" unless `fields` contains another, but `keyId` can't
 * be overridden.
 */
function addKey(service: LiveService, fields: Fields): string {
  const keys = keysOf(service)
  const keyId = String(Math.max(0, ...keys.map((one) => Number(one.keyId))) + 1)
  service.set({ keys: [...keys, key(keyId, '1', { ...fields, keyId })] })
  return keyId
}

/**
 * Adds a passcode a second later and reports the result in attribute 16. The pending action is
 * named after the passcode, so repeating the same request within that second adds it once.
 */
function addPasscode(service: LiveService, pin: string, fields: Fields) {
  soon(service, pin, () => {
    const keys = keysOf(service)
    // Counts every key with a start time, enrolled cards and fingerprints included. The limit in
    // attribute 20 applies only if the new passcode has a start time too; with the initial value 5
    // and key 5 already timed, four more fit.
    const timed = keys.filter(({ active }) => active)
    if (keys.some((one) => one.pin === pin)) return service.set({ 16: made('1') })
    if (fields.active && timed.length >= Number(service.get('20')))
      return service.set({ 16: made('3') })
    // `addKey` runs while the event is being built, so the list already contains the key when its
    // id is reported.
    service.set({ 16: made('0', addKey(service, { ...fields, pin })) })
  })
}

/** Command that changes all keys (passcodes, cards and fingerprints) for which `fits` returns true. */
function changeKeys(
  fits: (one: Fields, value: Fields) => boolean,
  change: (value: Fields) => Fields,
): Command {
  // A command that fits no key is rejected, so `run` finds at least one. The changed fields are
  // laid over the old ones, and the others, such as the passcode, stay.
  return {
    accepts: (value, service) => keysOf(service).some((one) => fits(one, asRecord(value))),
    run: (value, service) => {
      const fields = asRecord(value)
      const keys = keysOf(service)
      service.set({
        keys: keys.map((one) => (fits(one, fields) ? { ...one, ...change(fields) } : one)),
        16: keysChanged,
      })
    },
  }
}

const isKey = (one: Fields, { keyId }: Fields) => asText(one.keyId) === asText(keyId)
/**
 * A nickname matches only keys without a user id, so a member's keys are never changed through a
 * nickname.
 */
const isUser = (one: Fields, { userId, nick }: Fields) =>
  asText(userId) ? one.userId === userId : !one.userId && one.nick === nick

/** Key type in the enrolment command → key type in the lock's list. The two are numbered differently. */
const enrolledKinds: Record<string, string> = { 1: '1', 2: '3', 3: '2' }

const sixDigits = (value: unknown) => /^\d{6}$/.test(String(value))

export const lock: ServiceType = {
  svcId: SvcType.svcSmartLock,
  name: 'Door lock',
  category: 1,
  devType: 'Bb',
  attributes: {
    1: { name: 'unlocked', start: '0', range: '0|1' },
    2: { name: 'door', start: '0', range: '0|1|2' },
    3: { name: 'locked twice', start: '0', range: '0|1' },
    4: { name: 'blocked after wrong tries', start: '0', range: '0|1' },
    6: { name: 'doorbell', start: '0', range: '0|1' },
    7: { name: 'doorbell quiet from and to', start: '0000-0000', range: anyTimes },
    9: { name: 'tampering', start: '0', range: '0|1|2|3' },
    10: { name: 'knows its users', start: '1', range: '0|1' },
    14: { name: 'why it stays shut', start: { type: '0' }, isNews: true },
    16: { name: 'news of its keys', start: { type: '0' }, isNews: true },
    17: { name: 'strike plate', start: '1', range: '0|1' },
    18: { name: 'battery', start: '3', range: '0~3' },
    19: { name: 'takes keys from phones', start: '1', range: '0|1' },
    20: { name: 'most keys for a limited time', start: '5' },
    21: { name: 'makes passcodes or enrols keys', start: '1', range: '1|2' },
    22: { name: 'who opened it', start: '' },
    24: { name: 'manager passcode was right', start: '0', range: '0|1' },
    keys: { name: 'keys', start: startKeys, hidden: true },
    passcode: { name: 'manager passcode', start: '123456', hidden: true },
    tries: { name: 'wrong passcodes in a row', start: '0', hidden: true },
    remote: { name: 'may be opened from afar', start: '1', hidden: true },
  },
  commands: {
    1: {
      status: 1,
      secret: true,
      run: (value, service) => {
        const pin = String(value)
        // Cards and fingerprints have an empty `pin`, which must not match an empty value.
        const used = keysOf(service).find((one) => one.pin !== '' && one.pin === pin)
        // `tried` has to run first, as it counts the attempt and can turn a correct passcode down
        // during a block. The manager passcode has no key, so it runs no scene and deletes
        // nothing.
        if (tried(service, !!used || pin === service.get('passcode'))) unlock(service, used ?? {})
        else service.set({ 14: wrongPasscode })
      },
    },
    2: {
      status: 1,
      secret: true,
      run: (value, service) =>
        service.set({ 24: tried(service, String(value) === service.get('passcode')) ? '1' : '0' }),
    },
    3: {
      // The passcode itself and the `atTheLock` mark are taken out before the list goes to the
      // phone.
      content: (_, service) => keysOf(service).map(({ pin, atTheLock, ...shown }) => shown),
    },
    4: {
      status: 1,
      secret: true,
      accepts: (value) => sixDigits(asRecord(value).pin),
      run: (value, service) => {
        const { pin, active, dead } = asRecord(value)
        addPasscode(service, asText(pin), { active, dead })
      },
    },
    5: changeKeys(
      (one, { nick }) => !one.userId && one.nick === nick,
      ({ newNick }) => ({ nick: newNick }),
    ),
    6: changeKeys(isKey, ({ userId, nick }) => ({ userId: asText(userId), nick: asText(nick) })),
    7: {
      status: 1,
      // Of the initial keys, this concerns fingerprint 3. Keys made by `addKey` get `atTheLock:
      // false` unless told otherwise.
      refuses: (keyId, service) =>
        keyOf(service, keyId)?.atTheLock === true ? 'keyOfTheLock' : undefined,
      accepts: (keyId, service) => keyOf(service, keyId) !== undefined,
      run: (keyId, service) => {
        const keys = keysOf(service)
        // The key disappears from the list at once, while the event about it follows a second
        // later.
        service.set({ keys: keys.filter((one) => asText(one.keyId) !== asText(keyId)) })
        soon(service, asText(keyId), () => service.set({ 16: keysChanged }))
      },
    },
    10: { valueTo: '17' },
    11: {
      status: 1,
      accepts: (value) => /^\d{4}$/.test(asText(asRecord(value).start)),
      run: (value, service) => {
        const { start, end } = asRecord(value)
        service.set({ 7: `${asText(start)}-${asText(end)}` })
      },
    },
    12: {
      status: 1,
      secret: true,
      accepts: sixDigits,
      // The value is the passcode itself, not a record. Count 1 lets `unlock` delete it after its
      // first use, and without a start time it doesn't fall under the limit for timed keys.
      run: (value, service) => addPasscode(service, String(value), { count: 1 }),
    },
    13: { reports: ['18'] },
    14: changeKeys(isUser, ({ sceneId }) => ({ sceneId })),
    15: changeKeys(isUser, () => ({ sceneId: '' })),
    16: changeKeys(isKey, () => ({ userId: '', nick: '', sceneId: '' })),
    17: {
      status: 1,
      // Doesn't go through `tried`, so a block after wrong passcodes has no influence here.
      run: (_, service) =>
        service.get('remote') === '1' ? unlock(service, {}) : service.set({ 14: remoteUnlockOff }),
    },
    18: {
      status: 1,
      accepts: (value) => /^[123],[123](,|$)/.test(String(value)),
      run: (value, service) => {
        // The first number is skipped. "1,2,20250101" has kind 2, which becomes list type "3", a
        // fingerprint, with `active` "20250101000001". Without a date, `active` stays empty.
        const [, kind = '1', from] = String(value).split(',')
        service.later(3, () => {
          addKey(service, { type: enrolledKinds[kind], active: from ? `${from}000001` : '' })
          service.set({ 16: keysChanged })
        })
      },
    },
  },
  messageCodes: {
    '1=1': '010072',
    '2=0': '010122',
    '2=1': '010132',
    '3=1': '010202',
    '4=1': '010091',
    '6=1': '010131',
    '9=1': '010111',
    '9=2': '010151',
    '9=3': '010161',
    '18=0': '010181',
  },
}
