/*
 * Runs the `provision` functions of four kinds of devices, and the shared `bind`, with fake timers
 * and mocked replies of the cloud and the makers' libraries. `begin` starts a flow and records its
 * result; a test then emits library events or moves the clock, and compares the result and the
 * calls made. Events must come after `begin`, when the flow is listening, and `after` has to be
 * awaited before a look at the result, which arrives through promises.
 */
import { HttpClient, type CloudReply } from '@/app/cloud'
import { TovikSDKEmitter, TovikSDKManager, type ApplianceProduct } from '@/platform/bridge'

import { bind, type Flow } from './flow'
import { appliances } from './flows/appliances'
import { cameras } from './flows/cameras'
import { doorbells } from './flows/doorbells'
import { lockCameras } from './flows/lockCameras'
import { createCancelScope } from './cancelScope'

const bridge = TovikSDKManager
const get = jest.spyOn(HttpClient, 'get')
const post = jest.spyOn(HttpClient, 'post')
const ok = <Data>(data?: Data): CloudReply<Data> => ({ resultCode: 0, data })

/**
 * Starts a flow. In the returned object, `outcome` is "waits" until the flow has a result, and
 * `leave` cancels the flow.
 */
function begin<Device>(flow: Flow<Device>, device: Device) {
  const scope = createCancelScope()
  // `undefined` can't mark a running flow, as it is the result of a failed one. After `leave` the
  // guarded promises stay pending, so the outcome remains "waits".
  const wait: { outcome?: unknown; leave(): void } = { outcome: 'waits', leave: scope.cancel }
  void flow.provision(device, scope).then((outcome) => (wait.outcome = outcome))
  return wait
}
/**
 * `after(0)` passes no time, but lets promise callbacks run that are already due.
 */
const after = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000)

beforeEach(() => {
  jest.useFakeTimers()
  // Clears the recorded calls but keeps mocked replies, so a test must set the replies it depends
  // on.
  jest.clearAllMocks()
})
afterEach(() => jest.useRealTimers())

describe('a camera', () => {
  const camera = { deviceId: 'C1', deviceType: 'KX61', deviceName: 'Porch', devicePwd: 'safe' }
  const wifi = { wifiName: 'Linden', wifiPwd: 'secret' }
  const bound = { bind: { deviceId: 'C1', deviceType: 'KX61', devicePassword: 'safe' } }
  const byHotspot = jest.spyOn(bridge, 'lc_softAp_setWifi')
  const byRadio = jest.spyOn(bridge, 'LC_StartConfig')
  const isOnline = (status: string) => get.mockResolvedValue(ok({ status }))

  beforeEach(() => {
    // The callback is the fifth argument here and the fourth in `LC_StartConfig`. Both report
    // success at once, so the time measured below is the flow's own.
    byHotspot.mockImplementation((...args) => args[4](null, { status: 0 }))
    byRadio.mockImplementation((...args) => args[3](null, { status: 0 }))
    isOnline('1')
  })

  // Each row has the extra device fields, the expected number of calls by hotspot and by radio,
  // and the seconds until the result.
  test.each([
    ['over its hotspot', { ...wifi, isSoftAp: true }, [1, 0], 12],
    ['by radio', wifi, [0, 1], 11],
    ['by a cable', { deviceType: 'KX62' }, [0, 0], 1],
    ['not at all, when it is there already', { readySetWifi: true }, [0, 0], 3],
  ])('gets its Wi-Fi %s', async (_, more, calls, seconds) => {
    const wait = begin(cameras, { ...camera, ...more })
    // Brackets the expected moment: the hotspot row still waits after 11.9 seconds and must be
    // done after 12.1.
    await after(seconds - 0.1)
    expect(wait.outcome).toBe('waits')
    await after(0.2)
    const deviceType = 'deviceType' in more ? more.deviceType : 'KX61'
    expect(wait.outcome).toEqual({ bind: { ...bound.bind, deviceType } })
    expect([byHotspot, byRadio].map(({ mock }) => mock.calls.length)).toEqual(calls)
  })

  test('fails with a wrong password, and is still found after a failed or slow request', async () => {
    // The camera never gets online, which is how a wrong password shows. The search must give up
    // between 70 and 72 seconds.
    isOnline('0')
    const wrong = begin(cameras, { ...camera, ...wifi })
    await after(70)
    expect(wrong.outcome).toBe('waits')
    await after(2)
    expect(wrong.outcome).toBeUndefined()

    // Only the first request fails. The flow has to poll again instead of ending with that error.
    get.mockRejectedValueOnce(new Error('offline')).mockResolvedValue(ok({ status: '1' }))
    const late = begin(cameras, { ...camera, ...wifi })
    await after(18)
    expect(late.outcome).toEqual(bound)

    // With instant replies this flow takes about 11 seconds, so replies that need 9 seconds should
    // bring it to about 20, within the 21 allowed here.
    get.mockImplementation(
      () => new Promise((resolve) => setTimeout(() => resolve(ok({ status: '1' })), 9000)),
    )
    const slow = begin(cameras, { ...camera, ...wifi })
    await after(21)
    expect(slow.outcome).toEqual(bound)
  })

  test('is no longer polled once the user has left', async () => {
    const wait = begin(cameras, { ...camera, ...wifi })
    // Still before the first poll, so no request at all may follow.
    await after(5)
    wait.leave()
    await after(60)
    expect(get).not.toHaveBeenCalled()
    expect(wait.outcome).toBe('waits')
  })
})

