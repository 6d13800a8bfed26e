/*
 * Tests when a gateway starts routines, timers, scenes and security modes, and what their commands
 * change. Helpers build triggers and actuators, `smart.saveTask` stores them under an id, and a
 * house command then turns that task into a routine, timer, scene or security mode. Reported
 * device values or the fake clock start the tasks; the tests read the results from attributes and
 * from the collected notices. `home` and `notices` are new for each test. Tasks run through
 * timers, so time has to advance before an effect is visible.
 */
import { type Gateway } from '../gateway/gateway'
import { type MessageDraft } from '../gateway/messageDrafts'
import { build } from '../home/build'
import { sunTimes } from '../sun'
import { type TaskActuator, type TaskTrigger, type TimeCondition } from './task'

const caller = { uid: '', name: 'Anna', tell: () => undefined }
/**
 * With just a `startTime`, this becomes a moment for timers; with a `deadTime` as well, a window.
 */
const daily = { type: 2, intervalDay: 0 }
/**
 * It has group 1 to itself, so conditions in other groups must still hold: groups are combined
 * with AND.
 */
const allDay: TaskTrigger = {
  type: 1,
  groupId: 1,
  trigger: { ...daily, startTime: '00:00', deadTime: '23:59' },
}

let home: Gateway
let notices: MessageDraft[]

/** Device by its position in the fixture below. */
function device(position: number) {
  // Position 0 isn't in the plan; its `elsewhere` list starts at 1. So 3 is the motion sensor "6",
  // 8 the door sensor "7", and 5 and 9 are two locks. Inserting a service in the middle of the
  // plan would redirect the later positions.
  const service = [...home.services()][position]
  if (!service) throw new Error(`There is no device ${position}.`)
  return service
}
const light = () => device(1)
const lamp = () => device(2)
const motion = () => device(3)
const climate = () => device(4)

/**
 * Conditions with the same `groupId` are alternatives. `attrId` can also name a comparison: "3" of
 * the climate sensor means that its reading "1" is above `attrValue`.
 */
const when = (
  service: ReturnType<typeof device>,
  attrId: string,
  attrValue: string,
  groupId: number,
): TaskTrigger => ({
  type: 2,
  groupId,
  trigger: {
    devId: service.device.devId,
    endpoint: service.ep,
    svcId: service.type.svcId,
    attrId,
    attrValue,
  },
})

/**
 * The delay is in seconds, as text, and comes before the value, so a command with a value has to
 * state its delay too.
 */
const command = (
  service: ReturnType<typeof device>,
  cmdId: string,
  delayTime = '0',
  cmdValue: unknown = '',
): TaskActuator => ({
  type: 1,
  actuator: {
    delayTime,
    devId: service.device.devId,
    endpoint: service.ep,
    svcId: service.type.svcId,
    cmdId,
    cmdValue,
  },
})

/**
 * Returns the gateway's answer to this single command: status 0 if it was accepted, a negative
 * code if it was refused.
 */
const house = (cmdId: string, cmdValue?: unknown) =>
  home.commands(home.gwId, [{ endpoint: 1, svcId: '103', cmdId, cmdValue }], caller).info[0]

/**
 * The task has to be saved first, as the routine refers to its id. Using the id in the name keeps
 * names unique; the gateway refuses a name in use.
 */
function routine(triggers: TaskTrigger[], actuators: TaskActuator[]) {
  const { taskId } = home.smart.saveTask('', 2, triggers, actuators)
  expect(house('34', { programId: taskId, name: `Routine ${taskId}`, state: '1' })?.status).toBe(0)
  return taskId
}

function timer(condition: TimeCondition, actuators: TaskActuator[]) {
  const triggers: TaskTrigger[] = [{ type: 1, groupId: 1, trigger: condition }]
  const { taskId } = home.smart.saveTask('', 2, triggers, actuators)
  house('26', { iftttId: taskId, name: `Timer ${taskId}`, state: '1' })
  return taskId
}

