import { useNavigation } from '@react-navigation/native'
import { useLayoutEffect, useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { type ScreenProps } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { HtmlView } from '@/platform/htmlView'
import { BackButton, Colors, FittingText, ImageRegistry, Page, Type } from '@/ui'

import { guidePage, supportedDevicesPage } from './pages'

export interface MonitorGuideParams {
  /**
   * Screen that opened this guide. If it was the device list, "Monitor device" is resumed there
   * when the guide is closed.
   */
  tag?: 'deviceList' | 'svcInfo'
  refresh?(again: true): void
}

/** Header with a help icon before the title: the same icon as on the buttons that open the guides. */
function useGuideHeader(title: string) {
  const navigation = useNavigation()
  useLayoutEffect(() => {
    navigation.setOptions({
      title,
      headerTitle: () => (
        <View style={styles.header}>
          <Image source={ImageRegistry.common.icon_svc_tip} style={styles.mark} />
          <FittingText role="heading" numberOfLines={2} style={styles.title}>
            {title}
          </FittingText>
        </View>
      ),
    })
  }, [navigation, title])
}

function HelpPage({ title, page }: { title?: string; page(): string }) {
  const [html] = useState(page)
  return (
    <Page noScrollView title={title}>
      <HtmlView html={html} />
    </Page>
  )
}

export const SupportedDevicesView = () => (
  <HelpPage title={lan_str('upgrade_support_device_list')} page={supportedDevicesPage} />
)

/** Help page: how each kind of device signals where it is when the user taps "Find device". */
export function FindGuideView() {
  useGuideHeader(lan_str('device_details_find_device'))
  return <HelpPage page={() => guidePage('find')} />
}

/**
 * Help page for "Monitor device", which finds a device when somebody uses or restarts it: explains
 * how to trigger each kind of device.
 */
export function MonitorGuideView({ route, navigation }: ScreenProps<'Device_MonitorExplainView'>) {
  useGuideHeader(lan_str('device_details_monitor_device'))
  const { tag, refresh } = route.params ?? {}
  useLayoutEffect(() => {
    function backClick() {
      if (tag === 'deviceList') refresh?.(true)
      navigation.goBack()
    }
    navigation.setOptions({ headerLeft: () => <BackButton onPress={backClick} /> })
  }, [navigation, refresh, tag])
  return <HelpPage page={() => guidePage('monitor')} />
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  mark: { width: 15.5, height: 15.5, marginHorizontal: 5 },
  title: { ...Type.title, flexShrink: 1, color: Colors.black, fontWeight: 'bold' },
})
