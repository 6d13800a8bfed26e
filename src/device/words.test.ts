/*
 * Checks that the label of a speed depends on the range: 2 is the medium one of three speeds, but
 * the high one of two.
 */
import { airConditionerSpeed, fanSpeed } from './words'

test.each([
  ['0', '0~3', 'Auto'],
  ['2', '0~3', 'Medium wind'],
  ['2', '1~2', 'High wind'],
  ['4', '1~5', 'Medium-high wind'],
  ['0', '1~3', '0 Level'],
  ['3', '0~4', '3 Level'],
  ['3', undefined, '3 Level'],
])('speed %s in the range %s is "%s"', (speed, range, expected) => {
  expect(fanSpeed(speed, range)).toBe(expected)
})

test('the labels of air conditioner speeds depend on the highest speed', () => {
  const named = [
    airConditionerSpeed(2, 2),
    airConditionerSpeed(2, 3),
    airConditionerSpeed(6, 6),
    airConditionerSpeed(0, 5),
  ]
  expect(named).toEqual(['High wind', 'Medium wind', 'Strong wind', 'Auto'])
  // There are no words for four speeds, so even speed 1 becomes "Auto".
  expect(airConditionerSpeed(1, 4)).toBe('Auto')
})
