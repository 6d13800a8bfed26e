import { useEffect, useState } from 'react'
import { FlatList, Image, Pressable, StyleSheet } from 'react-native'

import { answered, HttpClient } from '@/app/cloud'
import { type ScreenProps } from '@/app/navigation'
import { useService } from '@/app/store'
import { lan_str } from '@/i18n'
import { Colors, Page, SearchBar, Space, Text, Type } from '@/ui'

import { changeLook } from '../changeLook'
import { tellTimeout } from '../commands'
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

/** Asks what hangs on a switch or a socket. */
export function AppliancePage({ route, navigation }: ScreenProps<'Device_ConnectedDevice'>) {
  const { devId, epNum, refresh } = route.params
  const { devType, svcId } = useService(devId, epNum) ?? {}
  const [all, setAll] = useState<ConnectableAppliance[]>([])
  const [search, setSearch] = useState('')
  const [isSaving, setSaving] = useState(false)

  useEffect(() => {
    if (!devType || !svcId) return
    let isOpen = true
    const request = HttpClient.get<{ devices?: ConnectableAppliance[] }>(
      '/iot/v7/device/connect/scope',
      { deviceType: devType, svcId },
    )
    void answered(request).then((reply) => {
      if (isOpen && reply?.resultCode === 0) setAll(reply.data?.devices ?? [])
    })
    return () => {
      isOpen = false
    }
  }, [devType, svcId])

  async function choose(appliance: ConnectableAppliance) {
    const { deviceCode, deviceName, actionImageUrl, magnetImageUrl = '' } = appliance
    const feature = (attrId: string, attrValue: string) => ({
      endpoint: Number(epNum),
      featureId: '8',
      attrId,
      attrValue,
    })
    setSaving(true)
    const answers = await changeLook(
      devId,
      feature('11', `${deviceCode},${magnetImageUrl}`),
      feature('12', deviceName),
      feature('7', actionImageUrl),
    )
    setSaving(false)
    if (answers.some(({ status }) => status !== 0)) return tellTimeout()
    refresh?.(deviceName)
    navigation.goBack()
  }

  const found = search ? all.filter(({ deviceName }) => deviceName.includes(search)) : []
  return (
    <Page isFixed title={lan_str('device_connected')}>
      <SearchBar prompt={lan_str('device_enter_name_1')} value={search} onChange={setSearch} />
      <FlatList
        data={found.length ? found : all}
        numColumns={4}
        keyExtractor={({ deviceCode }) => deviceCode}
        keyboardShouldPersistTaps="handled"
        renderItem={({ item }) => (
          <Pressable
            role="button"
            disabled={isSaving}
            style={({ pressed }) => [styles.cell, (pressed || isSaving) && styles.faint]}
            onPress={() => void choose(item)}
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
