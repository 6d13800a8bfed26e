import { TovikSDKManager } from '@/platform/bridge'
import { network, type NetworkState } from '@/platform/network'

import { appActions, gwActions, userActions } from './actions'
import { registerWifiListener } from './networkWatcher'
import { store } from './store'
import { giveConsent } from './utils/consent'

jest.mock('@/platform/bridge', () => ({
  TovikSDKManager: { gw_initMQTT: jest.fn(), gw_loginLan: jest.fn() },
}))
jest.mock('@/platform/network', () => ({ network: { state: jest.fn(), onChange: jest.fn() } }))

const wifi = (ssid: string) => ({ type: 'wifi', ssid })
const mqttUser = { user: 'U', pwd: 'P' }
const mobile = { type: 'cellular' }

let report: (state: NetworkState) => void
let fetched: jest.SpyInstance

beforeAll(async () => {
  jest.useFakeTimers()
  await registerWifiListener()
  expect(network.onChange).not.toHaveBeenCalled()
  await giveConsent()
  await registerWifiListener()
  report = jest.mocked(network.onChange).mock.calls[0]![0]
  store.dispatch(gwActions.REQUEST_HOUSE_CHANGE({ mainGwId: 'G', innerIp: '10.0.0.2' }))
  store.dispatch(userActions.mqttInfoSave([{ isWifi: true, innerIp: '', mqttUser } as never]))
})
afterAll(() => jest.useRealTimers())

beforeEach(async () => {
  store.dispatch(appActions.mqtt_state_change(true))
  fetched = jest.spyOn(global, 'fetch').mockResolvedValue(new Response('', { status: 500 }))
  await settled(wifi('Home'))
  fetched.mockClear()
})

async function settled(...states: NetworkState[]) {
  states.forEach(report)
  await jest.advanceTimersByTimeAsync(2500)
}

test.each<[string, NetworkState[], number]>([
  ['the same Wi-Fi', [wifi('Home')], 0],
  ['another Wi-Fi', [wifi('Office')], 1],
  ['mobile data', [mobile], 1],
  ['there and back in one burst', [mobile, wifi('Home')], 0],
  ['no network', [{ type: 'none' }], 0],
  ["a camera's own network", [wifi('DAP-1234567890123')], 0],
])(
  'checks the connection only after a real change of the network: %s',
  async (_, states, times) => {
    await settled(...states)
    expect(fetched).toHaveBeenCalledTimes(times)
  },
)

test('ignores a change while no link is up', async () => {
  store.dispatch(appActions.mqtt_state_change(false))
  await settled(mobile)
  expect(fetched).not.toHaveBeenCalled()
})

test('retries until the cloud replies, then connects both links', async () => {
  jest.mocked(network.state).mockResolvedValue(wifi('Office'))
  fetched.mockRejectedValue(new Error('offline'))
  await settled(wifi('Office'))
  await jest.advanceTimersByTimeAsync(10_000)
  expect(fetched).toHaveBeenCalledTimes(3)
  expect(TovikSDKManager.gw_initMQTT).not.toHaveBeenCalled()

  fetched.mockResolvedValue(new Response())
  await jest.advanceTimersByTimeAsync(20_000)
  expect(fetched).toHaveBeenCalledTimes(4)
  const link = [{ isWifi: false, innerIp: '10.0.0.2', mqttUser }]
  expect(TovikSDKManager.gw_initMQTT).toHaveBeenCalledWith('G', link, expect.any(Function))
  expect(TovikSDKManager.gw_loginLan).toHaveBeenCalledTimes(1)
})
