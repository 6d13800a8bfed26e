/*
 * Simulates the doorbell service, which replies mostly through events instead of return values. An
 * operation finds its doorbell with `doorbellOf`, reads or changes it, and calls `say` to send an
 * `equesMessageResponse` whose `method` tells the phone what it is about. Pairing takes several
 * steps: the QR code operation starts a timer, `readCode` stores a request in
 * `world.doorbellRequests` and announces it, and `takeIn` completes it when the phone
 * acknowledges. Only the picture operations answer the call directly.
 */
import { randomInt, randomUUID } from 'node:crypto'
import { SvcType } from '../../../src/app/store/svcType'
import { type DoorbellOperations } from '../../../src/platform/bridge/types'
import { filesOf, type CameraEvent } from '../../cloud/cameraEvents'
import { doorbellId } from '../../devices/cameras'
import { refused } from '../../gateway/codes'
import { type Service } from '../../gateway/device'
import { Refusal } from '../../refusal'
import { asText } from '../../values'
import { type CallContext, type Library } from './library'
import { letsIn } from '../../networks'

export const batteryModel = '66'

/**
 * Name (`nid`), type (`role`) and id (`bid`) of a doorbell in the vendor's service. Battery
 * doorbells have a separate id there; all other doorbells use their device id.
 */
export function known({ device, values }: Service) {
  // `||` instead of `??` makes an empty value count as missing too, so such a doorbell is treated
  // as a battery model.
  const role = String(values[4] || batteryModel)
  const own = device.devId.toLowerCase()
  return role === batteryModel
    ? { nid: `${own}-door`, role, bid: String(values[5] || doorbellId(own)) }
    : { nid: device.devId, role, bid: device.devId }
}

/**
 * Seconds that a doorbell stays awake after `equesWake_Up`.
 */
const timeAwake = 180

const doorbellsOf = ({ gateway }: CallContext) =>
  [...(gateway?.services() ?? [])].filter(({ type }) => type.svcId === SvcType.svcYiKangCamera)

/**
 * Finds a doorbell of the caller's house by its device id, its `bid` or its raw value 5, because
 * callers use different ids for the same doorbell. Without a usable house the list is empty, so
 * the call is refused as for an unknown device.
 */
export function doorbellOf(id: unknown, context: CallContext): Service {
  const bell = doorbellsOf(context).find((one) =>
    [one.device.devId, known(one).bid, one.get('5')].includes(asText(id)),
  )
  if (!bell) throw new Refusal(refused.unknownDevice)
  return bell
}

/**
 * Sends only to the calling phone. `fields` is spread last, so it must not contain a `method` of
 * its own.
 */
export const say = ({ tell }: CallContext, method: string, fields: object = {}) =>
  tell('equesMessageResponse', { result: { method, ...fields } })

function upgrade([id]: unknown[], context: CallContext) {
  const bell = doorbellOf(id, context)
  // The firmware changes before the event goes out, so a phone that reacts by asking for the
  // device list already gets `remoteupg: 0`.
  const end = () => {
    bell.device.facts.firmware = bell.device.facts.newestFirmware
    say(context, 'update_confirm_r700', { value: { val: 0 } })
  }
  bell.later(4, end, 'upgrade')
}

const fileAt = ({ world }: CallContext, name: unknown) =>
  `http://${world.host}/pictures/alarm/${asText(name)}`

/**
 * Creates the operation that sends a page of a doorbell's events to the phone: either its rings or
 * its motion alarms.
 */
const lists =
  (isRing: boolean, tell: (page: CameraEvent[], bid: string, context: CallContext) => void) =>
  ([id, from, to, count]: unknown[], context: CallContext) => {
    const bell = doorbellOf(id, context)
    const all = context.world.cameraEvents.between(bell.device.devId, Number(from), Number(to))
    // Filtering comes before slicing, so `count` applies to one kind of event. With 3 rings and 5
    // alarms in the period, a count of 4 gives all 3 rings or the first 4 alarms.
    const page = all.filter((cameraEvent) => cameraEvent.isRing === isRing).slice(0, Number(count))
    tell(page, known(bell).bid, context)
  }

