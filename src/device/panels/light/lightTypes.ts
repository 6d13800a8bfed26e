import { type RouteName } from '@/app/navigation'
import { type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { isFilled, wholeNumber } from '@/app/store/values'
import { type TextKey } from '@/i18n'
import { clamp } from '@/ui/sliders/bounds'

import { type PanelCommand } from '../../commands'

import { rgbOf } from './colours'

/**
 * Differences between the types of lights. `attribute`, `list` and `current` are attribute ids;
 * `command` is a command id.
 */
export interface LightType {
  brightness?: {
    attribute: number
    command: string
    /** Attribute value at 100 % brightness. */
    max: number
    /** Brightness in % to show until the device has reported one. */
    initial: number
    /** Whether setting the dial to 0 switches the light off. */
    offAtZero?: boolean
  }
  /**
   * Value that the disc in the centre of the dial sets. Without a disc, the centre is a power
   * button.
   */
  disc?: 'colour' | 'warmth'
  /** Colour of the dial, derived from the current colour or warmth of the light. */
  dialColor?(colour: string): string
  modes: {
    list: number
    current: number
    /** Names of the built-in modes, by id. */
    names: Record<string, TextKey>
    /** The built-in name is shown even if the mode has a name of its own. */
    fixedNames?: boolean
    /** Id of the command that a light must support for the user to add or edit modes. */
    needs?: string
    addRoute: RouteName
    listRoute: RouteName
  }
}

const names = (...keys: (TextKey | undefined)[]) =>
  Object.fromEntries(keys.flatMap((key, index) => (key ? [[index + 1, key]] : [])))

const DIMMER: LightType = {
  brightness: { attribute: 2, command: '4', max: 100, initial: 1, offAtZero: true },
  modes: {
    list: 6,
    current: 7,
    names: names(
      'device_0_10v_mode_gradually_up',
      'device_0_10v_mode_gradually_down',
      'device_0_10v_mode_breathe',
    ),
    needs: '7',
    addRoute: 'Dimming_Light_Mode_Edit',
    listRoute: 'Dimming_Mode',
  },
}

const COLOUR_LAMP: LightType = {
  brightness: { attribute: 2, command: '4', max: 255, initial: 1, offAtZero: true },
  modes: {
    list: 4,
    current: 6,
    names: names(
      'device_0_10v_mode_spec_1',
      'device_dimming_mode_1',
      'device_dimming_mode_2',
      'device_dimming_mode_3',
      'device_dimming_mode_4',
      'device_dimming_mode_5',
      'device_dimming_mode_6',
      'device_dimming_mode_7',
      'device_dimming_mode_8',
    ),
    addRoute: 'Dimming_Mode_Edit',
    listRoute: 'Dimming_Mode',
  },
  disc: 'colour',
  dialColor: (colour) => (rgbOf(colour) ? `rgb(${colour})` : 'red'),
}

export const lightTypes = {
  [SvcType.svcDimmingBtn]: DIMMER,
  [SvcType.svcColorLight]: COLOUR_LAMP,
  [SvcType.svcWarmLight]: {
    brightness: COLOUR_LAMP.brightness,
    modes: {
      ...COLOUR_LAMP.modes,
      current: 5,
      names: names(
        undefined,
        'device_dimming_mode_1',
        'device_dimming_mode_2',
        'device_dimming_mode_9',
        'device_dimming_mode_4',
        'device_dimming_mode_3',
        'device_dimming_mode_10',
        'device_dimming_mode_11',
        'device_dimming_mode_12',
      ),
    },
    disc: 'warmth',
    dialColor: (warmth) => (wholeNumber(warmth) >= 128 ? '#C3EAF1' : '#F2DC84'),
  },
  [SvcType.svcWarmLightController]: {
    modes: {
      list: 4,
      current: 5,
      names: {},
      addRoute: 'TherMosrtat_AddMode',
      listRoute: 'Thermostat_Mode',
    },
  },
  [SvcType.svcColorLightController]: {
    brightness: { attribute: 9, command: '16', max: 100, initial: 0 },
    modes: {
      list: 4,
      current: 6,
      names: names('device_0_10v_mode_spec_1'),
      fixedNames: true,
      addRoute: 'Toning_AddMode',
      listRoute: 'Thermostat_Mode',
    },
    disc: 'colour',
  },
} satisfies Record<string, LightType>

export type LightSvcId = keyof typeof lightTypes

export const lightTypeOf = (svcId: string | undefined): LightType =>
  lightTypes[svcId as LightSvcId] ?? DIMMER

/** Brightness in %; 0 while the light is off. */
export function percentOf(record: SvcRecord | undefined, { brightness }: LightType) {
  if (!brightness || record?.attrId1 === '0') return 0
  const level = record?.[`attrId${brightness.attribute}`]
  if (!isFilled(level)) return brightness.initial
  return clamp(Math.ceil((100 * wholeNumber(level)) / brightness.max), 0, 100)
}

/**
 * Command that sets the brightness in the device's own range, rounded so that it is read back as
 * the same percentage.
 */
export function brightnessCommand(percent: number, { brightness }: LightType): PanelCommand {
  const { command = '', max = 100 } = brightness ?? {}
  return { cmdId: command, cmdValue: String(Math.floor((max * clamp(percent, 0, 100)) / 100)) }
}

/** Command for a new value of the dial; for some lights, 0 switches them off. */
export const dialCommand = (percent: number, type: LightType): PanelCommand =>
  percent === 0 && type.brightness?.offAtZero ? { cmdId: '2' } : brightnessCommand(percent, type)

/**
 * Attribute values that a light reports after a command that switches it off or sets its
 * brightness; used as optimistic values.
 */
export function stateAfter({ cmdValue }: PanelCommand, { brightness }: LightType) {
  if (cmdValue === undefined) return { attrId1: '0' }
  const level = { [`attrId${brightness?.attribute}`]: cmdValue }
  return cmdValue === '0' ? level : { attrId1: '1', ...level }
}
