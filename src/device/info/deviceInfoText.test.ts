/*
 * Checks how raw device values become signal levels, company names, battery texts and version
 * comparisons, with most cases at the limits of a range or list.
 */
import { batteryText, getBrandName, getManuName, getRssiInfo, strictBands } from './deviceInfoText'
import { isNewer } from './versions'

import { ImageRegistry } from '@/ui'

const { icon_rss_1, icon_rss_2, icon_rss_3, icon_rss_4 } = ImageRegistry.deviceIcon
/**
 * Ordered from weakest to strongest, so the index plus 1 is the signal level.
 */
const pictures = [icon_rss_1, icon_rss_2, icon_rss_3, icon_rss_4]

// Values above 0 and text that isn't a number count as the weakest level. Decimals are cut off, so
// -70.9 is read as -70 and still reaches level 2.
test.each([
  [undefined, { '0': 4, '-65': 4, '-66': 3, '-75': 3, '-76': 2, '-80': 2, '-81': 1, '5': 1 }],
  [strictBands, { '-30': 4, '-31': 3, '-50': 3, '-51': 2, '-70.9': 2, '-71': 1, x: 1 }],
])('signal levels include their limits', (bands, expected) => {
  const shown = Object.keys(expected).map((value) => [
    value,
    pictures.indexOf(getRssiInfo(value, bands).picture!) + 1,
  ])
  expect(Object.fromEntries(shown)).toEqual(expected)
})

test('texts for the codes of brands, manufacturers and battery levels, given as number or string', () => {
  expect([1, '2', 20, 22, 23, undefined].map(getBrandName)).toEqual([
    ...['Zemora', '罗格朗', '声必可', 'HUBB', '', ''],
  ])
  // The manufacturer list ends at code 20; codes 21 and 22 exist only for brands.
  expect([20, 21, 22].map(getManuName)).toEqual(['声必可', '', ''])
  expect(['0', 3, 4, '', undefined].map(batteryText)).toEqual(['10%', '90%', '4', '--', '--'])
})

// Parts are compared as numbers, so 10 is above 9. An empty version and "2.0" are expected not to
// count as newer.
test.each([
  ['1.0.10', '1.0.9', true],
  ['1.1.0', '1.0.9', true],
  ['1.0.10', '1.1.9', false],
  ['1.0.9', '1.0.9', false],
  ['', '1.0.9', false],
  ['2.0', '1.0.9', false],
])('version "%s" is newer than "%s": %s', (newest, current, expected) => {
  expect(isNewer(newest, current)).toBe(expected)
})
