import { WebSocket } from 'ws'

import { createEmitter } from '../../src/platform/bridge/emitter'
import { createLinkBridge } from '../../src/platform/bridge/linkBridge'
import { type BridgeOperations, type LinkCallback } from '../../src/platform/bridge/types'

import { newPhone, simulatorUrl, type TestHome } from './home'

export let bridge: BridgeOperations
export let emitter: ReturnType<typeof createEmitter>
/** Receives the link's events: reports of devices, connects and disconnects. */
export const heard = jest.fn()

beforeEach(() => {
  global.WebSocket = WebSocket as never
  emitter = createEmitter()
  bridge = createLinkBridge(emitter)
  heard.mockClear()
  emitter.addListener('svc_attrsChangeCallback', ({ devId }) => heard(devId))
  emitter.addListener('gw_connectStatusUpdate', (link) =>
    heard(`${link.connType} ${link.connState}`),
  )
})
afterEach(() => bridge.gw_disconnectMQTT('', () => undefined))

/** Resolves with the result code of the operation, or with "failed". */
export const codeOf = (start: (callback: LinkCallback) => void) =>
  new Promise((resolve) => start((error, code) => resolve(error ? 'failed' : code)))

/** The app's own link library, signed in as the owner of a home and connected by LAN and WAN. */
export async function linkTo({ account, password, gwId }: TestHome) {
  const phone = newPhone()
  await phone.signIn(account, password)
  const { user, passwd: pwd } = phone.mqttInfo
  const { hostname, host, port } = new URL(simulatorUrl())
  const mqttUri = { protocol: 'ws', masterDomain: hostname, masterPort: port }
  const data = [{ mqttUser: { user, pwd }, mqttUri }] as never
  bridge.saveUserToken(phone.token)
  await codeOf((callback) => bridge.gw_initMQTT(gwId, data, callback))
  const logIn = (gateway: string) =>
    codeOf((callback) => bridge.gw_loginLan(phone.uid, host, gateway, '', callback))
  expect(await logIn(gwId)).toBe(0)
  return { logIn, phone }
}
