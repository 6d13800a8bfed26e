/*
 * Builds the gateway's rows for the hourly time signal: a switch, the hours shown while it is on,
 * and a link to the alarm clock page. Switch and hours share attrId1, which a single command
 * replaces as a whole.
 */
import { type SvcRecord } from '@/app/store'

import { endpoint, leadsTo, type SettingRow } from '../settingRow'

import { HourlySignalRow } from './chimeHours'
import { parseHourlySignal, serializeHourlySignal } from './chime'

const isSignalOn = ({ attrId1 }: SvcRecord) => parseHourlySignal(attrId1).isOn

export const alarmClock: SettingRow[] = [
  {
    kind: 'switch',
    label: 'doorbell_gateway_tell_time',
    isNeverFaded: true,
    value: isSignalOn,
    // Keeps the stored hours when the switch changes: switching off "11000300" sends "01000300",
    // so hours 8 and 9 return when it is switched on again.
    command: (isOn, { attrId1 }) => ({
      cmdId: '1',
      cmdValue: serializeHourlySignal({ ...parseHourlySignal(attrId1), isOn }),
    }),
  },
  {
    kind: 'custom',
    label: 'doorbell_gateway_tell_time_set_time',
    shownIf: isSignalOn,
    Content: HourlySignalRow,
  },
  leadsTo('doorbell_gateway_alarmclock_set', 'Device_Mini_Clock', endpoint, {
    startsCard: true,
    isNeverFaded: true,
  }),
]
