import { useRef } from 'react'
import { StyleSheet, View } from 'react-native'

import { sendToGateway, houseCmd } from '@/app/gateway/requests'
import { type SvcRecord } from '@/app/store'
import { lan_str } from '@/i18n'
import {
  Colors,
  ImageRegistry,
  memoRow,
  PictureButton,
  Row,
  RowCheck,
  RowIcon,
  Space,
  Text,
  Type,
} from '@/ui'

import { serviceIcon } from '../pictureOf'
import { useRoomLabel } from '../rooms/roomLabel'
import { ServiceLabel } from '../serviceLabel'

import { canBeFound, type Purpose } from './services'

export const LINE_HEIGHT = 60

interface DeviceLineProps {
  record: SvcRecord
  purpose: Purpose
  /** Undefined if a press opens another page instead of selecting the device. */
  isChosen?: boolean
  /**
   * True if the device was already selected earlier. The row then has a label that says so, instead
   * of the checkbox.
   */
  isAlreadySelected?: boolean
  isDisabled?: boolean
  onPress(record: SvcRecord): void
  onLongPress(record: SvcRecord, line: View | null): void
}

/** Row of a device, with a button that makes the device identify itself. */
export const DeviceLine = memoRow(function DeviceLine(props: DeviceLineProps) {
  const { record, purpose, isChosen, isAlreadySelected, onPress, onLongPress } = props
  const { devId, ep, svcId, svcName = '' } = record
  const room = useRoomLabel(record)
  // On iOS and Android, a long press event no longer has its `currentTarget`, so keep a ref.
  const line = useRef<View>(null)
  const find = () => void sendToGateway(houseCmd('48', { devId, endpoint: Number(ep) }))

  return (
    <View ref={line} style={styles.line}>
      <Row
        isChosen={isChosen}
        label={`${room} ${svcName}`}
        disabled={props.isDisabled}
        style={styles.main}
        onPress={() => onPress(record)}
        onLongPress={() => onLongPress(record, line.current)}
      >
        {isChosen !== undefined && (
          <View style={isAlreadySelected && styles.invisible}>
            <RowCheck />
          </View>
        )}
        <RowIcon source={serviceIcon(record)} />
        <ServiceLabel record={record} isChosen={isChosen} />
        {isAlreadySelected && (
          <Text style={styles.alreadySelected}>{lan_str('lmx_screen_chosen')}</Text>
        )}
      </Row>
      {canBeFound[purpose](svcId) && (
        <PictureButton
          label={`${lan_str('smart_looking_device')} ${svcName}`}
          picture={ImageRegistry.deviceIcon.icon_svcDetail_find}
          tintColor={Colors.green}
          style={styles.find}
          onPress={find}
        />
      )}
    </View>
  )
})

const styles = StyleSheet.create({
  line: {
    height: LINE_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: Colors.borderColor,
    backgroundColor: Colors.white,
  },
  main: { flex: 1, height: '100%', borderBottomWidth: 0, paddingEnd: Space.s },
  /** The checkbox is hidden but not removed, so that the names of all rows stay aligned. */
  invisible: { opacity: 0 },
  alreadySelected: { ...Type.small, color: Colors.greenText },
  find: { marginEnd: Space.xs },
})