/** Changes attributes as if the device had reported them, and runs all tasks that start immediately. */
function happens(service: ReturnType<typeof device>, values: Record<string, string>) {
  // Even tasks without a delay start through a timer, which these 10 ms let fire.
  service.set(values)
  jest.advanceTimersByTime(10)
}

// The fake clock has to be installed before the home is built, so that the timers and timestamps
// of the gateway use it.
beforeEach(() => {
  // A Wednesday.
  jest.useFakeTimers({ now: new Date(2025, 2, 12, 7, 30) })
  notices = []
  const plan = {
    name: 'Test',
    floors: [],
    elsewhere: ['1', '26', '6', '10', '2', '12', '25', '7', '2'].map((svcId) => ({ svcId })),
    location: { countryCode: 'DE', cityId: '2950159' },
  }
  home = build(plan, 'gateway', {
    publish: () => undefined,
    notify: (notice) => notices.push(notice),
    dissolve: () => undefined,
    adopt: () => undefined,
    people: () => ['1000000001', '1000000002'],
  })
})
// The home is closed while the fake clock is still installed, as timers created under it can't be
// cleared by the real functions.
afterEach(() => {
  home.close()
  jest.useRealTimers()
})

// Command "3" toggles the light, so each run is visible as a change. Group 2 accepts motion or
// more than 28 degrees, and group 3 requires that the lamp is off.
test('a routine runs as soon as each group has a condition that is met', () => {
  const triggers = [
    allDay,
    when(motion(), '1', '1', 2),
    when(climate(), '3', '28', 2),
    when(lamp(), '1', '0', 3),
  ]
  routine(triggers, [command(light(), '3')])

  happens(motion(), { 1: '1' })
  expect(light().get('1')).toBe('1')
  jest.advanceTimersByTime(2000)
  // Reporting the same value again meets no condition anew, so the light must stay on.
  happens(motion(), { 1: '1' })
  expect(light().get('1')).toBe('1')
  // Motion already fulfils group 2, but 28.5 > 28 is newly met and starts another run.
  happens(climate(), { 1: '28.5' })
  expect(light().get('1')).toBe('0')

  // With the lamp on, group 3 fails and motion has no effect. Switching the lamp off then starts
  // the routine, since motion still holds.
  happens(lamp(), { 1: '1' })
  happens(motion(), { 1: '0' })
  jest.advanceTimersByTime(2000)
  happens(motion(), { 1: '1' })
  expect(light().get('1')).toBe('0')
  jest.advanceTimersByTime(2000)
  happens(lamp(), { 1: '0' })
  expect(light().get('1')).toBe('1')
})

// A window past midnight belongs to the day on which it begins. Thursday at 5:00 is still
// Wednesday's window, whereas Friday at 5:00 would need Thursday to be selected. The end minute
// itself, 9:00, still counts.
test.each([
  ['22:00', '06:00', [2025, 2, 13, 5, 0], true],
  ['22:00', '06:00', [2025, 2, 13, 7, 0], false],
  ['22:00', '06:00', [2025, 2, 14, 5, 0], false],
  ['08:00', '09:00', [2025, 2, 12, 9, 0], true],
  ['08:00', '09:00', [2025, 2, 13, 8, 30], false],
] as const)(
  'a time window from %s to %s on Wednesdays, seen at %j',
  (startTime, deadTime, time, runs) => {
    // The week starts on Monday, so the third place is Wednesday.
    const window = { type: 3, selectWeek: '0:0:1:0:0:0:0', startTime, deadTime }
    routine(
      [{ type: 1, groupId: 1, trigger: window }, when(motion(), '1', '1', 2)],
      [command(light(), '1')],
    )
    // This moves the clock without firing the timers in between, so the motion below is what
    // starts the routine.
    jest.setSystemTime(new Date(time[0], time[1], time[2], time[3], time[4]))
    happens(motion(), { 1: '1' })
    expect(light().get('1')).toBe(runs ? '1' : '0')
  },
)

