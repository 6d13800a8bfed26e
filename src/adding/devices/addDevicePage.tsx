import { useIsFocused } from '@react-navigation/native'
import { useLayoutEffect, useState } from 'react'
import { ActivityIndicator, StyleSheet } from 'react-native'

import { NavigationService, useReplacing, type ScreenProps } from '@/app/navigation'
import { isLoaded, sevKey, store, useAppSelector, useHouse } from '@/app/store'
import { lan_str } from '@/i18n'
import {
  BackButton,
  Colors,
  EmptyState,
  ImageRegistry,
  Page,
  PictureButton,
  Segments,
  UI,
  useQuery,
  useBusy,
} from '@/ui'

import { addDevice } from '../addDevice'
import { useOtherGateways } from '../gateways/nearbyGateways'
import { requestCameraPermission } from '@/app/utils/requestCameraPermission'

import { loadCatalogue, needsZigbee3, type DeviceType } from './catalogue'
import { CatalogueView } from './catalogueView'
import { useStartPairing } from './pairing'
import { Nearby } from './nearby'
import { useNewcomers } from './newcomers'

const speaksZigbee3 = (devType = '') => ['gwq44', 'gwq49'].includes(devType)

/**
 * Called for device types that only support Zigbee 3.0. Such devices are added in the settings of
 * the gateway, so a dialog offers to open these settings. If the gateway doesn't support Zigbee
 * 3.0, the dialog explains that instead.
 */
async function offerZigbee3Settings(gateway: string, replace: (devId: string) => void) {
  const title = lan_str('house_hint')
  const state = store.getState()
  const record = state.devStore.sevmap[sevKey(gateway, 1)]
  if (!record?.devType && !isLoaded(state, 'devices'))
    return UI.Toast(lan_str('home_security_loading'))
  if (!speaksZigbee3(record?.devType)) {
    const confirmLabelText = lan_str('house_i_konw')
    return UI.alert(title, lan_str('device_add_zigbee30_notsupport'), { confirmLabelText })
  }
  const isSure = await UI.confirm({
    title,
    bodyText: lan_str('device_add_zigbee30_device'),
    confirmLabelText: lan_str('device_add_zigbee30_jump'),
  })
  if (isSure) replace(gateway)
}

async function scan() {
  if (await requestCameraPermission())
    NavigationService.navigate('Device_QRScan', { canInput: 'false' })
}

/** Page "Add device": the catalogue of device types, and the new devices and gateways nearby. */
export function AddDevicePage({ route, navigation }: ScreenProps<'Device_Add'>) {
  const { gateway, onlyGateways = false, isZigbee3 = false } = route.params ?? {}
  const { mainGwId = '' } = useHouse()
  const language = useAppSelector(({ appState }) => appState.curLanguage)
  const deviceId = gateway || mainGwId
  const query = { language, deviceId, onlyGateways, isZigbee3 }
  const { data: categories, hasFailed, refetch } = useQuery(query, loadCatalogue)
  const [tab, setTab] = useState(0)
  const [, run] = useBusy()
  const replace = useReplacing()
  useStartPairing({ gateway, isZigbee3 })
  // Re-render on focus, so that devices which the user has set up on other pages disappear from the
  // list of new devices. The store doesn't contain that change, so the change causes no re-render
  // by itself.
  useIsFocused()
  const newcomers = useNewcomers()
  const gateways = useOtherGateways()

  useLayoutEffect(() => {
    navigation.setOptions({
      headerLeft: () => <BackButton onPress={() => NavigationService.navigate('Device_Main')} />,
    })
  }, [navigation])

  function choose(type: DeviceType) {
    const { devType, name, realDevType: guideType } = type
    if (!needsZigbee3(type) || isZigbee3)
      return void run(async () => addDevice({ devType, name, guideType }))
    void offerZigbee3Settings(deviceId, (devId) =>
      replace('DevCtlModal', { viewType: 'device', devId, epNum: 1 }),
    )
  }

  return (
    <Page
      noScrollView
      title={lan_str('device_add')}
      headerEnd={
        <>
          <PictureButton
            label={lan_str('device_search_name')}
            picture={ImageRegistry.customize.icon_search}
            tintColor={Colors.twoFsColor}
            disabled={!categories}
            onPress={() => navigation.push('Device_Add_Search', { categories })}
          />
          <PictureButton
            label={lan_str('house_add_gateway_scan_code')}
            picture={ImageRegistry.deviceIcon.icon_addDevice_sacn}
            tintColor={Colors.twoFsColor}
            onPress={() => void scan()}
          />
        </>
      }
    >
      <Segments
        labels={[lan_str('device_list'), lan_str('device_nearby_device')]}
        chosen={tab}
        badges={[false, newcomers.length > 0 || gateways.length > 0]}
        onChoose={setTab}
      />
      {tab === 1 ? (
        <Nearby
          newcomers={newcomers}
          gateways={gateways}
          onlyGateways={onlyGateways}
          onGuides={() => setTab(0)}
        />
      ) : categories ? (
        <CatalogueView categories={categories} onChoose={choose} />
      ) : hasFailed ? (
        <EmptyState
          picture={ImageRegistry.common.net_no_wan}
          text={lan_str('home_gw_status_3')}
          action={{ label: lan_str('house_retry'), onPress: refetch }}
        />
      ) : (
        <ActivityIndicator color={Colors.green} style={styles.loading} />
      )}
    </Page>
  )
}

const styles = StyleSheet.create({ loading: { flex: 1 } })
