import { type HouseMember } from '@/app/store'
import { SvcType, type SvcId } from '@/app/store/svcType'
import { type DeviceCondition } from '@/app/tasks/types'
import { lan_str, limitText, withUnit } from '@/i18n'

import { conditionTable, armingTable, type Limit } from './conditions'

export const LOCK_USER = '22'

/** Armed modes of the house in which an alarm can trigger a routine. */
export const securityChoices = [
  { attrValue: '2', text: 'home_security_other_1' },
  { attrValue: '3', text: 'home_security_other_2' },
] as const

/**
 * Name of a lock user. `user` is the id of a house member, or already a name if only the lock knows
 * this user.
 */
export function lockUserName(user: string, members: HouseMember[], unknown = user) {
  const member = members.find(({ uid }) => uid === user)
  return member ? member.houseNickname || member.username : unknown
}

export const thresholdText = ({ unit, quantity, above }: Limit, attrId: string, value: string) =>
  limitText(attrId === above ? 'above' : 'below', withUnit(value, unit), {
    of: quantity,
    isSpaced: !quantity,
  })

/** Text of a condition; empty for one that this app doesn't know. */
export function triggerConditionText(
  { svcId, attrId, attrValue }: Pick<DeviceCondition, 'svcId' | 'attrId' | 'attrValue'>,
  members: HouseMember[] = [],
  /** Shown in place of a user who is no longer a member of the house. */
  unknownUser?: string,
): string {
  if (svcId === SvcType.svcGateway) {
    const found = securityChoices.find((one) => one.attrValue === attrValue)
    return attrId === '28' && found ? lan_str(found.text) : ''
  }
  if (svcId === SvcType.svcSmartLock && (attrId === '1' || attrId === LOCK_USER)) {
    const user = lockUserName(attrValue, members, unknownUser)
    const name = attrId === '1' ? lan_str('smart_lock_people_all') : user
    return lan_str('smart_lock_opened_by', { name })
  }

  const type = conditionTable[svcId as SvcId] ?? {}
  const { choices: own = [], legacyChoices = [], measured = [] } = type
  if (type.isBinary) return lan_str(own[attrValue === '1' ? 0 : 1]!.text)
  const choices = [
    ...own,
    ...legacyChoices,
    ...(svcId === SvcType.svcSceneBtn ? (armingTable[svcId]?.choices ?? []) : []),
  ]
  for (const { grades, limit } of measured) {
    if (limit && [limit.above, limit.below].includes(attrId)) {
      return thresholdText(limit, attrId, attrValue)
    }
    const grade = grades?.attrId === attrId && grades.names[Number(attrValue) - 1]
    if (grade) return lan_str(grade)
  }
  // Fallback for devices with a single condition, as older versions of the app have saved it with
  // other attributes.
  const only = choices.length === 1 ? choices[0] : undefined
  const choice = choices.find((one) => one.attrId === attrId && one.attrValue === attrValue) ?? only
  return choice ? lan_str(choice.text, { name: choice.name ?? '' }) : ''
}
