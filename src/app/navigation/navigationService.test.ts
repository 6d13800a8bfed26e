import { type NavigationContainerRef, type ParamListBase } from '@react-navigation/native'

import { NavigationService } from './navigationService'

const finishLoad: Record<string, () => void> = {}
let failLoad: (error: Error) => void
const loader = jest.fn(
  (branch: string) =>
    new Promise<void>((resolve, reject) => {
      finishLoad[branch] = resolve
      failLoad = reject
    }),
)

test('waits until the code of a root stack is loaded, with retries, and keeps the order of calls', async () => {
  jest.useFakeTimers()
  const dispatch = jest.fn()
  const container = { getRootState: () => ({ routes: [{ name: 'AuthLoading' }] }), dispatch }
  NavigationService.setTopLevelNavigator(
    container as never as NavigationContainerRef<ParamListBase>,
  )
  NavigationService.setBranchLoader(loader)
  const opened = () => dispatch.mock.calls.map(([{ payload }]) => payload.routes[0].name)

  void NavigationService.prepare('Login')
  finishLoad.Login!()
  await jest.runAllTimersAsync()
  NavigationService.navigate('Main')
  NavigationService.navigate('PhoneLogin')
  await jest.advanceTimersByTimeAsync(0)
  expect(opened()).toEqual([])

  failLoad(new Error('no network'))
  await jest.advanceTimersByTimeAsync(2000)
  expect(loader.mock.calls).toEqual([['Login'], ['Main'], ['Main']])
  finishLoad.Main!()
  await jest.runAllTimersAsync()
  expect(opened()).toEqual(['Main', 'Login'])

  NavigationService.navigate('Mine')
  expect(opened()).toEqual(['Main', 'Login', 'Main'])
})
