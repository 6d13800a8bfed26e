/*
 * Shows the gateway's web page for entering the house Wi-Fi and waits until the gateway can be
 * used. `wifiPage` supplies the address for the embedded view, while `useGatewayOnline` polls the
 * cloud in the background. Its result enables the header button, whose `goOn` continues adding the
 * gateway. If `routerName` is 'MINI_WIFI', nothing is polled and the button closes the pages
 * instead.
 */
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { NavigationService, type ScreenProps } from '@/app/navigation'
import { awaitSleep } from '@/app/utils/async'
import { lan_str } from '@/i18n'
import { UrlView } from '@/platform/urlView'
import { wifi } from '@/platform/wifi'
import { HeaderButton, Page, QueryState, Space, Text, Type, useQuery, Link } from '@/ui'

import { fetchGatewayStatus } from '../gatewayStatus'

import { wifiPage } from './ownPages'
import { useConnected } from './useConnected'

const FIRST_POLL_DELAY = 8000
const POLL_INTERVAL = 5000

/**
 * State 1 is enough, but state 0 counts only together with `deviceState` 1. Without a device in
 * the answer, the state becomes the text 'undefined', so the result is false and polling goes on.
 */
async function isReached(deviceId: string) {
  const gatewayStatus = (await fetchGatewayStatus(deviceId))?.data?.devices?.[0]
  const state = String(gatewayStatus?.state)
  return state === '1' || (state === '0' && String(gatewayStatus?.deviceState) === '1')
}

/**
 * Whether the gateway has connected to the Wi-Fi of the house: polls the cloud until the cloud can
 * reach the gateway.
 */
function useGatewayOnline(deviceId: string, isWanted: boolean) {
  const [isThere, setThere] = useState(false)
  useEffect(() => {
    if (!isWanted) return
    let isOpen = true
    async function poll() {
      await awaitSleep(FIRST_POLL_DELAY)
      // The first request starts after 8 s, each further one 5 s after the previous answer: at
      // about 8, 13 and 18 s if answers are instant.
      while (isOpen && !(await isReached(deviceId))) await awaitSleep(POLL_INTERVAL)
      // The page may have closed during the sleep or the last request; the phone's Wi-Fi must then
      // be left alone.
      if (!isOpen) return
      wifi.goHome()
      setThere(true)
    }
    void poll()
    // This doesn't cancel a running sleep or request; the loop ends at its next look at the flag.
    return () => {
      isOpen = false
    }
  }, [deviceId, isWanted])
  return isThere
}

/** Shows the gateway's own web page, on which the user enters the Wi-Fi of the house. */
export function MiniSetWifiView({ route, navigation }: ScreenProps<'Device_Add_MiniSetWifi'>) {
  const { routerName, deviceId } = route.params
  const isKnown = routerName === 'MINI_WIFI'
  const isThere = useGatewayOnline(deviceId, !isKnown)
  const asked = useQuery('', wifiPage)
  const { goOn } = useConnected(route.params)

  function finish() {
    wifi.goHome()
    // Close three pages: this one, the hotspot page and the instructions to reset the gateway.
    navigation.pop(3)
  }

  return (
    <Page
      title={lan_str('device_add_gwq47_wifi')}
      noScrollView
      headerEnd={
        isKnown ? (
          <HeaderButton label={lan_str('home_partition_ok')} onPress={finish} />
        ) : (
          <HeaderButton label={lan_str('smart_next_step')} disabled={!isThere} onPress={goOn} />
        )
      }
    >
      <Text style={styles.text}>{lan_str('device_add_gwq47_wifi_search')}</Text>
      <Link
        label={`${lan_str('device_add_gwq47_failure_1')}${lan_str('device_add_gwq47_failure_2')}`}
        onPress={() => NavigationService.navigate('Device_Mini_FailTip')}
      />
      <View style={styles.page}>
        <QueryState isDevice {...asked} />
        {asked.data && <UrlView url={asked.data} />}
      </View>
    </Page>
  )
}

const styles = StyleSheet.create({
  text: { ...Type.body, paddingTop: Space.l, paddingHorizontal: Space.xl },
  page: { flex: 1 },
})
