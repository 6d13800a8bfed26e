/*
 * Serves the message centre of a house: listing, pinning, marking as read, deleting, daily
 * statistics and the history of a device or task. A request is first resolved to a house the user
 * belongs to, whose gateway id selects the stored messages. Small predicates built from the
 * request's fields then pick messages, and the results are paged where the list can be long.
 * Messages arrive newest first, and both pinning and the histories rely on that order.
 */
import { SvcType } from '../../src/app/store/svcType'
import { Refusal } from '../refusal'
import { asText } from '../values'
import { type Call, type Routes } from './call'
import { code } from './codes'
import { page } from './house'
import { type House } from './houses'
import { isAlarm, withPictures, type Message } from './messages'

/**
 * Values of `messageType` that count as automation. The filter by kind, the pin keys and deletion
 * from the history share this list.
 */
const automation = [3, 4, 5]

/**
 * Finds the house of a request, which contains either the id of the house or that of its main
 * gateway.
 */
function houseOf(call: Call): House {
  const id = call.text('houseId')
  const { houses } = call.world
  // The id is tried as a gateway first, then taken as a house id; an empty one falls back to the
  // house stored in the account. Whichever is chosen, `forMember` checks the user against it.
  const house = houses.byGateway(id)
  return houses.forMember(house?.houseId ?? (id || call.account.houseId), call.account.uid)
}

/**
 * For a house with messages this is the stored array itself, not a copy. `markRead` depends on
 * that when it changes `count`; other callers must not reorder it.
 */
const messagesOf = (call: Call) => call.world.messages.of(houseOf(call).gwId)

/**
 * Splitting an empty string gives one empty item, which the filter drops. An empty field thus
 * means an empty list.
 */
const split = (value: string) => value.split(',').filter(Boolean)

/**
 * Filters messages by type ("0" all, "1" alarms, "2" notices) and by time. Start and end are
 * optional.
 */
function isWanted(call: Call) {
  const alarmFlag = call.text('alarmFlag') || '0'
  const start = Number(call.text('startTime')) || 0
  // Empty text, 0 and text that isn't a number all mean no end. The start is inclusive and the end
  // exclusive, so adjoining periods don't share a message.
  const end = Number(call.text('endTime')) || Infinity
  return (message: Message) =>
    (alarmFlag === '0' || (alarmFlag === '1') === isAlarm(message)) &&
    message.time >= start &&
    message.time < end
}

/** `dataType` "2": automation messages only; anything else: all. */
function isOfKind(call: Call) {
  const onlyAutomation = call.text('dataType') === '2'
  return ({ messageType }: Message) => !onlyAutomation || automation.includes(Number(messageType))
}

/**
 * Key by which messages are pinned: one for each endpoint, and one for all automation messages of
 * the house.
 */
const pinOf = ({ gwId, messageType, deviceId, epNum }: Message) =>
  automation.includes(Number(messageType)) ? gwId : `${gwId}/${deviceId}/${epNum}`

/**
 * Leaves out the three fields used only for selecting messages. The result is a copy, so `topFlag`
 * and absolute picture URLs never reach the store.
 */
function shown(call: Call, { gwId, category, zoneId, ...message }: Message, topFlag = 0) {
  return withPictures({ ...message, topFlag }, call.host)
}

/**
 * Moves the newest message of each pinned device to the top. All automation messages together count
 * as one device.
 */
function pinnedFirst(call: Call, messages: Message[]) {
  // A copy, because keys are used up below. `delete` returns true only the first time, so with
  // messages at 30, 20 and 10 for one pinned endpoint, only the one at 30 moves up; the others
  // keep their places.
  const left = new Set(call.world.messages.pinned)
  const pinned = messages.filter((message) => left.delete(pinOf(message)))
  const others = messages.filter((message) => !pinned.includes(message))
  return [
    ...pinned.map((message) => shown(call, message, 1)),
    ...others.map((message) => shown(call, message)),
  ]
}

function messagesOfHouse(call: Call) {
  // Rooms and subrooms go into one list since a message has a single `zoneId`. An empty list of
  // rooms or categories doesn't restrict anything.
  const rooms = [...split(call.text('roomIds')), ...split(call.text('subRoomIds'))]
  const categories = split(call.text('categoryIds'))
  const fits = isWanted(call)
  const isRightKind = isOfKind(call)
  const found = messagesOf(call).filter(
    (message) =>
      fits(message) &&
      isRightKind(message) &&
      (!rooms.length || rooms.includes(message.zoneId)) &&
      (!categories.length || categories.includes(String(message.category))),
  )
  // Paging comes last; otherwise pinned messages would lead their own page instead of the whole
  // list.
  return { messages: page(call, pinnedFirst(call, found)) }
}

/**
 * Parses a comma-separated list of services, each written "device-endpoint-service". The device ids
 * may contain hyphens.
 */
function services(data: string) {
  return split(data).map((item) => {
    // Taken apart from the end, where the hyphens are unambiguous: "a-b-2-5" gives service "5",
    // endpoint "2" and device "a-b".
    const parts = item.split('-')
    const svcId = parts.pop()
    const epNum = parts.pop()
    return { deviceId: parts.join('-'), epNum, svcId }
  })
}

/**
 * Compares device and endpoint only. An empty list matches no message.
 */
const isOneOf = (wanted: ReturnType<typeof services>) => (message: Message) =>
  wanted.some(
    ({ deviceId, epNum }) => message.deviceId === deviceId && String(message.epNum) === epNum,
  )

