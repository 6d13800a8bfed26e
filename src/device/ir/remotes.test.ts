/*
 * Tests the logic behind the infrared pages, from trial states and key lists to creating remotes
 * and keys. Bridge and cloud calls are replaced by mocks, while the real store receives the
 * records. Tests that involve waiting use fake timers: they start an operation, advance the clock
 * past the timeout in question and only then await the result. Awaiting first would hang, as
 * nothing would move the clock.
 */
import { appActions } from '@/app/actions'
import { HttpClient } from '@/app/cloud'
import { NO_ANSWER } from '@/app/gateway/requests'
import { createEntrySaver } from '@/app/saving/saveEntry'
import { store, type SvcRecord } from '@/app/store'
import { TovikSDKManager } from '@/platform/bridge'

import { findBrands, searchable, sources } from './brands'
import { learnCode } from './cloudLibrary'
import { saveRemote } from './newRemote'
import { keyList, keysOf, type RemoteKey } from './remoteKeys'
import { optionalKeys } from './televisionKeys'
import { firstTrial, nextMode, nextSpeed, stepTemperature, type Trial } from './trial'

/**
 * Only cooling has limits, so the other modes show what happens without any. The gap between 18
 * and 23 is part of the list.
 */
const limits = { cold: { speed: [1, 2], temperature: [17, 18, 23, 24] } }

test('trial keys select only modes, speeds and temperatures that the code set supports', () => {
  // Five steps from the first trial give six states; the sixth is cold again, which shows that the
  // modes form a cycle.
  const ways = Array.from({ length: 5 }).reduce<Trial[]>(
    (trials) => [...trials, nextMode(trials.at(-1)!)],
    [firstTrial],
  )
  expect(ways.map(({ mode }) => mode)).toEqual(['cold', 'dry', 'wind', 'hot', 'auto', 'cold'])

  // Speeds run 1, 2 and then 1 again. Changing the mode resets the speed to 0, and dry mode, which
  // has no limits here, stays at 0.
  const fast = nextSpeed(nextSpeed(firstTrial, limits), limits)
  expect([fast.speed, nextSpeed(fast, limits).speed, nextMode(fast).speed]).toEqual([2, 1, 0])
  expect(nextSpeed({ ...fast, mode: 'dry' }, limits).speed).toBe(0)

  // 24 is the highest temperature in the list. `toBe` checks for the same object, not an equal
  // one: the page relies on that to send no command.
  const warm = stepTemperature(firstTrial, limits, 1)
  expect(warm.temperature).toBe(24)
  expect(stepTemperature(warm, limits, 1)).toBe(warm)
  // From 10, below the lowest temperature of 17, a step down is refused, but a step up goes to 11
  // and not straight to 17.
  const tooCold = { ...firstTrial, temperature: 10 }
  expect(stepTemperature(tooCold, limits, -1)).toBe(tooCold)
  expect(stepTemperature(tooCold, limits, 1).temperature).toBe(11)
  const drying = nextMode(firstTrial)
  expect(stepTemperature(drying, limits, 1)).toBe(drying)
})

// A list with nothing but `signal` doesn't count as having that key; it counts as soon as another
// key is listed too.
test.each([
  [['signal'], { signal: false, boot: false }],
  [['signal', 'ok'], { signal: true, boot: false }],
  [['boot', 'signal'], { signal: true, boot: true }],
])('a television that lists %j has %j', (listed, has) =>
  expect(optionalKeys(listed.map((value) => ({ value })))).toEqual(has),
)

test('keys are parsed from a list or from JSON, without the placeholder that adds one', () => {
  const keys = [{ id: '1', name: 'Up', code: 'a' }, { code: '#00' }, null, { id: '2', code: 'b' }]
  const ids = (record: object) => keysOf(record as SvcRecord).map(({ id }) => id)
  expect(ids({ svcId: '51', attrId1: keys })).toEqual(['1', '2'])
  // For this service type the keys are in attribute 5, so the value in attribute 1 must be
  // ignored.
  expect(ids({ svcId: '54', attrId1: '0', attrId5: JSON.stringify(keys) })).toEqual(['1', '2'])
  expect(ids({ svcId: '56', attrId1: 'broken' })).toEqual([])
})

test('brand search matches any part of the name and ignores case', () => {
  // "Alder" is in two groups but must be found only once. An empty search finds nothing, rather
  // than every brand.
  const brand = (name: string) => ({ id: name, name })
  const groups = [
    { name: '#', brands: [brand('Alder')] },
    { name: 'A', brands: [brand('Alder'), brand('ALDO')] },
  ]
  const names = (text: string) => findBrands(searchable(groups), text).map(({ name }) => name)
  expect([names('ald'), names('DER'), names('x'), names('')]).toEqual([
    ['Alder', 'ALDO'],
    ['Alder'],
    [],
    [],
  ])
})

test('the id of an IR blaster is read from the device if the store has none', async () => {
  jest.useFakeTimers()
  // Only endpoint 100, the blaster itself, answers with "id". The test therefore fails if another
  // endpoint is read, or if the brand request doesn't use the id just read.
  jest
    .spyOn(TovikSDKManager, 'dev_readAttributesRequest')
    .mockImplementation(async (devId, [asked]) => ({
      devId,
      info: [{ ...asked!, attrValue: asked!.endpoint === 100 ? 'id' : '', status: 0 }],
    }))
  const brands = jest.spyOn(TovikSDKManager, 'yaokan_getBrandList').mockResolvedValue({ info: [] })
  const blaster = { deviceId: 'b', epNum: 100, did: '', tid: 2 }
  expect(await sources.Yaokan_Infrared_Brand.read(blaster)).toMatchObject({ did: 'id' })
  expect(brands).toHaveBeenCalledWith('b', 2, 'id')
  jest.useRealTimers()
})

