/*
 * Tests the variation of message formats at two levels. The first two tests call the converters
 * directly with 300 seeds and compare the collected JSON texts. The last one sends reads and an
 * attribute change through a linked house, to see that the seed alone decides the formats.
 */
import { createHome, inspect } from '../testing/home'
import { bridge, emitter, linkTo } from '../testing/link'

import { choiceFor, inOtherFormat, replyInOtherFormat, type Choose } from './otherFormats'

// Jest lifts these calls above the imports, so the tested modules already load with the
// replacements.
jest.mock('../../src/platform/log', () => ({ log: { info: jest.fn(), warn: jest.fn() } }))
jest.mock('../../src/platform/cache', () => ({}))
jest.mock('../../src/platform/wifi', () => ({ wifi: {} }))

/** All forms that the data takes with different seeds, as JSON text. */
const formsOf = (convert: (choose: Choose) => unknown) =>
  Array.from({ length: 300 }, (_, seed) => JSON.stringify(convert(choiceFor(seed, 'message'))))

/**
 * Compares as text, since `toEqual` on objects would ignore the order of fields, which is one of
 * the things that vary.
 */
const texts = (forms: unknown[]) => forms.map((form) => JSON.stringify(form))

// Each row gives the traffic, the data, forms that must occur among the seeds and forms that must
// not. A form in neither list goes unnoticed.
test.each([
  ['cloud', { a: '12' }, [{ a: '12' }, { a: 12 }], []],
  ['cloud', { state: 1, time: 1 }, [{ state: '1', time: 1 }], [{ state: 1, time: '1' }]],
  ['cloud', { a: [] }, [{ a: [] }, { a: null }, { a: '' }, {}], []],
  ['cloud', [{ a: 'b' }], [[{ a: 'b', edition: 'v2' }], [{ edition: 'v2', a: 'b' }]], []],
  ['library', { isSuc: 1 }, [{ isSuc: 1 }, { isSuc: '1' }, { isSuc: true }], []],
  ['event', { attrValue: { a: 'b' } }, [{ attrValue: '{"a":"b"}' }, { attrValue: { a: 'b' } }], []],
  ['event', { attrValue: '' }, [{ attrValue: null }], [{}]],
  ['gw_queryTask', { taskIds: ['5'] }, [{ taskIds: ['71'] }], [{ taskIds: ['5'] }]],
] as const)(
  '%s: %j takes all forms that are allowed, and no other',
  (traffic, data, some, none) => {
    const forms = formsOf((choose) => inOtherFormat(traffic, data, choose))
    expect(forms).toEqual(expect.arrayContaining(texts([...some])))
    for (const form of texts([...none])) expect(forms).not.toContain(form)
  },
)

test('replies omit and reorder only what phones find by its id', () => {
  const item = (attrId: string, attrValue: string) => ({ attrId, attrValue, status: 0 })
  const reply = { devId: 'A', info: [item('1', 'on'), item('2', ''), item('3', 'off')] }
  const idsOf = (operation: string) => {
    const forms = formsOf((choose) => replyInOtherFormat(operation, 'A', reply, choose))
    // The quote is optional, as an id may have become a number. Each form shrinks to its ids in
    // order: reversed and without the empty item 2, it gives `31`.
    return new Set(forms.map((form) => form.match(/(?<="attrId":"?)\d/g)?.join('')))
  }
  expect(idsOf('dev_readAttributesRequest')).toEqual(new Set(['123', '321', '13', '31']))
  expect(idsOf('dev_featureRequest')).toEqual(new Set(['123']))

  const codes = formsOf((choose) => replyInOtherFormat('dev_deleteDeviceRequest', 'A', 0, choose))
  expect(codes).toEqual(expect.arrayContaining(['0', '1', 'null']))
  // Only the result 0 is swapped for other codes; a failure like -5 has to come through with each
  // seed.
  const refused = (choose: Choose) => replyInOtherFormat('dev_deleteDeviceRequest', 'A', -5, choose)
  expect(new Set(formsOf(refused))).toEqual(new Set(['-5']))
})

test('a phone gets the same formats with the same seed, whatever other phones do', async () => {
  /** Replies and events without their ids, which are new in each house. */
  async function traffic(seed: number) {
    const { gwId, services, ...home } = await createHome({ devices: [{ svcId: '3' }] })
    await linkTo({ ...home, gwId, services })
    await inspect('POST', 'terse', { gwId, seed })
    const devId = services[1]!.devId
    const refs = ['1', '2', '3', '99'].map((attrId) => ({ endpoint: 1, svcId: '3', attrId }))
    const events: unknown[] = []
    emitter.addListener('svc_attrsChangeCallback', (event) => events.push(event))
    const replies = []
    // The formats depend on how often this phone got the message, so each repeated read draws
    // anew.
    for (let count = 0; count < 8; count++)
      replies.push(await bridge.dev_readAttributesRequest(devId, refs))
    await inspect('POST', 'attributes', { devId, values: { 1: '1' } })
    // Without this wait, the result could lack the event that the change causes.
    while (!events.length) await new Promise((resolve) => setTimeout(resolve, 10))
    return JSON.stringify([replies, events]).replaceAll(devId, 'A')
  }
  const first = await traffic(7)
  expect(await traffic(7)).toBe(first)
  expect(await traffic(8)).not.toBe(first)
})
