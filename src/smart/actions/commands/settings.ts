import { type SvcRecord } from '@/app/store'
import { type CommandItem } from '@/app/tasks/types'
import { lan_str } from '@/i18n'

import { sentCommands, type ActionType, type Command, type SettingsType } from './actionType'

/*
 * Actions of devices that are set by several commands together: power, and the settings that apply
 * while they are on.
 */

/** Form state of an action. Undefined values are left unchanged when the task runs. */
export interface Form {
  isOn?: boolean
  childLock?: boolean
  values: Partial<Record<string, string>>
}

const POWER = '1'
const flag = (isOn: boolean) => (isOn ? '1' : '0')

export const hasChildLock = ({ childLock }: SettingsType, record: SvcRecord) =>
  !!childLock && record.attrId14Range !== undefined

/** Whether the commands turn the device on. Undefined if they leave power unchanged. */
function powerOf({ settings, whenOff }: SettingsType, items: CommandItem[]) {
  const power = items.findLast(({ cmdId }) => cmdId === POWER || cmdId === whenOff?.cmdId)
  if (power) {
    const hasOwnOff = !!whenOff && whenOff.cmdId !== POWER
    return hasOwnOff ? power.cmdId === POWER : power.cmdValue === '1'
  }
  const goesOn = settings.some(
    (setting) => setting.switchesOn && items.some(({ cmdId }) => cmdId === setting.cmdId),
  )
  return goesOn || undefined
}

/** Form state for a stored action; for a new one, power is off. */
export function formOf(type: SettingsType, command: Command): Form {
  const items = sentCommands(command)
  const find = (wanted?: string) => items.findLast(({ cmdId }) => cmdId === wanted)?.cmdValue
  const values = Object.fromEntries(
    type.settings.flatMap(({ cmdId }) => {
      const value = find(cmdId)
      return value === undefined ? [] : [[cmdId, value]]
    }),
  )
  const isOn = items.length ? powerOf(type, items) : false
  const lock = find(type.childLock)
  return {
    ...(isOn !== undefined && { isOn }),
    ...(lock !== undefined && { childLock: lock === '1' }),
    values,
  }
}

/**
 * Converts the form state to a command. The command is empty if the form leaves everything
 * unchanged.
 */
export function commandOfForm(type: SettingsType, { isOn, childLock, values }: Form): Command {
  const { order, whenOn, whenOff } = type
  if (isOn === false && whenOff) return whenOff
  const item = (cmdId: string, value: string | undefined): CommandItem[] =>
    value === undefined ? [] : [{ cmdId, cmdValue: value }]
  const power = isOn === undefined ? undefined : flag(isOn)
  const cmdValue = whenOn && isOn ? whenOn.cmdValue : power
  const cmdValueList = [
    ...item(POWER, cmdValue),
    ...(isOn === false ? [] : order.flatMap((cmdId) => item(cmdId, values[cmdId]))),
    ...item(type.childLock ?? '', childLock === undefined ? undefined : flag(childLock)),
  ]
  return cmdValueList.length ? { cmdId: POWER, cmdValue: cmdValue ?? '0', cmdValueList } : {}
}

/** Text of an action, such as "Open Cooling 26℃ Low wind". */
function describeSettings(type: SettingsType, command: Command, record: SvcRecord) {
  const { isOn, childLock, values } = formOf(type, command)
  const power = isOn === undefined ? '' : lan_str(isOn ? 'smart_opend_2' : 'smart_closed_2')
  const bySetting = [...type.settings]
    .sort((a, b) => Number(a.cmdId) - Number(b.cmdId))
    .map(({ cmdId, text }) => (values[cmdId] === undefined ? '' : text(values[cmdId], record)))
  const lock =
    childLock !== undefined &&
    `${lan_str('device_child_lock')}: ${lan_str(childLock ? 'device_curtain_open' : 'device_curtain_close')}`
  return [power, ...(isOn === false ? [] : bySetting), lock].filter(Boolean).join(' ')
}

export const bySettings = (type: SettingsType): ActionType => ({
  settings: type,
  supportsList: true,
  describe: (command, record) => describeSettings(type, command, record),
  initialCommand: (command) =>
    command.cmdId ? command : commandOfForm(type, formOf(type, command)),
})
