/*
 * Checks that reports from doorbells with and without a battery end up in one format, and how a
 * change is split into requests for those with a battery.
 */
import { changesFor, settingsOf } from './settingsApi'

test('the settings of both kinds of doorbells are parsed into the same format', () => {
  const mains = { ring_vol: 5, alm_dly: 20, alm_sens: 2, alm_mod: 1, sd_stat: 0 }
  // 20 seconds become 15, and a sensitivity of 2 becomes 1, as every value except 0 does.
  expect(settingsOf(mains, false)).toMatchObject({
    ...{ ring_vol: '5', alm_dly: '15', alm_sens: '1', alm_mod: '1', sd_stat: '0' },
  })
  const battery = { ringtone_vol: '5', sense_time: '3', alarm_enable: 1, ring_tone: 2 }
  const read = settingsOf({ ...battery, format: 0, capture_num: '5' }, true)
  expect(read).toMatchObject({ ring_vol: '5', alm_dly: '3', pir_stat: '1', alm_mod: '3' })
  // Although reported, `ring_tone` is dropped because it has no name in the table for doorbells
  // with a battery.
  expect(read.ring_tone).toBeUndefined()
  expect(settingsOf({ format: 1, capture_num: 5 }, true).alm_mod).toBe('1')
  // No alarm mode takes 4 photos, so the mode stays unknown.
  expect(settingsOf({ format: 0, capture_num: 4 }, true).alm_mod).toBeUndefined()
})

test('doorbells with a battery need a format and a number of photos', () => {
  expect(changesFor('alm_mod', '2')).toEqual([{ format: '0' }, { capture_num: '3' }])
  expect(changesFor('alm_mod', '1')).toEqual([{ format: '1' }])
  expect(changesFor('pir_stat', '0')).toEqual([{ alarm_enable: '0' }])
})
