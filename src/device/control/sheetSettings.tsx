/*
 * Lays out the settings of one service between an optional up button and the children of the
 * parent. The record decides the content: a gateway has a view of its own, other services share a
 * set of sections, and ZMSvcMoreView follows in both cases. Device-wide data comes from useDevice.
 * Scrolling is reported through page.onScroll, and page.gesture wraps the same ScrollView, so the
 * owner of page can weigh a drag against the scroll position. A selected service goes up through
 * onSelect and comes back as a new record.
 */
import { useEffect, useRef, type ReactNode } from 'react'
import { Image, KeyboardAvoidingView, Platform, ScrollView, StyleSheet, View } from 'react-native'
import { GestureDetector } from 'react-native-gesture-handler'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { lan_str, listText } from '@/i18n'
import {
  Colors,
  ImageRegistry,
  Pressable,
  Row,
  RowArrow,
  RowIcon,
  RowText,
  RowValue,
  Section,
  Deferred,
  type ModalControl,
} from '@/ui'

import { isOnline } from '../commands'
import { ZMSvcMoreView } from '../info/svcMoreView'
import { pictureOf } from '../pictureOf'
import { DeviceLog } from '../settings/deviceLog'
import { DeviceTools } from '../settings/deviceTools'
import { GatewaySettingView } from '../settings/gateway/gatewaySettingView'
import { SvcDetailView } from '../settings/identity/svcDetailView'
import { OwnTile } from '../settings/ownTile'
import { SettingRows } from '../settings/settingRows'

import { IconSheet } from '../nameAndIcon/iconSheet'
import { useDevice } from '../nameAndIcon/useDevice'
import { type ScrollPage } from './useSheetDrag'
import { useViewTop } from './useSheetMotion'

const { common, homeView } = ImageRegistry

interface SheetSettingsProps {
  record: SvcRecord
  /**
   * Must stay the same object in effect for gesture and offset: the gesture wraps the ScrollView
   * whose offset onScroll receives.
   */
  page: ScrollPage
  /** Returns to the panel; undefined if the service has none. */
  onPanel?(): void
  /**
   * Called from two places, by DeviceTools through onFound and by the rows of the service list.
   * The parent has to answer with a new record, since nothing is selected in here.
   */
  onSelect(service: SvcRecord): void
  /** True if the sheet's header already lists the other services of the device. */
  hasHeader: boolean
  /** False while the panel is shown: the settings then don't make room for the on-screen keyboard. */
  isInFront: boolean
  /** Elements below the scrollable settings. */
  children?: ReactNode
}

/** Settings view of the control sheet, with details of a service and its device. */
export function SheetSettings({ record, page, onPanel, children, ...others }: SheetSettingsProps) {
  const { onSelect, hasHeader, isInFront } = others
  const { devId, ep, svcName } = record
  // Name, icon and rooms belong to the device, so they stay the same when another of its services
  // is selected.
  const { records, rooms, name, icon } = useDevice(devId)
  // Opened by the row with the icon and name. A gateway doesn't show that row, so nothing here
  // opens the sheet for it.
  const iconSheet = useRef<ModalControl>(null)
  const roomNames = listText(rooms.map((room) => room.name))
  // Doubles as a flag: the row shows this value only when isOnline denies the record, so an online
  // service gets no status text.
  const offline = isOnline(record) ? '' : lan_str('house_offline')
  // One label for the whole row, made of the same facts that its children show. A fact added to
  // the row has to be added here as well.
  const lookText = listText([lan_str('device_set_name'), name, roomNames, offline])
  // Applied to the outer view, so the children below the page are kept clear of the bottom inset
  // too.
  const { bottom } = useSafeAreaInsets()
  // KeyboardAvoidingView knows its position only within its parent. The up button is therefore
  // already counted, and this offset has to cover what lies above the whole view.
  const top = useViewTop(hasHeader)

  // Each service gets a new ScrollView, which starts at the top: reset the known scroll position.
  const { onScroll } = page
  // Also runs on mount. It depends on a stable onScroll: a new function on each render would reset
  // the known position to 0 while the user is halfway down the page.
  useEffect(() => onScroll(0), [onScroll, devId, ep])

  // With 'handled', a tap on a button works at once while the keyboard is open, instead of only
  // closing the keyboard. The ScrollView is keyed by device and service, but GatewaySettingView
  // and IconSheet only by device. The service list needs at least two services and is left out if
  // the header offers them already.
  return (
    <View style={[styles.view, { paddingBottom: bottom }]}>
      {onPanel && (
        <Pressable role="button" aria-label={svcName} style={styles.up} onPress={onPanel}>
          <Image
            source={homeView.svc_icon_down}
            tintColor={Colors.fourFsColor}
            style={styles.arrow}
          />
        </Pressable>
      )}
      {/* Only needed on Android: on iOS, the ScrollView itself makes room for the keyboard and
          scrolls the text field into view. */}
      <KeyboardAvoidingView
        enabled={Platform.OS === 'android'}
        behavior="padding"
        keyboardVerticalOffset={top}
        style={styles.page}
      >
        <GestureDetector gesture={page.gesture}>
          <ScrollView
            key={`${devId}_${ep}`}
            automaticallyAdjustKeyboardInsets={isInFront}
            keyboardShouldPersistTaps="handled"
            bounces={false}
            overScrollMode="never"
            scrollEventThrottle={16}
            onScroll={({ nativeEvent }) => onScroll(nativeEvent.contentOffset.y)}
          >
            <Deferred>
              {record.svcId === SvcType.svcGateway ? (
                <GatewaySettingView key={devId} record={record} />
              ) : (
                <>
                  <DeviceTools record={record} onFound={onSelect} />
                  <Section>
                    <Row label={lookText} onPress={() => iconSheet.current?.open()}>
                      <RowIcon source={pictureOf(icon)} />
                      <RowText hint={roomNames}>{name}</RowText>
                      {!!offline && <RowValue>{offline}</RowValue>}
                      <RowArrow />
                    </Row>
                  </Section>
                  <SvcDetailView record={record} />
                  <SettingRows record={record} />
                  <OwnTile record={record} />
                  <DeviceLog record={record} />
                </>
              )}
              <ZMSvcMoreView record={record} />
              {!hasHeader && records.length > 1 && (
                <Section>
                  {records.map((other) => (
                    <Row key={other.ep} onPress={() => onSelect(other)}>
                      <RowText>{other.svcName}</RowText>
                      {other.ep === ep && (
                        <Image source={common.common_icon_select_green} style={styles.mark} />
                      )}
                    </Row>
                  ))}
                </Section>
              )}
            </Deferred>
          </ScrollView>
        </GestureDetector>
      </KeyboardAvoidingView>
      {children}
      <IconSheet key={devId} ref={iconSheet} devId={devId} />
    </View>
  )
}

/**
 * The page takes the height that the up button and the children leave over. The button counts as
 * 44 - 12 = 32 there, as its negative margin lets the page overlap it.
 */
const styles = StyleSheet.create({
  view: { flex: 1, backgroundColor: Colors.grayBgColor },
  page: { flex: 1 },
  up: { height: 44, marginBottom: -12, alignItems: 'center', justifyContent: 'center' },
  arrow: { width: 24, height: 24, transform: [{ rotate: '180deg' }] },
  mark: { width: 18, height: 18 },
})
