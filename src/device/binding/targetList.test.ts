/*
 * Tests how editList merges an edit into the list that a wall button stores, with the gateway
 * requests mocked. mockButton sets up the store, the lists that successive reads return and the
 * status of a write; the tests then compare the written lists, the result and the number of
 * toasts. The order of the stored lists matters, as editList reads once before the edit, once
 * along with the write and once more after a timeout.
 */
import * as requests from '@/app/gateway/requests'
import { store, type SevMap, type SvcRecord } from '@/app/store'
import { UI } from '@/ui'

import { editList, keyOf, ordered, ticked } from './targetList'

const toasts = jest.spyOn(UI, 'Toast').mockImplementation(() => undefined)
const sent = jest.spyOn(requests, 'sendToDevice')
const read = jest.spyOn(requests, 'readAttributes')

const target = (devId: string) => ({ devId, endpoint: 1, svcId: '26' })
/**
 * One letter stands for one target: lists('ad', 'acd') gives two lists, with the devices a, d and
 * a, c, d.
 */
const lists = (...names: string[]) => names.map((name) => [...name].map(target))
const keys = (name: string) => [...name].map((devId) => keyOf(target(devId)))

const button = { devId: 'button', ep: 1, svcId: '77', state: '1', attrId3: lists('ab')[0] }

/**
 * Mocks a wall button. Each read returns the next list of `stored`, and the final list is returned
 * again by all further reads. A write returns `status`.
 */
function mockButton(status: number, ...stored: string[]) {
  // Clears only the recorded calls; the mocked toast keeps its implementation.
  jest.clearAllMocks()
  store.dispatch({ type: 'REQ_DEVLIST', sevlist: { button_1: button } as unknown as SevMap })
  const values = lists(...stored)
  read.mockImplementation(async () => {
    const attrValue = values.length > 1 ? values.shift() : values[0]
    return [{ status: 0, attrValue }] as never
  })
  sent.mockResolvedValue([{ status }] as never)
}
const written = () => sent.mock.calls.map(([, command]) => command?.cmdValue)

test('changes that another user made in the meantime are kept', async () => {
  const shown = button as unknown as SvcRecord
  mockButton(0, 'ac')
  const ticks = { [keyOf(target('b'))]: false, [keyOf(target('d'))]: true }
  // The button now has a and c, so unticking b changes nothing and d is added: a, c, d.
  await editList(shown, (list) => ticked(list, ticks, [target('d')]))
  expect(written()).toEqual(lists('acd'))

  mockButton(0, 'abc')
  await editList(shown, (list) => ordered(list, keys('ba')))
  expect(written()).toEqual(lists('bac'))

  // Race: another user adds device c to the list between the first read and the write.
  mockButton(0, 'a', 'ac')
  // The first pass writes a, d, but the read next to it returns a, c. The edit is then applied to
  // that list, which gives the second write: a, c, d.
  await editList(shown, (list) => ticked(list, { [keyOf(target('d'))]: true }, [target('d')]))
  expect(written()).toEqual(lists('ad', 'acd'))
})

test.each([undefined, ''])(
  'a button that returns %j in place of its list keeps its devices',
  async (list) => {
    mockButton(0)
    read.mockResolvedValue([{ status: 0, attrValue: list }] as never)
    const ticks = { [keyOf(target('d'))]: true }
    await editList(button as unknown as SvcRecord, (list) => ticked(list, ticks, [target('d')]))
    expect(written()).toEqual(lists('abd'))
  },
)

test.each([
  ['a rejected write shows a toast', -10001, ['ab'], false],
  ['a timeout without a saved list shows a toast', requests.NO_ANSWER, ['ab', 'ab'], false],
  [
    'after a timeout, a list that was saved all the same counts as success',
    requests.NO_ANSWER,
    ['ab', 'ab', 'b'],
    true,
  ],
])('%s', async (_, status, stored, isDone) => {
  // The edit drops the first target, so "ab" becomes "b". After NO_ANSWER the third read decides:
  // "b" means saved, while a repeated "ab" means failed.
  mockButton(status, ...stored)
  const edit = editList(button as unknown as SvcRecord, (list) => list.slice(1))
  expect(await edit).toBe(isDone)
  expect(toasts).toHaveBeenCalledTimes(isDone ? 0 : 1)
})
