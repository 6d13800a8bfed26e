/*
 * Provides the two pages from which the user starts to add a gateway. Both open the search through
 * `openSearch`, which needs the user's consent and a Wi-Fi connection. Only `StartView` also leads
 * to the scanner, which needs permission to use the camera. Both pass a route name on, as the next
 * pages choose their routes and buttons by it.
 */
import { Image, StyleSheet } from 'react-native'

import { NavigationService, type ScreenProps } from '@/app/navigation'
import { hasConsent } from '@/app/utils/consent'
import { lan_str } from '@/i18n'
import { network } from '@/platform/network'
import { Button, Colors, ImageRegistry, Page, Space, Text, Type, UI } from '@/ui'

import { requestCameraPermission } from '@/app/utils/requestCameraPermission'

import { routesFor } from './routesFor'

/**
 * Without consent, this ends before the network is read, and shows no message itself. On mobile
 * data, for example, the user stays on the page and sees a message. An undefined `routeName` leads
 * to "AddGW_FindLanDev", "DeviceAdd" to "Device_FindLanGw".
 */
async function openSearch(routeName?: string) {
  if (!(await hasConsent())) return
  const { type } = await network.state()
  if (type === 'wifi') NavigationService.navigate(routesFor(routeName).search, { routeName })
  else UI.Toast(lan_str('house_no_wifi_2'), 1000, true, 'bottom')
}

const picture = (
  <Image
    source={ImageRegistry.deviceIcon.icon_gwadd_bg}
    style={{ alignSelf: 'center', width: 220, height: 180 }}
    resizeMode="contain"
  />
)

/**
 * First page to add a gateway. The user can search the phone's Wi-Fi for the gateway, or scan its
 * code.
 */
export function StartView({ route }: ScreenProps<'AddGW_Main'>) {
  const isDevice = route.params?.routeName === 'DeviceAdd'
  // Every value except "DeviceAdd" is replaced, even a missing one. So "addGateway" never gets
  // from here to the search page, where it would add the gateway to the current house;
  // `SearchStartView` passes it on unchanged.
  const routeName = isDevice ? 'DeviceAdd' : 'AddGwMain'
  const { scan } = routesFor(routeName)

  const openScanner = async () => {
    if (await requestCameraPermission()) NavigationService.navigate(scan, { routeName })
  }

  return (
    <Page
      title={lan_str('house_add_gateway')}
      contentStyle={styles.content}
      foot={
        <>
          <Button
            label={lan_str('house_add_gateway_search')}
            onPress={() => void openSearch(routeName)}
          />
          <Button
            outlined
            label={lan_str('house_add_gateway_scan_code')}
            onPress={() => void openScanner()}
          />
        </>
      }
    >
      {picture}
      <Text style={styles.text}>{lan_str('house_add_gateway_1')}</Text>
    </Page>
  )
}

/**
 * First page to add a gateway to the current house. The user can only search the phone's Wi-Fi for
 * it, not scan a code.
 */
export const SearchStartView = ({ route }: ScreenProps<'Mine_HouseAddGateway'>) => (
  <Page
    title={lan_str('house_add_gateway')}
    contentStyle={styles.content}
    foot={
      <Button
        label={lan_str('house_add_gateway_search')}
        onPress={() => void openSearch(route.params?.routeName)}
      />
    }
  >
    {picture}
    <Text style={styles.text}>{lan_str('house_mobile_phone_wifi')}</Text>
  </Page>
)

const styles = StyleSheet.create({
  content: { flexGrow: 1, justifyContent: 'center', gap: Space.xl, padding: Space.xl },
  text: { ...Type.row, color: Colors.twoFsColor, lineHeight: 24, textAlign: 'center' },
})
