/*
 * Fills the sheet with the panel that ControlViewTable holds for the service type, and puts a
 * settings button below it. The record and the callbacks from the parent are turned into one set
 * of props that any of the panels can take.
 */
import { createElement } from 'react'
import { Image, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { NavigationService } from '@/app/navigation'
import { sevKey, type SvcRecord } from '@/app/store'
import { lan_str } from '@/i18n'
import { Colors, ImageRegistry, Pressable } from '@/ui'

import { openLockUserPages } from '../lockUsers/openLockUserPages'

import { type SheetView } from './drag'
import { type LockPanelProps, type ViewMode } from '../panelProps'
import { ControlViewTable } from './panelTable'

interface ControlFaceProps {
  record: SvcRecord
  viewMode: ViewMode
  view: SheetView
  /**
   * True if the sheet was opened from a home tile: the device's messages then open in the message
   * tab, not in the device tab.
   */
  isFromTile: boolean
  shouldParentPan(enabled: boolean): void
  onSettings(): void
}

/** Panel to control a service, with a button that opens its settings. */
export function SheetPanel({
  record,
  viewMode,
  view,
  isFromTile,
  shouldParentPan,
  onSettings,
}: ControlFaceProps) {
  const { devId, ep, svcId, svcName } = record
  // Without an entry for this svcId the panel area stays empty, but the settings button is still
  // shown.
  const entry = ControlViewTable[svcId]
  const { bottom } = useSafeAreaInsets()

  // Panels get the endpoint as a number, while the message page below gets ep as the record holds
  // it.
  const panelProps: LockPanelProps = {
    devId,
    epNum: Number(ep),
    viewMode,
    mainContent: view,
    shouldParentPan,
    shareTempPassClick: () => void openLockUserPages('LockTemporaryPass', record),
    // The page and its routeName depend on the same flag and have to change together:
    // 'MessageDevDetail' goes with 'Message', 'Device_MessageDevDetail' with 'Device'.
    moreMessageClick: () =>
      NavigationService.navigate(isFromTile ? 'MessageDevDetail' : 'Device_MessageDevDetail', {
        titleName: svcName,
        devId,
        messageType: '1',
        epNum: ep,
        smartId: '',
        routeName: isFromTile ? 'Message' : 'Device',
        alarmFlag: '0',
      }),
  }

  // The key gives each service a newly mounted panel, so local state of one service can't show up
  // in the next. entry.panel() runs on each render and has to return the same component each time,
  // otherwise React would remount the panel.
  return (
    <View style={[styles.view, { paddingBottom: bottom }]}>
      <View style={styles.panel}>
        {entry && createElement(entry.panel(), { key: sevKey(devId, ep), ...panelProps })}
      </View>
      <Pressable
        role="button"
        aria-label={lan_str('device_82_device_set')}
        style={styles.down}
        onPress={onSettings}
      >
        <Image
          source={ImageRegistry.homeView.svc_icon_down}
          tintColor={Colors.fourFsColor}
          style={styles.arrow}
        />
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  view: { flex: 1, backgroundColor: Colors.white },
  panel: { flex: 1 },
  down: { height: 48, alignItems: 'center', justifyContent: 'center' },
  arrow: { width: 24, height: 24 },
})
