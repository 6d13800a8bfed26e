/*
 * Shows a searchable grid of appliances and saves the chosen one on the device. The service found
 * by device id and endpoint supplies the type and service id for the cloud request. The choice is
 * stored as three attributes; only when they are all accepted does the page pass the new name to
 * `refresh` and go back.
 */
import { useState } from 'react'
import { FlatList, Image, Pressable, StyleSheet } from 'react-native'

import { withRefusalToast, HttpClient } from '@/app/cloud'
import { useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { useService } from '@/app/store'
import { lan_str } from '@/i18n'
import { Colors, LoadError, Page, SearchBar, Space, Text, Type, useQuery, useBusy } from '@/ui'

import { saveDeviceInfo } from '../nameAndIcon/saveDeviceInfo'
import { showRequestFailed } from '../commands'
import { pictureOf } from '../pictureOf'

export interface ApplianceParams {
  devId: string
  epNum: number
  refresh?(name: string): void
}

interface ConnectableAppliance {
  deviceCode: string
  deviceName: string
  actionImageUrl: string
  magnetImageUrl?: string
}

async function loadAppliances(query: { deviceType: string; svcId: string }) {
  const reply = await withRefusalToast(
    HttpClient.get<{ devices?: ConnectableAppliance[] }>('/iot/v7/device/connect/scope', query),
  )
  // Passes a missing reply on unchanged, but turns a reply without devices into an empty list, so
  // a failed request can be told apart from one that found nothing.
  return reply && (reply.data?.devices ?? [])
}

/** Page to select the appliance that is connected to a switch or socket. */
export function AppliancePage({ route, navigation }: ScreenProps<'Device_ConnectedDevice'>) {
  const { devId, epNum, refresh } = route.params
  const { devType, svcId } = useService(devId, epNum) ?? {}
  // Undefined while the store has no service for this endpoint, or one that lacks its type or id,
  // as the request needs both.
  const query = devType && svcId ? { deviceType: devType, svcId } : undefined
  const { data: all = [], hasFailed, refetch } = useQuery(query, loadAppliances)
  const [search, setSearch] = useState('')
  const [isSaving, run] = useBusy()
  const whenOnTop = useWhenOnTop()

  async function choose(appliance: ConnectableAppliance) {
    // The empty default keeps the combined value well formed: code "A1" without a second image is
    // saved as "A1,", not as "A1,undefined".
    const { deviceCode, deviceName, actionImageUrl, magnetImageUrl = '' } = appliance
    const feature = (attrId: string, attrValue: string) => ({
      endpoint: Number(epNum),
      featureId: '8',
      attrId,
      attrValue,
    })
    const results = await saveDeviceInfo(
      devId,
      feature('11', `${deviceCode},${magnetImageUrl}`),
      feature('12', deviceName),
      feature('7', actionImageUrl),
    )
    // One refused attribute is enough to fail: with statuses 0, 0 and 1 the user sees the failure
    // message, and the page stays open for another try. The attributes that were accepted aren't
    // rolled back here.
    if (results.some(({ status }) => status !== 0)) return showRequestFailed()
    refresh?.(deviceName)
    whenOnTop(navigation.goBack)
  }

  // Matches any part of the name and is case-sensitive. An empty result makes the grid below fall
  // back to all appliances, so a search without matches shows the full list.
  const found = search ? all.filter(({ deviceName }) => deviceName.includes(search)) : []
  return (
    <Page noScrollView title={lan_str('device_connected')}>
      <SearchBar prompt={lan_str('device_enter_name_1')} value={search} onChange={setSearch} />
      <FlatList
        data={found.length ? found : all}
        numColumns={4}
        keyExtractor={({ deviceCode }) => deviceCode}
        keyboardShouldPersistTaps="handled"
        ListEmptyComponent={hasFailed ? <LoadError onRetry={refetch} /> : null}
        renderItem={({ item }) => (
          <Pressable
            role="button"
            disabled={isSaving}
            style={({ pressed }) => [styles.cell, (pressed || isSaving) && styles.faint]}
            onPress={() => void run(() => choose(item))}
          >
            <Image source={pictureOf(item.actionImageUrl)} style={styles.icon} />
            <Text style={styles.name} numberOfLines={2}>
              {item.deviceName}
            </Text>
          </Pressable>
        )}
      />
    </Page>
  )
}

const styles = StyleSheet.create({
  cell: { width: '25%', minHeight: 115, alignItems: 'center', gap: Space.s, padding: Space.s },
  faint: { opacity: 0.4 },
  icon: { width: 60, height: 60 },
  name: { ...Type.small, color: Colors.threeFsColor, textAlign: 'center' },
})
