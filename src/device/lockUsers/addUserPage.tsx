import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import {
  leaveFreely,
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
  Pending,
  Section,
  Space,
  Text,
  Type,
  UI,
  useAnswer,
  useBusy,
  useDraft,
} from '@/ui'

import { enrolment, memberName, stamps } from './keys'
import { nobody, ownerFault, OwnerFields, ownerOf } from './ownerFields'
import { bindKey, makePasscode } from './requests'
import { startEnrolment, type LockPageParams } from './userManagerPage'
import { unlimited, ValidityFields, validityFault } from './validityFields'

export interface AddUserParams extends LockPageParams {
  /** False where the key is taught to the lock, `kt` being its kind. */
  canSetPass?: boolean
  kt?: string
}

const LENGTH = 6
const PASSCODE = '1'

const tell = (fault: TextKey) => UI.Toast(lan_str(fault), 3000, false, 'bottom')

/** Gives somebody a way to open the door: a passcode made here, or a key that the lock learns. */
export function AddLockUserPage({ route, navigation }: ScreenProps<'LockUserAdd'>) {
  const { deviceId: devId, epNum: ep, svcId, canSetPass = true, kt = PASSCODE } = route.params
  const lock = { devId, ep }
  const { draft, edit, isEdited } = useDraft({ owner: nobody, pin: '', validity: unlimited })
  const { owner, pin, validity } = draft
  const people = useAnswer(devId, () => loadAllMembers())
  const members = people.answer ?? []
  /** The passcode is at the lock already, and still has to go to its owner. */
  const [made, setMade] = useState<string | number>()
  const [status, setStatus] = useState<TextKey>()
  const [isBusy, run] = useBusy()
  const whenOnTop = useWhenOnTop()
  const replace = useReplacing()
  useLeaveGuard(isEdited && made === undefined)

  /** The new user stands in the list, also where this page wasn't opened from there. */
  const leave = () =>
    whenOnTop(() =>
      leaveFreely(() => {
        const isListBelow = NavigationService.cards().some(
          (card) => card.name === 'LockUserManager',
        )
        if (isListBelow) navigation.goBack()
        else replace('LockUserManager', { deviceId: devId, epNum: ep, svcId })
      }),
    )

  async function addPasscode() {
    let keyId = made
    if (keyId === undefined) {
      const times = stamps(validity.isLimited ? validity : undefined)
      const result = await makePasscode(lock, pin, times)
      if ('error' in result) return setStatus(result.error)
      keyId = result.keyId
      setMade(keyId)
    }
    const isBound = await bindKey(lock, { keyId, type: Number(PASSCODE) }, ownerOf(owner))
    if (!isBound) return setStatus('device_lock_code_unowned')
    leave()
  }

  async function save() {
    const fault =
      (canSetPass && ownerFault(owner, members.map(memberName))) || validityFault(validity)
    if (fault) return tell(fault)
    if (canSetPass) {
      setStatus(undefined)
      await UI.Loading.during(addPasscode, lan_str('device_lock_set_ing'))
    } else {
      const times = validity.isLimited ? validity : undefined
      if (await startEnrolment(lock, enrolment('temporary', kt, times))) leave()
    }
  }

  const isComplete =
    !canSetPass ||
    (pin.length === LENGTH &&
      !!(owner.isGuest ? owner.nick.trim() : owner.uid) &&
      (!validity.isLimited || !!(validity.firstDay && validity.lastDay)))
  const isMade = made !== undefined

  return (
    <Page
      title={lan_str('device_lock_add_user')}
      end={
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
              onChange={(changed) => edit({ owner: changed })}
            />
            {!owner.isGuest && <Pending {...people} />}
          </Section>
          <Section title={lan_str('log_in_password')}>
            <View style={styles.field}>
              <PasswordField
                aria-label={lan_str('log_in_password')}
                placeholder={lan_str('device_lock_enter_pasword')}
                inputMode="numeric"
                autoComplete="off"
                editable={!isMade}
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
        disabled={isMade}
        onChange={(change) => edit({ validity: { ...validity, ...change } })}
      />
    </Page>
  )
}

const styles = StyleSheet.create({
  field: { paddingHorizontal: Space.l, paddingBottom: Space.m },
  status: { ...Type.body, marginTop: Space.s, color: Colors.red },
})
