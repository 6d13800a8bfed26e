/*
 * Checks how reports about memory cards become a card state with sizes in GB, for cameras and
 * doorbells, including sizes sent as text and reports that give no card at all.
 */
import { cloudCard, doorbellCard } from './card'

test.each([
  [{ state: '1', totalBytes: 31_914_983_424, usedBytes: 1_234_567_890 }, 'KX64', 1.23, 32],
  [{ state: 1, totalBytes: 31_914_983_424, usedBytes: 0 }, 'KX63', 0, 31],
])(
  'size and use of a card, parsed from the cloud’s reply: %o',
  (reported, devType, used, total) => {
    expect(cloudCard(reported, devType)).toEqual({ state: 'ready', used, total })
  },
)

test('a card is only shown as broken or missing if that is reported', () => {
  expect(cloudCard({ state: '2' }, 'KX64')).toEqual({ state: 'broken' })
  // 9e8 bytes round up to 1 GB, and the reserved 1 GB leaves 0, so the card counts as missing
  // despite state 1.
  expect(cloudCard({ state: '1', totalBytes: 9e8 }, 'KX63')).toEqual({ state: 'none' })
  expect(cloudCard({ state: '7' }, 'KX64')).toBeUndefined()
  expect(doorbellCard({})).toBeUndefined()
  expect(doorbellCard({ sd_stat: '0' })).toEqual({ state: 'none' })
  // 12,345 MB left round up to 13 GB, so 2 of 15 GB are used.
  const card = { sd_stat: 1, sd_total: '15000', sd_rem: 12_345 }
  expect(doorbellCard(card)).toEqual({ state: 'ready', used: 2, total: 15 })
})
