/*
 * Tests the simulated SDK libraries from the phone's side: each test creates a home, links the
 * app's real bridge code to it, and checks results, events or the journal. Doorbell replies come
 * through `emitter`, so helpers turn them into promises, while callback-style operations go
 * through `answerOf`. Delays are real time, so some tests wait for the simulator's timers.
 */
import { createHome, inspect } from '../../testing/home'
import { bridge, emitter, linkTo } from '../../testing/link'

// The app's logging, cache and Wi-Fi modules are replaced because the bridge code is used here
// without a phone around it.
jest.mock('../../../src/platform/log', () => ({ log: { info: jest.fn(), warn: jest.fn() } }))
jest.mock('../../../src/platform/cache', () => ({}))
jest.mock('../../../src/platform/wifi', () => ({ wifi: { join: jest.fn(), goHome: jest.fn() } }))

test('the doorbell service lists the doorbells of the house and updates their firmware', async () => {
  // `model` is a battery doorbell, as it has no value 4; `old` makes the second one a wired
  // doorbell with role 52.
  const [model, old] = [
    { svcId: '55', version: '1.0.3' },
    { 4: '52', 5: '' },
  ]
  const home = await createHome({ devices: [model, { ...model, values: old, online: false }] })
  await linkTo(home)
  const [, battery, wired] = home.services.map(({ devId }) => devId)
  // Resolves with the first event of a method. It may be called right after the operation, because
  // the event arrives over the link in a later turn, when the listener is already there.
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
  // The battery doorbell is online but asleep, hence 2, and its firmware isn't the newest, hence
  // `remoteupg` 2. The wired one is offline.
  expect(onlines).toMatchObject([
    { nid: expect.stringMatching(`^${battery}`), stat: '2', remoteupg: 2 },
    { bid: wired, stat: '0' },
  ])
  bridge.equesWake_Up(battery ?? '')
  expect(await said('devst')).toMatchObject({ bid: battery, role: 66, stat: 1 })
  bridge.equesNotifyCE200NDevUpgrade(battery ?? '', 66, home.uid)
  expect(await said('update_confirm_r700')).toMatchObject({ value: { val: 0 } })
  // Reads the version back to show that the upgrade changed the device and didn't just send its
  // event.
  const about = await bridge.equesGetEquesCE200NPirUrl(battery ?? '', 'basics')
  expect(about.EquesCE200NData.state?.sw_version).toBe('1.2.40')
})

test('each doorbell has its own settings and accepts only those that it supports', async () => {
  const mains = { svcId: '55', values: { 4: '52', 5: '' } }
  const home = await createHome({ devices: [{ svcId: '55' }, { svcId: '55' }, mains, mains] })
  await linkTo(home)
  const [, first = '', second = '', third = '', fourth = ''] = home.services.map((one) => one.devId)
  const change = async (id: string, changes: Record<string, string>) =>
    (await bridge.equesSetEquesCE200NPir(id, changes)).EquesCE200NPIRData.code
  const toldBy = async (id: string) =>
    (await bridge.equesGetEquesCE200NPirUrl(id, 'pir')).EquesCE200NData.settings
  // Waits for the settings of one doorbell. The listener ignores events with another `bid`, and
  // removes itself so that later calls start afresh.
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
  // The range ends at 6, so 7 is refused, and the next line shows that the earlier value has
  // survived.
  expect(await change(first, { ringtone_vol: '7' })).not.toBe(0)
  expect(await toldBy(first)).toMatchObject({ ringtone_vol: '6' })
  expect(await toldBy(second)).toMatchObject({ ringtone_vol: '4' })
  bridge.setScreenTimeout(third, 30)
  // 25 isn't one of 10, 20 and 30. This setter reports nothing, so the refusal shows only in the
  // value read afterwards, which is still 30.
  bridge.setScreenTimeout(third, 25)
  expect(await heardOf(third)).toMatchObject({ lcd_timeout: 30, sd_stat: 1 })
  // The fourth doorbell still has its starting value, so the change to the third didn't leak into
  // the shared table.
  expect(await heardOf(fourth)).toMatchObject({ lcd_timeout: 20 })
})

