/*
 * Checks which rooms result from ticked presets, and that unticking follows the dot in a tick.
 */
import { type RoomInfo } from '@/app/store'

import { roomsToMake, toggled } from './presets'

const living: RoomInfo = { zoneId: '7', name: 'Living room', floorId: '1', num: 1, icon: '1' }
/**
 * Writes each room as its name, plus the parent's id if it joins an existing room.
 */
const made = (ticks: string[], rooms: RoomInfo[] = []) =>
  roomsToMake(ticks, rooms, '1').map((list) =>
    list.map(({ name, masterZone = '' }) => `${name}${masterZone && ` in ${masterZone}`}`),
  )

test('rooms are created with their sub-rooms, in whatever order they were ticked', () => {
  expect(made(['12', '1.16', '1', '1.15'])).toEqual([
    ['Living room', 'Entrance', 'Balcony'],
    ['Kitchen'],
  ])
  expect(made(['1.16', '1.15'], [living])).toEqual([['Entrance in 7'], ['Balcony in 7']])
  // A sub-room is dropped if its parent is neither ticked nor present.
  expect(made(['1.16'])).toEqual([])
})

test('unticking a room unticks its sub-rooms and no others', () => {
  const ticks = ['1', '1.15', '10', '12'].reduce<string[]>(toggled, [])
  // `10` and `12` begin with `1` but not with `1.`, so they stay.
  expect(toggled(ticks, '1')).toEqual(['10', '12'])
})
