/*
 * Describes an air purifier to the shared climate panel. Its dial sets the fan speed instead of a
 * temperature, and the centre shows the air readings with the speed as a footnote. The modes are
 * given as a plain list of codes and names.
 */
import { SvcType } from '@/app/store/svcType'
import { boundsOf, isFilled } from '@/app/store/values'
import { lan_str, withRTLMark, type TextKey } from '@/i18n'

import { climateMode } from '../../words'

import { type ClimateKind } from './kind'

const qualities: TextKey[] = [
  'device_pollution_1',
  'device_pollution_2',
  'registered_password_strength_2',
  'device_air_low',
]

/** Text for an air quality level from 0 (best) to 3. */
function quality(level: unknown) {
  // Without the check, an empty level would convert to 0 and pass for the best quality. Level '2'
  // gives the third text; a level of 4 has none and shows '--'.
  const text = isFilled(level) ? qualities[Number(level)] : undefined
  return text ? lan_str(text) : '--'
}

export const airPurifier: ClimateKind = {
  svcId: SvcType.svcAirPurifierDevice,
  dial: {
    label: 'device_wind_speed',
    attribute: 3,
    cmdId: '3',
    bounds: ({ attrId3Range }) => boundsOf(attrId3Range, [1, 1]),
    text: String,
  },
  // The TVOC note depends on attrId5Range, not on the reading: with a range but no level, it shows
  // '--'.
  dialContent: ({ attrId4, attrId5, attrId5Range, attrId6 }, speed) => ({
    note: isFilled(attrId5Range) ? withRTLMark(`TVOC: ${quality(attrId5)}`) : undefined,
    main: isFilled(attrId6) ? quality(attrId6) : '',
    reading: `PM2.5: ${isFilled(attrId4) ? attrId4 : '--'}`,
    footnote: `${lan_str('device_wind_speed')} ${speed}`,
  }),
  modes: {
    title: 'device_mode',
    icon: 'mode',
    attribute: 2,
    cmdId: '2',
    // The range lists codes separated by '|'. Codes for which climateMode has no text are dropped,
    // so no button is left without a label.
    codes: ({ attrId2Range }) =>
      String(attrId2Range ?? '')
        .split('|')
        .filter((code) => climateMode(SvcType.svcAirPurifierDevice, code)),
    name: (code) => climateMode(SvcType.svcAirPurifierDevice, code),
  },
}
