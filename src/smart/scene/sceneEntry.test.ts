import { suggestionOf, sceneTypeOf, addMinutes } from './sceneEntry'

const action = (svcId: string, cmdId: string, delayTime = '0') => ({
  type: 1 as const,
  actuator: { devId: svcId, endpoint: 1, svcId, cmdId, cmdValue: '', delayTime },
})
const message = { type: 3 as const, actuator: { msg: 'Hi', delayTime: '60' } }

test.each([
  ['a light on', [action('1', '1')], 1],
  ['a light on, a message later', [action('1', '1'), message], 1],
  ['a light on, a socket off', [action('1', '1'), action('9', '2')], 0],
  ['a light on after 5 s', [action('1', '1', '5')], 0],
  ['a light on, a curtain open', [action('1', '1'), action('12', '1')], 0],
  ['a dimmer at 40 %', [action('26', '4')], 1],
  ['a light toggled', [action('1', '3')], 0],
  ['only a message', [message], 0],
])('%s can be undone: %s', (_, actions, type) => expect(sceneTypeOf(actions)).toBe(type))

test("a scene is suggested around the user's sleep times, or all day if these are unknown", () => {
  const times = { recommWakeup: '07:00:00', recommSleep: '21:30:00' }
  const home = { priority: 8, startRecomm: '07:30', endRecomm: '21:30:00' }
  expect(suggestionOf('1', times)).toEqual(home)
  expect(suggestionOf('2', times)).toMatchObject({ priority: 9, startRecomm: '06:30' })
  expect(suggestionOf('1', {})).toEqual({ priority: -1, startRecomm: '00:00', endRecomm: '00:00' })
  expect([addMinutes('00:10', -30), addMinutes('23:45', 30)]).toEqual(['23:40', '00:15'])
})
