/*
 * Pins the digit codes of the thermostat settings, for the hysteresis in both directions.
 */
import { differentialCode, differentialOf, installationCode } from './codes'

test('installation settings are sent as two digits', () => {
  expect(installationCode({ type: 'ordinary', source: 'electric', stages: 1 })).toBe('11')
  expect(installationCode({ type: 'ordinary', source: 'fuel', stages: 6 })).toBe('26')
  expect(installationCode({ type: 'pump', source: 'electric', stages: 1 })).toBe('31')
  expect(installationCode({ type: 'pump', source: 'fuel', stages: 2 })).toBe('42')
})

test.each([
  ['01030205', ['0.8', '1.5', '4.5']],
  ['01130009', ['', '', '']],
  ['0103020', ['', '', '']],
  [undefined, ['', '', '']],
])('the stages of %s', (report, values) => {
  // In '01030205', the pairs after the first give the positions 3, 2 and 5, counted from 1. The
  // pairs 13, 00 and 09 match no option.
  expect([0, 1, 2].map((stage) => differentialOf(report, stage))).toEqual(values)
})

test('the hysteresis of a stage is sent as its position in the list of options', () => {
  // '2' is the eighth option of stage 0, whose digit is 2.
  expect([differentialCode(0, '2'), differentialCode(1, '2.5')]).toEqual(['28', '34'])
})
