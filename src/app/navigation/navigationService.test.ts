import { type NavigationContainerRef, type ParamListBase } from '@react-navigation/native'

import { NavigationService } from './navigationService'

const come: Record<string, () => void> = {}
let fail: (error: Error) => void
const loader = jest.fn(
  (branch: string) =>
    new Promise<void>((resolve, reject) => {
      come[branch] = resolve
      fail = reject
    }),
)

test('waits for the code of a branch, asks again after a failure, and obeys the last call', async () => {
  jest.useFakeTimers()
  const dispatch = jest.fn()
  const container = { getRootState: () => ({ routes: [{ name: 'AuthLoading' }] }), dispatch }
  NavigationService.setTopLevelNavigator(
    container as never as NavigationContainerRef<ParamListBase>,
  )
  NavigationService.setBranchLoader(loader)
  const opened = () => dispatch.mock.calls.map(([{ payload }]) => payload.routes[0].name)

  void NavigationService.prepare('Login')
  come.Login!()
  await jest.runAllTimersAsync()
  NavigationService.navigate('Main')
  NavigationService.navigate('PhoneLogin')
  await jest.advanceTimersByTimeAsync(0)
  expect(opened()).toEqual([])

  fail(new Error('no network'))
  await jest.advanceTimersByTimeAsync(2000)
  expect(loader.mock.calls).toEqual([['Login'], ['Main'], ['Main']])
  come.Main!()
  await jest.runAllTimersAsync()
  expect(opened()).toEqual(['Main', 'Login'])

  NavigationService.navigate('Mine')
  expect(opened()).toEqual(['Main', 'Login', 'Main'])
})
