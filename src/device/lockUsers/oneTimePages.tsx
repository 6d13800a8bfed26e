import { useEffect, useRef, useState } from 'react'
import { Image, Pressable, StyleSheet } from 'react-native'

import { NavigationService, useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { useService } from '@/app/store'
import { lan_str } from '@/i18n'
import { copyText } from '@/platform/clipboard'
import { shareText } from '@/platform/shareText'
import { Button, Colors, ImageRegistry, Page, Space, Text, Type, UI, useBusy } from '@/ui'

import { oneTimeCode } from './oneTimeCode'
import { deleteKey, isNewKey, makeOneTimeCode, readKeys } from './requests'
import { useKeyEvents } from './useLockUsers'
import { type LockPageParams } from './userManagerPage'
import { whileLockStores } from './whileLockStores'

export interface OneTimeCodeParams extends LockPageParams {
  keyId: string | number
}

/** Types of locks that don't support adding users in the app. */
const withoutAddUser = ['Cg', 'Bg', 'Cd', 'Bh']

const Link = ({ label, onPress }: { label: string; onPress(): void }) => (
  <Pressable role="button" style={styles.link} onPress={onPress}>
    <Text style={styles.linkText}>{label}</Text>
  </Pressable>
)

/**
 * Link to the page that adds a user. It doesn't ask for the manager's passcode, which was already
 * checked before these pages opened.
 */
function AddUserLink({ params }: { params: LockPageParams }) {
  const { deviceId, epNum, svcId } = params
  const record = useService(deviceId, epNum)
  if (!record || withoutAddUser.includes(record.devType)) return null
  return (
    <Link
      label={lan_str('device_lock_add_new_user')}
      onPress={() => NavigationService.navigate('LockUserAdd', { deviceId, epNum, svcId })}
    />
  )
}

const Explanation = () => (
  <Text style={styles.text}>{lan_str('device_lock_temporary_password')}</Text>
)

const showToast = (text: string) => UI.Toast(text, 3000, false, 'bottom')

/** Page to create a passcode that opens the door once. */
export function OneTimeCodePage({ route }: ScreenProps<'LockTemporaryPass'>) {
  const { deviceId, epNum, svcId } = route.params
  const [isBusy, run] = useBusy()
  const whenOnTop = useWhenOnTop()

  async function make() {
    const made = await whileLockStores(() => makeOneTimeCode({ devId: deviceId, ep: epNum }))
    if ('error' in made) return whenOnTop(() => showToast(lan_str(made.error)))
    if (!made.isOldOver) UI.Toast(lan_str('device_lock_old_code'), 5000, true, 'bottom')
    const { keyId, code } = made
    whenOnTop(() => {
      oneTimeCode.show({ keyId, code })
      NavigationService.navigate('LockSetTemporaryPass', { deviceId, epNum, svcId, keyId })
    })
  }

  return (
    <Page title={lan_str('device_lock_share_password_key')} contentStyle={styles.page}>
      <Image
        source={ImageRegistry.deviceIcon.icon_lock_tempPass}
        style={styles.picture}
        resizeMode="contain"
      />
      <Explanation />
      <Button
        label={lan_str('device_lock_generate_password')}
        busy={isBusy}
        style={styles.button}
        onPress={() => void run(make)}
      />
      <AddUserLink params={route.params} />
    </Page>
  )
}

/**
 * How long (ms) after the page has opened, or after a reconnect, a lock may report the same passcode
 * once more: the phone repeats its command if the link was lost before the reply, or if there was no
 * result after 15 s.
 */
const REPEAT_TIME = 20_000

/** Page that shows the one-time passcode, which is forgotten when the page closes. */
export function ShownCodePage({ route }: ScreenProps<'LockSetTemporaryPass'>) {
  const { deviceId: devId, epNum, keyId } = route.params
  const [code] = useState(() => oneTimeCode.of(keyId))
  useEffect(() => oneTimeCode.forget, [])
  const [isBusy, run] = useBusy()
  const whenOnTop = useWhenOnTop()
  const lock = { devId, ep: epNum }

  // True once the passcode is no longer valid, as the visitor has used it or another phone has
  // deleted it.
  const [isOver, setOver] = useState(false)
  const [openedAt] = useState(Date.now)
  const lastStart = useRef(openedAt)
  useKeyEvents(lock, async (events) => {
    const now = Date.now()
    const hasReconnected = !events.length
    if (hasReconnected) lastStart.current = now
    const isRepeated = now - lastStart.current < REPEAT_TIME
    if (!isRepeated && events.some((one) => isNewKey(one, keyId))) return setOver(true)
    const keys = await readKeys(lock)
    if (keys && !keys.some((key) => String(key.keyId) === String(keyId))) setOver(true)
  })
  const isDisabled = isBusy || isOver

  async function withdraw() {
    // Don't delete a passcode that is no longer valid: the lock may have reused its id for a
    // passcode that was created on another phone.
    const error =
      !isOver &&
      (await UI.Loading.during(
        () => deleteKey(lock, { keyId }),
        lan_str('device_lock_delete_user_ing'),
      ))
    if (error) return showToast(lan_str(error))
    whenOnTop(() => NavigationService.navigate('DevCtlModal', { viewType: 'device', devId, epNum }))
  }
  async function copy(text = code) {
    if (await copyText(text)) showToast(lan_str('device_lock_copy_successful'))
  }
  async function send() {
    const message = lan_str('device_lock_send_key_detail', { name: code })
    // Fallback if no app can share the text: copy it, so that the user can paste it.
    if (!(await shareText(message))) await copy(message)
  }

  return (
    <Page title={lan_str('device_lock_share_password_key')} contentStyle={styles.page}>
      <Text style={[styles.code, isOver && styles.over]} selectable={!isOver}>
        {code}
      </Text>
      <Link label={lan_str('device_lock_another')} onPress={() => void run(withdraw)} />
      <Explanation />
      <Button
        label={lan_str('device_lock_send_key')}
        disabled={isDisabled}
        style={styles.button}
        onPress={() => void send()}
      />
      <Button
        outlined
        label={lan_str('device_lock_copy_key')}
        disabled={isDisabled}
        style={styles.button}
        onPress={() => void copy()}
      />
      <AddUserLink params={route.params} />
    </Page>
  )
}

const styles = StyleSheet.create({
  page: { alignItems: 'center', gap: Space.l, padding: Space.xl },
  picture: { width: 200, height: 160 },
  text: { ...Type.body, color: Colors.threeFsColor, lineHeight: 21, textAlign: 'center' },
  button: { alignSelf: 'stretch' },
  code: { ...Type.display, letterSpacing: 8 },
  over: { color: Colors.faintText, textDecorationLine: 'line-through' },
  link: { minHeight: 44, justifyContent: 'center' },
  linkText: {
    ...Type.body,
    color: Colors.greenText,
    textAlign: 'center',
    textDecorationLine: 'underline',
  },
})
