/*
 * Tests how modes are read into the editor's draft, written back and copied, mostly without a
 * device. One test runs the real entry saver with a faked read and send, to check exactly what
 * would be sent.
 */
import { createEntrySaver } from '@/app/saving/saveEntry'
import { type SvcRecord } from '@/app/store'

import { copied, isFixed, modeError, modesIn, readMode, type LightMode } from './modeDraft'

/**
 * Does what the editor does: reads the old mode or the defaults, lays the edits over them and
 * builds the entry to store.
 */
const written = (record: SvcRecord, draft: object, old?: LightMode) =>
  modesIn(record).entryOf({ num: old?.num, ...readMode(record.svcId, old), ...draft }, old)

/**
 * Attribute 2 is the current level, here 35, which a fade of type 2 stores as its start.
 */
const light = (svcId: SvcRecord['svcId']): SvcRecord => ({
  devId: 'a',
  ep: 1,
  svcId,
  state: '1',
  devType: '',
  attrId2: '35',
})

test.each([
  ['52', { color: '254,36,36', light: 51 }],
  ['53', { temp: '50', light: 51 }],
  ['85', { cold: '20', warm: '20' }],
  ['86', { color: '254,36,36', c: '0' }],
  ['26', { type: 1, time: 0, sLight: 0, eLight: 100 }],
] as const)('a new mode for a light of type %s has the initial values %j', (svcId, state) => {
  const draft = readMode(svcId)
  // The name is checked before the light state, so an empty one is the error reported.
  expect(modeError(svcId, draft)).toBe('smart_not_no_name')
  expect(written(light(svcId), { name: 'New' })).toEqual({ name: 'New', ...state })
})

test('an edited mode keeps its id and position, and a fade stores the current level as its start', () => {
  const old = { id: 2, num: 7, type: 2, time: 20, sLight: 90, eLight: 10 } as const
  const dimmer = { ...readMode('26', old).dimmer, time: 30 }
  expect(written(light('26'), { dimmer }, old)).toEqual({
    ...old,
    time: 30,
    sLight: 35,
    name: 'Gradually dim',
  })
  // Id 5 has neither its own nor a built-in name here, whereas id 2 above got "Gradually dim".
  expect(readMode('26', { ...old, id: 5 }).name).toBe('')
  expect(['26', '52', '53', '85', '86'].map((svcId) => isFixed(svcId, { id: '1' }))).toEqual([
    false,
    true,
    true,
    false,
    true,
  ])
})

test.each([
  [{ name: 'Dusk' }, { name: 'Dusk' }],
  [{ dimmer: { type: 3, time: 20, sLight: 35, eLight: 10 } }, { type: 3, sLight: 35 }],
] as const)(
  'editing %j in a fade from the current level changes only %j',
  async (edits, change) => {
    // Renaming must keep the stored start of 90. Changing to type 3 takes the start from the
    // draft, 35, and not from the light.
    const old = { id: 5, name: 'Dawn', num: 7, type: 2, time: 20, sLight: 90, eLight: 10 } as const
    const send = jest.fn(async (_: LightMode) => 0)
    const list = { ...modesIn(light('26')), read: async () => [old], send }
    await createEntrySaver<LightMode, ReturnType<typeof list.fieldsOf>>(old)(list, edits)
    expect(send.mock.calls.map(([sent]) => sent)).toEqual([{ ...old, ...change }])
  },
)

test('a copied mode has only the fields of a new one', () => {
  const mode = { id: 2, num: 7, name: '', light: 51, color: '1,2,3', edition: '2' }
  expect(copied('52', mode)).toEqual({ name: 'Bright', light: 51, color: '1,2,3' })
})
