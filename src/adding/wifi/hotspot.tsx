/*
 * Guides the user from the unconnected phone to the list of networks that the camera receives. The
 * name reported by `useWifiName` decides whether the phone has joined, and the main button changes
 * with it from connecting to going on. The library's reply is a second way to the next page, so
 * `hasGoneOn` keeps a late reply from acting after the user has gone on.
 */
import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useRef, useState } from 'react'
import { Platform, StyleSheet } from 'react-native'

import { useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { captioned, lan_str } from '@/i18n'
import { TovikSDKManager } from '@/platform/bridge'
import { copyText } from '@/platform/clipboard'
import {
  Button,
  Colors,
  ImageRegistry,
  Row,
  RowText,
  Section,
  Text,
  Type,
  UI,
  useBusy,
  Link,
} from '@/ui'

import { InstructionPage } from '../instructionPage'

import { heldSecrets } from './heldSecrets'
import { hotspotOf } from './hotspots'
import { useWifiName } from './useWifiName'

/** Page on which the user connects the phone to the hotspot of a new camera. */
export function HotspotView({ route, navigation }: ScreenProps<'LC_Device_Add_SoftApView'>) {
  const { deviceName } = route.params
  // React calls `heldSecrets.get` for the first render only, so a later change of the held secrets
  // doesn't alter the password shown here.
  const [{ devicePwd = '' }] = useState(heldSecrets.get)
  const { name, shownName, isJoined } = hotspotOf(route.params)
  const [wifi, setWifi] = useState('')
  const [hasFailed, setFailed] = useState(false)
  const [isBusy, run] = useBusy()
  const whenOnTop = useWhenOnTop()
  useWifiName(setWifi)
  // Each time the page gets the focus, offer the automatic connection again, even if it has failed
  // before.
  useFocusEffect(useCallback(() => setFailed(false), []))

  // Only the beginning of the name is compared: for the type KX62, "TF1D-LED-1234" and any other
  // name with "TF1D" in front count as joined. Until a name is reported, `wifi` is empty and the
  // phone counts as not connected.
  const isConnected = isJoined(wifi)
  // On Android the user has to change the network in the system settings.
  const canAutoConnect = Platform.OS !== 'android' && !isConnected && !hasFailed
  // The user can go on as soon as the phone has joined the hotspot, before the library replies.
  const hasGoneOn = useRef(false)
  // Sets `hasGoneOn` before the push, so that a `connect` that is still waiting finds it set when
  // its reply comes.
  function openNextPage() {
    hasGoneOn.current = true
    navigation.push('LC_Device_Wifi_Selected', { ...route.params, isSoftAp: true })
  }

  // Turns the callback into a status and never rejects: an error becomes 'error', and a missing
  // reply becomes undefined. Anything but 'succes' then counts as a failure. The flag is reset
  // first, as the user may have come back from the next page to try again.
  async function connect() {
    hasGoneOn.current = false
    const status = await new Promise((resolve) =>
      TovikSDKManager.autoConnectWifi(name, devicePwd, (error, reply) =>
        resolve(error ? 'error' : reply?.status),
      ),
    )
    if (hasGoneOn.current) return
    if (status === 'succes') return whenOnTop(openNextPage)
    // Takes the automatic connection away until the page gets the focus again. Until the phone
    // joins the hotspot, the main button is then disabled.
    setFailed(true)
    UI.Toast(lan_str('kx63_auto_connect_failure'), 3000, true, 'center')
  }

  async function copy() {
    if (await copyText(devicePwd))
      UI.Toast(lan_str('device_lock_copy_successful'), 500, false, 'center')
  }

  return (
    <InstructionPage
      title={deviceName}
      picture={ImageRegistry.deviceIcon.icon_lc_linkWifiTip}
      foot={
        <>
          <Button
            label={lan_str(canAutoConnect ? 'kx63_auto_connect' : 'device_add_gwq47_connected')}
            busy={isBusy && !isConnected}
            disabled={!canAutoConnect && !isConnected}
            onPress={() => (isConnected ? openNextPage() : void run(connect))}
          />
          <Button
            outlined
            label={lan_str('ai_camera_cable_add')}
            onPress={() => navigation.push('Ai_CameraWiredTip', route.params)}
          />
        </>
      }
    >
      <Link
        label={lan_str('device_camera_turn_on')}
        onPress={() => TovikSDKManager.changeSystemWifi()}
      />
      <Section>
        <Row>
          <RowText>{captioned('device_add_gwq47_wifi_name', shownName)}</RowText>
        </Row>
        <Row>
          <RowText>{captioned('device_add_gwq47_wifi_password', devicePwd)}</RowText>
          <Button outlined label={lan_str('device_0_10v_copy')} onPress={() => void copy()} />
        </Row>
      </Section>
      <Text style={styles.hint}>{lan_str('device_camera_set_2')}</Text>
    </InstructionPage>
  )
}

const styles = StyleSheet.create({
  hint: { ...Type.hint, color: Colors.threeFsColor, lineHeight: 19 },
})
