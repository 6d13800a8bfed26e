import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { NavigationService, type ScreenProps } from '@/app/navigation'
import { awaitSleep } from '@/app/utils/async'
import { lan_str } from '@/i18n'
import { RemotePage } from '@/platform/remotePage'
import { wifi } from '@/platform/wifi'
import { HeaderButton, Page, Pending, Space, Text, Type, useAnswer, Link } from '@/ui'

import { askForJudgement } from '../judge'

import { wifiPage } from './ownPages'
import { useConnected } from './useConnected'

const FIRST_LOOK = 8000
const PAUSE = 5000

async function isReached(deviceId: string) {
  const judged = (await askForJudgement(deviceId))?.data?.devices?.[0]
  const state = String(judged?.state)
  return state === '1' || (state === '0' && String(judged?.deviceState) === '1')
}

/** True once the cloud has heard of the gateway, which then is in the Wi-Fi of the house. */
function useArrival(deviceId: string, isWanted: boolean) {
  const [isThere, setThere] = useState(false)
  useEffect(() => {
    if (!isWanted) return
    let isOpen = true
    async function look() {
      await awaitSleep(FIRST_LOOK)
      while (isOpen && !(await isReached(deviceId))) await awaitSleep(PAUSE)
      if (!isOpen) return
      wifi.goHome()
      setThere(true)
    }
    void look()
    return () => {
      isOpen = false
    }
  }, [deviceId, isWanted])
  return isThere
}

/** The gateway's own page, on which it is told the Wi-Fi of the house. */
export function MiniSetWifiView({ route, navigation }: ScreenProps<'Device_Add_MiniSetWifi'>) {
  const { routerName, deviceId } = route.params
  const isKnown = routerName === 'MINI_WIFI'
  const isThere = useArrival(deviceId, !isKnown)
  const asked = useAnswer('', wifiPage)
  const { goOn } = useConnected(route.params)

  function finish() {
    wifi.goHome()
    // Past this page, the one before it and the one that tells how the gateway is reset.
    navigation.pop(3)
  }

  return (
    <Page
      title={lan_str('device_add_gwq47_wifi')}
      isFixed
      end={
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
        <Pending isDevice {...asked} />
        {asked.answer && <RemotePage url={asked.answer} />}
      </View>
    </Page>
  )
}

const styles = StyleSheet.create({
  text: { ...Type.body, paddingTop: Space.l, paddingHorizontal: Space.xl },
  page: { flex: 1 },
})
