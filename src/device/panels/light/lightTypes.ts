import { type RouteName } from '@/app/navigation'
import { type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { isFilled, wholeNumber } from '@/app/store/values'
import { type TextKey } from '@/i18n'
import { clamp } from '@/ui/sliders/bounds'

import { type PanelCommand } from '../../commands'

import { rgbOf } from './colours'

/** What differs between lights. Numbers are attribute ids, `command` texts command ids. */
export interface LightType {
  brightness?: {
    attribute: number
    command: string
    /** What the device counts up to. */
    most: number
    /** In %, while the device tells none. */
    unknown: number
    /** The dial at 0 switches the light off. */
    offAtZero?: boolean
  }
  /** What is picked in the middle of the dial. */
  disc?: 'colour' | 'warmth'
  /** The dial takes the light's own colour, as far as the light has one. */
  dialColor?(colour: string): string
  modes: {
    list: number
    current: number
    /** Names of the modes that the light came with, by id. */
    names: Record<string, TextKey>
    /** A built-in name counts even where the mode has another. */
    fixedNames?: boolean
    /** The light takes new modes only where it lists this command. */
    needs?: string
    addRoute: RouteName
    listRoute: RouteName
  }
}

const names = (...keys: (TextKey | undefined)[]) =>
  Object.fromEntries(keys.flatMap((key, index) => (key ? [[index + 1, key]] : [])))

const DIMMER: LightType = {
  brightness: { attribute: 2, command: '4', most: 100, unknown: 1, offAtZero: true },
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
  brightness: { attribute: 2, command: '4', most: 255, unknown: 1, offAtZero: true },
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
    brightness: { attribute: 9, command: '16', most: 100, unknown: 0 },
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

/** In %; 0 while the light is off. */
export function percentOf(record: SvcRecord | undefined, { brightness }: LightType) {
  if (!brightness || record?.attrId1 === '0') return 0
  const level = record?.[`attrId${brightness.attribute}`]
  if (!isFilled(level)) return brightness.unknown
  return clamp(Math.ceil((100 * wholeNumber(level)) / brightness.most), 0, 100)
}

/** The level as the device counts it, rounded so that it comes back as the same percentage. */
export function brightnessCommand(percent: number, { brightness }: LightType): PanelCommand {
  const { command = '', most = 100 } = brightness ?? {}
  return { cmdId: command, cmdValue: String(Math.floor((most * clamp(percent, 0, 100)) / 100)) }
}

/** What the dial sends: some lights are switched off by it. */
export const dialCommand = (percent: number, type: LightType): PanelCommand =>
  percent === 0 && type.brightness?.offAtZero ? { cmdId: '2' } : brightnessCommand(percent, type)

/** What a light tells once it has taken one of these commands. */
export function stateAfter({ cmdValue }: PanelCommand, { brightness }: LightType) {
  if (cmdValue === undefined) return { attrId1: '0' }
  const level = { [`attrId${brightness?.attribute}`]: cmdValue }
  return cmdValue === '0' ? level : { attrId1: '1', ...level }
}
