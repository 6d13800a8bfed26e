/*
 * Shows the gateways that respond in the phone's Wi-Fi and lets the user add one of them.
 * `useNearby` supplies the list, the user chooses an entry, and `actions` decides from `routeName`
 * and the gateway's `bind` which buttons appear. A button then checks the gateway's status through
 * `useNewGateway`, opens the list of nearby houses, or adds the gateway under the main gateway of
 * the current house. If nothing responds, the page suggests scanning a code instead.
 */
import { useState } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'

import { showCloudError } from '@/app/cloud'
import { NavigationService, useIfOnTop, useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { useHouse } from '@/app/store'
import { lan_str } from '@/i18n'
import { Button, Colors, Page, Space, Text, Type, UI, useBusy } from '@/ui'

import { requestCameraPermission } from '@/app/utils/requestCameraPermission'

import { addUnder } from './addUnder'
import { routesFor } from './routesFor'
import { isOld, NearbyList } from './nearbyList'
import { toNewGateway, useNearby, type NearbyGateway } from './useNearby'
import { useNewGateway } from './useNewGateway'

interface Action {
  label: string
  run(gateway: NearbyGateway): unknown
}

/** Searches the phone's Wi-Fi for gateways, which can be added without scanning their codes. */
export function SearchView({ route }: ScreenProps<'AddGW_FindLanDev'>) {
  const { routeName } = route.params ?? {}
  const { mainGwId } = useHouse()
  const { add, watch } = useNewGateway('search', routeName)
  const [chosen, setChosen] = useState<NearbyGateway>()
  const [isBusy, run] = useBusy()
  const ifOnTop = useIfOnTop()
  const whenOnTop = useWhenOnTop()
  async function askForCode() {
    const wantsToScan = await UI.confirm({
      title: lan_str('house_no_one_device'),
      bodyText: lan_str('house_no_one_device_2'),
      confirmLabelText: lan_str('house_scan_code_add'),
    })
    if (wantsToScan && (await requestCameraPermission()))
      ifOnTop(() => NavigationService.navigate(routesFor(routeName).scan, { routeName }))
  }

  // `useNearby` keeps the callback of the first render, so the callback must not depend on state
  // that changes later. It runs after 10 s without a response. If the first gateway responds after
  // 4 s, that timer is cleared and the list appears after 7 s.
  const found = useNearby(() => ifOnTop(() => void askForCode()))
  const addsToHouse = routeName === 'addGateway'
  // Only the displayed list is filtered. `addToHouse` still looks for the main gateway in `found`,
  // because a main gateway whose `bind` isn't 0 is missing from `gateways`.
  const gateways = addsToHouse ? found.filter(({ bind }) => bind === 0) : found

  function choose(gateway: NearbyGateway | undefined) {
    setChosen(gateway)
    // From now on, the status is also checked without a press on a button, as soon as this gateway
    // goes online or offline.
    if (gateway) watch(toNewGateway(gateway))
  }
  const checkStatus = async (gateway: NearbyGateway) => {
    // A number is an error code that still has to be shown. A string names the next step, which
    // `add` has already handled.
    const refusal = await add(toNewGateway(gateway))
    if (typeof refusal === 'number') showCloudError(refusal)
  }
  const openHouses = (subGwInfo: NearbyGateway) =>
    NavigationService.navigate('Device_Add_HouseList', { gwList: found, subGwInfo, routeName })
  async function addToHouse(gateway: NearbyGateway) {
    // Stop watching this gateway: it is about to go online under the main gateway, which must not
    // trigger another status check.
    watch(undefined)
    // The main gateway must have responded in the same Wi-Fi. If it hasn't, `addUnder` isn't
    // called and the message about the Wi-Fi appears.
    const main = found.find(({ devId }) => devId === mainGwId)
    const leave = () => whenOnTop(() => NavigationService.popToTop())
    const isAdded = main && (await UI.Loading.during(() => addUnder(gateway, main, leave)))
    if (isAdded) return leave()
    const reason = main ? 'house_join_failure' : 'house_mobile_phone_wifi'
    UI.Toast(lan_str(reason), 1000, true, 'bottom')
  }

  // "addGateway" must be tested first, as it would also match the second condition. For
  // "DeviceAdd", there are no buttons until a gateway is chosen; one with `bind` 0 then gets two
  // buttons, any other gets one.
  function actions(gateway: NearbyGateway | undefined): Action[] {
    if (addsToHouse) return [{ label: lan_str('gateway_add_now_1'), run: addToHouse }]
    if (routeName !== 'DeviceAdd')
      return [{ label: lan_str('gateway_add_now_1'), run: checkStatus }]
    if (!gateway) return []
    if (gateway.bind !== 0) {
      const label = lan_str(isOld(gateway) ? 'upgrade_gateway' : 'house_application')
      return [{ label, run: checkStatus }]
    }
    return [
      { label: lan_str('house_create_new_house'), run: checkStatus },
      { label: lan_str('house_add_old_house'), run: openHouses },
    ]
  }

  return (
    <Page
      title={lan_str('house_add_gateway')}
      foot={
        gateways.length > 0 &&
        actions(chosen).map(({ label, run: work }, place) => (
          <Button
            key={label}
            label={label}
            outlined={place > 0}
            disabled={!chosen}
            busy={isBusy && place === 0}
            onPress={() => chosen && void run(async () => work(chosen))}
          />
        ))
      }
      contentStyle={!gateways.length && styles.middle}
    >
      {gateways.length ? (
        <NearbyList gateways={gateways} chosen={chosen} onChoose={choose} />
      ) : (
        <View style={styles.searching}>
          <ActivityIndicator size="large" color={Colors.green} />
          <Text style={styles.text}>{`${lan_str('house_searching')}...`}</Text>
        </View>
      )}
    </Page>
  )
}

const styles = StyleSheet.create({
  middle: { flexGrow: 1, justifyContent: 'center' },
  searching: { alignItems: 'center', gap: Space.l },
  text: { ...Type.row, color: Colors.threeFsColor },
})
