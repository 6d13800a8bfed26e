/*
 * Runs each outcome of a cloud request through the wrapper for user actions and the one for
 * loading data, and compares whether a reply comes back and how many toasts appear.
 */
import { UI } from '@/ui/overlays'

import { parserErrorCode } from './errorCodes'
import { type CloudReply } from './httpClient'
import { withRefusalToast, withErrorToast } from './requestToasts'

const toast = jest.spyOn(UI, 'Toast').mockReturnValue()
beforeEach(() => toast.mockClear())

/**
 * Functions, so that each wrapper gets a promise of its own and the rejection doesn't exist before
 * something handles it.
 */
const replies: Record<string, () => Promise<CloudReply>> = {
  done: async () => ({ resultCode: 0 }),
  rejected: async () => ({ resultCode: 20101 }),
  timedOut: () => Promise.reject(new Error('connection timed out')),
}

test.each([
  ['done', true, 0, 0],
  ['rejected', false, 1, 1],
  ['timedOut', false, 1, 0],
])(
  '%s: toast after an action of the user, and for data that load by themselves',
  async (outcome, isDone, asked, read) => {
    const reply = replies[outcome]!
    expect([!!(await withErrorToast(reply())), toast.mock.calls.length]).toEqual([isDone, asked])
    toast.mockClear()
    expect([!!(await withRefusalToast(reply())), toast.mock.calls.length]).toEqual([isDone, read])
  },
)

test('an unknown error code is shown with a general text', () => {
  expect(parserErrorCode('20150')).toMatch(/^\D+ \(20150\)$/)
  expect(parserErrorCode('')).toMatch(/^\D+\.$/)
})
