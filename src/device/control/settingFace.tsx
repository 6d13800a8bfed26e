/*
 * Shows one service of a device as a scrollable page of facts and settings. The service arrives as
 * a record from the parent, while useDevice supplies the device's name, icon, rooms and list of
 * services. A gateway gets a view of its own; other services get the general sections. Selecting a
 * service only calls onSelect, so the page changes once the parent passes in the new record. The
 * page object links the ScrollView to its surroundings: its gesture wraps the ScrollView, and its
 * onScroll is told the current offset.
 */
import { useEffect, useRef, type ReactNode } from 'react'
import { Image, Pressable, ScrollView, StyleSheet, View } from 'react-native'
import { GestureDetector } from 'react-native-gesture-handler'

import { useAppSelector, type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { lan_str } from '@/i18n'
import {
  Colors,
  ImageRegistry,
  Row,
  RowArrow,
  RowIcon,
  RowText,
  RowValue,
  Section,
  type ModalControl,
} from '@/ui'

import { GatewaySettingView } from '../settings/gateway/gatewaySettingView'
import { isInSetup } from '../planned/planned'
import { PlannedName } from '../planned/plannedName'
import { DeviceLog } from '../settings/deviceLog'
import { DeviceTools } from '../settings/deviceTools'
import { OwnTile } from '../settings/ownTile'
import { SettingRows } from '../settings/settingRows'

import { IconSheet } from './header/iconSheet'
import { useDevice } from './header/useDevice'
import { pictureOf } from './pictureOf'
import { type ScrollPage } from './useSheetDrag'

const { common, homeView } = ImageRegistry

interface SettingFaceProps {
  record: SvcRecord
  /**
   * The gesture and the onScroll callback have to belong together, so they are passed as one
   * object.
   */
  page: ScrollPage
  /** Back to the panel, where there is one. */
  onPanel?(): void
  /**
   * Gets a service found by DeviceTools or a tapped row of the service list. Tapping the row that
   * is already marked calls it too.
   */
  onSelect(service: SvcRecord): void
  /** The header offers the device's other services. */
  hasHeader: boolean
  /** Stands under the page. */
  children?: ReactNode
}

/** What is known of a service and its device, and what can be changed of it. */
export function SettingFace({ record, page, onPanel, children, ...others }: SettingFaceProps) {
  const { onSelect, hasHeader } = others
  const { devId, ep, svcName, state } = record
  // Looked up by device, not by service, so the result also covers the sibling services. The list
  // at the end of the page needs at least two of them.
  const { records, rooms, name, icon } = useDevice(devId)
  const inSetup = useAppSelector(({ appState }) => isInSetup(appState.processStatus))
  // The sheet is mounted beside the ScrollView, not in it, and is keyed by devId: another device
  // gets a new sheet, another service of the same device keeps it.
  const iconSheet = useRef<ModalControl>(null)
  // If no zone matches, room is undefined and the room row keeps its label without a value.
  const room = rooms.find(({ zone }) => zone === (record.zone ?? ''))

  // Every service starts at the top of the page.
  const { onScroll } = page
  // The key of the ScrollView changes with the same two values, so a new one starts at 0 while
  // page would still hold the old offset, say 300. onScroll must keep its identity between
  // renders, otherwise this would report 0 for a page that is scrolled down.
  useEffect(() => onScroll(0), [onScroll, devId, ep])

  // Only the state '0' reads as offline; any other value, even a missing one, reads as online. A
  // throttle of 16 ms lets the offset be reported about 60 times a second while scrolling.
  return (
    <View style={styles.face}>
      {onPanel && (
        <Pressable
          role="button"
          aria-label={svcName}
          style={({ pressed }) => [styles.up, pressed && styles.pressed]}
          onPress={onPanel}
        >
          <Image
            source={homeView.svc_icon_down}
            tintColor={Colors.fourFsColor}
            style={styles.arrow}
          />
        </Pressable>
      )}
      <GestureDetector gesture={page.gesture}>
        <ScrollView
          key={`${devId}_${ep}`}
          bounces={false}
          overScrollMode="never"
          scrollEventThrottle={16}
          onScroll={({ nativeEvent }) => onScroll(nativeEvent.contentOffset.y)}
        >
          {record.svcId === SvcType.svcGateway ? (
            <GatewaySettingView key={devId} record={record} />
          ) : (
            <>
              <DeviceTools record={record} onFound={onSelect} />
              <Section>
                <Row label={lan_str('device_set_name')} onPress={() => iconSheet.current?.open()}>
                  <RowIcon source={pictureOf(icon)} />
                  <RowText hint={rooms.map((other) => other.name).join('、')}>{name}</RowText>
                  <RowArrow />
                </Row>
              </Section>
              <Section>
                {inSetup ? (
                  <PlannedName record={record} />
                ) : (
                  <Fact label={lan_str('mine_name')} value={svcName} />
                )}
                <Fact label={lan_str('room_manage_room')} value={room?.name} />
                <Fact
                  label={lan_str('device_0_10v_mode_add_status')}
                  value={lan_str(state === '0' ? 'house_offline' : 'house_online')}
                />
              </Section>
              <SettingRows record={record} />
              <OwnTile record={record} />
              <DeviceLog record={record} />
            </>
          )}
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
        </ScrollView>
      </GestureDetector>
      {children}
      <IconSheet key={devId} ref={iconSheet} devId={devId} />
    </View>
  )
}

const Fact = ({ label, value }: { label: string; value?: string }) => (
  <Row>
    <RowText>{label}</RowText>
    <RowValue>{value}</RowValue>
  </Row>
)

/**
 * The up button is 44 high but takes only 44 - 12 = 32 of the layout, because its negative margin
 * pulls the page up under it.
 */
const styles = StyleSheet.create({
  face: { flex: 1, backgroundColor: Colors.grayBgColor },
  up: { height: 44, marginBottom: -12, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.4 },
  arrow: { width: 24, height: 24, transform: [{ rotate: '180deg' }] },
  mark: { width: 18, height: 18 },
})
