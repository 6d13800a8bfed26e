/*
 * Checks the conversion between the gateway's alarm clocks and the editor's form, the weekday
 * labels, and what read returns for replies without clocks. The form counts days from Monday, the
 * stored weeks from Sunday, so several cases cover that shift.
 */
import { store, type SevMap } from '@/app/store'
import { TovikSDKManager } from '@/platform/bridge'

import { alarmClocksOf, daysText, readClock, repeatText } from './clocks'

const { entryOf, read } = alarmClocksOf({ devId: 'gw', epNum: 1, svcId: '61' })

const clock = { time: '07:05', sound: 'gw#2#61#3#5', repeat: '1', weeks: '0111110', enable: '0' }

test('saving an alarm clock keeps its values and switches it on', () => {
  const form = readClock({ ...clock, id: '3' })
  expect(form).toEqual({ rows: [7, 5], days: [0, 1, 2, 3, 4], sound: '5' })
  expect(entryOf({ ...form, enable: '1' })).toEqual({ ...clock, enable: '1' })
  // An empty time gives 00:00, a sound without a fifth field gives the first entry of sounds, and
  // missing weeks give no days although repeat is "1".
  expect(readClock({ ...clock, time: '', sound: 'none', weeks: undefined })).toEqual({
    rows: [0, 0],
    days: [],
    sound: '4',
  })
})

test('an alarm clock without weekdays rings once', () => {
  expect(entryOf({ rows: [0, 0], days: [], sound: '4', enable: '1' })).toEqual({
    time: '00:00',
    sound: 'gw#2#61#3#4',
    repeat: '0',
    enable: '1',
  })
})

test.each([
  ['1111111', 'All'],
  ['0111110', 'Workdays'],
  ['1000001', 'Sunday, Saturday'],
  ['1111100', 'Sunday, Monday, Tuesday, Wednesday, Thursday'],
  ['0000000', ''],
])('the label for the weekdays %s is "%s"', (weeks, text) => {
  // "1000001" becomes the days 5 and 6, which map back to the indexes 6 and 0; sorting puts Sunday
  // first.
  expect(daysText(readClock({ ...clock, weeks }).days)).toBe(text)
  expect(repeatText({ ...clock, weeks })).toBe(text)
})

test.each([
  ['no value', undefined, [clock]],
  ['an empty list', [], []],
])('alarm clocks after a reply with %s', async (_, attrValue, clocks) => {
  // The clock in the store shows the difference: a reply without a value keeps it, an empty list
  // replaces it.
  const sevlist = { gw_1: { attrId2: [clock] } } as unknown as SevMap
  store.dispatch({ type: 'REQ_DEVLIST', sevlist })
  jest.spyOn(TovikSDKManager, 'dev_readAttributesRequest').mockResolvedValue({
    devId: 'gw',
    info: [{ endpoint: 1, svcId: '61', attrId: '2', attrValue, status: 0 }],
  })
  expect(await read()).toEqual(clocks)
})
