/*
 * Asks for lock passcodes on sheets that share one form. A sheet closes with a result when its
 * callback calls `finish`; if the callback returns without doing so, the form stays open, cleared
 * for another try, and shows the returned text key, if any. Except for the plain door passcode,
 * what the user types is first tried at the lock, and the lock's answer decides between these
 * outcomes.
 */
import { Image, StyleSheet, View } from 'react-native'

import { lan_str, type TextKey } from '@/i18n'
import { type BiometryType } from '@/platform/biometrics'
import { askOnSheet, Button, Colors, ImageRegistry, Radius, Space, Text, Type, UI } from '@/ui'

import { provePasscode, type Lock, type LockAnswer } from './askLock'
import { type PasscodePurpose } from './savedPasscodes'
import { PasscodeForm } from './passcodeForm'

const titles: Record<PasscodePurpose, TextKey> = {
  unlock: 'smartlock_password_open_hint',
  checkManager: 'door_lock_administrator_password',
}

/**
 * These two messages are toasts, not errors in the form: the callbacks then return no text key, so
 * the form itself shows none.
 */
const showRemoteOff = () => UI.Toast(lan_str('device_lock_open_control'), 3000)
const showVerifyFailed = () => UI.Toast(lan_str('door_lock_verify_failure'), 3000)

/** Errors shown in the form, which stays open for another try. */
const errors: Partial<Record<LockAnswer, TextKey>> = {
  wrong: 'smartlock_password_wrong',
  refused: 'smart_unlock_failure_2',
  silent: 'device_link_outtime',
}

/** Asks the user for the passcode that opens a door. */
export const askPasscode = () =>
  askOnSheet<string>(
    (finish) => <PasscodeForm onPasscode={async (passcode) => finish(passcode)} />,
    { needTitle: true, titleStr: lan_str(titles.unlock) },
  )

/** Asks the user for the manager's passcode; true once the lock has accepted it. */
export const askManagerPasscode = (lock: Lock) =>
  askOnSheet<boolean>(
    (finish) => (
      <PasscodeForm
        onPasscode={async (passcode) => {
          // Only "right" and "wrong" reach `finish`, with true and false. After any of the answers
          // handled by a return, the sheet stays open.
          const answer = await provePasscode(lock, passcode, 'checkManager')
          if (answer === 'refused' || answer === 'silent') return errors[answer]
          if (answer === 'remoteOff') return showRemoteOff()
          // There is no return here on purpose: a wrong passcode shows the toast and then also
          // closes the sheet with false, unlike in `askProvenPasscode`, where the user can try
          // again.
          if (answer === 'wrong') showVerifyFailed()
          finish(answer === 'right')
        }}
      />
    ),
    { needTitle: true, titleStr: lan_str(titles.checkManager) },
  )

/**
 * Texts that depend on the caller. As `confirmLabel` is passed on to the form, the form shows a
 * separate button and the keypad has no confirm key.
 */
interface ProofWords {
  titleStr: string
  confirmLabel: string
}

/** Asks the user for a passcode, and returns it once the lock has accepted it. */
export const askProvenPasscode = (
  lock: Lock,
  use: PasscodePurpose,
  { titleStr, confirmLabel }: ProofWords,
) =>
  askOnSheet<string>(
    (finish) => (
      <PasscodeForm
        confirmLabel={confirmLabel}
        onPasscode={async (passcode) => {
          const answer = await provePasscode(lock, passcode, use)
          // The sheet is finished only here, so a caller that receives a passcode can save it
          // without asking the lock again.
          if (answer === 'right') return finish(passcode)
          if (answer === 'remoteOff') return showRemoteOff()
          // A wrong manager's passcode is reported by a toast, while a wrong one for "unlock"
          // falls through to `errors` and appears in the form as "smartlock_password_wrong".
          if (answer === 'wrong' && use === 'checkManager') return showVerifyFailed()
          return errors[answer]
        }}
      />
    ),
    { needTitle: true, titleStr },
  )

const askPasscodeToKeep = (lock: Lock, use: PasscodePurpose) =>
  askProvenPasscode(lock, use, {
    titleStr: lan_str(use === 'unlock' ? 'smartlock_enter_password' : titles[use]),
    confirmLabel: lan_str('smartlock_confirm_password'),
  })

const hints: Record<PasscodePurpose, Record<BiometryType, TextKey>> = {
  unlock: { FaceID: 'smartlock_faceid_hint', TouchID: 'smartlock_faceid_hint' },
  checkManager: { FaceID: 'door_lock_faceid_hint', TouchID: 'door_lock_touchid_hint' },
}

/**
 * Offers fingerprint or face recognition in place of a passcode. Returns the passcode to save,
 * which the lock has accepted.
 */
export const askForBiometrics = (lock: Lock, use: PasscodePurpose, type: BiometryType) =>
  askOnSheet<string>(
    (finish) => {
      // Any type other than "FaceID" gets the fingerprint picture and label.
      const isFace = type === 'FaceID'
      // Opens a second sheet for the passcode while the offer is still unfinished. If that sheet
      // ends without a passcode, `finish` isn't called, so the offer isn't answered and the button
      // can be pressed again.
      async function set() {
        const passcode = await askPasscodeToKeep(lock, use)
        if (passcode) finish(passcode)
      }
      return (
        <View style={styles.offer}>
          <Image
            source={
              isFace
                ? ImageRegistry.common.common_icon_face
                : ImageRegistry.common.common_icon_touch
            }
            style={styles.picture}
          />
          <Button
            label={lan_str(isFace ? 'smartlock_faceid' : 'smartlock_touchid')}
            style={styles.button}
            onPress={() => void set()}
          />
          <Text style={styles.hint}>{lan_str(hints[use][type])}</Text>
        </View>
      )
    },
    { containerStyle: styles.sheet },
  )

const styles = StyleSheet.create({
  sheet: { borderTopLeftRadius: Radius.sheet, borderTopRightRadius: Radius.sheet },
  offer: { alignItems: 'center', gap: Space.xl, padding: Space.xl },
  picture: { width: 72, height: 72 },
  button: { alignSelf: 'stretch' },
  hint: { ...Type.body, color: Colors.threeFsColor, textAlign: 'center' },
})
