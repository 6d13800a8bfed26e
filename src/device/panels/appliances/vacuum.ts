import { type SvcRecord } from '@/app/store'
import { isFilled } from '@/app/store/values'
import { type TextKey } from '@/i18n'
import { ImageRegistry } from '@/ui'

import { type PanelCommand } from '../../commands'

const { deviceStateImg } = ImageRegistry

export const MOP = '6'

export const vacuumModes: [code: string, name: TextKey][] = [
  ['1', 'device_auto'],
  ['2', 'device_sweeping_focus'],
  ['3', 'device_sweeping_wall'],
  ['4', 'device_sweeping_recharge'],
  ['5', 'device_sweeping_strong'],
  [MOP, 'device_sweeping_mop'],
]

export const workStates: TextKey[] = [
  'device_sweeping_sleep',
  'device_sweeping_standby',
  'device_sweeping_wrok',
  'device_sweeping_go_charge',
  'device_sweeping_charge_1',
  'device_sweeping_charge_2',
]

export const waterLevels: TextKey[] = [
  'device_sweeping_mop_1',
  'device_sweeping_mop_2',
  'device_sweeping_mop_3',
]

/** Command for the next water level; undefined until the robot has reported the current one. */
export function waterCommand({ attrId6 }: SvcRecord): PanelCommand | undefined {
  const level = isFilled(attrId6) ? Number(attrId6) : NaN
  if (!waterLevels[level]) return undefined
  return { cmdId: '6', cmdValue: String((level + 1) % waterLevels.length) }
}

/**
 * Texts for the robot's fault codes: the first entry is for code 1. The numbers in the text keys
 * differ from the fault codes.
 */
const faults: [title: TextKey, hint: TextKey][] = [
  ['device_sweeping_error_1', 'device_sweeping_error_1_hint'],
  ['device_sweeping_error_11', 'device_sweeping_error_11_hint'],
  ['device_sweeping_error_2', 'device_sweeping_error_2_hint'],
  ['device_sweeping_error_3', 'device_sweeping_error_3_hint'],
  ['device_sweeping_error_4', 'device_sweeping_error_4_hint'],
  ['device_sweeping_error_5', 'device_sweeping_error_5_hint'],
  ['device_sweeping_error_7', 'device_sweeping_error_7_hint'],
  ['device_sweeping_error_6', 'device_sweeping_error_6_hint'],
  ['device_sweeping_error_8', 'device_sweeping_error_8_hint'],
  ['device_sweeping_error_9', 'device_sweeping_error_9_hint'],
  ['device_sweeping_error_10', 'device_sweeping_error_10_hint'],
]

export const faultOf = (code: number) => faults[code - 1]

/** Command value for each side of the touch pad. */
export const directions = { top: '1', bottom: '2', left: '3', right: '4' } as const
export type Zone = keyof typeof directions | 'centre'

const isMoving = ({ attrId3 }: SvcRecord) => String(attrId3) === '1'

/**
 * Command for a tap on the pad. The centre starts or pauses the robot; a side steers it while it
 * moves, and otherwise starts automatic cleaning.
 */
export function padCommand(zone: Zone, record: SvcRecord): PanelCommand {
  if (zone === 'centre') return { cmdId: '3', cmdValue: isMoving(record) ? '0' : '1' }
  return isMoving(record)
    ? { cmdId: '4', cmdValue: directions[zone] }
    : { cmdId: '2', cmdValue: '1' }
}

const PLUGGED_IN = '5'

export function padPicture(record: SvcRecord | undefined) {
  if (!record || record.attrId1 !== '1' || record.attrId5 === PLUGGED_IN) {
    return deviceStateImg.sweep_robot_gray_off
  }
  if (!isMoving(record)) return deviceStateImg.sweep_robot_green_off
  const zone = Object.entries(directions).find(([, code]) => code === record.attrId4)?.[0]
  return zone
    ? deviceStateImg[`sweep_robot_${zone as keyof typeof directions}`]
    : deviceStateImg.sweep_robot_green_on
}