test('timers run in their minute, by the clock and by the sun', () => {
  const id = timer({ ...daily, startTime: '07:45' }, [
    command(light(), '1'),
    command(lamp(), '1', '90'),
  ])
  // 7:30 plus 14 minutes is 7:44, still too early; 61 seconds later it is 7:45:01. The lamp's
  // delay of 90 seconds ends by 7:46:31.
  jest.advanceTimersByTime(14 * 60_000)
  expect(light().get('1')).toBe('0')
  jest.advanceTimersByTime(61_000)
  expect(light().get('1')).toBe('1')
  expect(lamp().get('1')).toBe('0')
  jest.advanceTimersByTime(90_000)
  expect(lamp().get('1')).toBe('1')

  // Without a name or triggers, this changes the state alone. The last lines prove it: a day
  // later, the light is still off.
  house('27', { iftttId: id, state: '0' })
  const { sunset } = sunTimes({ latitude: 52.52, longitude: 13.41 }, new Date())
  timer({ ...daily, sunFlag: '2', express: '1', mins: '30' }, [command(lamp(), '2')])
  // Stops 32 minutes before sunset. The timer is due 30 minutes before it, so it runs within the
  // next 3 minutes.
  jest.advanceTimersByTime(sunset * 1000 - Date.now() - 32 * 60_000)
  expect(lamp().get('1')).toBe('1')
  jest.advanceTimersByTime(3 * 60_000)
  expect(lamp().get('1')).toBe('0')
  happens(light(), { 1: '0' })
  jest.advanceTimersByTime(24 * 60 * 60_000)
  expect(light().get('1')).toBe('0')
})

// The start and the expected minute are in UTC, the conditions in the zone's local time. On 29
// March, 2:30 doesn't exist in Berlin, and the timer runs at 01:30 UTC, which is 3:30 there. On 25
// October, 2:30 comes twice, at 00:30 and 01:30 UTC, and the first one counts. In Tokyo, 15:10 UTC
// on Sunday is already 0:10 on Monday.
test.each([
  // Daylight saving time: the clocks go forward at two, and back at three.
  ['Europe/Berlin', { ...daily, startTime: '02:30' }, '2026-03-28T12:00:30Z', '2026-03-29T01:30'],
  ['Europe/Berlin', { ...daily, startTime: '02:30' }, '2026-10-24T12:00:30Z', '2026-10-25T00:30'],
  // Half past two is over, and comes once more.
  ['Europe/Berlin', { ...daily, startTime: '02:30' }, '2026-10-25T00:40:30Z', '2026-10-25T01:30'],
  [
    'America/New_York',
    { ...daily, startTime: '02:30' },
    '2026-03-07T18:00:30Z',
    '2026-03-08T07:30',
  ],
  [
    'Europe/Berlin',
    { type: 1, startDate: '2028-02-29', startTime: '08:00' },
    '2028-02-28T12:00:30Z',
    '2028-02-29T07:00',
  ],
  [
    'Asia/Tokyo',
    { type: 3, selectWeek: '1:0:0:0:0:0:0', startTime: '00:10' },
    '2026-03-01T12:00:30Z',
    '2026-03-01T15:10',
  ],
])('a timer in %s on %j runs once in the day after %s', (zone, condition, start, expected) => {
  home.houseService.set({ 9: zone })
  timer(condition, [command(light(), '3')])
  // The clock jumps by months here. Stopping the engine before and starting it afterwards makes it
  // plan from the new time.
  home.engine.stop()
  jest.setSystemTime(new Date(start))
  home.engine.start()
  const runs: string[] = []
  // Each step ends at second 30, in the middle of a minute, so a run is noted under the minute in
  // which it happened. The loop covers a whole day to detect a second run as well.
  for (let minute = 0; minute < 24 * 60; minute++) {
    notices.length = 0
    jest.advanceTimersByTime(60_000)
    if (notices.some(({ messageCode }) => messageCode === '020192'))
      runs.push(new Date().toISOString().slice(0, 16))
  }
  expect(runs).toEqual([expected])
})

