import { type SvcRecord } from '@/app/store'
import { takes } from '@/app/store/record'
import { SvcType } from '@/app/store/svcType'
import { structured, wholeNumber } from '@/app/store/values'
import {
  dimmerWords,
  lightTypeOf,
  lightWords,
  modeName,
  modesOf,
  readDimmerState,
  type DimmerState,
  type LightState,
} from '@/device'
import { lan_str, measure } from '@/i18n'

import { type ActionType, type Choice } from './actionType'

/** The commands that lights share. */
export const Light = {
  on: '1',
  off: '2',
  toggle: '3',
  level: '4',
  mode: '11',
  state: '12',
} as const

/** Lights have moods; some dimmers know none, and no states either. */
export const showsModes = (record: SvcRecord) =>
  record.svcId !== SvcType.svcDimmingBtn || takes('7')(record)

const simple = (label: Choice['label'], cmdId: string): Choice => ({
  label,
  command: { cmdId, cmdValue: '' },
  isChosen: (command) => command.cmdId === cmdId,
})

function modeWords(id: string | undefined, record: SvcRecord): string {
  const type = lightTypeOf(record.svcId)
  if (record[`attrId${type.modes.list}`] === undefined) return lan_str('device_is_delete')
  const mode = modesOf(record, type).find((one) => String(one.id) === id)
  if (!mode) return lan_str('device_0_10v_mode_delete')
  const name = modeName(mode, type)
  const isShow = name === lan_str('device_0_10v_mode_spec_1')
  return isShow ? name : lan_str('device_0_10v_mode_run', { name })
}

interface LightCommands {
  brighter: string
  darker: string
  /** What the light's levels count up to. */
  most: number
  stateWords(state: unknown): string
}

const light = ({ brighter, darker, most, stateWords }: LightCommands): ActionType => ({
  choices: [
    {
      ...simple('smart_opend_2', Light.on),
      isChosen: ({ cmdId }) => cmdId === Light.on || cmdId === Light.state,
      options: 'lightOn',
    },
    simple('smart_closed_2', Light.off),
    { ...simple('smart_switch', Light.toggle), shownIf: takes(Light.toggle) },
    { ...simple('device_audio_and_video_dimming_add', brighter), shownIf: takes(brighter) },
    { ...simple('device_audio_and_video_dimming_reduce', darker), shownIf: takes(brighter) },
  ],
  panel: 'light',
  tell({ cmdId, cmdValue }, record) {
    if (cmdId === Light.mode) return modeWords(cmdValue, record)
    if (cmdId === Light.state) return stateWords(cmdValue)
    if (cmdId !== Light.level) return undefined
    const percent = Math.floor((100 * wholeNumber(cmdValue)) / most)
    return `${lan_str('device_dimming_brightness')} ${measure(percent, '%')}`
  },
})

export const dimmer = light({
  brighter: '14',
  darker: '15',
  most: 100,
  // What can't be read would be told as a new state.
  stateWords: (state) =>
    structured<Partial<DimmerState>>(state)?.type ? dimmerWords(readDimmerState(state)) : '',
})

export const lamp = light({
  brighter: '16',
  darker: '17',
  most: 255,
  stateWords(state) {
    const { light, c, ...rest } = structured<LightState>(state) ?? {}
    // A light that goes on isn't told to be dark.
    return lightWords({ ...rest, light: light || undefined, c: c || undefined })
  },
})
