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
  /** How what is missing can be had. */
  method?: TextKey
  /** Leads to the devices that the maker supports, and says what this one is called. */
  isUnsupported?: boolean
  /** Goes by itself once the gateway is back. */
  closesOnChange?: boolean
  /** Leads to the supported devices in partners' builds too. */
  link?: TextKey
  /** What the user may go on to. */
  agree?: TextKey
  close?: TextKey
}

interface About {
  deviceId: string
  devType: string
  deviceName: string
}

/** Calls once the gateway has come or gone: it may be another one since. */
function OnlineListener({ gwId, onNews }: { gwId: string; onNews(): void }) {
  useEffect(() => {
    const news = TovikSDKEmitter.addListener('gw_onlineStatus', (one) => {
      if (one.gwId === gwId) onNews()
    })
    return () => news.remove()
  }, [gwId, onNews])
  return null
}

/** Says on a sheet how a device stands, and gives how that ended. */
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
  const answer = await askOnSheet<'agreed' | 'news' | 'list' | 'closed'>(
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
        {closesOnChange && <OnlineListener gwId={deviceId} onNews={() => finish('news')} />}
      </View>
    ),
    { needTitle: true, needCloseBtn: false, titleStr: lan_str(title), cancelable: !!agree },
  )
  if (answer === 'list') NavigationService.navigate('Mine_SupportView')
  return answer
}

const styles = StyleSheet.create({
  sheet: { gap: Space.m, paddingHorizontal: Space.xl, paddingBottom: Space.l },
  about: { ...Type.hint, color: Colors.threeFsColor, textAlign: 'center' },
  text: { ...Type.body, lineHeight: 21, textAlign: 'center' },
  link: { ...Type.body, color: Colors.greenText, textAlign: 'center', paddingVertical: Space.m },
  buttons: { flexDirection: 'row', gap: Space.m, marginTop: Space.m },
  button: { flex: 1 },
})
