/*
 * Collects the name and password of a Wi-Fi and hands them to the next step of whichever flow the
 * route belongs to. The name comes from the user's earlier choice, from the phone's current Wi-Fi
 * or from typing, and a saved password is filled in if there is one. `wifiPageOf` supplies what
 * differs between the routes. On going on, the name travels in the route parameters, but the
 * password goes into `heldSecrets`.
 */
import { useEffect, useRef, useState } from 'react'
import { Image, StyleSheet } from 'react-native'

import { type ScreenProps } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { TovikSDKManager } from '@/platform/bridge'
import {
  Button,
  Colors,
  Height,
  ImageRegistry,
  Page,
  PasswordField,
  Pressable,
  Row,
  RowCheck,
  RowText,
  Section,
  Space,
  Text,
  TextField,
  Type,
} from '@/ui'

import { wifiPageOf, type wifiPages } from './flows'
import { heldSecrets } from './heldSecrets'
import { savedNetworks } from './savedNetworks'
import { useWifiName } from './useWifiName'

/** Maximum length of the name and the password of a Wi-Fi. */
const [NAME, PASSWORD] = [32, 63]
/**
 * The limit itself is still allowed: a name of 32 characters gives no error, one of 33 does.
 */
const errorOf = (text: string, longest: number) =>
  text.length > longest ? lan_str('device_wifi_too_long', { count: longest }) : undefined

/**
 * The part of the parameters that this page reads. All fields are optional, as the routes that
 * share the page have different parameters.
 */
interface Params {
  deviceName?: string
  title?: string
  /**
   * Name of the Wi-Fi, if the user has already selected it from the networks that the device
   * receives.
   */
  wifiName?: string
}

/** Page to enter the name and password of the Wi-Fi for a new device. */
export function NetworkView({ route, navigation }: ScreenProps<keyof typeof wifiPages>) {
  const { deviceName, title, wifiName: chosen }: Params = route.params
  const { next, picture, begin, hasCable, ignoresSavedPasswords } = wifiPageOf(route.name)
  const [name, setName] = useState(chosen ?? '')
  const [password, setPassword] = useState('')
  const [isOpen, setOpen] = useState(false)
  // Name of the network that the phone reported last. It is a ref because `selectNetwork` has to
  // see the current value after its `await`, not the one of its own render.
  const named = useRef('')

  // Whatever function `begin` returns, React calls as the cleanup when the page is closed.
  useEffect(() => begin?.(), [begin])

  // Takes over the phone's network. The password is cleared before the lookup, as it belonged to
  // the previous network. If the phone changes from A to B while the password of A is being read,
  // `named.current` is already B and the late result is dropped. A password that the user has
  // typed in the meantime also wins over the saved one.
  async function selectNetwork(network: string) {
    named.current = network
    setName(network)
    setPassword('')
    const savedPassword = ignoresSavedPasswords
      ? undefined
      : await savedNetworks.passwordOf(network)
    if (savedPassword && named.current === network) setPassword((typed) => typed || savedPassword)
  }
  // Switched off for a chosen network, as the phone may be in the camera's hotspot then, and that
  // name must not replace the choice.
  useWifiName((network) => void selectNetwork(network), !chosen)
  useEffect(() => {
    if (chosen)
      void savedNetworks
        .passwordOf(chosen)
        .then((savedPassword = '') => setPassword((typed) => typed || savedPassword))
  }, [chosen])

  // For an open network the password field is hidden, so an overlong password left in it must not
  // block the next step.
  const errors = [errorOf(name, NAME), isOpen ? undefined : errorOf(password, PASSWORD)]
  const isReady = !!name && (isOpen || !!password) && !errors.some(Boolean)

  // The password is saved only on the way to the `next` page, not when the user switches to the
  // cable. The secrets are added before the push, so that the next page finds them when it opens.
  // For an open network, a password typed before the box was ticked is not passed on.
  function goOn(page = next) {
    if (page === next && !isOpen && !ignoresSavedPasswords) void savedNetworks.keep(name, password)
    heldSecrets.add({ wifiPwd: isOpen ? '' : password })
    navigation.push(page, { ...route.params, wifiName: name })
  }

  // With a chosen network the name can't be edited, and neither the button to the system settings
  // nor the row for open networks is shown.
  return (
    <Page
      title={deviceName ?? title ?? lan_str('device_add')}
      foot={
        <>
          <Button label={lan_str('smart_next_step')} disabled={!isReady} onPress={() => goOn()} />
          {hasCable && (
            <Button
              outlined
              label={lan_str('ai_camera_cable_add')}
              onPress={() => goOn('Ai_CameraWiredTip')}
            />
          )}
        </>
      }
    >
      <Image
        source={ImageRegistry.deviceIcon[picture ?? 'icon_camera_wifi_config']}
        style={styles.picture}
        resizeMode="contain"
      />
      <Section>
        <Row>
          <TextField
            isInRow
            editable={!chosen}
            placeholder={lan_str('device_wifi_name')}
            value={name}
            error={errors[0]}
            onChangeText={setName}
          >
            {!chosen && (
              <Pressable
                role="button"
                style={styles.choose}
                onPress={() => TovikSDKManager.changeSystemWifi()}
              >
                <Text style={styles.chooseText}>{lan_str('device_camera_choose_wifi')}</Text>
              </Pressable>
            )}
          </TextField>
        </Row>
        {!isOpen && (
          <Row>
            <PasswordField
              isInRow
              placeholder={lan_str('device_lock_enter_wifi')}
              // Otherwise browsers fill in the account's saved password, and offer to replace it.
              autoComplete="one-time-code"
              value={password}
              error={errors[1]}
              onChangeText={setPassword}
            />
          </Row>
        )}
        {!chosen && (
          <Row isChosen={isOpen} onPress={() => setOpen(!isOpen)}>
            <RowCheck />
            <RowText>{lan_str('device_lock_no_wifi')}</RowText>
          </Row>
        )}
      </Section>
      <Text style={styles.note}>{lan_str('device_lock_note_content')}</Text>
    </Page>
  )
}

const styles = StyleSheet.create({
  picture: { alignSelf: 'center', width: 160, height: 120, margin: Space.l },
  choose: { minHeight: Height.touch, justifyContent: 'center' },
  chooseText: { ...Type.body, color: Colors.greenText },
  note: { ...Type.hint, margin: Space.l, color: Colors.threeFsColor, lineHeight: 19 },
})
