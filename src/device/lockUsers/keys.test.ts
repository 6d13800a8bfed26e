/*
 * Checks the pure functions behind the lock's user pages: grouping keys by owner, formatting
 * validity periods, and parsing and merging quiet hours. Nothing is sent to a lock; the inputs are
 * small tables and texts.
 */
import { type HouseMember } from '@/app/store'

import { enrolment, isInOrder, groupKeysByOwner, stamps, type LockKey } from './keys'
import { isOff, mergeHours, parseQuietHours } from './quietHoursPage'

const key = (keyId: string, more: Partial<LockKey> = {}): LockKey => ({
  userId: '',
  nick: '',
  keyId,
  type: '1',
  ...more,
})
const anna: HouseMember = {
  uid: 'a',
  username: 'anna@home',
  nickname: '',
  role: 0,
  houseNickname: 'Mum',
}

test('keys are grouped by owner; a guest named like a house member is listed as that member', () => {
  const table = [
    key('1', { userId: 'a', sceneId: 's1' }),
    key('2', { nick: 'Mum', type: '3' }),
    key('3', { userId: 'gone', active: '20250101000001' }),
    key('4', { active: '20250101000001' }),
    key('5', { count: 1 }),
    key('6', { nick: 'Tom', count: '1' }),
  ]
  const { users, unknown, timed } = groupKeysByOwner(table, [anna])
  // Key 2 joins "Mum" by name alone, although its `userId` is empty. The owner "gone" isn't among
  // the members and gets an empty name. Key 6 is listed despite its count of 1, since it has an
  // owner.
  expect(users.map(({ name, userId, keys }) => [name, userId, keys])).toEqual([
    ['Mum', 'a', table.slice(0, 2)],
    ['', 'gone', [table[2]]],
    ['Tom', '', [table[5]]],
  ])
  // Key 5 has no owner either but is a one-time passcode, so only key 4 is unknown. Keys 3 and 4
  // have a start time, which makes 2 timed keys.
  expect([unknown, timed]).toEqual([[table[3]], 2])
})

test('the validity of a key is formatted for the lock, and must not end before it starts', () => {
  const day = { firstDay: '2025-03-04', lastDay: '2025-03-04', from: '08:30', until: '18:00' }
  expect(stamps(day)).toEqual({ active: '20250304083001', dead: '20250304180059' })
  expect(stamps()).toEqual({ active: '20200101000001', dead: '20990101235959' })
  expect(enrolment('temporary', '3', day)).toBe('3,3,20250304,20250304,083001180059')
  expect(enrolment('temporary', '2')).toBe('3,2,20200101,20990101,000001235959')
  expect(enrolment('administrator', '1')).toBe('1,1')
  // The limits are compared as text, day before time: "2025-03-0408:30" comes before
  // "2025-03-0418:00" but not before "2025-03-0408:00".
  expect(
    [day, { ...day, until: '08:00' }, { ...day, lastDay: '2025-03-03' }].map(isInOrder),
  ).toEqual([true, false, false])
})

// Equal start and end mean off, and an incomplete text such as "2200" is read as off too. A period
// may pass midnight.
test.each([
  ['2200-0600', '2200', '0600', true],
  ['0000-0800', '0000', '0800', true],
  ['0000-0000', '0000', '0000', false],
  ['2200', '0000', '0000', false],
])('quiet hours of %s', (text, start, end, isOn) => {
  expect(parseQuietHours(text)).toEqual({ start, end, isOn })
  expect(isOff({ start, end })).toBe(!isOn)
})

// Start and end merge separately: an end of 0700 here and a start of 2200 elsewhere give
// 2200-0700. If both sides change the end, the edit made here wins and counts as a clash.
// Switching off isn't mixed with other edits: the fifth row stays 0000-0000 instead of becoming
// 2200-0000.
test.each([
  ['0000-0800', '2200-0800', '2200-0800', false],
  ['0000-0700', '2200-0800', '2200-0700', false],
  ['0000-0700', '0000-0600', '0000-0700', true],
  ['0000-0800', '0000-0000', '0000-0000', false],
  ['0000-0000', '2200-0800', '0000-0000', true],
  ['0100-0800', '0000-0000', '0100-0800', true],
])(
  'quiet hours 0000-0800, edited to %s here and %s elsewhere, are merged to %s',
  (mine, theirs, both, isClash) =>
    expect(
      mergeHours(parseQuietHours('0000-0800'), parseQuietHours(mine), parseQuietHours(theirs)),
    ).toEqual({ fields: parseQuietHours(both), isClash }),
)
