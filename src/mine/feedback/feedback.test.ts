/*
 * Checks the tap counter behind the form's title and the order in which rollback reasons are sent.
 */
import { optionsOf } from './rollback'
import { countTap } from './title'

const opening = () => {
  let isOn = false
  return (taps: number) => {
    for (let tap = 0; tap < taps; tap++) isOn = countTap(isOn)
    return isOn
  }
}

test('seven taps attach the logs; taps from an earlier visit count until there were seven', () => {
  expect(opening()(3)).toBe(false)
  // The three taps of the first visit still count: 3 + 3 is six, and the next tap is the seventh.
  // After that the flag stays on for this visit, while the third visit needs seven taps of its
  // own.
  const second = opening()
  expect(second(3)).toBe(false)
  expect(second(1)).toBe(true)
  expect(second(2)).toBe(true)

  const third = opening()
  expect(third(6)).toBe(false)
  expect(third(1)).toBe(true)
})

test('reasons are sent in the order of the page', () => {
  expect(optionsOf(['3', '1'])).toBe('1,3')
})
