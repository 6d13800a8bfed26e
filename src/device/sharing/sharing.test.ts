/*
 * Pins how a record is split for the share request and which ids count as gateway ids.
 */
import { sharePayload, isGatewayId } from './request'

test('the share request has separate, sorted lists of values, ranges and commands', () => {
  // attrId1 and attrId10 start alike, so they show that whole attribute numbers are matched.
  const record = { attrId1: '1', attrId1Range: '0|1', attrId10: '5', cmds: ['1', '2'] }
  expect(sharePayload(record)).toEqual({
    attrs: [
      { attrId: '1', attrValue: '1' },
      { attrId: '10', attrValue: '5' },
    ],
    featureAttrs: [{ attrId: '1', attrValue: '0|1' }],
    featureCmds: ['1', '2'],
  })
  expect(sharePayload()).toEqual({ attrs: [], featureAttrs: [], featureCmds: [] })
})

test('recognises gateway ids by their format', () => {
  const ids = ['D0CF5E0A1B2C', 'ME345678901', 'AB345678901', '']
  expect(ids.map(isGatewayId)).toEqual([true, true, false, false])
})
