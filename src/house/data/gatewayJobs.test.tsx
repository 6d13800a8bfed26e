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

const begun = async () => true
const job = { gwId: 'gw', limit: 100_000, start: begun }
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))

let read: jest.SpyInstance
let home: jest.SpyInstance
let told: jest.SpyInstance
beforeEach(() => {
  jest.useFakeTimers()
  read = jest.spyOn(GatewayDataUtil, 'requestGatewayData').mockResolvedValue()
  home = jest.spyOn(NavigationService, 'navigate').mockReturnValue()
  told = jest.spyOn(UI, 'alert').mockResolvedValue()
  jest.spyOn(UI, 'Toast').mockImplementation(() => undefined)
})
afterEach(() => jest.restoreAllMocks())

test.each<[string, () => Promise<boolean | undefined>, () => void]>([
  ['done', begun, () => report('gw', item('1', '1'), item('36', '0'))],
  ['failed', begun, () => report('gw', item('36', '2'))],
  ['silent', begun, () => report('another', item('36', '0'))],
  ['silent', begun, () => report('gw', item('37', '0'))],
  ['refused', async () => false, () => undefined],
  ['unanswered', async () => undefined, () => undefined],
  ['done', () => new Promise(() => undefined), () => report('gw', item('36', '0'))],
])('only the gateway itself says how a backup went: %s', async (outcome, start, happens) => {
  const { result } = await renderHook(useGatewayJob)
  const ended = result.current({ ...job, attrId: BACKUP, start })
  await pass(10)
  happens()
  await pass(100_000)
  expect(await ended).toBe(outcome)
})

const onTop = ({ children }: { children: ReactNode }) => (
  <NavigationContext value={{ isFocused: () => true } as never}>{children}</NavigationContext>
)
const texts = { text: '', doneText: 'data_move_success', failText: 'data_move_fail' } as const

test.each([
  ['that is done is told', () => report('gw', item('37', '0')), 1],
  ['that nothing is heard of is not', () => undefined, 0],
])('a recovery %s once the house is read anew, and the home shows', async (_, happens, tells) => {
  const { result } = await renderHook(useRecovery, { wrapper: onTop })
  const ended = result.current({ ...job, ...texts })
  await pass(10)
  happens()
  expect(read).not.toHaveBeenCalled()
  await pass(102_500)
  await ended
  expect([read, told, home].map(({ mock }) => mock.calls.length)).toEqual([1, tells, 1])
})

test('who leaves meanwhile takes the box along and is not led home', async () => {
  const { result, unmount } = await renderHook(useRecovery, { wrapper: onTop })
  const during = jest.spyOn(UI.Loading, 'during')
  void result.current({ ...job, ...texts, start: () => new Promise(() => undefined) })
  await pass(10)
  await unmount()
  await expect(during.mock.results[0]!.value).resolves.toBe('left')
  await jest.advanceTimersByTimeAsync(200_000)
  expect(home).not.toHaveBeenCalled()
})