test.each([
  ['a blaster that never replies is given time to learn', true],
  ['without a link, learning ends at once', false],
])('%s', async (_, isLinked) => {
  jest.useFakeTimers()
  store.dispatch(appActions.mqtt_state_change(isLinked))
  jest.spyOn(TovikSDKManager, 'dev_svcCmdsRequest').mockRejectedValue(new Error('no answer'))
  let isOver = false
  // Records the end of learning in a flag instead of awaiting it, because in the linked case it
  // must still be running after a second.
  void learnCode('b').result.then(() => (isOver = true))
  await jest.advanceTimersByTimeAsync(1000)
  expect(isOver).toBe(!isLinked)
  jest.useRealTimers()
})

describe('creating a remote when the reply is lost or the name changes', () => {
  const cooler = { deviceId: 'b', codeLib: '7', svcId: '3', svcName: 'Alder' } as const
  let names: string[] = []
  // Replaces the remotes in the store. Endpoints follow the position, so `show('Alder', 'Birch')`
  // gives Alder endpoint 1 and Birch endpoint 2. `names` is kept so that the mocked request can
  // append to it.
  function show(...now: string[]) {
    names = now
    const records = names.map((svcName, at) => ({ devId: 'b', ep: at + 1, svcId: '3', svcName }))
    const sevlist = Object.fromEntries(records.map((one) => [`b_${one.ep}`, one]))
    store.dispatch({ type: 'REQ_DEVLIST', sevlist })
  }
  // The 6 seconds exceed the 5 seconds that `makeRemote` waits after a lost reply. Gives undefined
  // if the creation failed.
  async function endpointOf(saving: ReturnType<typeof saveRemote>) {
    await jest.advanceTimersByTimeAsync(6000)
    return (await (await saving)?.appears())?.ep
  }

  // Each test starts with one remote at endpoint 1. The first request loses its reply and adds
  // nothing; each later one adds an "Alder" and succeeds.
  beforeEach(() => {
    jest.useFakeTimers()
    show('Alder')
    jest
      .spyOn(HttpClient, 'post')
      .mockRejectedValueOnce(new Error('lost'))
      .mockImplementation(async () => {
        show(...names, 'Alder')
        return { resultCode: 0 }
      })
  })
  afterEach(() => jest.useRealTimers())

  test('finds the new remote in the store; the next creation makes another one', async () => {
    // The remote appears 10 ms into the wait for the lost reply, so the first creation counts as
    // made. That clears the unconfirmed request, and the second call sends a new one, which adds
    // endpoint 3.
    setTimeout(() => show('Alder', 'Alder'), 10)
    expect(await endpointOf(saveRemote(cooler))).toBe(2)
    expect(await endpointOf(saveRemote(cooler))).toBe(3)
  })

  // Each case gives the name of the remote that appears after the timeout, the code set of the
  // retry and the expected endpoint. Endpoint 2 means that the late remote was adopted without a
  // request; endpoint 3 means that a second request made another one.
  test.each([
    ['a retry uses the remote if it has appeared meanwhile', 'Alder', '7', 2],
    ['a remote with another code set is created anew', 'Alder', '8', 3],
    ['a retry ignores a remote that somebody else has created', 'Birch', '7', 3],
  ])('%s', async (_, late, codeLib, endpoint) => {
    expect(await endpointOf(saveRemote(cooler))).toBeUndefined()
    show('Alder', late)
    expect(await endpointOf(saveRemote({ ...cooler, codeLib }))).toBe(endpoint)
  })

  // "Ald" is a beginning of "Alder", so it matches at once. "New remote" doesn't match, and is
  // accepted only after the full 20 seconds, because the creation was confirmed.
  test.each([
    ['shortened', 'Ald', 0],
    ['replaced', 'New remote', 20_000],
  ])('a remote whose name the gateway has %s is found', async (_, name, delay) => {
    // `mockReset` drops the lost reply queued in `beforeEach`, so the first request is confirmed
    // here.
    jest.spyOn(HttpClient, 'post').mockReset().mockResolvedValue({ resultCode: 0 })
    const made = await saveRemote(cooler)
    show('Alder', name)
    const found = made!.appears()
    await jest.advanceTimersByTimeAsync(delay)
    expect((await found)?.ep).toBe(2)
  })
})

// Status 1 is enough for an edited key. A new key must also turn up in the device's list,
// otherwise the result is `NO_ANSWER`.
test.each([
  ['an edited key', { id: '1', name: 'Gate', link: '0' }, false, 0],
  ['a new key that the device lists afterwards', undefined, true, 0],
  ['a new key that the device has rejected', undefined, false, NO_ANSWER],
])('a reply that only means "received", for %s', async (_, old, isAdded, result) => {
  jest.useFakeTimers()
  const stored: object[] = old ? [old] : []
  jest
    .spyOn(TovikSDKManager, 'dev_readAttributesRequest')
    .mockImplementation(async (devId, [asked]) => ({
      devId,
      info: [{ ...asked!, attrValue: [...stored], status: 0 }],
    }))
  // Each read returns a copy of `stored`, so a key added here shows up only in later reads, not in
  // lists already returned.
  jest.spyOn(TovikSDKManager, 'dev_svcCmdsRequest').mockImplementation(async (devId, [command]) => {
    if (isAdded) stored.push({ id: 2, ...(command!.cmdValue as object) })
    return { devId, info: [{ ...command!, status: 1 }] }
  })
  const list = keyList({ devId: 'b', epNum: 1, svcId: '54' })
  const saving = createEntrySaver<RemoteKey, { name?: string }>(old)(list, { name: 'Door' })
  await jest.advanceTimersByTimeAsync(5000)
  expect(await saving).toBe(result)
  jest.useRealTimers()
})
