import { gwActions } from '@/app/actions'
import { store } from '@/app/store'
import { TovikSDKManager } from '@/platform/bridge'
import { UI } from '@/ui'

import { createRooms, deleteRoom, editRoom, type RoomItem } from './commands'

const room = (name: string): RoomItem => ({
  zoneId: '',
  name,
  icon: '1',
  personal: '0',
  floorId: '1',
  favorites: '0',
})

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
])('rooms that the gateway refuses are told: %s', async (_, names, statuses, text) => {
  const toast = jest.spyOn(UI, 'Toast').mockReset()
  const info = statuses.map((status) => ({ svcId: '103', cmdId: '59', status }))
  jest
    .spyOn(TovikSDKManager, 'dev_svcCmdsRequest')
    .mockResolvedValue({ devId: 'gw', info } as never)
  expect(await createRooms(...names.map((name) => [room(name)]))).toBe(!text)
  expect(toast.mock.calls[0]?.[0]).toBe(text)
})

test('a refused change leaves the page open, unless somebody else removed the room', async () => {
  jest
    .spyOn(TovikSDKManager, 'dev_svcCmdsRequest')
    .mockResolvedValue({ devId: 'gw', info: [{ svcId: '103', cmdId: '16', status: -1 }] } as never)
  const attic = { ...room('Attic'), zoneId: 'attic' }
  store.dispatch({ type: 'REQ_ROOMLIST', roomlist: [attic] })
  expect([await editRoom(attic), await deleteRoom('attic')]).toEqual([false, false])
  store.dispatch({ type: 'REQ_ROOMLIST', roomlist: [] })
  expect([await editRoom(attic), await deleteRoom('attic')]).toEqual([true, true])
})
