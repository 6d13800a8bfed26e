/*
 * Describes an air conditioner to the shared climate panel: how to derive the dial, its content,
 * the tiles and their commands from a record. Most members are functions of the record, so ranges
 * and disabled states follow what the unit reports. The dial and its content share one list of
 * modes without a temperature, and the speed bar and speed tile share one range. withWholeState is
 * handed over as withRelated, to widen a single command to the full set.
 */
import { type SvcRecord } from '@/app/store'
import { attribute } from '@/app/store/record'
import { SvcType } from '@/app/store/svcType'
import { boundsOf, codesOf, isFilled } from '@/app/store/values'
import { lan_str } from '@/i18n'
import { Colors, findPicture, numbers } from '@/ui'
import { type Bounds } from '@/ui/sliders/bounds'

import { type PanelCommand } from '../../commands'
import { airConditionerMode, airConditionerSpeed } from '../../words'

import { indoors, modePicture, offTimer, speedBar, type ClimateKind } from './kind'

/** [command id, attribute id] of every setting, in the order that the air conditioner expects. */
const wholeState = [
  ['1', 1],
  ['2', 2],
  ['3', 3],
  ['7', 8],
  ['8', 9],
] as const

/** Adds all other settings to a command, as some air conditioners only accept their complete state. */
export function withWholeState(record: SvcRecord, command: PanelCommand): PanelCommand[] {
  // Commands outside the table, such as 14 for clearing a fault or 15 for the timer, are sent
  // alone.
  const isPart = wholeState.some(([cmdId]) => cmdId === command.cmdId)
  // Only whether attrId16 is filled counts here, not its value.
  if (!isPart || !isFilled(record.attrId16)) return [command]
  // The order is that of the table, whichever setting changes. Setting speed 4 gives commands 1,
  // 2, 3 and 7 with their stored values, then 8 with '4'; a setting without a stored value goes
  // out as '0'.
  return wholeState.map(([cmdId, id]) =>
    cmdId === command.cmdId ? command : { cmdId, cmdValue: attribute(record, id) || '0' },
  )
}

const DRY = '5'
/** Modes without a target temperature: ventilation, drying and automatic. */
const withoutTemperature = ['3', DRY, '6']

/**
 * The upper bound also goes to speedBar and airConditionerSpeed, so the bar and the speed names
 * relate to the same maximum.
 */
const speedsOf = (record: SvcRecord): Bounds => boundsOf(record.attrId9Range, [0, 5])

export const airConditioner: ClimateKind = {
  svcId: SvcType.svcAirConditioner,
  needsState: true,
  readOnOpen: '13',
  withRelated: withWholeState,
  dial: {
    label: 'device_temperature',
    attribute: 3,
    cmdId: '3',
    bounds: ({ attrId3Range }) => boundsOf(attrId3Range, [16, 32]),
    disabledIf: (record) => withoutTemperature.includes(attribute(record, 2)),
  },
  // In a mode without a target temperature, the name of the mode takes the place of the degrees.
  dialContent: (record, degrees) => ({
    picture: modePicture(attribute(record, 2)),
    main: withoutTemperature.includes(attribute(record, 2))
      ? airConditionerMode(record.attrId2)
      : degrees,
    reading: indoors(record.attrId4),
    bar: speedBar(attribute(record, 9), speedsOf(record)[1]),
  }),
  master: { isIt: ({ attrId15 }) => attrId15 === '0', color: Colors.red },
  fault: { attribute: 17, clearWith: '14' },
  rows: [
    [
      'power',
      {
        title: 'device_sweeping_the_wind',
        icon: 'sweep',
        attribute: 8,
        cmdId: '7',
        codes: () => ['0', '1'],
        name: (code) => lan_str(code === '0' ? 'smart_closed_2' : 'device_up_and_down'),
        shownIf: ({ attrId8 }) => isFilled(attrId8),
      },
      {
        title: 'device_wind_speed',
        icon: 'speed',
        attribute: 9,
        cmdId: '8',
        codes: (record) => numbers(...speedsOf(record)).map(String),
        // In drying mode the name is that of speed 0, whatever speed is stored.
        name: (code, record) =>
          airConditionerSpeed(record.attrId2 === DRY ? 0 : Number(code), speedsOf(record)[1]),
        // Speeds above 5 share the picture of speed 5: code '7' gives
        // airConditioning_speed_icon_5.
        picture: (code) =>
          findPicture('deviceStateImg', `airConditioning_speed_icon_${Math.min(Number(code), 5)}`),
        disabledIf: ({ attrId2, attrId9 }) => attrId2 === DRY || !isFilled(attrId9),
      },
    ],
    [
      {
        title: 'device_mode',
        icon: 'mode',
        attribute: 2,
        cmdId: '2',
        codes: ({ attrId2Range }) => codesOf(attrId2Range, [1, 2, 3, 5, 6, 9]).map(String),
        name: airConditionerMode,
        picture: modePicture,
      },
      offTimer(18, '15'),
    ],
  ],
}
