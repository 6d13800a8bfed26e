/*
 * Lists the users of one lock with the kinds of their keys and, below them, the keys without an
 * owner. One query supplies everything, and its refetch is handed down as the change callback, so
 * an action reloads the list instead of patching it. The page stores only the tapped user and
 * looks that user up again in the newest data on each render; the sheet gets the result. Adding a
 * key either opens another page or starts an enrolment at the lock, depending on attribute 21 and
 * the chosen role.
 */
import { useEffect, useRef, useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { NO_ANSWER } from '@/app/gateway/requests'
import { NavigationService, type ScreenProps } from '@/app/navigation'
import { GONE } from '@/app/saving/saveEntry'
import { useService, type HouseMember } from '@/app/store'
import { attribute, supportsCommands } from '@/app/store/record'
import { lan_str } from '@/i18n'
import {
  Colors,
  EmptyState,
  HeaderButton,
  ImageRegistry,
  Page,
  QueryState,
  Row,
  RowArrow,
  RowIcon,
  RowText,
  Section,
  Space,
  SwipeRow,
  Text,
  Type,
  UI,
  useBusy,
  type ModalControl,
} from '@/ui'

import { showRequestFailed, showUnchanged } from '../commands'
import { type Lock } from '../lock/askLock'

import { askNewKey } from './askNewKey'
import { askOwner } from './askOwner'
import {
  enrolled,
  enrolment,
  keyName,
  keyPicture,
  shownName,
  type LockKey,
  type LockUser,
} from './keys'
import { bindKey, deleteKey, enrol, readKeys } from './requests'
import { useLockUsers } from './useLockUsers'
import { UserSheet } from './userSheet'

/**
 * On this page, deviceId and epNum select the record and the lock, while svcId is only passed on
 * to the pages opened from here.
 */
export interface LockPageParams {
  deviceId: string
  epNum: number
  svcId: string
}

/**
 * Value of attribute 21 with which adding starts by asking for the kind and role of the key.
 */
const ENROLS = '2'
/**
 * A guest has no userId, so the name stands in for it. The id of a guest therefore changes with a
 * rename, while that of a member doesn't.
 */
const idOf = ({ userId, name }: LockUser) => userId || name

/**
 * Finds the selected user again after a refetch. A guest who was renamed in the meantime is found
 * by the id of one of their keys.
 */
const findSameUser = (users: LockUser[], chosen: LockUser) =>
  users.find((one) => idOf(one) === idOf(chosen)) ??
  users.find(
    (one) =>
      !one.userId &&
      !chosen.userId &&
      one.keys.some(({ keyId }) => chosen.keys.some((key) => String(key.keyId) === String(keyId))),
  )

/**
 * Whether the lock can store another key with a limited validity. `timed` is the number of such
 * keys that it has, and `limit` the maximum; `limit` is empty if the lock doesn't support them.
 */
const hasRoom = (limit: string, timed: number | undefined) =>
  limit.trim() !== '' && (timed === undefined || timed < Number(limit))

/**
 * Starts an enrolment and tells the user to continue at the lock; shows an error if the lock
 * doesn't accept it.
 */
export async function startEnrolment(...args: Parameters<typeof enrol>) {
  // The loading indicator covers the request alone and ends before either message appears.
  const isWaiting = await UI.Loading.during(() => enrol(...args))
  if (isWaiting)
    await UI.alert('', lan_str('app_set_door_lock'), { confirmLabelText: lan_str('house_i_konw') })
  else showRequestFailed()
  // Returned only once the alert has been awaited, so a caller that refetches on success does so
  // after that.
  return isWaiting
}

/**
 * `members` are offered as possible owners; `users` are needed for the names already taken.
 */
interface UnknownKeysProps {
  keys: LockKey[]
  lock: Lock
  house: { users: LockUser[]; members: HouseMember[] }
  canDelete: boolean
  onChange(): void
}

/** Section with the keys that have no owner: the user can assign or delete each of them. */
function UnknownKeys({ keys, lock, house, canDelete, onChange }: UnknownKeysProps) {
  const { users, members } = house
  const [, run] = useBusy()

  async function bind(key: LockKey) {
    // Only names of members count as used: a guest yields an empty list, which flatMap drops. With
    // a member Ann and a guest Bob the result is ['Ann'], so Bob isn't reported as taken.
    const memberNames = users.flatMap(({ userId, name }) => (userId ? name : []))
    const owner = await askOwner({ members, usedNames: memberNames })
    // Without an owner nothing has been sent, so there is nothing to reload either.
    if (!owner) return
    const isBound = await UI.Loading.during(() => bindKey(lock, key, owner))
    if (!isBound) {
      // The failure alone doesn't tell why, so the table is read again. If it loads without this
      // key, the message is GONE. If the key is still there, or the table can't be read, it is
      // NO_ANSWER. Ids are compared as strings so that 7 and '7' match.
      const table = await readKeys(lock)
      const isGone = table && !table.some(({ keyId }) => String(keyId) === String(key.keyId))
      showUnchanged(isGone ? GONE : NO_ANSWER)
    }
    // Also runs after a failure, so that a key that has disappeared from the lock leaves the list.
    onChange()
  }

  async function remove(key: LockKey) {
    const isSure = await UI.confirm({
      title: lan_str('device_lock_delete_password_key'),
      bodyText: lan_str('device_lock_delete_hint'),
    })
    if (!isSure) return
    const deleting = lan_str('device_lock_delete_user_ing')
    // Unlike bindKey, deleteKey gives a truthy result on failure: the language key of the message
    // to show.
    const error = await UI.Loading.during(() => deleteKey(lock, key), deleting)
    if (error) UI.Toast(lan_str(error), 3000, false, 'bottom')
    onChange()
  }

  return (
    <Section title={lan_str('device_lock_unknown_key')}>
      {keys.map((key) => (
        <SwipeRow
          key={key.keyId}
          name={keyName(key)}
          enabled={canDelete}
          actions={[
            {
              label: lan_str('message_delete'),
              onPress: () => void run(() => remove(key)),
            },
          ]}
        >
          <Row style={styles.key} onPress={() => void run(() => bind(key))}>
            <RowIcon source={keyPicture(key.type)} />
            <RowText>{keyName(key)}</RowText>
            <Text style={styles.bind}>{lan_str('device_lock_bind_user_button')}</Text>
          </Row>
        </SwipeRow>
      ))}
    </Section>
  )
}

/** Page with the people who can open a door, and their keys. */
export function LockUserManagerPage({ route, navigation }: ScreenProps<'LockUserManager'>) {
  const { deviceId: devId, epNum: ep, svcId } = route.params
  // This object is new on every render. useLockUsers takes devId and ep out of it, so its event
  // listener is registered again only when one of those values changes.
  const lock = { devId, ep }
  const record = useService(devId, ep)
  const query = useLockUsers(lock)
  const { data: house, refetch } = query
  const { users = [], unknown = [] } = house ?? {}
  const [, run] = useBusy()
  const [chosen, setChosen] = useState<LockUser>()
  const sheet = useRef<ModalControl>(null)
  // `chosen` stays as it was when tapped; `user` is its current version. If guest Ann with key 7
  // is renamed to Eve, the id 'Ann' finds nobody, but key 7 leads to Eve's entry. The sheet then
  // shows Eve, while its userKey remains 'Ann'.
  const user = chosen && findSameUser(users, chosen)

  // Close the sheet if its user no longer exists, because the user's only remaining key was removed
  // on this phone or another one.
  useEffect(() => {
    // Also runs after the first render, when nobody has been chosen yet.
    if (!user) sheet.current?.close()
  }, [user])

  const enrols = attribute(record, 21) === ENROLS
  // The limit matters only if attribute 21 doesn't select enrolment. With a limit of '10', 9 such
  // keys leave room and 10 don't. Until the house has loaded, the number is undefined and any
  // limit that isn't blank passes.
  const canAdd = record && (enrols || hasRoom(attribute(record, 20), house?.timed))

  async function add() {
    // Checked before anything else, so a '0' in attribute 19 stops both ways of adding a key.
    if (attribute(record, 19) === '0')
      return UI.Toast(lan_str('device_lock_open_password'), 3000, false, 'center')
    const params = { deviceId: devId, epNum: ep, svcId }
    // No refetch is needed after navigating: useLockUsers does it when this page gets the focus
    // back.
    if (!enrols) return NavigationService.navigate('LockUserAdd', params)
    const key = await askNewKey()
    if (!key) return
    const kt = enrolled[key.kind]
    // A temporary key is set up on the next page, which gets its kind as `kt`. For other roles the
    // lock is asked to enrol right away, and the list is reloaded only if it accepts.
    if (key.role === 'temporary')
      NavigationService.navigate('LockUserAdd', { ...params, kt, canSetPass: false })
    else if (await startEnrolment(lock, enrolment(key.role, kt))) refetch()
  }

  return (
    <Page
      title={lan_str('device_lock_user_management')}
      headerEnd={
        canAdd && (
          <HeaderButton label={lan_str('house_add')} onPress={() => void run(async () => add())} />
        )
      }
      contentStyle={styles.content}
    >
      <QueryState {...query} />
      {house && (
        <>
          <Section title={lan_str('device_lock_user_list')}>
            {users.map((one) => (
              <Row
                key={idOf(one)}
                onPress={() => {
                  // The sheet takes its content from `chosen`, so this has to be set together with
                  // opening it.
                  setChosen(one)
                  sheet.current?.open()
                }}
              >
                <Avatar user={one} />
                <RowText lines={2}>{shownName(one)}</RowText>
                <View style={styles.kinds}>
                  {[...new Set(one.keys.map(({ type }) => type))].map((type) => (
                    <Image key={type} source={keyPicture(type)} style={styles.kind} />
                  ))}
                </View>
                <RowArrow />
              </Row>
            ))}
            {!users.length && (
              <EmptyState
                picture={ImageRegistry.deviceIcon.icon_notDevice}
                text={lan_str('device_lock_bind_user')}
              />
            )}
          </Section>
          {!!unknown.length && (
            <UnknownKeys
              keys={unknown}
              lock={lock}
              house={house}
              canDelete={!!record && supportsCommands('7')(record)}
              onChange={refetch}
            />
          )}
        </>
      )}
      <UserSheet
        ref={sheet}
        lock={lock}
        user={user}
        userKey={chosen && idOf(chosen)}
        usedNames={users.flatMap((one) => (one === user ? [] : one.name))}
        onChange={refetch}
        onScene={() => {
          // The user can be missing after a refetch, and the code below needs one.
          if (!user) return
          const { sceneId, keys } = user
          // The first key stands for the user on the scene page. The assertion relies on a listed
          // user having at least one key.
          const { userId, nick, keyId } = keys[0]!
          // Reopens the sheet once on return from the scene page. The listener removes itself
          // first; otherwise every later focus would open the sheet again.
          const comesBack = navigation.addListener('focus', () => {
            comesBack()
            sheet.current?.open()
          })
          // Navigation is left to the callback of close, so it doesn't start before the sheet
          // calls it.
          sheet.current?.close(() =>
            NavigationService.navigate('LockUserBindScene', {
              devId,
              epNum: ep,
              svcId,
              bindSceneId: sceneId,
              user: { userId, nick, keyId },
            }),
          )
        }}
      />
    </Page>
  )
}

/** Picture of the user, or a placeholder. */
const Avatar = ({ user: { avatar } }: { user: LockUser }) => (
  <Image
    source={avatar ? { uri: avatar } : ImageRegistry.mine.mine_icon_avatar}
    style={styles.avatar}
  />
)

const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  avatar: { width: 36, height: 36, borderRadius: 18 },
  kinds: { flexDirection: 'row', gap: Space.xs },
  kind: { width: 20, height: 20 },
  key: { backgroundColor: Colors.white },
  bind: { ...Type.body, color: Colors.greenText },
})
