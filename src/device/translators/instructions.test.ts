/*
 * Checks the editing of serial data and the serialization of keys and port settings by calling the
 * plain functions, without rendering a page.
 */
import { newContact, serializeContactKey } from './contactKey'
import { caretAfter, shownData, typedData } from './instructions'
import { parsePort, serializePort } from './portSettings'
import { serializeSerialKey } from './serialKeyPage'

// Held data, text of the field after the edit, expected data. 'A1B2' is shown as 'A1 B2 ', so
// 'A1B2 ' lacks the space at index 2 and loses the digit before it, giving 'AB2'. The repeated
// text has 84 digits, more than the 80 allowed, and is rejected.
test.each([
  ['', 'a1 b2', 'A1B2'],
  ['A1B2', 'C3D4', 'C3D4'],
  ['A1B2', 'A B2 ', 'AB2'],
  ['A1B2', 'A1 B2', 'A1B'],
  ['A1B2', 'A1B2 ', 'AB2'],
  ['A1B2', 'xyz', ''],
  ['A1B2', 'A1B2'.repeat(21), 'A1B2'],
])('a field with bytes %j, edited to %j, contains %j', (held, text, data) => {
  expect(typedData('hex', text, held)).toBe(data)
})

test('replacing letters by the same bytes without spaces deletes no digit', () => {
  // Without the last argument, the same edit counts as a deleted space and gives 'AB2', as in the
  // table above.
  expect(typedData('hex', 'A1B2 ', 'A1B2', true)).toBe('A1B2')
})

test('the caret stays behind the typed digit, also between equal digits', () => {
  // Types one digit at a time and feeds each resulting caret into the next step, so a misplaced
  // caret shows up as digits in the wrong order.
  const type = (digits: string, held: string, caret: number) =>
    [...digits].reduce(
      ({ data, at }, digit) => {
        const shown = shownData('hex', data)
        const text = shown.slice(0, at) + digit + shown.slice(at)
        const next = typedData('hex', text, data)
        return { data: next, at: caretAfter('hex', text, at + 1, next) }
      },
      { data: held, at: caret },
    ).data
  expect(type('ff00ff', '', 0)).toBe('FF00FF')
  expect(type('01af22c4', '', 0)).toBe('01AF22C4')
  // The caret is after the first digit of the second byte.
  expect(type('001', 'A100', 'A1 0'.length)).toBe('A100010')
  expect(typedData('text', 'ab-c d', '')).toBe('abcd')
})

test('keys and port settings are serialized in the format of the device', () => {
  const first = { isOn: true, action: '3', seconds: 5 }
  // The second contact is off, so it gets '2' and no timeout.
  expect(serializeContactKey('Gate', { 1: first, 2: newContact })).toEqual({
    ...{ name: 'Gate', link: '0', curs: '' },
    ...{ channel1: '3', timeout1: '05', channel2: '2' },
  })
  const data = { hex: ['A1B2', '', 'C3'], text: ['on'] }
  expect(serializeSerialKey({ name: 'On', format: 'hex', data, interval: 1000 })).toEqual({
    ...{ name: 'On', hs: 0, count: '1000', datagroup: 'A1B2,C3', link: '0', curs: '' },
  })
  // Text without a comma, such as '9600', yields all the defaults, and parity 5 is capped at 2.
  expect(
    ['', '9600', '9600,2,7,1', '9600,,,x', '115200,5,8,0'].map((text) =>
      serializePort(parsePort(text)),
    ),
  ).toEqual(['2400,0,8,0', '2400,0,8,0', '9600,2,7,1', '9600,0,8,0', '115200,2,8,0'])
})
