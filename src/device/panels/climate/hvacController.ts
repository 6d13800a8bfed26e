/*
 * Describes the panel of a controller whose current mode decides what the rest of the panel shows.
 * The mode is read from attribute 3 of the record; from it follow the picture, the text in the
 * dial's centre, and whether the dial and the wind speed tile can be used. Commands wait until the
 * device has reported its state.
 */
import { type SvcRecord } from '@/app/store'
import { attribute } from '@/app/store/record'
import { SvcType } from '@/app/store/svcType'
import { boundsOf, codesOf, isFilled } from '@/app/store/values'

import { Colors } from '@/ui'

import { climateMode, airConditionerSpeed } from '../../words'

import { indoors, modePicture, offTimer, speedBar, type ClimateKind } from './kind'

const AIR = '3'
const FLOOR = '4'
/**
 * These three modes share picture 2 in the dial.
 */
const heating = ['2', FLOOR, '5']
/**
 * The device's code for automatic fan speed. The app's pictures and texts use 0 instead; see
 * `speedOf`.
 */
const AUTO = '4'
/**
 * Also the last part of the speed bar's picture name, so a new value needs matching pictures.
 */
const HIGHEST = 3

const modeOf = (record: SvcRecord) => attribute(record, 3)
const modeName = (code: string) => climateMode(SvcType.svcFanHeatingThermostat, code)
/**
 * Only for display: code '4' becomes '0', while '1' to '3' stay as they are. The codes sent to the
 * device aren't converted.
 */
const speedOf = (code: string) => (code === AUTO ? '0' : code)

/** Controller that cools, heats and ventilates with a fan, and heats the floor. */
export const hvacController: ClimateKind = {
  svcId: SvcType.svcFanHeatingThermostat,
  needsState: true,
  dial: {
    label: 'device_temperature',
    attribute: 2,
    cmdId: '2',
    bounds: ({ attrId2Range }) => boundsOf(attrId2Range, [10, 32]),
    // In this mode there is no target temperature, so the dial's centre shows the mode's name
    // instead of degrees.
    disabledIf: (record) => modeOf(record) === AIR,
  },
  dialContent: (record, degrees) => ({
    picture: modePicture(heating.includes(modeOf(record)) ? '2' : modeOf(record)),
    main: modeOf(record) === AIR ? modeName(AIR) : degrees,
    reading: indoors(record.attrId14),
    bar: speedBar(speedOf(attribute(record, 4)), HIGHEST),
  }),
  master: { isIt: ({ attrId8 }) => attrId8 === '1', color: Colors.greenText },
  fault: { attribute: 15, texts: { FFFF: 'device_76_error_code_hint' } },
  rows: [
    [
      'power',
      {
        title: 'device_wind_speed',
        icon: 'speed',
        attribute: 4,
        cmdId: '4',
        codes: ({ attrId4Range }) => codesOf(attrId4Range, [1, 2, 3, 4]).map(String),
        // In floor mode the reported speed is hidden behind a placeholder, and the tile is
        // disabled to match.
        name: (code, record) =>
          modeOf(record) === FLOOR ? '-/-' : airConditionerSpeed(Number(speedOf(code)), HIGHEST),
        disabledIf: (record) => modeOf(record) === FLOOR || !isFilled(record.attrId4),
      },
    ],
    [
      {
        title: 'device_mode',
        icon: 'mode',
        attribute: 3,
        cmdId: '3',
        // When attribute 7 is '1', the reported range is ignored: even with '1|2|3|4|5', only
        // modes 1 to 3 are offered.
        codes: ({ attrId7, attrId3Range }) =>
          attrId7 === '1' ? ['1', '2', '3'] : codesOf(attrId3Range, [1, 2, 3, 4, 5]).map(String),
        name: modeName,
      },
      offTimer(13, '14'),
    ],
  ],
}
