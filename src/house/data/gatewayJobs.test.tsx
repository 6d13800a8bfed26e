/*
 * Runs the job and recovery hooks against emitted gateway reports, with fake timers so that waits
 * of over 100 seconds pass at once. The tests start a job without awaiting it, let 10 ms pass so
 * that the hook is listening, emit a report or none, and then advance the clock past the remaining
 * waits.
 */
import { NavigationContext } from '@react-navigation/native'
import { act, renderHook } from '@testing-library/react-native'
import { type ReactNode } from 'react'

import { GatewayDataUtil } from '@/app/gateway/gatewayData'
import { NavigationService } from '@/app/navigation'
import { TovikSDKEmitter } from '@/platform/bridge'
import { UI } from '@/ui'

import { BACKUP, useGatewayJob, useRecovery } from './gatewayJobs'

const item = (attrId: string, attrValue: string) => ({
  endpoint: 1,
  svcId: '103',
  attrId,
  attrValue,
})
const report = (devId: string, ...attrsInfo: ReturnType<typeof item>[]) =>
  TovikSDKEmitter.emit('svc_attrsChangeCallback', { devId, attrsInfo } as never)

const started = async () => true
const job = { gwId: 'gw', limit: 100_000, start: started }
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))

let read: jest.SpyInstance
let home: jest.SpyInstance
let alert: jest.SpyInstance
beforeEach(() => {
  jest.useFakeTimers()
  read = jest.spyOn(GatewayDataUtil, 'requestGatewayData').mockResolvedValue()
  home = jest.spyOn(NavigationService, 'navigate').mockReturnValue()
  alert = jest.spyOn(UI, 'alert').mockResolvedValue()
  jest.spyOn(UI, 'Toast').mockImplementation(() => undefined)
})
afterEach(() => jest.restoreAllMocks())

// A value of "0" in attribute 36 means done, another value failed. Attribute 37 belongs to a
// restore, so a backup ignores it and ends as silent. In the last case `start` never settles, so
// the report alone must win the race.
test.each<[string, () => Promise<boolean | undefined>, () => void]>([
  ['done', started, () => report('gw', item('1', '1'), item('36', '0'))],
  ['failed', started, () => report('gw', item('36', '2'))],
  ['silent', started, () => report('another', item('36', '0'))],
  ['silent', started, () => report('gw', item('37', '0'))],
  ['refused', async () => false, () => undefined],
  ['unanswered', async () => undefined, () => undefined],
  ['done', () => new Promise(() => undefined), () => report('gw', item('36', '0'))],
])(
  'only a report of the same gateway decides the outcome of a backup: %s',
  async (outcome, start, happens) => {
    const { result } = await renderHook(useGatewayJob)
    const ended = result.current({ ...job, attrId: BACKUP, start })
    await pass(10)
    happens()
    // Outlasts both waits of the hook: `limit`, 100,000 ms, after a confirmed start, and 20,000 ms
    // otherwise.
    await pass(100_000)
    expect(await ended).toBe(outcome)
  },
)

const onTop = ({ children }: { children: ReactNode }) => (
  <NavigationContext value={{ isFocused: () => true } as never}>{children}</NavigationContext>
)
const texts = { text: '', doneText: 'data_move_success', failText: 'data_move_fail' } as const

test.each([
  ['with a reported success shows a dialog', () => report('gw', item('37', '0')), 1],
  ['without a report shows none', () => undefined, 0],
])(
  'a recovery %s; the house is reloaded and the home screen opens',
  async (_, happens, dialogs) => {
    const { result } = await renderHook(useRecovery, { wrapper: onTop })
    const ended = result.current({ ...job, ...texts })
    await pass(10)
    happens()
    // The clock hasn't moved since the report, so the restart delay is still running and the
    // reload must not have begun.
    expect(read).not.toHaveBeenCalled()
    // Without a report both waits run in sequence: 100,000 ms for the result, then 2,500 ms for
    // the restart.
    await pass(102_500)
    await ended
    expect([read, alert, home].map(({ mock }) => mock.calls.length)).toEqual([1, dialogs, 1])
  },
)

test('leaving the screen closes the loading overlay and keeps the home screen from opening', async () => {
  const { result, unmount } = await renderHook(useRecovery, { wrapper: onTop })
  const during = jest.spyOn(UI.Loading, 'during')
  // Neither the start nor a report ever arrives, so only the cleanup on unmounting can end this
  // job.
  void result.current({ ...job, ...texts, start: () => new Promise(() => undefined) })
  await pass(10)
  await unmount()
  await expect(during.mock.results[0]!.value).resolves.toBe('left')
  await jest.advanceTimersByTimeAsync(200_000)
  expect(home).not.toHaveBeenCalled()
})
