/*
 * Tests the message centre without its screens: how messages are grouped into rows, their wording,
 * the filter, and the loading of further pages. Messages come from one builder, and the paging
 * tests replace the cloud with a function that returns made-up pages. Those pages are full of
 * messages that add no row, since this is the case in which loading has to go on by itself.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native'

import { type DevStore } from '@/app/store'
import { usePages } from '@/ui'

import { automationText, centerText, type HouseMessage } from '../list/messages'

import { filterChoices, filterFields, filterLabel, filterOfRoom, noFilter } from './filter'
import { rowsOf, unreadIn } from './rows'
import { useRows } from './useRows'

/**
 * The id also serves as the time, so a higher id is a newer message. By default, messages belong
 * to endpoint 1 of the same lamp and have no unread count.
 */
const message = (messageId: string, fields: Partial<HouseMessage> = {}): HouseMessage => ({
  messageId,
  messageType: 1,
  messageCode: '010032',
  deviceId: 'lamp',
  epNum: 1,
  time: Number(messageId),
  ...fields,
})

test('one row for each endpoint and one for all automation messages, pinned ones first', () => {
  // Types 3 and 5 share the automation row, and type 2 gets none. Endpoint 1 and "1" are the same,
  // so messages 8 and 5 share a row.
  const all = [
    message('9', { messageType: 3, messageCode: '020011', count: 1 }),
    message('8', { count: '1' }),
    message('7', { messageType: 5, count: 2 }),
    message('6', { epNum: 2, topFlag: '1' }),
    message('5', { epNum: '1', count: '3', messageCode: '010011' }),
    message('4', { messageType: 2, count: 5 }),
  ]
  // The pinned message 6 comes first although it is older. The automation row adds 1 + 2 unread
  // but has just the id of its newest message. The lamp's row adds 1 + 3, has both ids, and shows
  // an alarm because of the older message 5.
  const shown = rowsOf(all).map(({ ids, unread, hasAlarm }) => [ids.join(), unread, hasAlarm])
  expect(shown).toEqual([
    ['6', 0, false],
    ['9', 3, false],
    ['8,5', 4, true],
  ])
  // 0 + 3 + 4 from the rows; the 5 unread of the type 2 message are left out.
  expect(unreadIn(all)).toBe(7)
})

test.each<[string, Partial<HouseMessage>, string, string]>([
  ['010201', { operator: 'Ann' }, 'Ann deleted device', 'Ann deleted device'],
  [
    '020012',
    { messageType: 3, operator: 'Ann', name: 'Wake', floorName: '1F', roomName: 'Hall' },
    'Ann triggered [1F/Hall] Wake scene',
    'Ann triggered scene',
  ],
  [
    '020041',
    { messageType: 5, name: 'Rain', extData: { customMessage: 'Close the roof' } },
    'Rain: Close the roof',
    'Rain: Close the roof',
  ],
])(
  'text of %s in the message centre, and in the list of automation messages',
  (messageCode, fields, center, task) => {
    const shown = message('1', { messageCode, ...fields })
    expect(centerText(shown)).toBe(center)
    expect(automationText(shown)).toBe(task)
  },
)

/**
 * Floor numbers are strings, so "10" and "9" show whether sorting is numeric. The cellar has no
 * rooms and must not be offered, and category 4 occurs twice but must appear once.
 */
const home = {
  sevmap: { a: { category: 4 }, b: { category: 10 }, c: { category: 1 }, d: { category: 4 } },
  floorlist: [
    { floorId: 'u', name: 'Upper', num: '10' },
    { floorId: 'g', name: 'Ground', num: '9' },
    { floorId: 'c', name: 'Cellar', num: '-1' },
  ],
  roomlist: [
    { zoneId: '1', name: 'Suite', floorId: 'u', num: 1 },
    { zoneId: '2', name: 'Bath', floorId: 'u', num: 2, isSub: '1', masterZone: '1' },
    { zoneId: '3', name: 'Hall', floorId: 'g', num: 3 },
  ],
} as unknown as DevStore

test('the filter offers the categories and rooms of the house, and sends sub-rooms separately', () => {
  const { categories, floors } = filterChoices(home)
  expect(categories).toEqual(['1', '4', '10'])
  expect(floors.map(({ name, rooms }) => [name, rooms.length])).toEqual([
    ['Ground', 1],
    ['Upper', 2],
  ])
  // Bath is a sub-room of Suite, so its label names the parent and its id is sent in `subRoomIds`.
  const part = filterOfRoom('2', home)
  expect(filterLabel(part)).toBe('Upper-Suite-Bath')
  const filter = {
    categories: ['1', '4'],
    rooms: [...part.rooms, ...filterOfRoom('3', home).rooms],
  }
  expect(filterLabel(filter)).toBe('Lock/Socket Upper-Suite-Bath/Ground-Hall')
  expect(filterFields(filter)).toEqual({ categoryIds: '1,4', roomIds: '3', subRoomIds: '2' })
  expect([filterLabel(noFilter), filterLabel(filterOfRoom('gone', home))]).toEqual(['', ''])
  // A room that the house doesn't contain has no label, but its id is still sent to the cloud.
  expect(filterFields(filterOfRoom('gone', home)).roomIds).toBe('gone')
})

test('pages without a new row are loaded automatically up to a limit, and then on demand', async () => {
  // Pages 1 to 7 are full of messages from the lamp and make a single row. Page 8 has one message
  // from another device, which adds the second row and, as a short page, ends the list.
  const load = jest.fn(async (page: number) =>
    Array.from({ length: page < 8 ? 20 : 1 }, (_, place) =>
      message(String(9999 - 20 * page - place), page < 8 ? {} : { deviceId: 'smoke' }),
    ),
  )
  const { result } = renderHook(() =>
    useRows(usePages(load, { idOf: ({ messageId }) => messageId })),
  )
  await waitFor(() => expect(result.current.phase).toBe('ready'))
  // Page 1 brings the row, and pages 2 to 6 add none; then loading pauses.
  expect([load.mock.calls.length, result.current.items.length]).toEqual([6, 1])
  // Loads page 7, which adds no row either, and so goes on to page 8 by itself.
  act(result.current.loadMore)
  await waitFor(() => expect(result.current.phase).toBe('complete'))
  expect([load.mock.calls.length, result.current.items.length]).toEqual([8, 2])
})

test('loads until there is a row, however many system messages come first', async () => {
  // Eight full pages without a row are more than the six loaded in the test above: the limit must
  // not apply while the list is empty, or the user would see no messages.
  const load = async (page: number) =>
    Array.from({ length: page < 9 ? 20 : 1 }, (_, index) =>
      message(String(9999 - 20 * page - index), { messageType: page < 9 ? 2 : 1 }),
    )
  const { result } = renderHook(() =>
    useRows(usePages(load, { idOf: ({ messageId }) => messageId })),
  )
  await waitFor(() => expect(result.current.phase).toBe('complete'))
  expect(result.current.items).toHaveLength(1)
})
