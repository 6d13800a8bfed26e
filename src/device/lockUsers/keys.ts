import { type ImageSourcePropType } from 'react-native'

import { type HouseMember } from '@/app/store'
import { isFilled } from '@/app/store/values'
import { lan_str, type TextKey } from '@/i18n'
import { ImageRegistry } from '@/ui'

/**
 * Owner of a key, such as a passcode or card: a member of the house (`userId`), or a guest, whose
 * name (`nick`) is stored only in the lock.
 */
export interface KeyOwner {
  userId: string
  nick: string
}

export const member = (userId: string): KeyOwner => ({ userId, nick: '' })
export const guest = (nick: string): KeyOwner => ({ userId: '', nick })

/**
 * Key of a lock: a passcode, card, fingerprint and so on. The lock stores a list of its keys, which
 * is called `table` in the code.
 */
export interface LockKey extends KeyOwner {
  /** Id from the lock, a number or a string, which is sent back to the lock unchanged. */
  keyId: string | number
  type: string
  /** Scene that runs when the owner opens the door with this key. */
  sceneId?: string
  /** Number of times that the key can be used. */
  count?: number | string
  /** Start of the validity period, if it is limited. */
  active?: string
}

const { deviceIcon } = ImageRegistry

const kinds: Partial<Record<string, { name: TextKey; picture(): ImageSourcePropType }>> = {
  1: { name: 'log_in_password', picture: () => deviceIcon.icon_lock_key_pass },
  2: { name: 'device_lock_card', picture: () => deviceIcon.icon_lock_key_card },
  3: { name: 'device_lock_fingerprint', picture: () => deviceIcon.icon_lock_key_finger },
  4: { name: 'device_lock_faceID', picture: () => deviceIcon.icon_lock_key_face },
  5: { name: 'device_lock_Palmprint', picture: () => deviceIcon.icon_lock_key_frictionRidge },
  6: { name: 'device_lock_DigitalVein', picture: () => deviceIcon.icon_lock_key_finger },
}

export const keyPicture = (type: string) => kinds[type]?.picture()

export function keyName({ keyId, type }: LockKey) {
  const kind = kinds[type]
  const name = `${lan_str('device_lock_user_key')}${keyId}`
  return kind ? `${name} (${lan_str(kind.name)})` : name
}

export const memberName = ({ houseNickname, username }: HouseMember) => houseNickname || username

export interface LockUser {
  /** Id of the house member; empty for a guest, whose name only the lock knows. */
  userId: string
  /** Empty for a former member of the house whose keys still open the door. */
  name: string
  avatar?: string
  sceneId?: string
  /**
   * Keys of this user. The `userId` and `nick` of a key can differ from those of the user: a guest
   * with the same name as a house member is listed under that member.
   */
  keys: LockKey[]
}

export const shownName = ({ name }: LockUser) => name || lan_str('device_is_delete')

export const isOneTime = ({ count }: LockKey) => Number(count) === 1

/**
 * Groups the keys of a lock by owner. `unknown` contains the keys without an owner, except one-time
 * passcodes.
 */
export function groupKeysByOwner(table: LockKey[], members: HouseMember[]) {
  const users: LockUser[] = []
  for (const key of table) {
    if (!key.userId && !key.nick) continue
    const person = members.find(({ uid }) => uid === key.userId)
    const name = key.userId ? (person ? memberName(person) : '') : key.nick
    const known = users.find((user) =>
      key.userId ? user.userId === key.userId : user.name === name,
    )
    if (known) known.keys.push(key)
    else
      users.push({
        userId: key.userId,
        name,
        avatar: person?.avatar,
        sceneId: key.sceneId,
        keys: [key],
      })
  }
  return {
    users,
    unknown: table.filter((key) => !key.userId && !key.nick && !isOneTime(key)),
    /** Number of keys with a limited validity: the lock has room for only a few of them. */
    timed: table.filter(({ active }) => isFilled(active)).length,
  }
}

/** Validity period of a key, with days such as "2025-03-04" and times such as "08:30". */
export interface Validity {
  firstDay: string
  lastDay: string
  from: string
  until: string
}

const digits = (text: string) => text.replace(/\D/g, '')

const always: Validity = {
  firstDay: '2020-01-01',
  lastDay: '2099-01-01',
  from: '00:00',
  until: '23:59',
}

export const isInOrder = ({ firstDay, lastDay, from, until }: Validity) =>
  firstDay + from < lastDay + until

/** Start and end of a passcode's validity in the lock's format, such as "20250304083001". */
export const stamps = (validity?: Validity) => {
  if (!validity) return { active: '20200101000001', dead: '20990101235959' }
  const { firstDay, lastDay, from, until } = validity
  return { active: `${digits(firstDay + from)}01`, dead: `${digits(lastDay + until)}59` }
}

/** Codes of the roles, which determine what the owner of a key may do at the lock. */
export const roles = { administrator: '1', ordinary: '2', temporary: '3' } as const
export type Role = keyof typeof roles

/** Types of keys that can be enrolled at the lock. These codes differ from those in `LockKey.type`. */
export const enrolled = { passcode: '1', fingerprint: '2', card: '3' } as const
export type Enrolled = keyof typeof enrolled

/** Command value that starts the enrolment of a new fingerprint, card or passcode. */
export function enrolment(role: Role, kind: string, validity = always) {
  const { firstDay, lastDay, from, until } = validity
  const time = [digits(firstDay), digits(lastDay), `${digits(from)}01${digits(until)}59`]
  return [roles[role], kind, ...(role === 'temporary' ? time : [])].join()
}