describe('a doorbell', () => {
  // `reqid` stands for a request that came in before the waiting page opened. It must be accepted
  // without a further event.
  const bell = { devType: 'ykmy', deviceName: 'Door', setWifiType: 'add', reqid: 'early' }
  const emitEvent = (method: string, fields: object) =>
    TovikSDKEmitter.emit('equesMessageResponse', { result: { method, ...fields } })
  const accept = jest.spyOn(bridge, 'equesAckAddResponse').mockImplementation()
  const requestList = jest.spyOn(bridge, 'equesGetDeviceList').mockImplementation()
  const mockBinding = (boundRelation: number) =>
    post.mockResolvedValue(ok({ boundRelation, boundHouse: 'Lake house' }))

  // The role may come as text or as a number. For 66 the device id is the part of the name before
  // the hyphen in capitals, "ab12-door" → "AB12"; for 52 it is the `bid`.
  test.each([
    ['66', { deviceId: 'AB12', deviceType: 'ykmy', sn: 'AB12' }],
    [52, { deviceId: 'bid-1', deviceType: 'ykmy', sn: 'AB12' }],
  ])('with role %s is accepted, and gets the device id for that role', async (role, bind) => {
    mockBinding(0)
    const wait = begin(doorbells, bell)
    emitEvent('on_addbdy_req', { reqid: 'later' })
    expect(accept.mock.calls).toEqual([['early'], ['later']])
    // An older entry of the same name must not be mistaken for the new device: the expected id is
    // "bid-1", not "old".
    emitEvent('bdylist', { bdylist: [{ bid: 'old', role, name: 'ab12-door' }] })
    emitEvent('on_addbdy_result', {
      code: 4000,
      added_bdy: { bid: 'bid-1', role },
      bdyname: 'ab12-door',
    })
    await after(0)
    expect(wait.outcome).toEqual({ bind })
    // Once the flow has its result, further requests must no longer be accepted.
    emitEvent('on_addbdy_req', { reqid: 'a stranger' })
    expect(accept).toHaveBeenCalledTimes(2)
  })

  test.each([
    ['setWifi', 'known'],
    ['add', { open: 'Eques_IsBind_House' }],
  ])('that is on the list already: %s', async (setWifiType, outcome) => {
    mockBinding(1)
    const wait = begin(doorbells, { ...bell, setWifiType })
    // This reply names the doorbell but has no `bid`, so the flow has to request the list and
    // search it by name.
    emitEvent('on_addbdy_result', { code: 4407, devname: 'ab12-door' })
    expect(requestList).toHaveBeenCalledTimes(1)
    // "ab1-door" resembles the wanted name but isn't equal to it, so the flow must keep waiting
    // for a list with "ab12-door".
    const others = [{ bid: 'other', role: 66, name: 'ab1-door' }]
    emitEvent('bdylist', { bdylist: others })
    await after(0)
    expect(wait.outcome).toBe('waits')
    emitEvent('bdylist', { bdylist: [...others, { bid: 'bid-1', role: 66, name: 'ab12-door' }] })
    await after(0)
    if (typeof outcome === 'string') expect(wait.outcome).toBe(outcome)
    else expect(wait.outcome).toMatchObject(outcome)
  })
})

