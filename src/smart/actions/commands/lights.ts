/*
 * Defines the actions of dimmers and lamps, which share their choices and panel but differ in
 * their brightness scale, the commands for brighter and darker, and the format of a custom state.
 * `light` builds both types from these differences. Its `describe` handles modes, states and
 * levels itself and leaves the simple commands to the labels of the choices.
 */
import { type SvcRecord } from '@/app/store'
import { supportsCommands } from '@/app/store/record'
import { SvcType } from '@/app/store/svcType'
import { parseJson, wholeNumber } from '@/app/store/values'
import {
  describeDimmerState,
  lightTypeOf,
  describeLightState,
  modeName,
  modesOf,
  parseDimmerState,
  type DimmerState,
  type LightState,
} from '@/device'
import { lan_str, withUnit } from '@/i18n'

import { type ActionType, type Choice } from './actionType'

/** Commands that all lights have in common. */
export const Light = {
  on: '1',
  off: '2',
  toggle: '3',
  level: '4',
  mode: '11',
  state: '12',
} as const

/** Whether the light has modes and a custom state; some dimmers have neither. */
export const showsModes = (record: SvcRecord) =>
  record.svcId !== SvcType.svcDimmingBtn || supportsCommands('7')(record)

/**
 * Sends an empty value but accepts any stored one, so command 1 with "100" still counts as
 * switching on.
 */
const simple = (label: Choice['label'], cmdId: string): Choice => ({
  label,
  command: { cmdId, cmdValue: '' },
  isChosen: (command) => command.cmdId === cmdId,
})

/**
 * Tells two cases apart: if the record has no mode list at all, the device counts as deleted; if
 * the list lacks the id, only the mode does. With an empty list, mode "3" gives "Mode deleted".
 */
function modeText(id: string | undefined, record: SvcRecord): string {
  const type = lightTypeOf(record.svcId)
  if (record[`attrId${type.modes.list}`] === undefined) return lan_str('device_is_delete')
  // Ids in the list can be numbers, whereas a command stores text, so 3 has to match "3".
  const mode = modesOf(record, type).find((one) => String(one.id) === id)
  if (!mode) return lan_str('device_0_10v_mode_delete')
  const name = modeName(mode, type)
  const isShow = name === lan_str('device_0_10v_mode_spec_1')
  return isShow ? name : lan_str('device_0_10v_mode_run', { name })
}

interface LightCommands {
  brighter: string
  darker: string
  /** Highest brightness level of the light. */
  maxLevel: number
  /**
   * Returns an empty text for an unreadable state. `describeAction` keeps that text, since it
   * falls back on a label only for undefined.
   */
  stateText(state: unknown): string
}

const light = ({ brighter, darker, maxLevel, stateText }: LightCommands): ActionType => ({
  choices: [
    {
      ...simple('smart_opend_2', Light.on),
      // A custom state also turns the light on, so this choice stays selected for it and its panel
      // `lightOn` remains visible.
      isChosen: ({ cmdId }) => cmdId === Light.on || cmdId === Light.state,
      options: 'lightOn',
    },
    simple('smart_closed_2', Light.off),
    { ...simple('smart_switch', Light.toggle), shownIf: supportsCommands(Light.toggle) },
    {
      ...simple('device_audio_and_video_dimming_add', brighter),
      shownIf: supportsCommands(brighter),
    },
    {
      ...simple('device_audio_and_video_dimming_reduce', darker),
      shownIf: supportsCommands(brighter),
    },
  ],
  panel: 'light',
  describe({ cmdId, cmdValue }, record) {
    if (cmdId === Light.mode) return modeText(cmdValue, record)
    if (cmdId === Light.state) return stateText(cmdValue)
    if (cmdId !== Light.level) return undefined
    // Rounds down, so only the highest level reads 100%: of 255, level 128 gives 50% and level 254
    // gives 99%.
    const percent = Math.floor((100 * wholeNumber(cmdValue)) / maxLevel)
    return `${lan_str('device_dimming_brightness')} ${withUnit(percent, '%')}`
  },
})

export const dimmer = light({
  brighter: '14',
  darker: '15',
  maxLevel: 100,
  // No text for an unreadable state: `parseDimmerState` would return default values, and the text
  // would describe those.
  stateText: (state) =>
    parseJson<Partial<DimmerState>>(state)?.type
      ? describeDimmerState(parseDimmerState(state))
      : '',
})

export const lamp = light({
  brighter: '16',
  darker: '17',
  maxLevel: 255,
  stateText(state) {
    // Here `light` is the level in the state and hides the function of that name. An unreadable
    // state becomes an empty object, so no part of it is described.
    const { light, c, ...rest } = parseJson<LightState>(state) ?? {}
    // Leaves out levels of 0 in the text, since a light that is switched on isn't dark.
    return describeLightState({ ...rest, light: light || undefined, c: c || undefined })
  },
})
