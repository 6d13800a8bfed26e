/*
 * Checks how creating and deleting rooms turn the gateway's statuses into a result and a toast.
 * The bridge call is replaced by a spy, while the real store supplies the gateway id and the room
 * list that `deleteRoom` falls back on.
 */
import { gwActions } from '@/app/actions'
import { type RoomItem } from '@/app/saving/roomList'
import { store } from '@/app/store'
import { TovikSDKManager } from '@/platform/bridge'
import { UI } from '@/ui'

import { createRooms, deleteRoom } from './commands'

const room = (name: string): RoomItem => ({
  zoneId: '',
  name,
  icon: '1',
  personal: '0',
  floorId: '1',
  favorites: '0',
})

// Makes `gw` the house's main gateway, the same id that the mocked answers carry as `devId`.
beforeAll(() => store.dispatch(gwActions.REQUEST_HOUSE_CHANGE({ mainGwId: 'gw' })))

test.each([
  [
    'of several, a taken name',
    ['Hall', 'Attic', 'Cellar'],
    [0, -10049, 0],
    'Attic\nName already existed',
  ],
  ['of several, for whatever reason', ['Hall', 'Attic'], [0, -10001], 'Attic\nFailed to add'],
  ['one alone', ['Attic'], [-10049], 'Name already existed'],
  ['none', ['Hall', 'Attic'], [0, 0], undefined],
])('a toast names the rooms that the gateway rejects: %s', async (_, names, statuses, text) => {
  const toast = jest.spyOn(UI, 'Toast').mockReset()
  // Answers belong to rooms by position: in `[0, -10049, 0]` the second status rejects `Attic`.
  const info = statuses.map((status) => ({ svcId: '103', cmdId: '59', status }))
  jest
    .spyOn(TovikSDKManager, 'dev_svcCmdsRequest')
    .mockResolvedValue({ devId: 'gw', info } as never)
  // Creation succeeds in just those cases that expect no toast.
  expect(await createRooms(...names.map((name) => [room(name)]))).toBe(!text)
  expect(toast.mock.calls[0]?.[0]).toBe(text)
})

const attic = { ...room('Attic'), zoneId: 'attic' }

test('a rejected deletion keeps the page open, unless somebody else has deleted the room', async () => {
  const info = [{ svcId: '103', cmdId: '17', status: -10001 }]
  jest
    .spyOn(TovikSDKManager, 'dev_svcCmdsRequest')
    .mockResolvedValue({ devId: 'gw', info } as never)
  store.dispatch({ type: 'REQ_ROOMLIST', roomlist: [attic] })
  // The status is the same in both checks; only the stored room list differs, and it decides the
  // result.
  expect(await deleteRoom('attic')).toBe(false)
  store.dispatch({ type: 'REQ_ROOMLIST', roomlist: [] })
  expect(await deleteRoom('attic')).toBe(true)
})

test.each([
  ['as they were', [attic], false],
  ['no more', [], true],
])(
  'a deletion without an answer is judged by the rooms, which are %s',
  async (_, roomlist, done) => {
    jest.spyOn(UI, 'Toast').mockReset()
    // Command `14` returns the room list and every other command fails, so the result can only
    // come from the list that is read after the failed deletion.
    jest
      .spyOn(TovikSDKManager, 'dev_svcCmdsRequest')
      .mockImplementation(async (_, [command]) =>
        command?.cmdId === '14'
          ? ({ devId: 'gw', info: [{ status: 0, content: roomlist }] } as never)
          : Promise.reject(new Error('timed out')),
      )
    expect(await deleteRoom('attic')).toBe(done)
  },
)
