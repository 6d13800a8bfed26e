/*
 * Describes the fan-driven ventilation panel as data. Both the dial and a tile set the wind speed,
 * through the same attribute and command, so a change made with one also shows in the other. The
 * record's own range strings decide which speeds and modes are offered.
 */
import { type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { boundsOf, codesOf, isFilled } from '@/app/store/values'
import { numbers } from '@/ui'

import { climateMode, fanSpeed } from '../../words'

import { indoors, offTimer, type ClimateKind } from './kind'

const speedsOf = ({ attrId3Range }: SvcRecord) => boundsOf(attrId3Range, [0, 6])

export const freshAir: ClimateKind = {
  svcId: SvcType.svcFreshAirController,
  readOnOpen: '5',
  // On and off are two separate commands without a value here, unlike the default of command 1
  // with "1" or "0".
  power: (isOn) => ({ cmdId: isOn ? '1' : '2' }),
  dial: {
    label: 'device_wind_speed',
    attribute: 3,
    cmdId: '4',
    bounds: speedsOf,
    text: (speed, { attrId3Range }) => fanSpeed(speed, attrId3Range),
  },
  dialContent: ({ attrId4 }, speed) => ({ main: speed, reading: indoors(attrId4) }),
  fault: { attribute: 7, clearWith: '7', texts: { FFFF: 'device_error_code_hint_new' } },
  rows: [
    [
      'power',
      {
        title: 'device_wind_speed',
        icon: 'speed',
        attribute: 3,
        cmdId: '4',
        // Turns the range into one code per speed: '0~3' gives '0', '1', '2' and '3'.
        codes: (record) => numbers(...speedsOf(record)).map(String),
        name: (speed, { attrId3Range }) => fanSpeed(speed, attrId3Range),
        disabledIf: ({ attrId3 }) => !isFilled(attrId3),
      },
    ],
    [
      {
        title: 'device_mode',
        icon: 'mode',
        attribute: 2,
        cmdId: '3',
        // Codes outside this list are dropped: '1|2|7' leaves '1' and '2'.
        codes: ({ attrId2Range }) => codesOf(attrId2Range, [1, 2, 3, 4, 5]).map(String),
        name: (code) => climateMode(SvcType.svcFreshAirController, code),
        shownIf: ({ cmds }) => !!cmds?.includes('3'),
      },
      offTimer(6, '6'),
    ],
  ],
}
