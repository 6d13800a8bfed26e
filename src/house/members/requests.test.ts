/*
 * Checks that saving a title finds the member across pages and sends the loaded role along, using
 * mocked cloud calls.
 */
import { HttpClient } from '@/app/cloud'

import { setMemberNick } from './requests'

test('a new title keeps the current role of the member, and is only saved for members', async () => {
  // Exactly 50 members fill a page, which forces a second request. "late" is found only there, and
  // its role 0 differs from the others' 1, so a wrong or dropped role would show.
  const people = Array.from({ length: 50 }, (_, place) => ({ uid: `${place}`, role: 1 }))
  const reply = (data: object) => ({ resultCode: 0, resultDesc: '', data })
  const get = jest
    .spyOn(HttpClient, 'get')
    .mockResolvedValueOnce(reply({ members: people }))
    .mockResolvedValueOnce(reply({ members: [{ uid: 'late', role: 0 }] }))
  const post = jest.spyOn(HttpClient, 'post').mockResolvedValue(reply({}))
  expect(await setMemberNick('late', 'Dad')).toBe(true)
  expect(post.mock.calls).toEqual([
    [expect.any(String), { houseId: '', houseRole: 0, uid: 'late', houseNickname: 'Dad' }],
  ])
  // An empty first page ends the search at once; the post count staying at 1 proves that nothing
  // was saved for "gone".
  get.mockResolvedValueOnce(reply({ members: [] }))
  expect(await setMemberNick('gone', 'Dad')).toBe(false)
  expect(post).toHaveBeenCalledTimes(1)
})
