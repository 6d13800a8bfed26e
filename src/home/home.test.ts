/*
 * Checks the functions that decide what the home screen shows, without rendering a component.
 * Small builders fill records with defaults, so that a case states only the fields it is about,
 * and tables of rows cover the limits at which a result changes. Where the time of day matters, it
 * is passed in, so the outcome doesn't depend on when the tests run. The expected texts are
 * English, so the translations have to resolve to that language.
 */
import { type RoomInfo, type SceneInfo, type SevMap, type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { floorTabsOf } from '@/app/utils/floors'
import { type MessageRecord } from '@/platform/bridge'

import { getMessageContent } from './alerts/messageText'
import { unreadAlarms, withPush } from './alerts/useAlerts'
import { isDaylight } from './clock'
import { isSleepTime, cardThemeOf } from './room/cardTheme'
import { partsOf, readings } from './room/readings'
import { servicesByRoom } from './room/roomServices'
import { getRecommScenelist } from './scenes/recommended'
import { airTexts, codeOf, convert2Centigrade, getTipMsg } from './weather/texts'
import { readWeather } from './weather/useWeather'

/**
 * `num` equals the id unless a case overrides it, so the ids also give the expected order: 9 comes
 * before 10, by number and not by text.
 */
const room = (zoneId: string, more: Partial<RoomInfo> = {}): RoomInfo => ({
  zoneId,
  name: zoneId,
  floorId: '1',
  num: zoneId,
  ...more,
})

/**
 * An online device with a single service, whose id serves as device id too. The cast is needed
 * because `more` may leave out fields of the record.
 */
const sensor = (svcId: string, more: Partial<SvcRecord>) =>
  ({ devId: svcId, ep: 1, svcId, state: '1', devType: '', ...more }) as SvcRecord

/**
 * The string has no time zone, so it is read as local time and `getHours` gives back the same hour
 * anywhere.
 */
const at = (time: string) => new Date(`2026-06-01T${time}`)

describe('floors', () => {
  const ground = { floorId: '1', name: 'Ground', num: '1' }
  const upper = { floorId: '2', name: 'Upper', num: '2' }
  const favourite = (fnum: string) => ({ favorites: '1', fnum })
  // Writes each tab as its name and its room ids, so that one comparison covers the order of the
  // tabs and of the rooms in them.
  const tabs = (roomlist: RoomInfo[], floorlist: (typeof ground)[]) =>
    floorTabsOf({ roomlist, floorlist }).map(({ name, rooms }) => `${name}: ${rooms.join(' ')}`)

  // Floors are sorted by `num`, although the third row passes them in reverse; a room whose floor
  // isn't in the list appears in no tab. Favourites follow `fnum`, not `num`: room 2 has `fnum` 1
  // and precedes room 1. Once there are favourites, the second tab is called All, even with a
  // single floor.
  test.each([
    ['no floors', [room('10'), room('9')], [], [': 9 10']],
    ['sub-rooms', [room('1'), room('2', { isSub: 1 })], [], [': 1']],
    [
      'an empty floor, and a room without a floor',
      [room('1'), room('2', { floorId: '7' })],
      [upper, ground],
      ['Ground: 1', 'Upper: '],
    ],
    [
      'one floor with favourites',
      [room('1', favourite('2')), room('2', favourite('1')), room('3')],
      [ground],
      ['Favorite: 2 1', 'All: 1 2 3'],
    ],
    [
      'favourites without floors',
      [room('1', favourite('1')), room('2')],
      [],
      ['Favorite: 1', 'All: 1 2'],
    ],
  ])('%s', (_, rooms, floors, expected) => expect(tabs(rooms, floors)).toEqual(expected))
})

// `toBe` compares identity here. A list that is rebuilt with equal contents would pass `toEqual`,
// but would look like a change to whoever compares references.
test('the service list of a room keeps its identity until one of the services changes', () => {
  const find = servicesByRoom(({ shortcut }) => shortcut === 1)
  const kitchen = sensor('10', { zone: '1', shortcut: 1 })
  const study = sensor('11', { zone: '2', shortcut: 1 })
  const before: SevMap = { a: kitchen, b: study, c: sensor('1', { zone: '1' }) }
  const first = find(before, '1')
  expect(first).toEqual([kitchen])
  // The map is new and the study has changed, but the study belongs to room 2, so room 1 has to
  // get the very same array.
  expect(find({ ...before, b: { ...study, attrId9: '3' } }, '1')).toBe(first)
  expect(find({ ...before, a: { ...kitchen, attrId1: '3' } }, '1')).not.toBe(first)
})

describe('background of a room', () => {
  // State 0 stands for an offline sensor, whose last value must not influence the card.
  const climate = (attrId1: string, state = '1') =>
    sensor(SvcType.svcTemperatureSensor, { attrId1, state })
  const air = sensor(SvcType.svcHumiditySensor, { attrId9: '3' })
  const light = (attrId1: string) => sensor(SvcType.svcLightSensor, { attrId1 })

  // Background and picture are chosen separately: with heat and dirty air by day, the background
  // shows the heat and the picture the air. At night the background shows the air as well.
  // Darkness counts only by day, and only for the background.
  test.each([
    ['hot', [climate('31')], true, 'day_temp_hot hot'],
    ['just below', [climate('29.5')], true, 'day_all_fine all_fine'],
    ['freezing', [climate('0')], false, 'night_temp_cold cold'],
    ['an unknown temperature', [climate('')], true, 'day_all_fine all_fine'],
    [
      'hot, as reported by an offline sensor',
      [climate('31', '0'), air],
      true,
      'day_aqi_dirty aqi_dirty',
    ],
    ['hot and dirty by day', [climate('31'), air], true, 'day_temp_hot aqi_dirty'],
    ['hot and dirty at night', [climate('31'), air], false, 'night_aqi_dirty aqi_dirty'],
    ['dark by day', [light('200')], true, 'day_light_dark all_fine'],
    ['dark at night', [light('200')], false, 'night_all_fine all_fine'],
  ])('%s', (_, sensors, isDay, expected) => {
    const { backgroundType, imgState } = cardThemeOf(sensors, isDay)
    expect(`${backgroundType} ${imgState}`).toBe(expected)
  })

  // Both ends are excluded: at 21:30 and at 07:00 the room isn't asleep. A period that starts
  // later than it ends runs across midnight, so 06:59 belongs to 21:30–07:00, while 00:30 lies
  // before 01:00–07:00. Without a start there is no sleep time.
  test.each([
    ['21:30', '07:00', '23:00', true],
    ['21:30', '07:00', '06:59', true],
    ['21:30', '07:00', '21:30', false],
    ['21:30', '07:00', '07:00', false],
    ['01:00', '07:00', '00:30', false],
    ['01:00', '07:00', '03:00', true],
    [undefined, '07:00', '03:00', false],
  ])('asleep from %s to %s at %s: %s', (recommSleep, recommWakeup, now, expected) => {
    const sleeper = { ...room('1'), recommSleep, recommWakeup }
    expect(isSleepTime(sleeper, at(now))).toBe(expected)
  })

  test('day begins and ends with the twilight', () => {
    // `getTime` returns milliseconds, but `isDaylight` takes sunrise and sunset in seconds.
    const [sunrise, sunset] = [at('06:00').getTime() / 1000, at('18:00').getTime() / 1000]
    const isDay = (time: string) => isDaylight(at(time), sunrise, sunset)
    // Twilight adds 24 minutes on both sides, limits excluded: sunrise at 06:00 makes 05:36:00
    // night and 05:36:01 day, and sunset at 18:00 makes 18:24:00 night again.
    expect(['05:36:00', '05:36:01', '18:23:59', '18:24:00'].map(isDay)).toEqual([
      false,
      true,
      true,
      false,
    ])
    // Zeros mean that the sun times are unknown, which counts as day even at 03:00.
    expect(isDaylight(at('03:00'), 0, 0)).toBe(true)
  })
})

test.each([
  [SvcType.svcTemperatureSensor, { attrId1: 26, attrId2: '' }, '26℃ ~ --%'],
  [SvcType.svcTemperatureSensor, { attrId1: '26' }, '26℃'],
  [SvcType.svcTemperatureSensor, { attrId1: '26', state: '3' }, ''],
  [SvcType.svcTemperatureSensor, { attrId1: '26', state: '0' }, 'Offline'],
  [SvcType.svcHumiditySensor, { attrId9: '7' }, ''],
  [SvcType.svcLightSensor, { attrId1: '499' }, 'Dim'],
  [SvcType.svcLightSensor, { attrId1: '500' }, 'Good'],
  [SvcType.svcLightSensor, { attrId1: '1001' }, 'Strong'],
  [SvcType.svcCO2Detector, { attrId2: '2' }, '!Good'],
  [SvcType.svcCO2Detector, { attrId2: '3' }, 'Bad'],
  [SvcType.svcVOCDetector, { attrId2: '2' }, '!Exceeding'],
])('sensor %s with %p reads "%s"', (svcId, values, expected) => {
  // Each service type in the table needs an entry in `readings`; otherwise `partsOf` would be
  // called with undefined.
  const reading = readings.find((one) => one.svcId === svcId)!
  // Drops the first part, which the expected texts don't cover.
  const [, ...parts] = partsOf(reading, sensor(svcId, values), 'day_all_fine')
  // An exclamation mark stands for a highlighted text and a tilde for a part without text. So 26
  // degrees with an empty humidity reads "26℃ ~ --%", whereas a missing humidity leaves just
  // "26℃".
  const text = parts.map((part) => ('text' in part ? (part.isMarked ? '!' : '') + part.text : '~'))
  expect(text.join(' ')).toBe(expected)
})

describe('recommended scenes', () => {
  const scene = (sceneId: string, more: Partial<SceneInfo> = {}): SceneInfo => ({
    sceneId,
    name: sceneId,
    icon: '',
    num: sceneId,
    favorites: '0',
    personal: '0',
    priority: -1,
    ...more,
  })
  // Converts the time to minutes since midnight, so 12:00 becomes 720. The user id `me` is what
  // the `userId` of personal scenes is compared with.
  const offered = (scenes: SceneInfo[], time = '12:00') => {
    const now = at(time)
    const minute = now.getHours() * 60 + now.getMinutes()
    return getRecommScenelist(scenes, minute, 'me').map(({ sceneId }) => sceneId)
  }
  const window = (startRecomm: string, endRecomm: string) => ({ startRecomm, endRecomm })
  // Midnight to midnight covers the whole day. Other equal times don't: 08:00 to 08:00 is a single
  // minute.
  const always = window('00:00', '00:00')

  // Scene 0 could be offered at any time, but it gets no place when there are enough favourites.
  test('the first four favourites in their order, whatever the time', () => {
    const favourites = ['6', '2', '5', '3', '1'].map((id) => scene(id, { favorites: '1' }))
    expect(offered([scene('0', always), ...favourites])).toEqual(['2', '3', '5', '6'])
  })

  // Unlike sleep time, the window includes both ends: 06:00 is still offered, 06:01 isn't. If the
  // end is earlier than the start, the window wraps around midnight, so 08:30 to 08:10 leaves out
  // only the minutes between, such as 08:20. A window without an end is never offered.
  test.each([
    ['22:00', '06:00', { '23:15': true, '06:00': true, '06:01': false, '21:59': false }],
    ['08:00', '08:00', { '08:00': true, '08:01': false, '07:59': false }],
    ['08:30', '08:10', { '08:05': true, '08:40': true, '08:20': false }],
    ['8:00', '', { '08:00': false }],
  ])('offered from %s to %s', (start, end, times) => {
    for (const [time, isOffered] of Object.entries(times)) {
      // The time is part of both arrays so that a failing comparison shows which time it was.
      expect([time, offered([scene('1', window(start, end))], time).length > 0]).toEqual([
        time,
        isOffered,
      ])
    }
  })

  test('own and shared ones, by priority and then by number', () => {
    const scenes = [
      scene('1', always),
      scene('2', { ...always, priority: 5 }),
      scene('3', { ...always, priority: 5, personal: '1', userId: 'me' }),
      scene('4', { ...always, personal: '1', userId: 'other' }),
    ]
    // Scenes 2 and 3 share priority 5 and are ordered by number; scene 1 follows with the default
    // of -1. Scene 4 is missing because it is personal to another user.
    expect(offered(scenes)).toEqual(['2', '3', '1'])
  })
})

test('invalid weather counts as unknown', () => {
  const fine = { temp: 280, icon: '10d', cityDisplayName: 'Berlin' }
  expect(readWeather(fine)).toEqual(fine)
  expect(codeOf(readWeather({ ...fine, icon: 10 }))).toBe('01')
  // One field of the wrong type discards the whole record, including the valid temperature and
  // icon.
  expect(readWeather({ ...fine, cityDisplayName: {} })).toEqual({})
})

test('texts of the weather card', () => {
  // Kelvin becomes whole degrees Celsius, from numbers and numeric strings alike: 293.65 is 20.5
  // and rounds to 21. 272.65 is -0.5 and has to appear as 0 without a minus sign. Anything that
  // isn't a number gives an empty text.
  expect([293.65, '293.15', 272.65, '--', undefined].map(convert2Centigrade)).toEqual([
    '21℃',
    '20℃',
    '0℃',
    '',
    '',
  ])
  // The hour takes precedence at 4 and at 20; at 10 the text comes from the weather icon. At 23
  // and at 3 the icon is ignored.
  const greetings = [4, 10, 20, 23, 3].map((hour) => getTipMsg({ icon: '10d' }, hour))
  expect(greetings).toEqual(['Good morning', 'Rain', 'Good evening', 'Hello', 'Hello'])
  expect(getTipMsg({}, 10)).toBe('Hello')
  expect(airTexts({ aqiLevel: '3', humidity: 60 })).toEqual(['Air quality  Bad', 'Humidity  60%'])
  // An unknown air level leaves out its line but keeps the humidity.
  expect(airTexts({ aqiLevel: '9', humidity: 60 })).toEqual(['Humidity  60%'])
})

describe('alarms', () => {
  const alarm = (time: number, more: object = {}) => ({
    messageType: 1,
    messageCode: '010061',
    name: `Sensor ${time}`,
    count: 1,
    time,
    ...more,
  })

  test('only unread ones count, the newest first, three at most', () => {
    const times = (list: ReturnType<typeof alarm>[]) => unreadAlarms(list).map(({ time }) => time)
    expect(times([1, 4, 2, 3].map((time) => alarm(time)))).toEqual([4, 3, 2])
    // Each of these differs from a counted alarm in one field: a count of 0, or a code that
    // doesn't belong to an alarm.
    const uninteresting = [{ count: 0 }, { messageCode: '010261' }, { messageCode: '010012' }]
    expect(times(uninteresting.map((more) => alarm(1, more)))).toEqual([])
  })

  test('pushed alarms are added to the lines, other messages are ignored', () => {
    const lines = [5, 3].map((time) => ({ content: '', time }))
    const notice = alarm(4, { messageCode: '010012' })
    expect(withPush(lines, [alarm(6), notice])?.map(({ time }) => time)).toEqual([6, 5, 4])
    // Without an alarm among the pushed messages, the same array comes back and not a copy.
    expect(withPush(lines, [notice])).toBe(lines)
  })

  // The name is looked up in the house first, then taken from the message, and is Unknown if both
  // fail. Extra data that can't be parsed must not prevent the description.
  test.each<[string, Partial<MessageRecord>, string]>([
    ['the current name', { deviceId: 'd', epNum: 2 }, 'Hall smoke detected smoke'],
    ['the name of a deleted device', { name: 'Old' }, 'Old detected smoke'],
    ['no name', {}, 'Unknown'],
    [
      'a scene and who deleted it',
      {
        messageType: 3,
        smartId: '7',
        messageCode: '020011',
        extData: '{"operator":"Anna","operaterRoomName":"Hall"}',
      },
      'Anna deleted the Film night scene',
    ],
    ['broken data', { name: 'Old', extData: '{' }, 'Old detected smoke'],
  ])('are described with %s', (_, message, expected) => {
    // The key `d_2` joins the `deviceId` and `epNum` of the first row, which is how the current
    // name is found.
    const home = {
      sevmap: { d_2: sensor('16', { svcName: 'Hall smoke' }) },
      scenelist: [{ sceneId: '7', name: 'Film night', icon: '', num: '', favorites: '' }],
      timeTaskList: [],
      linkageTaskList: [],
    }
    // `message` is spread last, so that the row about a scene can replace the default type and
    // code.
    const text = getMessageContent({ messageType: 1, messageCode: '010061', ...message }, home)
    expect(text).toContain(expected)
  })
})
