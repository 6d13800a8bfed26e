/*
 * Describes three rows as data: a switch for striking, a row for its hours that appears while the
 * switch is on, and a link to the alarm clock page.
 */
import { type SvcRecord } from '@/app/store'

import { endpoint, leadsTo, type SettingRow } from '../settingRow'

import { ChimeHours } from './chimeHours'
import { readChime, writeChime } from './chime'

const isStriking = ({ attrId1 }: SvcRecord) => readChime(attrId1).isOn

export const alarmClock: SettingRow[] = [
  {
    kind: 'switch',
    label: 'doorbell_gateway_tell_time',
    isNeverFaded: true,
    value: isStriking,
    // Spreads the present setting first and isOn last, so the switch replaces that one field and
    // carries the others over.
    command: (isOn, { attrId1 }) => ({
      cmdId: '1',
      cmdValue: writeChime({ ...readChime(attrId1), isOn }),
    }),
  },
  {
    kind: 'own',
    label: 'doorbell_gateway_tell_time_set_time',
    shownIf: isStriking,
    Content: ChimeHours,
  },
  leadsTo('doorbell_gateway_alarmclock_set', 'Device_Mini_Clock', endpoint, {
    startsCard: true,
    isNeverFaded: true,
  }),
]