test('a one-time timer is switched off after it has run', () => {
  const startTime = new Date(Date.now() + 120_000).toISOString()
  // In UTC, the date and time cut out of the ISO text are also the house's local ones.
  home.houseService.set({ 9: 'UTC' })
  const [startDate, time] = [startTime.slice(0, 10), startTime.slice(11, 16)]
  const once = timer({ type: 1, startDate, startTime: time }, [command(light(), '3')])
  // Due in the same minute, but repeating: it must stay on, which shows that running alone doesn't
  // switch a timer off.
  const again = timer({ ...daily, startTime: time }, [command(lamp(), '3')])
  const isOn = (id: string) => home.timers.find(({ iftttId }) => iftttId === id)?.state === '1'
  expect([once, again].map(isOn)).toEqual([true, true])
  jest.advanceTimersByTime(180_000)
  expect([once, again].map(isOn)).toEqual([false, true])
})

test('switching a scene off reverses its commands, also from within a routine', () => {
  const { taskId } = home.smart.saveTask(
    '',
    1,
    [],
    [
      command(light(), '1'),
      command(lamp(), '4', '0', '51'),
      { type: 3, actuator: { delayTime: '1', msg: 'Film time' } },
    ],
  )
  house('19', { sceneId: taskId, name: 'Film', type: 1, state: '0' })
  routine(
    [when(motion(), '1', '1', 2)],
    [{ type: 2, actuator: { delayTime: '5', sceneId: taskId } }],
  )

  happens(motion(), { 1: '1' })
  // 5 seconds until the scene starts, 1 more until its message, and a little to spare.
  jest.advanceTimersByTime(6100)
  expect(light().get('1')).toBe('1')
  expect(home.scenes[0]?.state).toBe('2')
  expect(notices.map(({ messageCode }) => messageCode)).toEqual(
    expect.arrayContaining(['020202', '020122', '020041']),
  )
  expect([lamp().get('1'), lamp().get('2')]).toEqual(['1', '51'])
  // A state without a name runs the scene instead of saving it. "3" switches it off, which
  // reverses both the switching on and the dimming to 51.
  house('20', { sceneId: taskId, state: '3', type: 1 })
  jest.advanceTimersByTime(10)
  expect([light().get('1'), lamp().get('1')]).toEqual(['0', '0'])

  house('20', { sceneId: taskId, state: '2', type: 1 })
  // With a name, the same command saves. The scene is on at this point, but type 0 has no such
  // state, so it returns to "0".
  house('20', { sceneId: taskId, name: 'Film', type: 0, state: '0' })
  expect(home.scenes[0]).toMatchObject({ type: 0, state: '0' })
})

test('each unlock by a user triggers his routine, and messages name the user', () => {
  const [lock, curtain] = [device(5), device(6)]
  routine([when(lock, '22', 'Grandma', 1)], [command(light(), '3'), command(curtain, '4', '0', 40)])
  const opens = () => {
    happens(lock, { 1: '1', 22: 'Grandma' })
    // Clears the user again; otherwise the second unlock by the same person wouldn't change the
    // attribute and couldn't trigger anything.
    happens(lock, { 1: '0', 22: '' })
    jest.advanceTimersByTime(2000)
    return light().get('1')
  }
  expect([opens(), opens()]).toEqual(['1', '0'])
  const told = (code: string) => notices.find(({ messageCode }) => messageCode === code)?.extData
  expect(told('010072')).toEqual({ lockUsername: 'Grandma' })
  expect(told('010062')).toEqual({ percent: '40' })
})

test('an alarm while the house is armed triggers its routine', () => {
  const arm = home.smart.saveTask('', 2, [allDay], [command(motion(), '1', '0', '1')])
  // Refused, as no task is bound to the mode "2" yet. After the binding below, the same command
  // succeeds.
  expect(house('56', '2')?.status).toBe(-10055)
  expect(house('62', { id: arm.taskId, type: 2, state: '0' })?.content).toMatchObject({
    id: arm.taskId,
  })
  const alarm = when(home.houseService, '28', '2', 2)
  // Type 5 makes it an alarm condition: the house must be in mode "2" and some sensor must be
  // raising an alarm.
  routine([{ ...alarm, type: 5 } as TaskTrigger], [command(light(), '1')])

  // Motion of a disarmed sensor is no alarm. It ends before the house is armed, so that the later
  // motion is a new change.
  happens(motion(), { 1: '1', 2: '0' })
  happens(motion(), { 1: '0' })
  expect(light().get('1')).toBe('0')
  expect(house('56', '2')?.status).toBe(0)
  jest.advanceTimersByTime(10)
  expect(motion().get('2')).toBe('1')
  happens(motion(), { 1: '1' })
  expect(light().get('1')).toBe('1')
})

