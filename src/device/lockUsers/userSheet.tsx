/*
 * Shows one user of a lock in a modal sheet, where the name, the scene and the keys can be
 * changed. The modal itself is rendered even without a user, which lets the parent open and close
 * it through the ref at any time; only the form inside depends on a user. Renaming, unbinding and
 * clearing the scene send a request and then call onChange, and the new data arrives through the
 * `user` prop. Choosing a scene is left to the parent.
 */
import { type RefObject } from 'react'
import { StyleSheet, View } from 'react-native'

import { useAppSelector } from '@/app/store'
import { setMemberNick } from '@/house'
import { lan_str } from '@/i18n'
import {
  Button,
  Row,
  RowArrow,
  RowIcon,
  RowText,
  RowValue,
  Section,
  Space,
  Text,
  TextField,
  TitledModalBox,
  Type,
  UI,
  useBusy,
  useNameField,
  type ModalControl,
} from '@/ui'

import { showRequestFailed } from '../commands'
import { type Lock } from '../lock/askLock'

import { keyName, keyPicture, shownName, type LockKey, type LockUser } from './keys'
import { LONGEST_NICK } from './ownerFields'
import { clearUserScene, renameGuest, unbindKeys } from './requests'

/**
 * `onChange` asks the parent to reload, and `onScene` to leave for the page where a scene is
 * chosen.
 */
interface UserProps {
  lock: Lock
  user: LockUser
  /** Names of the other users, which can't be used again. */
  usedNames: string[]
  onChange(): void
  onScene(): void
}

interface UserSheetProps extends Omit<UserProps, 'user'> {
  ref: RefObject<ModalControl | null>
  user: LockUser | undefined
  /**
   * React key of the form. It doesn't change when somebody else renames the user, so that what is
   * being typed isn't reset.
   */
  userKey: string | undefined
}

/**
 * Sheet with the details of a user of the lock: name, keys, and the scene that runs when this user
 * opens the door.
 */
export const UserSheet = ({ ref, user, userKey, ...props }: UserSheetProps) => (
  <TitledModalBox ref={ref} needTitle titleStr={user ? shownName(user) : ''} needScroll>
    {user && <UserDetails key={userKey} user={user} {...props} />}
  </TitledModalBox>
)

function UserDetails({ lock, user, usedNames, onChange, onScene }: UserProps) {
  // An empty userId means a guest, which decides how a rename is sent and whether the delete
  // button appears.
  const { userId, name, sceneId, keys } = user
  // Undefined if no scene in the store has this id. The row then shows the text for a deleted
  // scene, as opposed to the one for a user without any scene.
  const scene = useAppSelector(({ devStore }) =>
    devStore.scenelist.find((one) => one.sceneId === sceneId),
  )
  const [, run] = useBusy()

  async function rename(wanted: string) {
    // The match is exact, so 'ann' is accepted next to 'Ann'. A repeated name ends here, with no
    // request and no reload.
    if (usedNames.includes(wanted)) {
      UI.Toast(lan_str('device_lock_name_repeat'), 2000, false, 'bottom')
      return false
    }
    // A member is renamed in the house by userId. A guest is known to the lock only by name, so
    // the request needs both the old name and the new one.
    const isDone = userId
      ? await setMemberNick(userId, wanted)
      : await renameGuest(lock, name, wanted)
    if (!isDone && !userId) showRequestFailed()
    // Reloads after a failure too, so that the sheet shows the name that is really stored.
    onChange()
    return isDone
  }
  const nameField = useNameField(name, rename)

  // Takes a function rather than a promise, so that the request starts only inside `run` and under
  // the loading indicator. A false result shows the error, and the reload follows either way.
  const change = (work: () => Promise<boolean>) =>
    run(async () => {
      if (!(await UI.Loading.during(work))) showRequestFailed()
      onChange()
    })

  async function unbind(key: LockKey) {
    const label = lan_str('device_lock_delete_bind')
    const isSure = await UI.confirm({
      title: label,
      bodyText: lan_str('device_lock_delete_bind_hint'),
      confirmLabelText: label,
    })
    // The confirmation comes before `change`, so cancelling sends nothing and reloads nothing.
    if (isSure) await change(() => unbindKeys(lock, [key]))
  }
  // Removes a guest by unbinding all of their keys in one request: for keys 3 and 8, both go into
  // the same call. Once a reload no longer finds the user, the page closes the sheet.
  async function remove() {
    const label = lan_str('device_lock_delete_user')
    const isSure = await UI.confirm({
      title: label,
      bodyText: lan_str('device_lock_delete_user_hint'),
      confirmLabelText: label,
    })
    if (isSure) await change(() => unbindKeys(lock, keys))
  }

  return (
    <View style={styles.content}>
      {!!name && (
        <View style={styles.inset}>
          <TextField
            {...nameField}
            aria-label={lan_str('device_lock_user_name')}
            placeholder={lan_str('device_input_name')}
            maxLength={LONGEST_NICK}
            hasPencil
          />
        </View>
      )}
      <Section title={lan_str('device_lock_bind_scenes')}>
        <Row onPress={onScene}>
          <RowText>{lan_str('switch_chose_scenes')}</RowText>
          <RowValue isUrgent={!sceneId}>
            {sceneId ? (scene?.name ?? lan_str('device_is_delete')) : lan_str('switch_no_band')}
          </RowValue>
          <RowArrow />
        </Row>
        {!!sceneId && (
          <Row onPress={() => void change(() => clearUserScene(lock, keys[0]!))}>
            <RowText>{lan_str('switch_clear_band')}</RowText>
          </Row>
        )}
      </Section>
      <Section title={lan_str('device_lock_key_list')}>
        {keys.map((key) => (
          <Row
            key={key.keyId}
            label={`${lan_str('device_lock_delete_bind')} ${keyName(key)}`}
            onPress={() => void unbind(key)}
          >
            <RowIcon source={keyPicture(key.type)} />
            <RowText>{keyName(key)}</RowText>
            <Text style={styles.unbind}>{lan_str('device_lock_delete_bind')}</Text>
          </Row>
        ))}
      </Section>
      {!userId && (
        <Button
          danger
          label={lan_str('device_lock_delete_user')}
          style={styles.button}
          onPress={() => void remove()}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  content: { paddingBottom: Space.l },
  inset: { paddingHorizontal: Space.l },
  unbind: Type.body,
  button: { margin: Space.l },
})
