/*
 * Checks the conversions between stored attribute values and what the app works with: the hourly
 * signal of a chime, and the target bound to a wall button.
 */
import { type SvcRecord } from '@/app/store'

import { hasBinding, targetOf } from '../../binding/binding'
import { parseHourlySignal, serializeHourlySignal } from './chime'

// In these cases the first digit is the on/off state and the last six are a hexadecimal mask with
// one bit per hour: 100100 has bits 8 and 20 set.
test.each([
  ['11000001', [0]],
  ['01800000', [23]],
  ['11100100', [8, 20]],
  ['11000000', []],
])('the hourly signal "%s" sounds at the hours %j', (setting, hours) => {
  const chime = parseHourlySignal(setting)
  expect(chime).toEqual({ isOn: setting.startsWith('1'), hours })
  expect(serializeHourlySignal(chime)).toBe(setting)
})

test('an hourly signal that was never set is off, and is stored with all digits', () => {
  expect(parseHourlySignal(undefined)).toEqual({ isOn: false, hours: [] })
  expect(serializeHourlySignal({ isOn: true, hours: [] })).toBe('11000000')
})

const record = (svcId: string, attributes: object) => ({ svcId, ...attributes }) as SvcRecord
/**
 * The endpoint is text here, so the cases that store the number 2 also check its conversion.
 */
const lamp = { devId: 'lamp', ep: '2' }

// An expected value of undefined means that the button has no target.
test.each<[string, object, object | undefined]>([
  ['24', { attrId2: '1', attrId3: '7' }, { sceneId: '7' }],
  ['24', { attrId2: '0', attrId3: '7' }, undefined],
  ['25', { attrId2: '{"devId":"lamp","ep":2}' }, lamp],
  ['25', { attrId2: '0' }, undefined],
  ['27', { attrId2: '1', attrId4: 'lamp', attrId5: '2' }, lamp],
  ['63', { attrId2: '1', attrId4: '', attrId5: '' }, undefined],
  ['78', { attrId1: '1', attrId2: 'lamp', attrId3: 2 }, lamp],
])('a wall button of type %s with %j is bound to %j', (svcId, attributes, target) => {
  expect(targetOf(record(svcId, attributes))).toEqual(target)
})

test('wall buttons that can only be bound by hand have no binding to show', () => {
  expect(hasBinding(record('27', { attrId10: '1' }))).toBe(false)
  expect(hasBinding(record('25', {}))).toBe(true)
})