test('a routine with nothing but a time window runs when the window begins', () => {
  const nights = { ...daily, startTime: '22:00', deadTime: '06:00' }
  routine([{ type: 1, groupId: 1, trigger: nights }], [command(light(), '3')])
  const runsFor = (hours: number) => {
    jest.advanceTimersByTime(hours * 3_600_000)
    return light().get('1')
  }
  // From 7:30, these are 21:30, 22:30, 20:30 and 22:30 on the next day. The light toggles at each
  // beginning of the window, and its end at 6:00 changes nothing.
  expect([runsFor(14), runsFor(1), runsFor(22), runsFor(2)]).toEqual(['0', '1', '1', '0'])
})

test('a security mode with nothing but a time window starts with it, and can always be disarmed', () => {
  const nights = { ...daily, startTime: '22:00', deadTime: '06:00' }
  const window: TaskTrigger = { type: 1, groupId: 1, trigger: nights }
  const { taskId } = home.smart.saveTask('', 2, [window], [command(motion(), '1', '0', '1')])
  house('62', { id: taskId, type: 2, state: '1' })
  motion().set({ 2: '0' })
  const mode = () => home.houseService.get('28')

  jest.advanceTimersByTime(14 * 3_600_000)
  expect(mode()).toBe('1')
  // From 21:30 to 22:01: the mode is armed by the window, without a command from a phone.
  jest.advanceTimersByTime(31 * 60_000)
  expect([mode(), motion().get('2')]).toEqual(['2', '1'])
  expect(house('56', '1')?.status).toBe(0)
  jest.advanceTimersByTime(10)
  expect([mode(), motion().get('2')]).toEqual(['1', '0'])
  // Disarming needs no task while a mode is armed. Once disarmed, there is nothing left to
  // release, and the missing task leads to a refusal.
  expect(house('56', '1')?.status).toBe(-10055)

  house('56', '2')
  jest.advanceTimersByTime(10)
  expect(motion().get('2')).toBe('1')
  // Deletes the task of the mode while it is armed. Disarming must still work and release the
  // sensor that the deleted task had armed.
  house('64', taskId)
  expect(house('56', '1')?.status).toBe(0)
  jest.advanceTimersByTime(10)
  expect([mode(), motion().get('2')]).toEqual(['1', '0'])
})

test('a change of the active security mode takes effect at once, and ends with the mode', () => {
  const door = device(8)
  const guards = () => {
    jest.advanceTimersByTime(10)
    return [motion().get('2'), door.get('2')]
  }
  // An empty id creates a task, a known one replaces its content. Binding it again is what applies
  // the change to an active mode.
  const save = (id: string, ...actuators: TaskActuator[]) => {
    const { taskId } = home.smart.saveTask(id, 2, [allDay], actuators)
    house('62', { id: taskId, type: 3, state: '0' })
    return taskId
  }
  motion().set({ 2: '0' })
  door.set({ 2: '0' })
  const id = save('', command(motion(), '1', '0', '1'), command(door, '1', '0', '0'))
  house('56', '3')
  expect(guards()).toEqual(['1', '0'])
  // Motion is no longer in the task, so it has to be disarmed at once, while the door becomes
  // armed.
  save(id, command(door, '1', '0', '1'))
  expect(guards()).toEqual(['0', '1'])
  save(id, command(door, '1', '0', '0'))
  house('56', '1')
  expect(guards()).toEqual(['0', '0'])
})

