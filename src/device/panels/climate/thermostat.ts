import { type SvcRecord } from '@/app/store'
import { attribute } from '@/app/store/record'
import { SvcType } from '@/app/store/svcType'
import { isFilled } from '@/app/store/values'
import { degreesText, toFahrenheit } from '@/app/utils/temperature'
import { lan_str, withUnit } from '@/i18n'
import { type Bounds } from '@/ui/sliders/bounds'

import { climateMode } from '../../words'

import { indoors, modePicture, offTimer, type ClimateKind } from './kind'

/** Range of the target temperature in °C. */
export const thermostatBounds: Bounds = [10, 32]

const AUTO = '3'
/**
 * Number of the picture for each mode. Pictures are numbered like the modes of air conditioners,
 * where heating and cooling are swapped.
 */
const pictures: Partial<Record<string, string>> = { 1: '2', 2: '1' }

export const showsFahrenheit = ({ attrId3 }: SvcRecord) => String(attrId3) !== '0'

export const spanText = (ends: Bounds, isFahrenheit: boolean) =>
  isFahrenheit ? withUnit(ends.map(toFahrenheit).join('-'), '℉') : withUnit(ends.join('-'), '℃')

const isOnItsOwn = (record: SvcRecord) => attribute(record, 5) === AUTO

/** Temperature range that the thermostat maintains in automatic mode, as text. */
function ownSpan(record: SvcRecord) {
  const { attrId13, attrId14 } = record
  if (!isFilled(attrId13) || !isFilled(attrId14))
    return climateMode(SvcType.svcAmericanThermostat, AUTO)
  return spanText([Number(attrId13), Number(attrId14)], showsFahrenheit(record))
}

/** Thermostat of a heating and cooling system, shown in °C or °F. */
export const thermostat: ClimateKind = {
  svcId: SvcType.svcAmericanThermostat,
  needsState: true,
  readOnOpen: '10',
  dial: {
    label: 'device_temperature',
    attribute: 6,
    cmdId: '3',
    bounds: () => thermostatBounds,
    text: (degrees, record) => degreesText(degrees, showsFahrenheit(record)),
    disabledIf: isOnItsOwn,
    stepsWhileDisabled: true,
  },
  dialContent: (record, degrees) => ({
    picture: modePicture(pictures[attribute(record, 5)] ?? '3'),
    main: isOnItsOwn(record) ? ownSpan(record) : degrees,
    reading: indoors(record.attrId12, showsFahrenheit(record)),
  }),
  rows: [
    [
      'power',
      {
        title: 'device_82_air_supply',
        icon: 'sweep',
        attribute: 2,
        cmdId: '4',
        codes: () => ['0', '1'],
        valueFor: (code) => (code === '0' ? '1' : '2'),
        name: (code) => lan_str(code === '0' ? 'device_auto' : 'smart_opend_2'),
        shownIf: ({ attrId2 }) => isFilled(attrId2),
        worksWhileOff: true,
      },
      {
        title: 'device_82_emergency_heating',
        icon: 'switch',
        attribute: 11,
        cmdId: '11',
        isSwitch: true,
        codes: () => ['0', '1'],
        name: (code) => lan_str(code === '0' ? 'smart_closed_2' : 'smart_opend_2'),
        // Shown only for heat pumps, whose installation codes start with 03 or 04: no other system
        // has a second heat source for emergencies.
        shownIf: (record) => /^0[34]/.test(attribute(record, 4)),
        worksWhileOff: true,
      },
    ],
    [
      {
        title: 'device_mode',
        icon: 'mode',
        attribute: 5,
        cmdId: '2',
        codes: () => ['1', '2', AUTO],
        name: (code) => climateMode(SvcType.svcAmericanThermostat, code),
      },
      offTimer(15, '14'),
    ],
  ],
}
