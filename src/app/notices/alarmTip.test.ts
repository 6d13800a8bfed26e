import { setTexts } from '@/i18n/lookup'
import { type MessageRecord } from '@/platform/bridge'

import { alarmTitle } from './alarmTip'
import { eventText, messageText } from './messageValues'

const message = (messageCode: string, fields: Partial<MessageRecord> = {}): MessageRecord => ({
  messageType: 1,
  messageCode,
  ...fields,
})

test.each<[string, Partial<MessageRecord>]>([
  ['[1FHall] Door', { floorName: '1F', roomName: 'Hall', name: 'Door' }],
  ['[Not set] Door', { name: 'Door' }],
  ['[Not set]', {}],
  ['Good night', { messageType: 3, name: 'Good night' }],
])('the title %s', (title, fields) => {
  expect(alarmTitle(message('010011', fields))).toBe(title)
})

test.each<[string, string, Partial<MessageRecord>]>([
  ['010062', 'open 35%', { extData: { percent: 35 } }],
  ['010062', 'open', { extData: { percent: '' } }],
  ['010072', 'detected Ben unlocked by APP', { extData: '{"lockUsername":"Ben"}' }],
  ['010162', 'detected 12 unlocked by APP', { extData: { lockKeyId: 12, lockUsername: 'Ben' } }],
  ['010332', 'detected 12 Unlocked by Face recognition', { extData: { lockKeyId: 12 } }],
  ['010222', 'Key 1 executed', { operator: 'Ben', extData: { buttonName: 'Key 1' } }],
  ['010222', 'Ben executed', { operator: 'Ben', extData: 'no JSON' }],
])('the text of %s says "%s"', (code, text, fields) => {
  expect(eventText(message(code, fields))).toBe(text)
})

test('empty placeholders leave no gap at the start of a text', () => {
  const values = { roomName: '', name: '' }
  setTexts('ar', { message_1: '{{roomName}} {{name}}: رُصد دخان' })
  expect(messageText('1', values)).toBe('رُصد دخان')
  expect(messageText('1', { ...values, name: 'Smoke 1' })).toBe('Smoke 1: رُصد دخان')
  setTexts('en', {})
})

test('the short text of a scene that a device has started names the room and the user', () => {
  const extData = { operator: 'Ben', operaterFloorName: '1F', operaterRoomName: 'Hall' }
  const text = eventText(message('010262', { roomName: 'Study', name: 'Lamp', extData }))
  expect(text).toContain('1F/Hall')
  expect(text).toContain('Ben')
  expect(text).not.toMatch(/Study|Lamp|%\{/)
})