test('the gateway maintains the task of the mode "Home", in which phones only tick sensors', () => {
  // Command "61" has a side effect: it brings the task of the mode up to date before it lists the
  // bindings.
  const sensors = () => {
    const bindings = house('61')?.content as { id: string; type: number }[]
    return home.smart.describe(bindings.find(({ type }) => type === 3)!.id).actuatorsInfo
  }
  const wanted = (...ticks: [ReturnType<typeof device>, string][]) =>
    ticks.map(
      ([
        {
          device: { devId },
        },
        cmdValue,
      ]) => ({ actuator: { devId, cmdValue } }),
    )
  expect(sensors()).toMatchObject(wanted([motion(), '0'], [device(8), '0']))

  // This binding exists because `sensors` was called above; the test itself binds nothing.
  const { id } = home.bindings[0]!
  // Saves the ticked door sensor alone, as a phone does. The next listing adds the motion sensor
  // again, unarmed and at the end.
  home.smart.saveTask(id, 2, [], [command(device(8), '1', '0', '1')])
  expect(sensors()).toMatchObject(wanted([device(8), '1'], [motion(), '0']))
  home.removeDevice(motion().device.devId)
  expect(sensors()).toHaveLength(1)
  expect(house('56', '3')?.status).toBe(0)
})

test('a doorbell triggers its routine at each ring', () => {
  const bell = device(7)
  routine([when(bell, '1', '1', 1)], [command(light(), '3')])
  const afterRing = () => {
    // The test never resets the attribute, yet the second ring has to count as a new one.
    happens(bell, { 1: '1' })
    jest.advanceTimersByTime(6000)
    return light().get('1')
  }
  expect([afterRing(), afterRing()]).toEqual(['1', '0'])
})

test('tasks that control their own trigger are rejected, and so are names in use', () => {
  // The light's own switching on would switch it off.
  const loop = home.smart.saveTask('', 2, [when(light(), '1', '1', 1)], [command(light(), '2')])
  expect(loop.status).toBe(-10045)
  const [first, second] = [routine([allDay], []), home.smart.saveTask('', 2, [allDay], []).taskId]
  expect(house('34', { programId: second, name: `Routine ${first}` })?.status).toBe(-10053)
  expect(house('36', first)?.status).toBe(0)
  // The task was deleted together with its routine, so its id can't be saved any more.
  expect(house('35', { programId: first, name: 'Gone' })?.status).toBeLessThan(0)
})

test('routines that trigger each other are limited by a cooldown', () => {
  // Together, these form an endless circle: light on, lamp on, light off, lamp off, light on. None
  // of them controls its own trigger, so each is accepted when saved, and the limit has to apply
  // while they run.
  routine([when(light(), '1', '1', 1)], [command(lamp(), '1')])
  routine([when(lamp(), '1', '1', 1)], [command(light(), '2')])
  routine([when(light(), '1', '0', 1)], [command(lamp(), '2')])
  routine([when(lamp(), '1', '0', 1)], [command(light(), '1')])
  happens(light(), { 1: '1' })
  jest.advanceTimersByTime(10_000)
  expect(notices.length).toBeLessThan(50)
})

test("unlocking with a user's key runs his scene", () => {
  const lock = device(9)
  const { taskId } = home.smart.saveTask('', 1, [], [command(light(), '1')])
  house('19', { sceneId: taskId, name: 'Welcome' })
  const ask = (cmdId: string, cmdValue: unknown) =>
    home.commands(lock.device.devId, [{ endpoint: lock.ep, svcId: '2', cmdId, cmdValue }], caller)
  // Creates a key that links one of the fixture's accounts to the scene. Of the two codes tried
  // below, the first must leave the light off; the second is the user's and runs the scene.
  ask('14', { userId: '1000000001', nick: '', sceneId: taskId })
  ask('1', '112233')
  jest.advanceTimersByTime(10)
  expect(light().get('1')).toBe('0')
  ask('1', '246810')
  jest.advanceTimersByTime(10)
  expect(light().get('1')).toBe('1')
})