/** Resolves with the result of a callback-style operation. */
const answerOf = <Result>(start: (callback: (error: unknown, result?: Result) => void) => void) =>
  new Promise<Result | undefined>((resolve, reject) =>
    start((error, result) => (error ? reject(error) : resolve(result))),
  )

test('cameras and appliances join a network with the right password only', async () => {
  const home = await createHome()
  const { phone } = await linkTo(home)
  const statusOf = async (id: string) =>
    (await phone.get(`/iot/v7/device/${home.uid}/status?deviceId=${id}`)).data.status
  const tell = (id: string, password: string) =>
    answerOf((done) => bridge.lc_softAp_setWifi('Linden', password, id, 'secret of it', done))
  // Both calls report success, even the one with the wrong password. The difference shows only in
  // the status requested at the end of the test.
  await tell('KX6300081', 'Linden2025')
  await tell('KX6300082', 'wrong')

  const brands = () => answerOf((done) => bridge.jd_getBrandList('AC', done))
  // Brands are refused until an access token has been registered, so this check has to come before
  // the registration.
  await expect(brands()).rejects.toThrow()
  const { tokenInfo } = await bridge.jd_showAuthorizeView()
  bridge.jd_registerAccessToken(tokenInfo?.accessToken ?? '')
  expect(await brands()).toMatchObject({ status: 0, type: 'brand' })
  const connect = (uuid: string) =>
    answerOf<{ status: number; info?: Record<string, unknown> }>((done) =>
      bridge.jd_configNetworkStart(uuid, 'Linden', 'Linden2025', 1113, '', done),
    )
  // The three appliances connect at the same time; `Promise.all` keeps the results in the order of
  // the ids, whichever finishes first.
  const [ready, waiting, taken] = await Promise.all(['A1002', 'A1001', 'B1001'].map(connect))
  expect(ready).toMatchObject({ status: 1, info: { feedId: expect.any(String) } })
  const activate = (info = {}) => answerOf((done) => bridge.jd_activateAndBindDevice(info, done))
  expect(await activate(waiting?.info)).toMatchObject({ status: 1 })
  expect(await activate(taken?.info)).toMatchObject({ status: 2 })
  await expect(activate({ product: 'unknown' })).rejects.toThrow()

  // Gives the camera with the right password time to join before its status is read.
  await new Promise((resolve) => setTimeout(resolve, 2500))
  expect([await statusOf('KX6300081'), await statusOf('KX6300082')]).toEqual(['1', '0'])
  const journal = JSON.stringify(await inspect('GET', `journal?gwId=${home.gwId}&kind=command`))
  // Makes sure that the journal has the calls at all; the checks for secrets would also pass on an
  // empty one.
  expect(journal).toContain('jd_configNetworkStart')
  for (const secret of ['Linden2025', 'secret of it', tokenInfo?.accessToken])
    expect(journal).not.toContain(secret)
})

test('a new doorbell sends a pairing request after reading its QR code', async () => {
  const home = await createHome()
  await linkTo(home)
  const said: Record<string, unknown>[] = []
  emitter.addListener('equesMessageResponse', ({ result }) => {
    said.push(result)
    // Acknowledges from within the listener, as the request id is known only from the event.
    if (result.method === 'on_addbdy_req') bridge.equesAckAddResponse(String(result.reqid))
  })
  const code = await bridge.equesCreateQRCodeNewWithWifiSsid('Linden', 'Linden2025', home.gwId, 400)
  expect(code.picBase64).toMatch(/^data:image\/.+;base64,/)
  // The simulated doorbell takes 8 seconds to read the code; the remaining half second is for the
  // messages.
  await new Promise((resolve) => setTimeout(resolve, 8500))
  // The first event is the pairing request, whose id is random, so an empty object stands for it.
  // The array also fixes the number of events at two.
  expect(said).toMatchObject([{}, { method: 'on_addbdy_result', code: 4000 }])
})

test('faults can be injected into an SDK operation, also to change its result', async () => {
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
  // The injected result applies to one call only: the second `join` gets the real answer again,
  // spelled `succes` by the simulator.
  expect([await join(), await join()]).toEqual([{ status: 'error' }, { status: 'succes' }])
})
