import { HttpClient } from '@/app/cloud'
import { store, type SvcRecord } from '@/app/store'
import { TovikSDKManager } from '@/platform/bridge'

import { findBrands, searchable } from './brands'
import { saveRemote } from './newRemote'
import { keyList, keysOf } from './remoteKeys'
import { optionalKeys } from './televisionKeys'
import { firstTrial, nextMode, nextSpeed, stepTemperature, type Trial } from './trial'

const limits = { cold: { speed: [1, 2], temperature: [17, 18, 23, 24] } }

test('the keys of a trial go through what the code set allows, and no further', () => {
  const ways = Array.from({ length: 5 }).reduce<Trial[]>(
    (trials) => [...trials, nextMode(trials.at(-1)!)],
    [firstTrial],
  )
  expect(ways.map(({ mode }) => mode)).toEqual(['cold', 'dry', 'wind', 'hot', 'auto', 'cold'])

  const fast = nextSpeed(nextSpeed(firstTrial, limits), limits)
  expect([fast.speed, nextSpeed(fast, limits).speed, nextMode(fast).speed]).toEqual([2, 1, 0])
  expect(nextSpeed({ ...fast, mode: 'dry' }, limits).speed).toBe(0)

  const warm = stepTemperature(firstTrial, limits, 1)
  expect(warm.temperature).toBe(24)
  expect(stepTemperature(warm, limits, 1)).toBe(warm)
  const tooCold = { ...firstTrial, temperature: 10 }
  expect(stepTemperature(tooCold, limits, -1)).toBe(tooCold)
  expect(stepTemperature(tooCold, limits, 1).temperature).toBe(11)
  const drying = nextMode(firstTrial)
  expect(stepTemperature(drying, limits, 1)).toBe(drying)
})

test.each([
  [['signal'], { signal: false, boot: false }],
  [['signal', 'ok'], { signal: true, boot: false }],
  [['boot', 'signal'], { signal: true, boot: true }],
])('a television that lists %j has %j', (listed, has) =>
  expect(optionalKeys(listed.map((value) => ({ value })))).toEqual(has),
)

test('the keys of a device are read in any form, without the cell that adds one', () => {
  const keys = [{ id: '1', name: 'Up', code: 'a' }, { code: '#00' }, null, { id: '2', code: 'b' }]
  const ids = (record: object) => keysOf(record as SvcRecord).map(({ id }) => id)
  expect(ids({ svcId: '51', attrId1: keys })).toEqual(['1', '2'])
  expect(ids({ svcId: '54', attrId1: '0', attrId5: JSON.stringify(keys) })).toEqual(['1', '2'])
  expect(ids({ svcId: '56', attrId1: 'broken' })).toEqual([])
})

test('a brand is found by any part of its name, in small letters or large', () => {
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

describe('a remote whose answer was lost', () => {
  const cooler = { deviceId: 'b', codeLib: '7', svcId: '3', svcName: 'Alder' } as const
  let names: string[] = []
  function show(...now: string[]) {
    names = now
    const records = names.map((svcName, at) => ({ devId: 'b', ep: at + 1, svcId: '3', svcName }))
    const sevlist = Object.fromEntries(records.map((one) => [`b_${one.ep}`, one]))
    store.dispatch({ type: 'REQ_DEVLIST', sevlist })
  }
  async function endpointOf(saving: ReturnType<typeof saveRemote>) {
    await jest.advanceTimersByTimeAsync(6000)
    return (await (await saving)?.appears())?.ep
  }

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

  test('is found beside the one that was there, and is not taken for the next one', async () => {
    setTimeout(() => show('Alder', 'Alder'), 10)
    expect(await endpointOf(saveRemote(cooler))).toBe(2)
    expect(await endpointOf(saveRemote(cooler))).toBe(3)
  })

  test.each([
    ['is not made again once it has turned up', 'Alder', '7', 2],
    ['is not the one with other codes', 'Alder', '8', 3],
    ['is not what somebody else has made since', 'Birch', '7', 3],
  ])('%s', async (_, late, codeLib, endpoint) => {
    expect(await endpointOf(saveRemote(cooler))).toBeUndefined()
    show('Alder', late)
    expect(await endpointOf(saveRemote({ ...cooler, codeLib }))).toBe(endpoint)
  })
})

test('a device that says only that it has heard has taken a change of a key, but no new one', async () => {
  jest
    .spyOn(TovikSDKManager, 'dev_svcCmdsRequest')
    .mockImplementation(async (devId, [command]) => ({ devId, info: [{ ...command!, status: 1 }] }))
  const { send } = keyList({ devId: 'b', epNum: 1, svcId: '54' })
  expect([await send({ id: '1' }, false), await send({ id: '' }, true)]).toEqual([0, 1])
})
