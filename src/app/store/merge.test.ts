import {
  mergeAttributeList,
  mergeAttributes,
  mergeFeatureList,
  mergeFeatures,
  mergeOnline,
} from './merge'
import { type SevMap, type SvcRecord } from './types'

const service = (devId: string, ep: number, fields: Partial<SvcRecord> = {}): SvcRecord =>
  Object.freeze({ devId, ep, svcId: '1', state: '0', devType: 'L1', ...fields })

/** Two lights on device A, one on device AB. Frozen, as merges must not mutate their input. */
const lights: SevMap = Object.freeze({
  A_1: service('A', 1),
  A_2: service('A', 2),
  AB_1: service('AB', 1),
})

const online = { state: '1' }

describe('an online report', () => {
  const report = { devId: 'A', type: 'L1', isOnline: 1 }

  test.each<[string, SevMap, Record<string, string>, SevMap, number[]]>([
    [
      'with the same services sets the state of each',
      lights,
      { 1: '1', 2: '1' },
      { A_1: service('A', 1, online), A_2: service('A', 2, online) },
      [],
    ],
    ['with fewer removes the missing ones only', lights, { 2: '1' }, { A_2: service('A', 2) }, []],
    [
      'with more adds the new ones only',
      lights,
      { 1: '1', 2: '1', 3: '4' },
      {
        A_1: service('A', 1),
        A_2: service('A', 2),
        A_3: service('A', 3, { ...online, svcId: '4' }),
      },
      [3],
    ],
    [
      'with another type replaces the service',
      { ...lights, A_2: service('A', 2, { svcName: 'old' }) },
      { 1: '1', 2: '12' },
      { A_1: service('A', 1), A_2: service('A', 2, { ...online, svcId: '12' }) },
      [2],
    ],
    ['without services removes the device', lights, {}, {}, []],
    [
      'of an unknown device adds it, by number',
      { AB_1: lights.AB_1! },
      { 10: '1', 9: '1' },
      { A_9: service('A', 9, online), A_10: service('A', 10, online) },
      [9, 10],
    ],
    [
      'adds a device of which only attributes were reported before',
      { AB_1: lights.AB_1!, A_1: { attrId1: '1' } as unknown as SvcRecord },
      { 1: '1' },
      { A_1: service('A', 1, online) },
      [1],
    ],
  ])('%s', (_, before, services, expected, added) => {
    const result = mergeOnline(before, { ...report, services })
    expect(result.sevmap).toEqual({ ...expected, AB_1: lights.AB_1 })
    expect(result.sevmap.AB_1).toBe(lights.AB_1)
    expect(result.added.map(({ ep }) => ep)).toEqual(added)
  })

  test('does not add an unknown device if `appdo` is 0', () => {
    const result = mergeOnline({}, { ...report, services: { 1: '1' }, appdo: '0' })
    expect(result).toEqual({ sevmap: {}, added: [] })
  })
})

test('features of a device apply to all its services, those of an endpoint to one', () => {
  const merged = mergeFeatures(lights, {
    devId: 'A',
    info: [
      { endpoint: 0, featureId: '2', attrId: '4', attrValue: 'Hall' },
      { endpoint: 2, featureId: '8', attrId: '1', attrValue: 'Lamp' },
      { endpoint: 2, featureId: '9', attrId: '1', attrValue: 'of no use' },
    ],
  })
  expect(merged).toEqual({
    A_1: service('A', 1, { devName: 'Hall' }),
    A_2: service('A', 2, { devName: 'Hall', svcName: 'Lamp' }),
    AB_1: lights.AB_1,
  })
})

test('attributes are stored by service, also before the service itself is reported', () => {
  const item = (endpoint: number, attrValue: string) => ({
    endpoint,
    svcId: '1',
    attrId: '1',
    attrValue,
  })
  const merged = mergeAttributes(lights, [
    { devId: 'A', attrsInfo: [item(1, '0'), item(1, '1')] },
    { devId: 'A', attrsInfo: [item(7, '1')] },
  ])
  expect(merged).toEqual({
    ...lights,
    A_1: service('A', 1, { attrId1: '1' }),
    A_7: { attrId1: '1' },
  })
  expect(merged.A_2).toBe(lights.A_2)
})

test('entries of a full sync add, change or remove services, by their flag', () => {
  const item = (ep: number, flag: number) => ({ devId: 'A', ep, flag, hash: `h${flag}` })
  const withRanges = mergeFeatureList(lights, [
    { ...item(1, 1), attrs: { 3: '0-100' } },
    item(2, 2),
    item(3, 3),
    item(4, 0),
  ])
  expect(withRanges).toEqual({
    A_1: service('A', 1, { featureHash: 'h1', attrId3Range: '0-100' }),
    A_3: { devId: 'A', ep: 3, featureHash: 'h3' },
    AB_1: lights.AB_1,
  })
  const withValues = mergeAttributeList(withRanges, [
    { ...item(1, 3), attrs: [{ attrId: '3', attrValue: '50' }] },
  ])
  expect(withValues.A_1).toEqual({ ...withRanges.A_1, attrHash: 'h3', attrId3: '50' })
})

test('an entry of a full sync that leaves the type and state empty keeps the stored ones', () => {
  const entry = { devId: 'A', ep: 1, flag: 1, hash: '', attrs: [], svcId: '', state: '' }
  expect(mergeAttributeList(lights, [entry]).A_1).toMatchObject({ svcId: '1', state: '0' })
})

test('any change outside of a full sync clears the hash', () => {
  const read = { A_1: service('A', 1, { attrHash: 'a', featureHash: 'f' }) }
  const attribute = { endpoint: 1, svcId: '1', attrId: '1', attrValue: '1' }
  const name = { endpoint: 1, featureId: '8', attrId: '1', attrValue: 'Lamp' }
  const hashesOf = ({ A_1 }: SevMap) => [A_1!.attrHash, A_1!.featureHash]
  const isOnline = { devId: 'A', type: 'L1', isOnline: 1, services: { 1: '1' } }

  const switched = mergeAttributes(read, [{ devId: 'A', attrsInfo: [attribute] }])
  expect(hashesOf(switched)).toEqual([undefined, 'f'])
  const named = mergeFeatures(read, { devId: 'A', info: [name] })
  expect(hashesOf(named)).toEqual(['a', undefined])
  expect(hashesOf(mergeOnline(read, isOnline).sevmap)).toEqual(['a', undefined])
})

test('drops invalid fields of a full sync, and the hash, so that the entry is sent again', () => {
  const item = { devId: 'A', ep: 1, flag: 1, hash: 'h' }
  const merged = mergeFeatureList(lights, [
    null as never,
    { ...item, ep: {} as never },
    { ...item, svcName: {}, zone: '3' } as never,
    { ...item, ep: 2, attrs: 5 as never },
  ])
  expect(merged).toEqual({ ...lights, A_1: service('A', 1, { zone: '3' }) })
})
