/*
 * Checks the pure functions behind the lock panel: how reports become events, how an event and the
 * record give a state, and how messages are merged and worded. No component is rendered; records
 * and messages are small literals.
 */
import { type SvcRecord } from '@/app/store'
import { type MessageRecord } from '@/platform/bridge'

import { mergeMessages, textOfMessage } from './history'
import { appearanceOf, eventIn, stateOf, type LockDisplayState } from './lockState'

test('events are mapped to states; a door that opens or closes shows the state of the bolt', () => {
  // Only the attribute id and value vary; endpoint and service stay fixed.
  const event = (attrId: string, attrValue: unknown) =>
    eventIn({ endpoint: 1, svcId: '2', attrId, attrValue })
  expect(['0', '1', '2'].map((door) => event('2', door))).toEqual(['bolt', 'bolt', 'ajar'])
  expect(['0', '1'].map((double) => event('3', double))).toEqual(['bolt', 'doubleLocked'])
  // Values may be numbers or text, so both forms are covered.
  expect([event('4', 1), event('4', '0')]).toEqual(['systemLocked', 'released'])
  expect([event('9', '0'), event('6', '0'), event('14', { type: 2 })]).toEqual([])
})

test('a state that has ended while disconnected is no longer shown, but an alarm is', () => {
  // Holds only the attributes that matter here, hence the cast through `unknown`. The door is
  // still open, but the double lock has ended.
  const record = { attrId1: '1', attrId2: '2', attrId3: '0', attrId9: '0' } as unknown as SvcRecord
  expect(stateOf(record, 'ajar')).toBe('ajar')
  // The ended event gives way to the bolt, which `attrId1` '1' reports as unlocked.
  expect(stateOf(record, 'doubleLocked')).toBe('unlocked')
  expect(stateOf(record, 'damaged')).toBe('damaged')
})

const message = (messageCode: string, time: number, extData?: MessageRecord['extData']) => ({
  messageType: 1,
  messageCode,
  time,
  extData,
})

test('messages are merged without duplicates, and only the newest four are kept', () => {
  // The message at time 5 is in both lists and must count once. That leaves 5, 4, 3, 2 and 1, of
  // which the oldest is cut.
  const list = [5, 4, 2, 1].map((time) => message('010072', time))
  const times = mergeMessages([message('010072', 5), message('010082', 3)], list).map(
    ({ time }) => time,
  )
  expect(times).toEqual([5, 4, 3, 2])
})

// Extra data may be JSON text, an object, or text that can't be parsed; each case must still give
// a sentence. An empty name leaves no gap in it.
test.each([
  ['010072', '{"lockUsername":"Ben"}', 'Detected Ben unlocked by APP'],
  ['010082', { lockUsername: '' }, 'Detected unlocked by card'],
  ['010252', { operator: 'Ben' }, 'Ben controlled device remotely'],
  ['010161', '{broken', 'Someone is hijacked'],
])('%s with %j reads: %s', (code, extData, text) => {
  expect(textOfMessage(message(code, 1, extData))).toBe(text)
})

test.each([
  ['0', '1', 'smartlock_locked', 'smartlock_system_locked'],
  ['1', '1', 'smartlock_opend', 'smartlock_system_locked'],
  ['1', '0', 'smartlock_opend', 'device_lock_unlock'],
])('bolt %s, passcodes rejected %s: the text of the bolt stays', (attrId1, attrId4, text, tip) => {
  // The event is built from the same `attrId4` as the record, so the two agree, as after a real
  // report.
  const record = { attrId1, attrId4 } as unknown as SvcRecord
  const event = eventIn({ endpoint: 1, svcId: '2', attrId: '4', attrValue: attrId4 })
  // `toMatchObject` ignores other fields, so the colour isn't checked.
  expect(appearanceOf(event as LockDisplayState, record)).toMatchObject({
    text,
    tip,
    isWarning: true,
  })
})
