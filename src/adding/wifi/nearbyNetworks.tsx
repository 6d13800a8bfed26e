/*
 * Asks the camera for the networks it receives and lets the user pick the one it shall join. The
 * end time of the search is the only state: it limits how long the wheel turns, and as part of the
 * query's input it also makes each refresh a new search. Pressing a network opens the password
 * page with the camera's parameters and the network's name.
 */
import { useState } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'

import { type ScreenProps } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { TovikSDKManager } from '@/platform/bridge'
import {
  Colors,
  EmptyState,
  findPicture,
  ImageRegistry,
  Page,
  PictureButton,
  Row,
  RowArrow,
  RowIcon,
  RowText,
  Section,
  Space,
  Text,
  Type,
  useQuery,
  useSecondsLeft,
} from '@/ui'

import { barsOf, bySignal, type NearbyNetwork } from './hotspots'

/** Time (ms) that the search may take. A later response is still shown. */
const SEARCH_TIMEOUT = 60_000
/**
 * Calculated anew for each search, so two searches started at different times have different
 * inputs.
 */
const searchEnd = () => Date.now() + SEARCH_TIMEOUT

/**
 * Ignores the error argument: without a list in the reply, the result is an empty list. A failed
 * search thus shows at once that no network was found, instead of waiting for the end time.
 */
const networksOf = ({ deviceId }: { deviceId: string }) =>
  new Promise<NearbyNetwork[]>((resolve) =>
    TovikSDKManager.lc_softAp_getWifiDeviceId(deviceId, (_, reply) =>
      resolve(bySignal(reply?.wifiList ?? [])),
    ),
  )

/** List of the Wi-Fi networks in range of a new camera, the strongest first. */
export function NearbyNetworksView({ route, navigation }: ScreenProps<'LC_Device_Wifi_Selected'>) {
  const { deviceId, deviceName } = route.params
  const [endsAt, setEndsAt] = useState(searchEnd)
  // `networksOf` doesn't read `endsAt`; it is in the input so that the refresh button changes the
  // input.
  const { data } = useQuery({ deviceId, endsAt }, networksOf)
  const isOver = !useSecondsLeft(endsAt)
  const { icon_lc_wifi_refresh, icon_notDevice } = ImageRegistry.deviceIcon
  // A list with networks is shown even after the end time, so a late response replaces the empty
  // state. An empty list or the end of the time shows the empty state, and otherwise the wheel
  // turns. Example for the icon: a `linkQuality` of 60 is over 25 and 50 but not 75, so `barsOf`
  // gives 3 and the picture is "icon_lc_wifi_signal_3".
  return (
    <Page title={deviceName}>
      <Text style={styles.note}>{lan_str('device_camera_notsupport_5g')}</Text>
      <View style={styles.head}>
        <Text role="heading" style={styles.title}>
          {lan_str('device_camera_choose_wifi')}
        </Text>
        <PictureButton
          label={lan_str('device_hue_refresh_list')}
          picture={icon_lc_wifi_refresh}
          onPress={() => setEndsAt(searchEnd())}
        />
      </View>
      {data?.length ? (
        <Section>
          {data.map((network, index) => (
            <Row
              // Several access points may have the same name.
              key={`${index} ${network.name}`}
              onPress={() =>
                navigation.push('LC_Device_Wifi_SetPass', {
                  ...route.params,
                  wifiName: network.name,
                })
              }
            >
              <RowText>{network.name}</RowText>
              <RowIcon
                source={findPicture('deviceIcon', `icon_lc_wifi_signal_${barsOf(network)}`)}
              />
              <RowArrow />
            </Row>
          ))}
        </Section>
      ) : data || isOver ? (
        <EmptyState picture={icon_notDevice} text={lan_str('device_camera_no_found_wifi')} />
      ) : (
        <ActivityIndicator size="large" color={Colors.green} style={styles.wheel} />
      )}
    </Page>
  )
}

const styles = StyleSheet.create({
  note: { ...Type.hint, padding: Space.l, color: Colors.threeFsColor, lineHeight: 19 },
  head: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: Space.l },
  title: { ...Type.section, flex: 1 },
  wheel: { margin: Space.xxl },
})
