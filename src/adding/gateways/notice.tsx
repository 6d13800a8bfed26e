import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'

import { NavigationService } from '@/app/navigation'
import { config } from '@/app/config'
import { captioned, lan_str, type TextKey } from '@/i18n'
import { TovikSDKEmitter } from '@/platform/bridge'
import { askOnSheet, Button, Colors, Pressable, Space, Text, Type } from '@/ui'

export interface Notice {
  title: TextKey
  text: TextKey
  /** How to solve the problem. */
  method?: TextKey
  /**
   * Set if the device isn't supported: the notice then shows the name of the device and, in the
   * maker's own build, a link to the supported devices.
   */
  isUnsupported?: boolean
  /**
   * The notice closes by itself once the gateway goes online or offline, so that the gateway's
   * status is checked again.
   */
  closesOnChange?: boolean
  /**
   * Text of a link to the supported devices. If this is set, the link is shown in all builds, not
   * only in the maker's own.
   */
  link?: TextKey
  /** Label of the button that opens the next page; without it the notice can only be closed. */
  agree?: TextKey
  close?: TextKey
}

interface About {
  deviceId: string
  devType: string
  deviceName: string
}

/**
 * Calls `onChange` when the gateway goes online or offline, as its status in the cloud may have
 * changed too.
 */
function OnlineListener({ gwId, onChange }: { gwId: string; onChange(): void }) {
  useEffect(() => {
    const listener = TovikSDKEmitter.addListener('gw_onlineStatus', (one) => {
      if (one.gwId === gwId) onChange()
    })
    return () => listener.remove()
  }, [gwId, onChange])
  return null
}

/** Shows a notice about a device on a sheet. Resolves to the way in which the sheet was closed. */
export async function showNotice(notice: Notice, { deviceId, devType, deviceName }: About) {
  const {
    title,
    text,
    method,
    isUnsupported,
    closesOnChange,
    agree,
    close = 'house_i_konw',
  } = notice
  const isGateway = devType.startsWith('gw')
  const hasLink = (isUnsupported || closesOnChange) && config.partnerId === 'tovik_app'
  const link = notice.link ?? (hasLink ? 'upgrade_support_device' : undefined)
  const closedBy = await askOnSheet<'agreed' | 'changed' | 'list' | 'closed'>(
    (finish) => (
      <View style={styles.sheet}>
        {isUnsupported && !!deviceName && (
          <Text style={styles.about}>{captioned('device_unknown_device_name', deviceName)}</Text>
        )}
        {!!deviceId && (
          <Text style={styles.about}>
            {captioned(isGateway ? 'house_gatewayid' : 'device_id', deviceId)}
          </Text>
        )}
        <Text style={styles.text}>{lan_str(text)}</Text>
        {method && <Text style={styles.text}>{captioned('upgrade_method', lan_str(method))}</Text>}
        {link && (
          <Pressable role="link" onPress={() => finish('list')}>
            <Text style={styles.link}>{lan_str(link)}</Text>
          </Pressable>
        )}
        <View style={styles.buttons}>
          <Button
            outlined={!!agree}
            label={lan_str(agree ? 'app_cancel' : close)}
            style={styles.button}
            onPress={() => finish('closed')}
          />
          {agree && (
            <Button label={lan_str(agree)} style={styles.button} onPress={() => finish('agreed')} />
          )}
        </View>
        {closesOnChange && <OnlineListener gwId={deviceId} onChange={() => finish('changed')} />}
      </View>
    ),
    { needTitle: true, needCloseBtn: false, titleStr: lan_str(title), cancelable: !!agree },
  )
  if (closedBy === 'list') NavigationService.navigate('Mine_SupportView')
  return closedBy
}

const styles = StyleSheet.create({
  sheet: { gap: Space.m, paddingHorizontal: Space.xl, paddingBottom: Space.l },
  about: { ...Type.hint, color: Colors.threeFsColor, textAlign: 'center' },
  text: { ...Type.body, lineHeight: 21, textAlign: 'center' },
  link: { ...Type.body, color: Colors.greenText, textAlign: 'center', paddingVertical: Space.m },
  buttons: { flexDirection: 'row', gap: Space.m, marginTop: Space.m },
  button: { flex: 1 },
})
