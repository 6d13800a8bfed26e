/*
 * Converts a stored range hood command to a `Hood` state and back, and turns such a command into
 * text. `hoodOf` reads the fan mode and the light from the items of a command, and `commandOfHood`
 * builds a command from them, so both must use the same ids and values. `describe` reads through
 * `hoodOf` too.
 */
import { type CommandItem } from '@/app/tasks/types'
import { lan_str, type TextKey } from '@/i18n'

import { sentCommands, type ActionType, type Command } from './actionType'

export const fanModes: (CommandItem & { label: TextKey })[] = [
  { label: 'jd_grease_pump_mode_ordinary', cmdId: '4', cmdValue: '2' },
  { label: 'jd_grease_pump_mode_strong', cmdId: '4', cmdValue: '4' },
  { label: 'jd_grease_pump_mode_high', cmdId: '4', cmdValue: '5' },
  { label: 'device_close', cmdId: '2', cmdValue: '' },
]

const POWER = '1'
const LIGHT = '3'

export interface Hood {
  fan?: CommandItem
  /** Undefined if the task leaves the light unchanged. */
  isLit?: boolean
}

/**
 * For id '2' the value is ignored; for id '4' it must match too, so '4' with '5' finds the high
 * mode and '4' with '3' finds nothing.
 */
const fanOf = ({ cmdId, cmdValue }: CommandItem) =>
  fanModes.find((mode) => mode.cmdId === cmdId && (cmdId === '2' || mode.cmdValue === cmdValue))

/**
 * If several items set the fan or the light, the last one wins. Without a light item, `isLit` is
 * left out.
 */
export function hoodOf(command: Command): Hood {
  const items = sentCommands(command)
  const light = items.findLast((item) => item.cmdId === LIGHT)
  return {
    fan: items.map(fanOf).findLast(Boolean),
    ...(light && { isLit: light.cmdValue === '1' }),
  }
}

/**
 * Example: fan '4'/'2' with `isLit` true gives '4'/'2' at the top level and the list '1'/'',
 * '4'/'2', '3'/'1'. A light alone is sent without the power item, and an empty state gives an
 * empty command.
 */
export function commandOfHood({ fan, isLit }: Hood): Command {
  const light = isLit === undefined ? [] : [{ cmdId: LIGHT, cmdValue: isLit ? '1' : '0' }]
  if (!fan) return light[0] ? { ...light[0], cmdValueList: light } : {}
  const { cmdId, cmdValue } = fan
  const powerOn = { cmdId: POWER, cmdValue: '' }
  return { cmdId, cmdValue, cmdValueList: [powerOn, { cmdId, cmdValue }, ...light] }
}

export const rangeHood: ActionType = {
  panel: 'rangeHood',
  supportsList: true,
  describe(command) {
    const { fan, isLit } = hoodOf(command)
    if (!fan && isLit === undefined)
      return sentCommands(command).some(({ cmdId }) => cmdId === POWER)
        ? lan_str('smart_opend_2')
        : ''
    const label = fan && fanOf(fan)?.label
    const light = isLit ? 'jd_grease_pump_light_open' : 'jd_grease_pump_light_off'
    return [label && lan_str(label), isLit !== undefined && lan_str(light)]
      .filter(Boolean)
      .join(' ')
  },
}
