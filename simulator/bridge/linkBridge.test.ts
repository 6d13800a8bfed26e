/** @jest-environment node */
import { WebSocket } from 'ws'
import { createEmitter } from '../../src/platform/bridge/emitter'
import { createLinkBridge } from '../../src/platform/bridge/linkBridge'
import { type BridgeOperations, type LinkCallback } from '../../src/platform/bridge/types'
import { createHome, inspect, newPhone, simulatorUrl, type TestHome } from '../testing/home'

jest.mock('../../src/platform/log', () => ({ log: { info: jest.fn(), warn: jest.fn() } }))
jest.mock('../../src/platform/cache', () => ({}))
jest.mock('../../src/platform/wifi', () => ({ wifi: { join: jest.fn(), goHome: jest.fn() } }))

let bridge: BridgeOperations
let emitter: ReturnType<typeof createEmitter>
const heard = jest.fn()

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

/** What the operation ends with: its code, or that it failed. */
const codeOf = (start: (callback: LinkCallback) => void) =>
  new Promise((resolve) => start((error, code) => resolve(error ? 'failed' : code)))

/** The app's own link library, signed in as the owner of a home and linked in both ways. */
async function linkTo({ account, password, gwId }: TestHome) {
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

const soon = () => new Promise((resolve) => setTimeout(resolve, 100))

test('the links follow the user to another house, and only where he may go', async () => {
  const device = { devices: [{ svcId: '1' }] }
  const [first, stranger] = [await createHome(device), await createHome(device)]
  const second = await createHome(device)
  await inspect('POST', 'members', { gwId: second.gwId, account: first.account })
  const lightOf = (home: TestHome) => home.services[1]?.devId
  const switchAll = async () => {
    heard.mockClear()
    for (const home of [first, second, stranger])
      await inspect('POST', 'attributes', { devId: lightOf(home), values: { 1: '1' } })
    await soon()
    return heard.mock.calls.flat()
  }
  const { logIn } = await linkTo(first)
  const toggle = (gwId: string) => codeOf((callback) => bridge.gw_toggleHouse(gwId, callback))

  expect(await toggle(stranger.gwId)).toBeLessThan(0)
  expect(await switchAll()).toEqual([lightOf(first)])

  heard.mockClear()
  expect(await toggle(second.gwId)).toBe(0)
  expect(heard.mock.calls.flat()).toEqual(['LAN DISCONNECT'])
  expect(await switchAll()).toEqual([lightOf(second)])

  await inspect('DELETE', 'links')
  await new Promise((resolve) => setTimeout(resolve, 900))
  expect(await switchAll()).toEqual([lightOf(second)])
  expect(await logIn(second.gwId)).toBe(0)
  expect(await switchAll()).toEqual([lightOf(second)])
})

test('what is asked before the link is up is sent once it is, but never for whoever comes next', async () => {
  const home = await createHome({ devices: [{ svcId: '1' }] })
  const devId = home.services[1]?.devId ?? ''
  const ask = () =>
    bridge.dev_readAttributesRequest(devId, [{ endpoint: 1, svcId: '1', attrId: '1' }]).then(
      ({ info }) => info,
      () => 'failed',
    )
  const former = ask()
  bridge.gw_disconnectMQTT(home.gwId, () => undefined)
  const own = ask()
  await linkTo(home)
  expect(await own).toMatchObject([{ attrValue: '0' }])
  expect(await former).toBe('failed')
})

test('a refusal of what is answered by a code alone is no success', async () => {
  const home = await createHome({ devices: [{ svcId: '1' }] })
  await linkTo(home)
  const devId = home.services[1]?.devId ?? ''
  const remove = (callback: LinkCallback) => bridge.dev_deleteDeviceRequest(devId, callback)
  const addPanel = (gwId: string) => (callback: LinkCallback) =>
    bridge.gw_addSubGw(gwId, '', '', 'gwq48', 'Hall panel', home.gwId, '', callback)
  const refuse = (operation: string, code: number) =>
    inspect('POST', 'fault', { gwId: home.gwId, command: { operation }, outcome: 'refuse', code })

  await refuse('dev_deleteDeviceRequest', -10005)
  expect([await codeOf(remove), await codeOf(remove)]).toEqual([-10005, 0])
  await refuse('gw_createTask', -10053)
  expect(await bridge.gw_createTask(1, [], [])).toMatchObject({ status: -10053 })
  expect(await codeOf(addPanel('GW2025000012'))).toBe('failed')
  expect(await codeOf(addPanel('GW2025000002'))).toBe(0)
})

test('the doorbell service knows the doorbells of the house and brings them up to date', async () => {
  const [model, old] = [
    { svcId: '55', version: '1.0.3' },
    { 4: '52', 5: '' },
  ]
  const home = await createHome({ devices: [model, { ...model, values: old, online: false }] })
  await linkTo(home)
  const [, battery, wired] = home.services.map(({ devId }) => devId)
  const said = (method: string) =>
    new Promise<Record<string, unknown>>((resolve) => {
      emitter.addListener('equesMessageResponse', ({ result }) => {
        if (result.method === method) resolve(result)
      })
    })

  bridge.equesSdkLoginWithUserName(home.gwId)
  expect(await said('login')).toMatchObject({ uid: home.uid })
  bridge.equesGetDeviceList()
  const { onlines } = await said('bdylist')
  expect(onlines).toMatchObject([
    { nid: expect.stringMatching(`^${battery}`), stat: '2', remoteupg: 2 },
    { bid: wired, stat: '0' },
  ])
  bridge.equesWake_Up(battery ?? '')
  expect(await said('devst')).toMatchObject({ bid: battery, role: 66, stat: 1 })
  bridge.equesNotifyCE200NDevUpgrade(battery ?? '', 66, home.uid)
  expect(await said('update_confirm_r700')).toMatchObject({ value: { val: 0 } })
  const about = await bridge.equesGetEquesCE200NPirUrl(battery ?? '', 'basics')
  expect(about.EquesCE200NData.state?.sw_version).toBe('1.2.40')
})

test('each doorbell keeps its own settings and takes only what it has', async () => {
  const mains = { svcId: '55', values: { 4: '52', 5: '' } }
  const home = await createHome({ devices: [{ svcId: '55' }, { svcId: '55' }, mains, mains] })
  await linkTo(home)
  const [, first = '', second = '', third = '', fourth = ''] = home.services.map((one) => one.devId)
  const change = async (id: string, changes: Record<string, string>) =>
    (await bridge.equesSetEquesCE200NPir(id, changes)).EquesCE200NPIRData.code
  const toldBy = async (id: string) =>
    (await bridge.equesGetEquesCE200NPirUrl(id, 'pir')).EquesCE200NData.settings
  const heardOf = (id: string) =>
    new Promise((resolve) => {
      const events = emitter.addListener('equesMessageResponse', ({ result }) => {
        if (result.bid !== id) return
        events.remove()
        resolve(result.value)
      })
      bridge.getEquesDeviceInfo(id, 52)
    })

  expect(await change(first, { ringtone_vol: '6' })).toBe(0)
  expect(await change(first, { ringtone_vol: '7' })).not.toBe(0)
  expect(await toldBy(first)).toMatchObject({ ringtone_vol: '6' })
  expect(await toldBy(second)).toMatchObject({ ringtone_vol: '4' })
  bridge.setScreenTimeout(third, 30)
  bridge.setScreenTimeout(third, 25)
  expect(await heardOf(third)).toMatchObject({ lcd_timeout: 30, sd_stat: 1 })
  expect(await heardOf(fourth)).toMatchObject({ lcd_timeout: 20 })
})

/** What a library calls back with. */
const answerOf = <Result>(start: (callback: (error: unknown, result?: Result) => void) => void) =>
  new Promise<Result | undefined>((resolve, reject) =>
    start((error, result) => (error ? reject(error) : resolve(result))),
  )

test('cameras and appliances come into a network whose password is right', async () => {
  const home = await createHome()
  const { phone } = await linkTo(home)
  const statusOf = async (id: string) =>
    (await phone.get(`/iot/v7/device/${home.uid}/status?deviceId=${id}`)).data.status
  const tell = (id: string, password: string) =>
    answerOf((done) => bridge.lc_softAp_setWifi('Linden', password, id, 'secret of it', done))
  await tell('KX6300081', 'Linden2025')
  await tell('KX6300082', 'wrong')

  const brands = () => answerOf((done) => bridge.jd_getBrandList('AC', done))
  await expect(brands()).rejects.toThrow()
  const { tokenInfo } = await bridge.jd_showAuthorizeView()
  bridge.jd_registerAccessToken(tokenInfo?.accessToken ?? '')
  expect(await brands()).toMatchObject({ status: 0, type: 'brand' })
  const connect = (uuid: string) =>
    answerOf<{ status: number; info?: Record<string, unknown> }>((done) =>
      bridge.jd_configNetworkStart(uuid, 'Linden', 'Linden2025', 1113, '', done),
    )
  const [ready, waiting, taken] = await Promise.all(['A1002', 'A1001', 'B1001'].map(connect))
  expect(ready).toMatchObject({ status: 1, info: { feedId: expect.any(String) } })
  const activate = (info = {}) => answerOf((done) => bridge.jd_activateAndBindDevice(info, done))
  expect(await activate(waiting?.info)).toMatchObject({ status: 1 })
  expect(await activate(taken?.info)).toMatchObject({ status: 2 })

  await new Promise((resolve) => setTimeout(resolve, 2500))
  expect([await statusOf('KX6300081'), await statusOf('KX6300082')]).toEqual(['1', '0'])
  const journal = JSON.stringify(await inspect('GET', `journal?gwId=${home.gwId}&kind=command`))
  expect(journal).toContain('jd_configNetworkStart')
  for (const secret of ['Linden2025', 'secret of it', tokenInfo?.accessToken])
    expect(journal).not.toContain(secret)
})

test('a new doorbell that reads its code asks to be let in', async () => {
  const home = await createHome()
  await linkTo(home)
  const said: Record<string, unknown>[] = []
  emitter.addListener('equesMessageResponse', ({ result }) => {
    said.push(result)
    if (result.method === 'on_addbdy_req') bridge.equesAckAddResponse(String(result.reqid))
  })
  const code = await bridge.equesCreateQRCodeNewWithWifiSsid('Linden', 'Linden2025', home.gwId, 400)
  expect(code.picBase64).toMatch(/^data:image\/.+;base64,/)
  await new Promise((resolve) => setTimeout(resolve, 8500))
  expect(said).toMatchObject([{}, { method: 'on_addbdy_result', code: 4000 }])
})

test('trouble names an operation of a library, also to have it answer otherwise', async () => {
  const home = await createHome()
  await linkTo(home)
  const order = (outcome: string, data?: object) =>
    inspect('POST', 'fault', {
      gwId: home.gwId,
      command: { operation: 'autoConnectWifi' },
      outcome,
      data,
    })
  const join = () => answerOf((done) => bridge.autoConnectWifi('DAP-KX6300001', 'L2F3C1AA', done))
  await order('refuse')
  await expect(join()).rejects.toThrow()
  await order('answer', { status: 'error' })
  expect([await join(), await join()]).toEqual([{ status: 'error' }, { status: 'succes' }])
})