function markRead(call: Call) {
  const ids = split(call.text('messageId'))
  const about = isOneOf(services(call.text('data')))
  const [fits, isRightKind] = [isWanted(call), isOfKind(call)]
  const all = call.text('allFlag') === '1'
  for (const message of messagesOf(call)) {
    // Messages named by id or endpoint are marked whatever their time or type; the filters limit
    // only `allFlag`.
    const isNamed = ids.includes(message.messageId) || about(message)
    if (isNamed || (all && fits(message) && isRightKind(message))) message.count = 0
  }
}

function pin(call: Call): string {
  // Must build the same keys as `pinOf`, or the pin would match no message.
  const { gwId } = houseOf(call)
  const isDevice = call.text('dataType') === '1'
  return isDevice ? `${gwId}/${call.text('deviceId')}/${call.text('ep')}` : gwId
}

/**
 * Sensor service → `type` in today's statistics. These sensors and the tasks have numbers of their
 * own; for all other devices, `type` is the device category.
 */
const sensorKinds: Record<string, number> = {
  [SvcType.svcInfraredDetector]: 101,
  [SvcType.svcDoorWindowDetector]: 102,
  [SvcType.svcSmokeDetector]: 103,
  [SvcType.svcGasDetector]: 104,
  [SvcType.svcWaterLeakDetector]: 105,
  [SvcType.svcEmergencyBtn]: 106,
}
const taskKinds: Record<string, number> = { 3: 107, 4: 108, 5: 109 }

function today(call: Call) {
  // Midnight in the time zone of the simulator's process, as a timestamp comparable with `time`.
  const midnight = new Date().setHours(0, 0, 0, 0)
  const messages = messagesOf(call).filter(({ time }) => time >= midnight)
  const counted = (some: Message[]) => {
    const counts = new Map<number, number>()
    for (const { messageType, serviceId, category } of some) {
      // The task type takes precedence over the sensor, and the category is the last resort: a
      // message of type 4 counts as 108 even if it names a smoke detector.
      const kind = taskKinds[asText(messageType)] ?? sensorKinds[asText(serviceId)] ?? category
      counts.set(kind, (counts.get(kind) ?? 0) + 1)
    }
    return [...counts].map(([type, count]) => ({ type, count }))
  }
  const alarms = messages.filter(isAlarm)
  const notices = messages.filter((message) => !isAlarm(message))
  return {
    alarmCount: alarms.length,
    logCount: notices.length,
    alarm: counted(alarms),
    log: counted(notices),
  }
}

/** The history of one device or task, newest first. */
function history(call: Call, belongs: (message: Message) => boolean) {
  const fits = isWanted(call)
  const found = messagesOf(call).filter((message) => fits(message) && belongs(message))
  return { histories: page(call, found).map((message) => shown(call, message)) }
}

const ofDevice = (call: Call) => (message: Message) =>
  message.deviceId === call.text('deviceId') &&
  String(message.messageType) === (call.text('dataType') || '1') &&
  (!call.text('epNum') || String(message.epNum) === call.text('epNum'))

const ofTask = (call: Call, type: number) => (message: Message) =>
  message.smartId === call.text('smartId') && Number(message.messageType) === type

export const messageRoutes: Routes = {
  'GET /iot/v7/user/device/messages': messagesOfHouse,
  'DELETE /iot/v7/user/device/messages': (call) => {
    // Without ids nothing is removed. The route for clearing passes no predicate instead, which
    // removes everything.
    const ids = split(call.text('messageId'))
    call.world.messages.remove(houseOf(call).gwId, ({ messageId }) => ids.includes(messageId))
  },
  'DELETE /iot/v7/user/device/messages/clear': (call) => {
    call.world.messages.remove(houseOf(call).gwId)
  },
  'POST /iot/v7/user/device/messages/markread': markRead,
  'POST /iot/v7/user/device/messages/top': (call) => void call.world.messages.pinned.add(pin(call)),
  'DELETE /iot/v7/user/device/messages/top': (call) =>
    void call.world.messages.pinned.delete(pin(call)),
  'GET /iot/v7/user/device/messages/statistics/today': today,
  'GET /iot/v7/user/device/service/messages/unread': (call) => {
    const about = isOneOf(services(call.text('data')))
    const unread = messagesOf(call).filter((message) => message.count > 0 && about(message))
    return { messages: unread.map((message) => shown(call, message)) }
  },

  'GET /iot/v7/device/history': (call) => history(call, ofDevice(call)),
  'GET /iot/v7/device/history/smart': (call) =>
    history(call, ofTask(call, Number(call.text('dataType')) + 2)),
  'DELETE /iot/v7/device/history': (call) => {
    // Here `dataType` is the message type itself, whereas the GET route for tasks adds 2: 1 there
    // and 3 here both select type 3.
    const type = Number(call.text('dataType'))
    const isTask = automation.includes(type)
    // Refuses an empty id before anything is removed, so the deletion is always tied to one task
    // or device.
    if (!call.text(isTask ? 'smartId' : 'deviceId')) throw new Refusal(code.badRequest)
    const belongs = isTask ? ofTask(call, type) : ofDevice(call)
    const fits = isWanted(call)
    const { gwId } = houseOf(call)
    call.world.messages.remove(gwId, (message) => fits(message) && belongs(message))
  },
}
