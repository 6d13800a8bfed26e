import { useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { NavigationService, type ScreenProps } from '@/app/navigation'
import { DeviceTools, useDevice } from '@/device/settings'
import { lan_str } from '@/i18n'
import { Button, Colors, ImageRegistry, Page, Space, Text, Type } from '@/ui'

import { DeviceHead } from './deviceHead'
import { markSetUp } from './newcomers'
import { ServiceForm } from './serviceLook'
import { useMarkSetUp } from './useMarkSetUp'

/** Success page for a new device, on which the user sets its name, picture and room. */
export function AddedView({ route }: ScreenProps<'Device_Add_Success'>) {
  const { devId } = route.params
  const { records } = useDevice(devId)
  const [chosen, setChosen] = useState<number>()
  const record = records.find(({ ep }) => Number(ep) === chosen) ?? records[0]

  useMarkSetUp(devId)
  function leave(to: 'HomeView' | 'Device_Add') {
    markSetUp(devId)
    NavigationService.navigate(to)
  }

  return (
    <Page
      title={lan_str('device_add')}
      foot={
        <>
          <Button label={lan_str('device_go_on_add')} onPress={() => leave('Device_Add')} />
          <Button outlined label={lan_str('device_return')} onPress={() => leave('HomeView')} />
        </>
      }
    >
      <View style={styles.head}>
        <Image source={ImageRegistry.deviceIcon.icon_devAdd_success} style={styles.tick} />
        <Text role="heading" style={styles.title}>
          {lan_str('device_add_success')}
        </Text>
      </View>
      <DeviceHead
        devId={devId}
        epNum={record && Number(record.ep)}
        onSelect={({ ep }) => setChosen(Number(ep))}
      />
      {record && <ServiceForm record={record} />}
      {record && <DeviceTools record={record} />}
    </Page>
  )
}

const styles = StyleSheet.create({
  head: { alignItems: 'center', gap: Space.s, paddingTop: Space.l },
  tick: { width: 56, height: 56 },
  title: { ...Type.section, color: Colors.greenText },
})
