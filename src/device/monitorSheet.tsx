import { useEffect, useEffectEvent, useState } from 'react'
import { ActivityIndicator, Image, ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { sendToGateway, houseCmd } from '@/app/gateway/requests'
import { useOnReconnect } from '@/app/gateway/useOnReconnect'
import { NavigationService } from '@/app/navigation'
import { sevKey, store, type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { lan_str } from '@/i18n'
import { TovikSDKEmitter } from '@/platform/bridge'
import {
  Colors,
  ImageRegistry,
  PictureButton,
  Portal,
  Pressable,
  Radius,
  Row,
  RowArrow,
  RowIcon,
  RowText,
  Space,
  Text,
  Type,
} from '@/ui'

import { serviceIcon } from './pictureOf'

/** Delay (ms) before a report is handled, as it may arrive before the record of its device. */
const RECORD_DELAY = 500

const recordOf = (devId: string, ep: number | string) =>
  store.getState().devStore.sevmap[sevKey(devId, ep)]

/**
 * Starts the monitor mode of the gateway, and lists every device that somebody operates at home
 * until the sheet closes.
 */
function useOperatedDevices(onStop: () => void) {
  const [touched, setTouched] = useState<SvcRecord[]>([])
  const stop = useEffectEvent(onStop)
  // Restart the monitor mode: it may have ended while the app was disconnected, and the app would
  // have missed the report about this.
  useOnReconnect(() => void sendToGateway(houseCmd('55', 'start')))
  useEffect(() => {
    const timers = new Set<ReturnType<typeof setTimeout>>()
    const add = (record: SvcRecord | undefined) => {
      if (!record?.svcId || record.svcId === SvcType.svcGateway) return
      const isSame = ({ devId, ep }: SvcRecord) => devId === record.devId && ep === record.ep
      setTouched((before) => (before.some(isSame) ? before : [...before, record]))
    }
    void sendToGateway(houseCmd('55', 'start'))
    const reports = TovikSDKEmitter.addListener(
      'svc_attrsChangeCallback',
      ({ devId, attrsInfo }) => {
        const timer = setTimeout(() => {
          timers.delete(timer)
          for (const { endpoint, svcId, attrId, attrValue } of attrsInfo) {
            if (String(svcId) !== SvcType.svcGateway) add(recordOf(devId, endpoint))
            else if (String(attrId) === '27' && attrValue === 'stop') stop()
          }
        }, RECORD_DELAY)
        timers.add(timer)
      },
    )
    const arrivals = TovikSDKEmitter.addListener('dev_onlineChangeCallback', (report) =>
      Object.keys(report.services ?? {}).forEach((ep) => add(recordOf(report.devId, ep))),
    )
    return () => {
      timers.forEach(clearTimeout)
      reports.remove()
      arrivals.remove()
      void sendToGateway(houseCmd('55', 'stop'))
    }
  }, [])
  return touched
}

interface MonitorControlModalProps {
  /** Called to close the sheet. The gateway's monitor mode ends when the sheet is unmounted. */
  onClose(): void
  selectSvc(record: SvcRecord): void
  /**
   * Reopens this sheet when the user returns from the help page. The link to that page is shown
   * only if this is set.
   */
  refresh?(again: true): void
}

/** Sheet to find a device by using it: press a switch at home, and it is listed here. */
export function MonitorControlModal({ onClose, selectSvc, refresh }: MonitorControlModalProps) {
  const { top, bottom } = useSafeAreaInsets()
  const touched = useOperatedDevices(onClose)
  return (
    <Portal isModal onEscape={onClose} close={onClose}>
      <View role="dialog" aria-modal style={[styles.sheet, { paddingTop: top }]}>
        <Pressable
          style={StyleSheet.absoluteFill}
          aria-label={lan_str('app_close')}
          tabIndex={-1}
          onPress={onClose}
        />
        <PictureButton
          label={lan_str('app_close')}
          picture={ImageRegistry.common.common_monitor_delete}
          style={styles.close}
          onPress={onClose}
        />
        <ActivityIndicator size="large" color={Colors.white} />
        <Text role="heading" style={styles.title}>
          {lan_str('device_details_monitor_ing')}
        </Text>
        <Text style={styles.hint}>{lan_str('device_details_monitor_control')}</Text>
        <Text style={styles.hint}>{lan_str('device_details_monitor_control_eg')}</Text>
        {refresh && (
          <Pressable
            role="link"
            style={styles.guide}
            onPress={() => {
              onClose()
              NavigationService.navigate('Device_MonitorExplainView', {
                tag: 'deviceList',
                refresh,
              })
            }}
          >
            <Image source={ImageRegistry.deviceIcon.icon_monitor} style={styles.guideIcon} />
            <Text style={styles.guideText}>{lan_str('device_details_monitor_device')}</Text>
          </Pressable>
        )}
        <ScrollView style={styles.list} contentContainerStyle={{ paddingBottom: bottom }}>
          {touched.map((record) => (
            <Row
              key={sevKey(record.devId, record.ep)}
              style={styles.found}
              onPress={() => {
                selectSvc(record)
                onClose()
              }}
            >
              <RowIcon source={serviceIcon(record)} />
              <RowText>{record.svcName ?? ''}</RowText>
              <RowArrow />
            </Row>
          ))}
        </ScrollView>
      </View>
    </Portal>
  )
}

const styles = StyleSheet.create({
  sheet: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    gap: Space.s,
    backgroundColor: 'rgba(0, 0, 0, 0.92)',
  },
  close: { alignSelf: 'flex-end', margin: Space.s },
  title: { ...Type.title, marginTop: Space.l, color: Colors.white },
  hint: { ...Type.hint, paddingHorizontal: Space.xl, color: Colors.white, textAlign: 'center' },
  guide: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: Space.xs },
  guideIcon: { width: 18, height: 18 },
  guideText: { ...Type.hint, color: Colors.white, textDecorationLine: 'underline' },
  list: { flex: 1, alignSelf: 'stretch', margin: Space.l },
  found: { marginBottom: Space.s, borderRadius: Radius.tile, backgroundColor: Colors.white },
})
