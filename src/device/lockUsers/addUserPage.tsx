import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import {
  leaveWithoutPrompt,
  NavigationService,
  useWhenOnTop,
  useLeaveGuard,
  useReplacing,
  type ScreenProps,
} from '@/app/navigation'
import { lan_str, type TextKey } from '@/i18n'
import { loadAllMembers } from '@/house'
import {
  Colors,
  HeaderButton,
  Page,
  PasswordField,
  QueryState,
  Section,
  Space,
  Text,
  Type,
  UI,
  useQuery,
  useBusy,
  useDraft,
} from '@/ui'

import { enrolment, memberName, stamps } from './keys'
import { nobody, ownerError, OwnerFields, ownerOf } from './ownerFields'
import { bindKey, makePasscode } from './requests'
import { startEnrolment, type LockPageParams } from './userManagerPage'
import { unlimited, ValidityFields, validityError } from './validityFields'
import { whileLockStores } from './whileLockStores'

export interface AddUserParams extends LockPageParams {
  /**
   * False for a passcode, fingerprint or card that is enrolled at the lock itself; `kt` is then its
   * type.
   */
  canSetPass?: boolean
  kt?: string
}

const LENGTH = 6
const PASSCODE = '1'

const showError = (error: TextKey) => UI.Toast(lan_str(error), 3000, false, 'bottom')

/**
 * Page to add a way to open the door: a passcode created in the app, or a passcode, fingerprint or
 * card that is enrolled at the lock.
 */
export function AddLockUserPage({ route, navigation }: ScreenProps<'LockUserAdd'>) {
  const { deviceId: devId, epNum: ep, svcId, canSetPass = true, kt = PASSCODE } = route.params
  const lock = { devId, ep }
  const { draft, edit, isEdited } = useDraft({ owner: nobody, pin: '', validity: unlimited })
  const { owner, pin, validity } = draft
  const people = useQuery(devId, () => loadAllMembers())
  const members = people.data ?? []
  /**
   * Id of a passcode that the lock has already stored but that has no owner yet: saving again only
   * assigns the owner.
   */
  const [createdKeyId, setCreatedKeyId] = useState<string | number>()
  const [status, setStatus] = useState<TextKey>()
  const [isBusy, run] = useBusy()
  const whenOnTop = useWhenOnTop()
  const replace = useReplacing()
  // While the lock stores the passcode, there is nothing to discard: leaving doesn't stop the lock.
  useLeaveGuard(isEdited && createdKeyId === undefined && !isBusy)

  /**
   * Returns to the list of users, which then shows the new user. If this page was opened from
   * elsewhere, opens the list instead.
   */
  const openUserList = () =>
    whenOnTop(() =>
      leaveWithoutPrompt(() => {
        const isListBelow = NavigationService.cards().some(
          (card) => card.name === 'LockUserManager',
        )
        if (isListBelow) navigation.goBack()
        else replace('LockUserManager', { deviceId: devId, epNum: ep, svcId })
      }),
    )

  async function addPasscode() {
    let keyId = createdKeyId
    if (keyId === undefined) {
      const times = stamps(validity.isLimited ? validity : undefined)
      const result = await makePasscode(lock, pin, times)
      if ('error' in result) return setStatus(result.error)
      keyId = result.keyId
      setCreatedKeyId(keyId)
    }
    const isBound = await bindKey(lock, { keyId, type: Number(PASSCODE) }, ownerOf(owner))
    if (!isBound) return setStatus('device_lock_code_unowned')
    openUserList()
  }

  async function save() {
    const error =
      (canSetPass && ownerError(owner, members.map(memberName))) || validityError(validity)
    if (error) return showError(error)
    if (canSetPass) {
      setStatus(undefined)
      await whileLockStores(addPasscode, () => setStatus('device_lock_set_ing'))
    } else {
      const times = validity.isLimited ? validity : undefined
      if (await startEnrolment(lock, enrolment('temporary', kt, times))) openUserList()
    }
  }

  const isComplete =
    !canSetPass ||
    (pin.length === LENGTH &&
      !!(owner.isGuest ? owner.nick.trim() : owner.uid) &&
      (!validity.isLimited || !!(validity.firstDay && validity.lastDay)))
  const isMade = createdKeyId !== undefined

  return (
    <Page
      title={lan_str('device_lock_add_user')}
      headerEnd={
        <HeaderButton
          label={lan_str('mine_save')}
          disabled={!isComplete || isBusy}
          onPress={() => void run(save)}
        />
      }
    >
      {canSetPass && (
        <>
          <Section title={lan_str('device_lock_user_name')}>
            <OwnerFields
              members={members}
              owner={owner}
              disabled={isBusy}
              onChange={(changed) => edit({ owner: changed })}
            />
            {!owner.isGuest && <QueryState {...people} />}
          </Section>
          <Section title={lan_str('log_in_password')}>
            <View style={styles.field}>
              <PasswordField
                aria-label={lan_str('log_in_password')}
                placeholder={lan_str('device_lock_enter_pasword')}
                inputMode="numeric"
                // With "off", browsers fill in the account's saved password.
                autoComplete="one-time-code"
                editable={!isMade && !isBusy}
                value={pin}
                onChangeText={(typed) => edit({ pin: typed.replace(/\D/g, '').slice(0, LENGTH) })}
              />
              {status && (
                <Text role="alert" style={styles.status}>
                  {lan_str(status)}
                </Text>
              )}
            </View>
          </Section>
        </>
      )}
      <ValidityFields
        validity={validity}
        disabled={isMade || isBusy}
        onChange={(change) => edit({ validity: { ...validity, ...change } })}
      />
    </Page>
  )
}

const styles = StyleSheet.create({
  field: { paddingHorizontal: Space.l, paddingBottom: Space.m },
  status: { ...Type.body, marginTop: Space.s, color: Colors.red },
})