describe('the camera of a door lock', () => {
  const lock = { devId: 'L1', devType: 'Bn', wifiName: 'Linden', wifiPwd: 'secret' }
  // Emits an attribute report as a lock sends it; `devId` is only passed to imitate another lock.
  const reportAttribute = (attrId: string, attrValue: string, devId = 'L1') =>
    TovikSDKEmitter.emit('svc_attrsChangeCallback', {
      devId,
      attrsInfo: [{ endpoint: 3, svcId: '33', attrId, attrValue }],
    })
  const send = jest.spyOn(bridge, 'dev_svcCmdsRequest')
  const encode = jest.spyOn(bridge, 'encodeCameraWifiInfo')
  const sentCommands = () =>
    send.mock.calls.map(([, [command]]) => [command?.cmdId, command?.cmdValue])

  beforeEach(() => {
    send.mockResolvedValue({ devId: 'L1', info: [{ status: 1 }] } as never)
    get.mockResolvedValue(ok({ seed: 'seed' }))
  })

  // Columns: lock type, relation, seed expected by the encoder, length of the encoded text, and
  // the prefix for that length. "Bn" gets one character whose code is the length, 20; "Bc" gets
  // the length in digits, "120" or "44".
  test.each([
    ['Bn', 1, 'seed', 20, String.fromCharCode(20)],
    ['Bc', 0, 'seed', 120, '120'],
    ['Bc', '2', '', 44, '44'],
  ])('of lock type %s gets its Wi-Fi, with relation %s to the lock', async (...about) => {
    const [devType, boundRelation, seed, length, head] = about
    const encoded = 'x'.repeat(length)
    post.mockResolvedValue(ok({ boundRelation }))
    encode.mockImplementation((...args) => args[3](null, encoded))
    const wait = begin(lockCameras, { ...lock, devType })
    // The report of lock "L2" has to be ignored, or its value would lead to a second encoding.
    reportAttribute('1', 'somebody else’s', 'L2')
    reportAttribute('1', 'LC1')
    await after(0)
    expect(encode.mock.calls.map((args) => args.slice(0, 3))).toEqual([['Linden', 'secret', seed]])
    expect(sentCommands()).toEqual([
      ['1', ''],
      ['2', head + encoded],
    ])
    // With relation "2" this report completes the flow. The other rows must also wait for
    // attribute 9.
    reportAttribute('2', '1')
    await after(0)
    expect(wait.outcome).toEqual(seed ? 'waits' : { devId: 'L1' })
    reportAttribute('9', '1')
    await after(0)
    expect(wait.outcome).toEqual({ devId: 'L1' })
  })

  test('fails if it can’t connect to the Wi-Fi', async () => {
    post.mockRejectedValue(new Error('offline'))
    const wait = begin(lockCameras, lock)
    // The binding request has failed and attribute 9 reports "0", so the flow must end without
    // sending command 2, which carries the Wi-Fi data.
    reportAttribute('1', 'LC1')
    reportAttribute('9', '0')
    await after(0)
    expect(wait.outcome).toBeUndefined()
    expect(sentCommands()).toEqual([['1', '']])
  })
})

// The numbers are the status of the network setup and then of the activation. Only a first status
// of 0 makes the second one count: [0, 2] opens the error page for a device of another user.
test.each([
  ['is ready at once', [1], { bind: { deviceId: 'feed', deviceType: 'JD_AC' } }],
  ['is activated', [0, 1], { bind: { deviceId: 'feed', deviceType: 'JD_AC' } }],
  [
    'is somebody else’s',
    [0, 2],
    { open: 'Device_Add_JD_AddFail', params: { otherUserBind: true } },
  ],
  ['can’t be activated', [0, -1], undefined],
  ['isn’t in the network', [-1], undefined],
])('an appliance %s', async (_, [first = 0, second = 0], outcome) => {
  const info = { feedId: 'feed' }
  jest
    .spyOn(bridge, 'jd_configNetworkStart')
    .mockImplementation((...args) => args[5](null, { status: first, info }))
  jest
    .spyOn(bridge, 'jd_activateAndBindDevice')
    .mockImplementation((_, answer) => answer(null, { status: second, info }))
  const stop = jest.spyOn(bridge, 'jd_configNetworkStop').mockImplementation()
  const devData = { product_uuid: 'P', config_type: 1113 } as ApplianceProduct
  const wifi = { wifiName: 'Linden', wifiPwd: '' }
  const wait = begin(appliances, { ...wifi, devData, title: 'Breeze', zmType: 'JD_AC' })
  await after(0)
  expect(wait.outcome).toEqual(outcome)
  // The library must be stopped after failures too, with the product's `config_type`.
  expect(stop).toHaveBeenCalledWith(1113)
})

test('after a timeout the binding is checked before the request is retried', async () => {
  const device = { deviceId: 'C1', deviceType: 'KX61' }
  const timeoutError = new Error('no answer')
  const results: number[] = []
  const scope = createCancelScope()
  const send = () => void bind(device, 'house', scope).then((code) => results.push(code))

  // Binding and checking both use `post`, so the queued replies must be in the order of the calls.
  // Here the check finds relation 2, which counts as success without a second binding request.
  post.mockRejectedValueOnce(timeoutError).mockResolvedValueOnce(ok({ boundRelation: 2 }))
  send()
  await after(3)
  expect(results).toEqual([0])

  // Now the check finds no binding, so the request is sent again and its error code is returned as
  // it is.
  post.mockRejectedValueOnce(timeoutError).mockResolvedValueOnce(ok({ boundRelation: 0 }))
  post.mockResolvedValueOnce({ resultCode: 20150 })
  send()
  await after(3)
  expect(results).toEqual([0, 20150])
  // Two calls in the first round (bind, check) and three in the second (bind, check, bind).
  expect(post).toHaveBeenCalledTimes(5)
})
