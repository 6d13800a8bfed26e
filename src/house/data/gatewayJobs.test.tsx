import { act, renderHook } from '@testing-library/react-native'

import { GatewayDataUtil } from '@/app/gateway/gatewayData'
import { NavigationService } from '@/app/navigation'
import { TovikSDKEmitter } from '@/platform/bridge'
import { UI } from '@/ui'

import { useRecovery } from './gatewayJobs'

const report = (attrId: string, attrValue: string) =>
  TovikSDKEmitter.emit('svc_attrsChangeCallback', {
    devId: 'gw',
    attrsInfo: [{ endpoint: 1, svcId: '103', attrId, attrValue }],
  } as never)

const texts = { doneText: 'data_move_success', failText: 'data_move_fail' } as const
const recovery = () =>
  renderHook(() => useRecovery({ limit: 100_000, silenceText: 'data_move_fail', ...texts }))

let read: jest.SpyInstance
let home: jest.SpyInstance
let told: jest.SpyInstance
let toast: jest.SpyInstance
beforeEach(() => {
  jest.useFakeTimers()
  read = jest.spyOn(GatewayDataUtil, 'requestGatewayData').mockResolvedValue()
  home = jest.spyOn(NavigationService, 'navigate').mockReturnValue()
  told = jest.spyOn(UI, 'tell').mockResolvedValue()
  toast = jest.spyOn(UI, 'Toast').mockImplementation(() => undefined)
})
afterEach(() => jest.restoreAllMocks())

test('a finished recovery is told once the house was read anew, and ends the wait', async () => {
  const { result } = await recovery()
  await act(() => result.current(async () => true))
  await act(async () => report('36', '0'))
  expect(read).not.toHaveBeenCalled()
  await act(async () => {
    report('37', '0')
    await jest.advanceTimersByTimeAsync(2500)
  })
  expect([read, told, home].map(({ mock }) => mock.calls.length > 0)).toEqual([true, true, true])
  home.mockClear()
  await act(() => jest.advanceTimersByTimeAsync(200_000))
  expect(home).not.toHaveBeenCalled()
})

test('a gateway that is done before the cloud says so is not waited for', async () => {
  const { result } = await recovery()
  await act(() =>
    result.current(async () => {
      report('37', '0')
      return true
    }),
  )
  await act(() => jest.advanceTimersByTimeAsync(2500))
  home.mockClear()
  await act(() => jest.advanceTimersByTimeAsync(200_000))
  expect(home).not.toHaveBeenCalled()
})

test('silence leads home, with the house read anew and the failure told', async () => {
  const { result } = await recovery()
  await act(() => result.current(async () => true))
  await act(() => jest.advanceTimersByTimeAsync(102_500))
  expect(read).toHaveBeenCalledTimes(1)
  expect(home).toHaveBeenCalledWith('HomeView')
  expect(toast).toHaveBeenCalled()
})

test.each([
  ['before the gateway began', true],
  ['while the gateway works', false],
])('who leaves %s takes the box along and is not led home', async (_, isEarly) => {
  const hide = jest.spyOn(UI.Loading, 'hide').mockImplementation(() => undefined)
  const { result, unmount } = await recovery()
  let begin = (_isStarted: boolean) => {}
  const started = result.current(() => new Promise<boolean>((resolve) => (begin = resolve)))
  if (isEarly) await unmount()
  begin(true)
  await started
  if (!isEarly) await unmount()
  expect(hide).toHaveBeenCalledTimes(1)
  await jest.advanceTimersByTimeAsync(200_000)
  expect(home).not.toHaveBeenCalled()
})
