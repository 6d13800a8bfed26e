import { useState } from 'react'
import { StyleSheet } from 'react-native'

import { NavigationService, type ScreenProps } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { wifi } from '@/platform/wifi'
import { Button, ImageRegistry, Text, Type, Link } from '@/ui'

import { InstructionPage } from '../../instructionPage'
import { useWifiName } from '../../wifi/useWifiName'

import { useConnected } from './useConnected'

/** Name prefixes of the hotspot that a mini gateway opens. */
const names = ['Mini', 'Pelvaron']

/**
 * Page on which the user connects the phone to the hotspot of the mini gateway. On the next page,
 * the user enters the Wi-Fi of the house for the gateway.
 */
export function MiniLinkWifiView({ route }: ScreenProps<'Device_Add_MiniLinkWifi'>) {
  const gateway = route.params
  const [wifiName, setWifiName] = useState('')
  useWifiName(setWifiName)
  const { goOn, isBusy } = useConnected(gateway)
  const patterns = names.map((name) => `${name}_XXXXXX`).join(lan_str('device_or'))

  return (
    <InstructionPage
      title={lan_str('device_add_gwq47_wifi')}
      picture={ImageRegistry.deviceIcon.icon_mini_wifi}
      steps={[
        lan_str('device_add_gwq47_wifi_connected'),
        lan_str('device_add_gwq47_wifi_name') + patterns,
      ]}
      foot={
        <>
          <Button
            label={lan_str('device_add_gwq47_connected')}
            disabled={!names.some((name) => wifiName.startsWith(name))}
            onPress={() => NavigationService.navigate('Device_Add_MiniSetWifi', gateway)}
          />
          {!gateway.routerName && (
            <Button outlined label={lan_str('mini_gateway_jump')} busy={isBusy} onPress={goOn} />
          )}
        </>
      }
    >
      <Link label={lan_str('house_go_to_set')} onPress={() => wifi.openSettings()} />
      {!gateway.routerName && (
        <Text style={styles.hint}>{lan_str('device_add_gwq47_wifi_hint')}</Text>
      )}
    </InstructionPage>
  )
}

const styles = StyleSheet.create({ hint: { ...Type.body, textAlign: 'center' } })
