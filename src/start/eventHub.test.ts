import { GatewayDataUtil } from '@/app/gateway/gatewayData'
import { store } from '@/app/store'
import { TovikSDKEmitter, type LinkState, type LinkType } from '@/platform/bridge'

import './eventHub'

const load = jest.spyOn(GatewayDataUtil, 'requestGatewayData').mockResolvedValue()
const forget = jest.spyOn(GatewayDataUtil, 'forgetLoad')

test('the home counts as linked while any link is up, and is read again after one was lost', () => {
  const tell = (connType: LinkType, connState: LinkState) => {
    jest.clearAllMocks()
    TovikSDKEmitter.emit('gw_connectStatusUpdate', { connType, connState })
    const { mqttState, mqttAisle, showLanIcon } = store.getState().appState
    const loads = `${forget.mock.calls.length} ${load.mock.calls.length}`
    return [mqttState, mqttAisle, showLanIcon, loads]
  }
  expect(tell('WAN', 'CONNECTED')).toEqual([true, 'WAN', false, '0 1'])
  expect(tell('LAN', 'CONNFAILED')).toEqual([true, 'WAN', false, '0 0'])
  expect(tell('LAN', 'CONNECTED')).toEqual([true, 'LAN', true, '0 1'])
  expect(tell('LAN', 'DISCONNECT')).toEqual([true, 'WAN', false, '1 1'])
  expect(tell('WAN', 'DISCONNECT')).toEqual([false, 'WAN', false, '1 0'])
})
