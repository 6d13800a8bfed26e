/*
 * Runs the real behaviours of the kinds table on made-up device records. Each case goes through
 * `faceOf` for the text and then through `tap` for the commands, with the state from that face as
 * the shown state. A tap therefore depends on the face before it, as on the home screen.
 */
import { type SvcRecord } from '@/app/store'
import { tileKinds, type TileKind } from '@/app/utils/tileKinds'
import { type TileContent } from '@/ui'

import { faceOf } from '../face'

import { kinds } from './table'

type Values = Partial<SvcRecord>

/**
 * The values are spread last, so a case can replace any default, such as `svcId` or `state`. Ids
 * differ by index.
 */
const services = (kind: TileKind, ...values: Values[]): SvcRecord[] =>
  values.map((value, index) => ({
    devId: `d${index}`,
    ep: 1,
    svcId: tileKinds[kind].services[0]!,
    state: '1',
    devType: 'T',
    ...value,
  }))

const textOf = ({ state, text, count = '' }: TileContent) => `${state}: ${text}${count}`

/** Commands that a tap sends, as text: id and value for each device, without empty values. */
function sent(
  kind: TileKind,
  list: SvcRecord[],
  shown = faceOf(kinds[kind].behaviour, list).state,
) {
  // Reactions without commands are returned unchanged, so an ignored tap can be checked as
  // undefined. An attribute that the record lacks appears as the word "undefined" in the command
  // text.
  const reaction = kinds[kind].behaviour.tap(shown, list)
  if (!reaction || typeof reaction === 'string' || !('commands' in reaction)) return reaction
  return reaction.commands.map(({ cmdId, cmdValue }) => `${cmdId} ${cmdValue}`.trim()).join(', ')
}

const on = { attrId1: '1' }
const off = { attrId1: '0' }
const keys = (...list: [id: string, link: string, curs: string][]) => ({
  svcId: '51' as const,
  attrId1: list.map(([id, link, curs]) => ({ id, name: `Key ${id}`, link, curs })),
})

/**
 * The first case has two of three lights on: the tile counts as open with "(2/3)", so the tap
 * switches off and sends "2" to all three, even to the one already off. A missing `attrId1` means
 * off for kind 1, but not for kind 3, where only a reported "0" does: `{}` there gives "(0/1)",
 * and the tap sends "1 0".
 */
const cases: [TileKind, Values[], face: string, commands: string][] = [
  [1, [on, on, off], 'open: Partial On(2/3)', '2, 2, 2'],
  [1, [off, {}], 'close: Turned off', '1, 1'],
  [7, [{ ...on, svcId: '4', attrId3: '2', attrId3Range: '0~3' }], 'open: Medium wind', '2'],
  [9, [{ ...off, attrId6: '1' }], 'close: Overload protection', '1'],
  [2, [{ attrId2: '45' }], 'open: Click or double(45%)', '2'],
  [2, [{ attrId2: '0' }, { attrId2: '100' }], 'open: Click or double', '2, 2'],
  [2, [{ attrId2: 0 }], 'close: Closed', '1'],
  [10, [{}], 'open: Click or double', '2'],
  [3, [{ ...on, attrId2: '1', attrId3: '26' }], 'open: Cool 26℃', '1 0'],
  [3, [{ ...on, attrId2: '1' }, on], 'open: Cool', '1 0, 1 0'],
  [
    3,
    [{ ...off, devType: 'IF02', attrId2: '1', attrId3: '26', attrId9: '2' }, off],
    'close: Closed',
    '1 1, 2 1, 3 26, 8 2, 1 1',
  ],
  [3, [{ ...off, devType: 'YK01' }], 'close: Closed', '1 1, 2 undefined, 3 undefined, 8 undefined'],
  [3, [{}], 'open: Partially on(0/1)', '1 0'],
  [12, [{ ...on, attrId3: '23' }], 'open: 23℃', '1 0'],
  [4, [off, { ...on, attrId2: '{"name":"B"}' }], 'open: B(1/2)', '1 0, 1 0'],
  [29, [{ ...on, attrId6: 'no song' }], 'open: ', '1 0'],
  [28, [{ attrId1: '2', attrId5: '1' }], 'open: Upper Limit', '1 0'],
  [28, [{ attrId1: '1', attrId5: '2' }], 'moving: Opening', '1 2'],
  [
    28,
    [
      { attrId1: '2', attrId5: '1' },
      { attrId1: '2', attrId5: '2' },
    ],
    'close: Click or double',
    '1 1, 1 1',
  ],
  [22, [keys(['a', '1', '0'], ['b', '2', '1'])], 'close: Key b', '5 a'],
  [22, [keys(['a', '1', '1'], ['b', '2', '1'])], 'open: Key a', '5 b'],
  [22, [keys(['b', '2', '0'])], 'close: Key b', '5 b'],
]

test.each(cases)('kind %d with %j', (kind, values, face, commands) => {
  const list = services(kind, ...values)
  expect([textOf(faceOf(kinds[kind].behaviour, list)), sent(kind, list)]).toEqual([face, commands])
})

test('offline and starting devices, broken records, and taps while the tile is waiting', () => {
  const light = kinds[1].behaviour
  const face = (...states: string[]) =>
    textOf(faceOf(light, services(1, ...states.map((state) => ({ ...on, state })))))
  expect(face()).toBe('needSet: No favorites')
  expect(face('1', '3', '0')).toBe('offline: Offline')
  expect(face('1', '3')).toBe('unReady: Initializing')

  // The device itself is online here, so this unReady comes from the remote's own `face`, which
  // finds no linked key.
  const remote = services(22, { attrId1: 'broken' })
  expect(textOf(faceOf(kinds[22].behaviour, remote))).toBe('unReady: Unbound')

  // While waiting, a light ignores the tap, but an air purifier takes it as switching on.
  expect(sent(1, services(1, on), 'loading')).toBeUndefined()
  expect(sent(20, services(20, off), 'loading')).toBe('1 1')
})
