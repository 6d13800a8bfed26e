import { UI } from '@/ui/overlays'

import { parserErrorCode } from './errorCodes'
import { type CloudReply } from './httpClient'
import { withRefusalToast, withErrorToast } from './requestToasts'

const toast = jest.spyOn(UI, 'Toast').mockReturnValue()
beforeEach(() => toast.mockClear())

const replies: Record<string, () => Promise<CloudReply>> = {
  done: async () => ({ resultCode: 0 }),
  refused: async () => ({ resultCode: 20101 }),
  unanswered: () => Promise.reject(new Error('connection timed out')),
}

test.each([
  ['done', true, 0, 0],
  ['refused', false, 1, 1],
  ['unanswered', false, 1, 0],
])('%s: what the user asked for and what is read', async (outcome, isDone, asked, read) => {
  const reply = replies[outcome]!
  expect([!!(await withErrorToast(reply())), toast.mock.calls.length]).toEqual([isDone, asked])
  toast.mockClear()
  expect([!!(await withRefusalToast(reply())), toast.mock.calls.length]).toEqual([isDone, read])
})

test('a refusal that has no text of its own is told in a sentence, with its code', () => {
  expect(parserErrorCode('20150')).toMatch(/^\D+ \(20150\)$/)
  expect(parserErrorCode('')).toMatch(/^\D+\.$/)
})
