import { userActions } from '../actions'
import { HttpClient } from '../cloud'
import { store } from '../store'

import { LoginProcessUtil } from './loginProcess'
import { returnToCloud } from './startRoute'

const mqttInfo = { user: 'U', passwd: 'P', host: 'h', port: 1, protocal: 'ws' }

test('a link that is turned away while the house is still asked for is asked about anew', async () => {
  jest.useFakeTimers()
  store.dispatch(userActions.loginSuccess({ user: 'a@b.c', uid: '1', token: 'T', secretKey: 'S' }))
  jest
    .spyOn(HttpClient, 'fetchWithTimeout')
    .mockResolvedValue({ resultCode: 0, data: { terminalId: '7' } })
  const ask = jest
    .spyOn(HttpClient, 'get')
    .mockResolvedValue({ resultCode: 0, data: { state: 0, mqttInfo } })
  jest.spyOn(LoginProcessUtil, 'getUsingHouse').mockReturnValue(new Promise(() => {}))

  void returnToCloud()
  await jest.advanceTimersByTimeAsync(1000)
  expect(ask).toHaveBeenCalledTimes(1)
  void returnToCloud()
  await jest.advanceTimersByTimeAsync(60_000)
  expect(ask).toHaveBeenCalledTimes(2)
})
