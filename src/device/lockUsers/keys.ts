import { type ImageSourcePropType } from 'react-native'

import { type HouseMember } from '@/app/store'
import { isFilled } from '@/app/store/values'
import { lan_str, type TextKey } from '@/i18n'
import { ImageRegistry } from '@/ui'

/** Somebody of the house by his id, or a name that was made up for this lock. */
export interface KeyOwner {
  userId: string
  nick: string
}

export const member = (userId: string): KeyOwner => ({ userId, nick: '' })
export const guest = (nick: string): KeyOwner => ({ userId: '', nick })

/** One line of the table that the lock keeps. */
export interface LockKey extends KeyOwner {
  /** Goes back to the lock as it came. */
  keyId: string | number
  type: string
  /** Runs when this key's owner opens the door. */
  sceneId?: string
  /** How often it can be used. */
  count?: number | string
  /** Since when it works, if it does so for some time only. */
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
  /** His id in the house; empty for a name that only the lock knows. */
  userId: string
  /** Empty for who has left the house, while his keys still open the door. */
  name: string
  avatar?: string
  sceneId?: string
  /** Each still says whose it is to the lock: a made-up name may be that of somebody in the house. */
  keys: LockKey[]
}

export const shownName = ({ name }: LockUser) => name || lan_str('device_is_delete')

export const isOneTime = ({ count }: LockKey) => Number(count) === 1

/** Who has which keys, in the order of the lock's table, and the keys that nobody owns. */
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
    /** How many work for some time only; a lock has room for so many. */
    timed: table.filter(({ active }) => isFilled(active)).length,
  }
}

/** From a day and time to another: "2025-03-04" and "08:30". */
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

/** The moments between which a passcode works, as the lock writes them. */
export const stamps = (validity?: Validity) => {
  if (!validity) return { active: '20200101000001', dead: '20990101235959' }
  const { firstDay, lastDay, from, until } = validity
  return { active: `${digits(firstDay + from)}01`, dead: `${digits(lastDay + until)}59` }
}

/** What a key lets its owner do at the lock. */
export const roles = { administrator: '1', ordinary: '2', temporary: '3' } as const
export type Role = keyof typeof roles

/** Kinds of keys that are taught to the lock; it numbers them otherwise than those it has. */
export const enrolled = { passcode: '1', fingerprint: '2', card: '3' } as const
export type Enrolled = keyof typeof enrolled

/** Has the lock wait for a new finger, card or code. */
export function enrolment(role: Role, kind: string, validity = always) {
  const { firstDay, lastDay, from, until } = validity
  const time = [digits(firstDay), digits(lastDay), `${digits(from)}01${digits(until)}59`]
  return [roles[role], kind, ...(role === 'temporary' ? time : [])].join()
}
