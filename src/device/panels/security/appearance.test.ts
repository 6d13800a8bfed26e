/*
 * Checks which picture, text and status follow from the attributes of a sensor or an alarm input.
 */
import { type SvcRecord } from '@/app/store'

import { inputAppearance, sensorAppearance } from './appearance'

/**
 * An online record at rest. It has no attrId2, so a row that doesn't set it tests a sensor that
 * counts as armed.
 */
const record = (svcId: string, values: object) =>
  ({ svcId, devId: 'a', ep: 1, devType: 'Ea', state: '1', attrId1: '0', ...values }) as SvcRecord

test.each([
  ['6', { attrId2: '0', attrId1: '1' }, 'warning device_translator_disarm_hint calm'],
  ['6', {}, 'normal device_button_normal calm'],
  ['6', { attrId2: '1', attrId1: '1' }, 'alarm device_button_alarms alarm'],
  ['7', { attrId2: '0' }, 'normal device_closed_2 calm'],
  ['7', { attrId2: '0', attrId1: '1' }, 'warning home_opened_2 calm'],
  ['7', { attrId2: '1', attrId1: '1' }, 'alarm home_opened_2 alarm'],
  ['16', { attrId1: '1' }, 'alarm device_smoke alarm'],
  ['25', { state: '0' }, 'offline smartlock_offline offline'],
])('a sensor of type %s with %j', (svcId, values, expected) => {
  const { picture, text, status } = sensorAppearance(record(svcId, values))
  expect(`${picture} ${text} ${status}`).toBe(expected)
})

// attrId1 picks open or close, and attrId2 raises the alarm only if attrId3 is 1: the last row has
// attrId2 at 1 but stays calm.
test.each([
  [{ attrId1: '1', attrId2: '1', attrId3: '1' }, 'open_alarm alarm'],
  [{ attrId1: '0', attrId2: '0', attrId3: '1' }, 'close_normal calm'],
  [{ attrId1: '1', attrId2: '1', attrId3: '0' }, 'open_normal calm'],
])('an alarm input with %j', (values, expected) => {
  const { picture, status } = inputAppearance(record('59', values))
  expect(`${picture} ${status}`).toBe(expected)
})
