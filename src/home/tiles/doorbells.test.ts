/*
 * Checks how a `devId` is matched for models 66 and 52.
 */
import { isDoorbellOnline } from './doorbells'

/**
 * `CD34` stays offline because only the `devId` is lowercased, not the `nid`; `GH78` is found, but
 * its `stat` is 0.
 */
const list = {
  bdylist: [{ name: 'ab12-door', role: 66 }],
  onlines: [
    { nid: 'ab12-door', bid: 'x', stat: '1' },
    { nid: 'CD34-door', bid: 'y', stat: '1', role: '66' },
    { nid: 'z', bid: 'EF56', stat: '1', role: '52' },
    { nid: 'gh78', bid: 'z', stat: 0, role: '66' },
  ],
}

test.each([
  ['AB12', true],
  ['CD34', false],
  ['EF56', true],
  ['GH78', false],
  ['IJ90', false],
])('doorbell %s is online: %s', (devId, isOnline) => {
  expect(isDoorbellOnline(devId, list)).toBe(isOnline)
  expect(isDoorbellOnline(devId, {})).toBe(false)
})
