/*
 * Checks the conversions behind the light panels: percentages to commands and back, disc points to
 * colours and back, and colour codes as they are typed.
 */
import { type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'

import { codeOf, colourOfCode, colourScale, typedCode, warmthScale } from './colours'
import { dialCommand, brightnessCommand, lightTypeOf, percentOf } from './lightTypes'

const dimmer = lightTypeOf(SvcType.svcDimmingBtn)
const colourLamp = lightTypeOf(SvcType.svcColorLight)
const controller = lightTypeOf(SvcType.svcColorLightController)

const lit = (values: object) => ({ attrId1: '1', ...values }) as unknown as SvcRecord

test('brightness is sent in the range of each type of light', () => {
  // Levels are rounded down: 50% of 255 is 127.5 and goes out as 127, and 1% is 2.55 and goes out
  // as 2.
  expect(dialCommand(50, colourLamp)).toEqual({ cmdId: '4', cmdValue: '127' })
  expect(dialCommand(1, colourLamp)).toEqual({ cmdId: '4', cmdValue: '2' })
  expect(dialCommand(50, dimmer)).toEqual({ cmdId: '4', cmdValue: '50' })
  // At 0 the dial sends the dimmer a separate command without a value, but sends the controller a
  // level of 0.
  expect(dialCommand(0, dimmer)).toEqual({ cmdId: '2' })
  expect(dialCommand(0, controller)).toEqual({ cmdId: '16', cmdValue: '0' })
  // Unlike the dial, the step buttons can dim to 0 without switching the light off.
  expect(brightnessCommand(4 - 5, dimmer)).toEqual({ cmdId: '4', cmdValue: '0' })
  expect(brightnessCommand(98 + 5, colourLamp)).toEqual({ cmdId: '4', cmdValue: '255' })
  expect(brightnessCommand(45, colourLamp).cmdValue).toBe('114')
})

test('a percentage is the same after it is sent and reported', () => {
  // Because sending rounds down, reading has to make up for it: 127 is 49.8% of 255 and must show
  // as 50 again.
  for (let percent = 0; percent <= 100; percent++) {
    const { cmdValue } = brightnessCommand(percent, colourLamp)
    expect(percentOf(lit({ attrId2: cmdValue }), colourLamp)).toBe(percent)
  }
  // A dimmer that is on without a level shows 1, while the controller may show 0. When off, a
  // dimmer shows 0 whatever level it holds.
  expect(percentOf(lit({}), dimmer)).toBe(1)
  expect(percentOf(lit({}), controller)).toBe(0)
  expect(percentOf(lit({ attrId1: '0', attrId2: '80' }), dimmer)).toBe(0)
})

test('points on the colour wheel are converted to colours and back', () => {
  const places: [x: number, y: number, colour: string][] = [
    [87.5, 0, '255,0,0'],
    [43.75, 75.7772, '255,255,0'],
    [-87.5, 0, '0,255,255'],
    [43.75, -75.7772, '255,0,255'],
    [0, 0, '255,255,255'],
    [30, -20, '255,150,209'],
  ]
  for (const [x, y, colour] of places) {
    expect(colourScale.valueAt({ x, y })).toBe(colour)
    const found = colourScale.pointOf(colour)!
    // Colour parts are whole numbers, so the way back may miss the point slightly.
    expect(Math.hypot(found.x - x, found.y - y)).toBeLessThan(1)
  }
  // The wheel doesn't show brightness: dark red is as saturated as full red and also lies on the
  // edge.
  expect(colourScale.pointOf('128,0,0')!.x).toBeCloseTo(87.5)
  expect(colourScale.pointOf('0,0,0')).toEqual({ x: 0, y: 0 })
  expect(colourScale.pointOf('255,0')).toBeUndefined()
  expect(warmthScale.valueAt({ x: 0, y: -87.5 })).toBe('0')
  expect(warmthScale.valueAt({ x: 0, y: 87.5 })).toBe('255')
})

test('a colour code is normalised while it is typed', () => {
  expect(typedCode('#12AB34', '#12AB3')).toBe('#12AB34')
  expect(typedCode('#12AB34F', '#12AB34')).toBe('#12AB34')
  expect(typedCode('#1g', '#1')).toBe('#1')
  expect(typedCode('', '#1')).toBe('#')
  expect(typedCode('ff8000', '#1')).toBe('#FF8000')
  expect(colourOfCode('#12AB34')).toBe('18,171,52')
  expect(colourOfCode('#12AB3')).toBeUndefined()
  expect(codeOf('255,0,10')).toBe('#FF000A')
})
