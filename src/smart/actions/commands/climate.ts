/*
 * Describes the climate devices as lists of settings, which `bySettings` turns into action types.
 * The helpers `mode`, `temperature` and `speed` build the rows; a row's values come from the
 * ranges in the device's record, so a device without a range offers none. `order` fixes the
 * sequence in which the device receives the commands, and puts the mode, where there is one,
 * before the settings that depend on it.
 */
import { type SvcRecord } from '@/app/store'
import { SvcType, type SvcId } from '@/app/store/svcType'
import { boundsOf, isFilled } from '@/app/store/values'
import { climateMode, airConditionerSpeed, fanSpeed, hasTargetTemperature } from '@/device'
import { withUnit } from '@/i18n'
import { numbers } from '@/ui'

import { type Setting } from './actionType'
import { bySettings } from './settings'

/**
 * The values become strings because commands store strings. An unfilled range gives an empty list.
 */
const ranged = (attribute: number) => (record: SvcRecord) => {
  const range = record[`attrId${attribute}Range`]
  return isFilled(range) ? numbers(...boundsOf(range, [0, 0])).map(String) : []
}
/**
 * For ranges that list their codes: "1|2|4" gives "1", "2" and "4".
 */
const listed = (attribute: number) => (record: SvcRecord) => {
  const range = record[`attrId${attribute}Range`]
  return isFilled(range) ? String(range).split('|') : []
}

/**
 * The command id and the attribute number are separate, since they can differ: the thermostat
 * below sets its mode with command 2 but reads the modes from attribute 5.
 */
const mode = (svcId: SvcId, cmdId: string, attribute: number): Setting => ({
  cmdId,
  label: 'device_mode',
  title: 'device_chose_mode',
  // Leaves out modes without a name: they would be empty rows.
  values: (record) => listed(attribute)(record).filter((code) => climateMode(svcId, code)),
  text: (code) => climateMode(svcId, code),
})

const temperature = (
  cmdId: string,
  attribute: number,
  isEnabledIn?: Setting['isEnabledIn'],
): Setting => ({
  cmdId,
  label: 'device_temperature',
  title: 'device_chose_temperature',
  values: ranged(attribute),
  text: (degrees) => withUnit(degrees, '℃'),
  isEnabledIn: isEnabledIn,
})

const speed = (cmdId: string, more: Pick<Setting, 'values' | 'text' | 'isEnabledIn'>): Setting => ({
  cmdId,
  label: 'device_wind_speed',
  title: 'device_chose_wind_speed',
  ...more,
})

/**
 * `clears` and `isEnabledIn` have to agree: mode 5 disables the speed, so selecting it also clears
 * command 8, or a value that can't be edited would still be sent.
 */
export const airConditioner = bySettings({
  settings: [
    mode(SvcType.svcAirConditioner, '2', 2),
    temperature('3', 3, hasTargetTemperature),
    speed('8', {
      values: ranged(9),
      text(value, { attrId9Range }) {
        // "0~3" gives 3, so the speeds are shown as words. Without a range this is NaN, and only
        // the value "0" uses words.
        const highest = Number(String(attrId9Range ?? '').split('~')[1])
        const hasWords = value === '0' || [2, 3, 5].includes(highest)
        return hasWords ? airConditionerSpeed(Number(value), highest) : fanSpeed(value, undefined)
      },
      isEnabledIn: (code) => code !== '5',
    }),
  ],
  order: ['2', '8', '3'],
  mode: '2',
  clears: { 3: ['3'], 5: ['3', '8'] },
  childLock: '13',
})

export const heatingUnit = bySettings({
  settings: [
    {
      ...mode(SvcType.svcFanHeatingThermostat, '3', 3),
      // Modes 4 and 5 are left out while attribute 7 is "1".
      values: (record) =>
        listed(3)(record).filter((code) => record.attrId7 !== '1' || !['4', '5'].includes(code)),
    },
    temperature('2', 2, (code) => !!code && code !== '3'),
    speed('4', {
      // Only the first code of the list counts: if it is 1, the speeds run from 1 to 4. A missing
      // list gives NaN and therefore no speeds.
      values: (record) => {
        const lowest = Number(listed(4)(record)[0])
        return Number.isNaN(lowest) ? [] : numbers(lowest, lowest + 3).map(String)
      },
      // Value 4 is passed on as speed 0; the other values keep their number.
      text: (value) => airConditionerSpeed(value === '4' ? 0 : Number(value), 3),
      // This 4 is a mode, not the speed value 4 above.
      isEnabledIn: (code) => code !== '4',
    }),
  ],
  order: ['3', '4', '2'],
  mode: '3',
  clears: { 3: ['2'], 4: ['2', '4'] },
  canLeavePower: true,
})

export const thermostat = bySettings({
  settings: [
    mode(SvcType.svcAmericanThermostat, '2', 5),
    temperature('3', 6, hasTargetTemperature),
  ],
  order: ['2', '3'],
  mode: '2',
  clears: { 3: ['3'] },
})

export const floorHeating = bySettings({
  settings: [temperature('2', 2)],
  order: ['2'],
  childLock: '11',
})

/**
 * Turning on sends command 1 with an empty value, and turning off is a separate command, 2,
 * instead of command 1 with "0".
 */
export const freshAir = bySettings({
  settings: [
    { ...mode(SvcType.svcFreshAirController, '3', 2), isHidden: true },
    speed('4', {
      values: ranged(3),
      text: (value, { attrId3Range }) => fanSpeed(value, attrId3Range),
    }),
  ],
  order: ['3', '4'],
  whenOn: { cmdValue: '' },
  whenOff: { cmdId: '2', cmdValue: '' },
})

/**
 * The mode stays in the form when power is switched off, but the command then sent is just command
 * 1 with "0".
 */
export const purifier = bySettings({
  settings: [
    { ...mode(SvcType.svcAirPurifierDevice, '2', 2), keptWhenOff: true },
    speed('3', { values: ranged(3), text: (value) => fanSpeed(value, undefined) }),
  ],
  order: ['2', '3'],
  whenOff: { cmdId: '1', cmdValue: '0' },
})
