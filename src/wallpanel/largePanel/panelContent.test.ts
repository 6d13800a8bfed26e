import { type CurtainPage, type ScreenComponent, type SwitchEntry } from '../records'

import { columnsOf, withEntries, withoutSlot, withSwapped } from './columns'
import { curtainsOf, withSwappedCurtains, withType } from './curtains'
import { isComponent, mergeContent, parseContent, writeContent } from './panelContent'

const lamp = (ep: number): SwitchEntry => ({ type: 'switch', devId: 'lamp', ep })
const light = (ep: number): SwitchEntry => ({ type: 'light', devId: 'light', ep })
const none: SwitchEntry = { type: 'null1' }

const curtains: CurtainPage = {
  devId0: 'cloth',
  ep0: 1,
  devId1: 'gauze',
  ep1: 2,
  type: 'curtain_mid',
}

const stored = [
  { component: 'lock', pages: [{ page: 0, devId: 'door', ep: 1, glows: true }] },
  { component: 'weather', city: 'Linz' },
  {
    component: 'switch',
    theme: 'night',
    pages: [
      { page: 0, column: 2, data: [lamp(1), lamp(2), light(3)] },
      { page: 1, column: 1, data: [none, lamp(4)] },
    ],
  },
  { component: 'curtain', pages: Array.from({ length: 7 }, (_, page) => ({ page, ...curtains })) },
] as ScreenComponent[]

test('parsing and writing keeps the document, and appends missing categories', () => {
  const written = writeContent(stored, parseContent(stored))
  expect(written.slice(0, stored.length)).toEqual(stored)
  expect(written.map(({ component }) => component)).toHaveLength(14)
  expect(writeContent(written, parseContent(written))).toEqual(written)
})

test('a changed category keeps its unknown fields', () => {
  const content = parseContent(stored)
  const written = writeContent(stored, { ...content, switch: [...content.switch, [light(5)]] })
  expect(written[2]).toEqual({
    component: 'switch',
    theme: 'night',
    pages: [
      { page: 0, column: 3, data: [lamp(1), lamp(2), light(3), none, lamp(4)] },
      { page: 1, column: 1, data: [light(5)] },
    ],
  })
})

test('edits in different categories are merged, and in the same category they conflict', () => {
  const opened = parseContent(stored)
  const mine = { ...opened, lock: [] }
  const his = writeContent(stored, { ...opened, ac: [{ devId: 'air', ep: 1 }] })
  const { components, isClash } = mergeContent(his, opened, mine)
  expect(parseContent(components)).toMatchObject({ lock: [], ac: [{ devId: 'air', ep: 1 }] })
  expect(isClash).toBe(false)

  const sameCategory = writeContent(stored, { ...opened, lock: [{ devId: 'gate', ep: 1 }] })
  expect(mergeContent(sameCategory, opened, mine).isClash).toBe(true)
})

test('switches share columns, even with a light in between, and an empty column is removed', () => {
  const columns = columnsOf([lamp(1), light(2), lamp(3), lamp(4)])
  expect(columns).toEqual([[lamp(1), lamp(3)], [light(2)], [lamp(4), none]])
  const unknown = { type: 'null' } as unknown as SwitchEntry
  expect(columnsOf([lamp(1), unknown, lamp(3)])).toEqual([[lamp(1), lamp(3)]])
  expect(withEntries(columns, [lamp(5), lamp(6)]).slice(2)).toEqual([
    [lamp(4), lamp(5)],
    [lamp(6), none],
  ])
  expect(withoutSlot(columns, 0, 0)[0]).toEqual([none, lamp(3)])
  expect(withoutSlot(withoutSlot(columns, 0, 0), 0, 1)).toEqual(columns.slice(1))
  expect(withSwapped(columns, 2)[2]).toEqual([none, lamp(4)])
})

test('swapping curtains or changing their type never drops the only one', () => {
  expect(curtainsOf(withSwappedCurtains(curtains))).toEqual(curtainsOf(curtains).reverse())
  const gauzeOnly = { ...curtains, devId0: '', ep0: 0 }
  const single = withType(gauzeOnly, 'curtain_top')
  expect(single).toEqual({ devId0: 'gauze', ep0: 2, type: 'curtain_top' })
  expect(withSwappedCurtains(single)).toEqual(single)
})

test('a document with malformed pages is rejected', () => {
  expect(stored.every(isComponent)).toBe(true)
  const broken = [{ a: 1 }, [null], [{ data: 'x' }], [{ data: [null] }]]
  expect(broken.some((pages) => isComponent({ component: 'switch', pages }))).toBe(false)
})

test.each([null, ''])('%j in place of an empty list is read as empty', (empty) => {
  const document = [
    { component: 'ac', pages: empty },
    { component: 'switch', pages: [{ page: 0, column: 0, data: empty }] },
  ]
  expect(document.every(isComponent)).toBe(true)
  expect(parseContent(document as ScreenComponent[])).toMatchObject({ ac: [], switch: [] })
})
