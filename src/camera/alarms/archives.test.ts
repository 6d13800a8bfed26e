/*
 * Tests the two archives against a mocked SDK bridge. The doorbell's replies arrive as events that
 * the test emits by hand, so it controls which reply comes when. The cloud archive gets its data
 * from a mocked fetch and its tokens from the real store, which shows how the cached token, a
 * refresh and the picture decoder work together.
 */
import { appActions } from '@/app/actions'
import { store } from '@/app/store'
import { TovikSDKEmitter, TovikSDKManager } from '@/platform/bridge'

import { cloudArchive } from './cloudArchive'
import { doorbellArchive } from './doorbellArchive'

const camera = { devId: 'C', epNum: 1, titleName: 'Camera', routeName: 'Device' }

/**
 * A timer callback runs after the pending promise callbacks, so queued steps have gone ahead by
 * the time this resolves.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve))

test('stale responses of a doorbell for another time or kind of record are ignored', async () => {
  const emitEvent = (method: string, fields: object = {}) =>
    TovikSDKEmitter.emit('equesMessageResponse', { result: { method, ...fields } })
  // Answers the login at once, while the call is still running.
  jest
    .spyOn(TovikSDKManager, 'equesSdkLoginWithUserName')
    .mockImplementation(() => emitEvent('login', { code: 4000 }))
  // Sends nothing back: the test emits the replies itself.
  const ask = jest.spyOn(TovikSDKManager, 'equesGetAlarmMessageList').mockImplementation()
  const alarm = (time: number) => ({ time, create: time, bid: 'C', type: 4, pvid: [] })

  const { read } = doorbellArchive(camera)
  const page = read({ alarmFlag: '1', startTime: 10_000, endTime: 20_000 })
  // Stale request: the user selects another filter while this request is still queued.
  const left = read({ alarmFlag: '1', startTime: 30_000, endTime: 40_000 })
  const wanted = read({ alarmFlag: '1', startTime: 10_000, endTime: 20_000 })
  await settle()
  // Three reads are open, but only the first has been sent; the times go to the SDK as text.
  expect(ask.mock.calls).toEqual([['C', '10000', '20000', 20]])
  emitEvent('ringlist', { rings: [{ ringtime: 15_000, bid: 'C' }] })
  // Dropped as a whole, 15000 included, since 9000 lies before the requested range. The list of
  // rings above is dropped too, because alarms were asked for.
  emitEvent('almlist', { alarms: [alarm(15_000), alarm(9000)] })
  emitEvent('almlist', { alarms: [alarm(12_000), alarm(20_001)] })
  // The reply with 20001 is accepted although that is 1 ms past the end. Records come newest
  // first.
  expect((await page)?.map(({ time }) => time)).toEqual([20_001, 12_000])
  // The abandoned request resolves to an empty list and is never sent: the SDK is asked twice in
  // all, for the first and the third read.
  expect(await left).toEqual([])
  await settle()
  expect(ask).toHaveBeenCalledTimes(2)
  // A reply without a list counts as no alarms.
  emitEvent('almlist')
  expect(await wanted).toEqual([])
})

test('an expired token is refreshed to load a picture', async () => {
  // One reply serves every request: the token request reads extData, the list request reads
  // recordList.
  const data = {
    extData: { token: 'fresh' },
    recordList: [{ time: '12', picurlArray: ['a', 'b'] }],
  }
  // Each call needs a new Response, as a body can be read only once.
  jest
    .spyOn(global, 'fetch')
    .mockImplementation(async () => new Response(JSON.stringify({ resultCode: '0', data })))
  const move = jest.spyOn(TovikSDKManager, 'lc_SDKinit').mockImplementation()
  // Only the fresh token yields a picture; the old one gives an empty text, which counts as a
  // failure.
  const decode = jest
    .spyOn(TovikSDKManager, 'lc_decodeAlarmPic')
    .mockImplementation(async (_, name, token) => ({
      picBase64: token === 'fresh' ? `data:image/png;base64,${name}` : '',
    }))
  store.dispatch(appActions.lc_camera_tokenData_change({ lc_accessToken_C: 'old' }))

  const span = { alarmFlag: '1', startTime: 0, endTime: 20_000 } as const
  const [alarm] = (await cloudArchive(camera, { hasTokens: true }).read(span)) ?? []
  expect(alarm?.time).toBe(12_000)
  // The old token fails and is still the cached one, so a new token is fetched and the picture
  // decoded again. Only the first address of the record is used.
  expect(await alarm?.preview()).toEqual(['data:image/png;base64,a'])
  expect(move.mock.calls).toEqual([['old', true]])

  // Cameras without tokens (`hasTokens: false`): the picture is requested with an empty token, and
  // without a retry.
  decode.mockClear()
  const [other] = (await cloudArchive(camera, { hasTokens: false }).read(span)) ?? []
  expect(await other?.preview()).toEqual([])
  // The fresh token is in the cache by now, yet it isn't used.
  expect(decode.mock.calls).toEqual([['C', 'a', '']])
})