/**
 * Creates the operation that deletes either the rings or the motion alarms of one doorbell and
 * leaves the other kind alone.
 */
const clears =
  (isRing: boolean) =>
  ([id]: unknown[], context: CallContext) =>
    context.world.cameraEvents.clear(doorbellOf(id, context).device.devId, isRing)

/**
 * Width of the code in modules. The drawing below has 29 written out, which is these 25 plus a
 * margin of 2 on each side, so both must change together.
 */
const codeWidth = 25

/** A picture that looks like a QR code; the simulated doorbell doesn't really read it. */
function codePicture(size: number): string {
  // Draws three nested squares, 7, 5 and 3 wide, in one path. The even-odd rule leaves the middle
  // one white, which gives the typical ring with a solid centre.
  const corner = (x: number, y: number) =>
    `<path d="M${x} ${y}h7v7h-7zm1 1v5h5v-5zm1 1h3v3h-3z" fill-rule="evenodd"/>`
  // Keeps 8 modules free at three corners: 7 for the square and 1 as a white gap. With a width of
  // 25, the far corners start at 17.
  const isCorner = (x: number, y: number) =>
    (x < 8 && (y < 8 || y >= codeWidth - 8)) || (x >= codeWidth - 8 && y < 8)
  const dots = Array.from({ length: codeWidth ** 2 }, (_, place) => {
    // Places run row by row: place 30 is column 5 of row 1.
    const [x, y] = [place % codeWidth, Math.floor(place / codeWidth)]
    return isCorner(x, y) || randomInt(2) ? '' : `M${x} ${y}h1v1h-1z`
  })
  const far = codeWidth - 7
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="-2 -2 29 29" width="${size}" height="${size}">
    <path fill="#fff" d="M-2-2h29v29h-29z"/>${corner(0, 0)}${corner(far, 0)}${corner(0, far)}<path d="${dots.join('')}"/></svg>`
  return `data:image/svg+xml;base64,${Buffer.from(drawing).toString('base64')}`
}

const timeToRead = 8

/**
 * Simulates that a doorbell reads the QR code on the phone: a doorbell of the house that is offline
 * or, if there is none, a new doorbell.
 */
function readCode(context: CallContext) {
  const lost = doorbellsOf(context).find(({ device }) => !device.online)
  const reqid = randomUUID()
  // Keeps the serial number under a random request id until the phone acknowledges it. A new
  // doorbell gets six random digits, from 100000 to 999999.
  context.world.doorbellRequests.set(reqid, lost?.device.devId ?? `YKMY${randomInt(1e5, 1e6)}`)
  say(context, 'on_addbdy_req', { reqid })
}

/**
 * Completes a pairing request. An unknown `reqid` is ignored without an event, and a known one is
 * deleted at once, so a repeated acknowledgement has no effect.
 */
function takeIn([reqid]: unknown[], context: CallContext) {
  const { world, gateway } = context
  const serial = world.doorbellRequests.get(asText(reqid))
  if (!serial) return
  world.doorbellRequests.delete(asText(reqid))
  const old = gateway?.devices.get(serial)
  const bell = old?.services.get(1)
  // The serial number belongs to a device that the house already has: it goes back online and the
  // phone gets code 4407 with its existing name.
  if (gateway && old && bell) {
    gateway.setState(old, '1')
    return say(context, 'on_addbdy_result', { code: 4407, devname: known(bell).nid })
  }
  // For a new doorbell, the phone only gets the generated ids with code 4000. Nothing is added to
  // the gateway here.
  const bid = randomUUID().slice(0, 8)
  say(context, 'on_addbdy_result', {
    code: 4000,
    added_bdy: { bid, role: batteryModel },
    bdyname: `${serial.toLowerCase()}-door`,
    onlines: [{ nid: `${serial.toLowerCase()}-door`, bid, stat: '1' }],
  })
}

export const doorbells: Library<DoorbellOperations> = {
  equesSdkLoginWithUserName: ([username], context) => {
    const server = { serverNoCoreIp: '127.0.0.1', serverIp: '127.0.0.1' }
    say(context, 'login', { code: 4000, uid: context.uid, username, bid: context.uid, ...server })
  },
  equesGetDeviceList: (_, context) => {
    const all = doorbellsOf(context)
    say(context, 'bdylist', {
      bdylist: all.map(known).map(({ nid, role, bid }) => ({ name: nid, role, bid })),
      onlines: all.map((bell) => {
        const { firmware, newestFirmware } = bell.device.facts
        const { nid, bid } = known(bell)
        const remoteupg = firmware === newestFirmware ? 0 : 2
        const stat = bell.get('awake') === '1' ? '1' : '2'
        return { nid, bid, stat: bell.device.online ? stat : '0', remoteupg }
      }),
    })
  },
  equesGetRingRecordList: lists(true, (page, bid, context) => {
    const rings = page.map((ring) => ({
      ringtime: ring.time,
      bid,
      fid: filesOf(ring).large[0],
      has_preview: ring.pictures > 0,
    }))
    say(context, 'ringlist', { rings })
  }),
  equesGetAlarmMessageList: lists(false, (page, bid, context) => {
    const alarms = page.map((alarm) => {
      const { small: pvid, large: fid } = filesOf(alarm)
      return { time: alarm.time, create: alarm.time, bid, type: alarm.type, pvid, fid }
    })
    say(context, 'almlist', { alarms })
  }),
  equesDelRingRecordWithBid: clears(true),
  equesDelAlarmMessageWithBid: clears(false),
  equesGetThumbUrl: ([, pvid], context) => ({ imgUrl: fileAt(context, pvid) }),
  equesGetRingPictureUrl: ([, fid], context) => ({ imgUrl: fileAt(context, fid) }),
  // The type decides the name of the key, not just its value: type 4 gives `imgUrl`, any other
  // type gives `videoUrl`.
  equesGetAlarmfileUrl: ([, fid, , type], context) => ({
    [Number(type) === 4 ? 'imgUrl' : 'videoUrl']: fileAt(context, fid),
  }),
  // Wakes an online doorbell after a short delay and schedules its sleep. An offline one gives no
  // event at all, so the phone has to notice the silence itself.
  equesWake_Up: ([id], context) => {
    const bell = doorbellOf(id, context)
    if (!bell.device.online) return
    const { role } = known(bell)
    const wake = () => {
      bell.set({ awake: '1' })
      bell.later(timeAwake, () => bell.set({ awake: '0' }), 'sleep')
      // The two kinds announce waking with different events. The one for battery models carries
      // the device id as `bid`, not the separate id that `known` returns.
      if (role === batteryModel)
        say(context, 'devst', { bid: bell.device.devId, role: Number(role), stat: 1 })
      else say(context, 'wake_up_t1_r700_result')
    }
    bell.later(1, wake, 'wake')
  },
  equesNotifyCE200NDevUpgrade: upgrade,
  equesNotifyDevUpgrade: upgrade,
  equesNotifyDevRestore: () => undefined,
  equesDelDeviceWithBid: () => undefined,

  equesCreateQRCodeNewWithWifiSsid: ([ssid, password, , size], context) => {
    // The picture is returned even for wrong credentials. The phone learns of the failure only by
    // never getting a pairing request. `unref` lets the process exit while the timer is pending.
    const isIn = letsIn(asText(ssid), asText(password))
    if (isIn) setTimeout(() => readCode(context), timeToRead * 1000).unref()
    return { picBase64: codePicture(Number(size) || 400) }
  },
  equesAckAddResponse: takeIn,
}
