import { useRef, useState } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'

import { type SvcRecord } from '@/app/store'
import { pictureOf } from '@/device'
import { IconSheet, useDevice } from '@/device/settings'
import { lan_str, listText } from '@/i18n'
import {
  Colors,
  Row,
  RowArrow,
  RowIcon,
  RowText,
  Section,
  Space,
  TabStrip,
  Text,
  Type,
  type ModalControl,
} from '@/ui'

interface DeviceHeadProps {
  devId: string
  /** Endpoint of the service that the page shows. */
  epNum: number | undefined
  onSelect(service: SvcRecord): void
}

/** Header for a new device: its name and picture, which can be changed, and tabs for its services. */
export function DeviceHead({ devId, epNum, onSelect }: DeviceHeadProps) {
  const { records, rooms, name, icon } = useDevice(devId)
  const sheet = useRef<ModalControl>(null)
  const [hasLoaded, setHasLoaded] = useState(false)
  if (records.length && !hasLoaded) setHasLoaded(true)
  // The device was deleted while the page was open.
  if (!records.length && hasLoaded)
    return <Text style={styles.deletedText}>{lan_str('smart_device_delete')}</Text>
  if (!records.length) return <ActivityIndicator color={Colors.green} style={styles.waiting} />
  const places = listText(rooms.map((room) => room.name))
  return (
    <>
      <Section>
        <Row
          label={listText([lan_str('device_set_name'), name, places])}
          onPress={() => sheet.current?.open()}
        >
          <RowIcon source={pictureOf(icon)} />
          <RowText hint={places}>{name}</RowText>
          <RowArrow />
        </Row>
      </Section>
      {records.length > 1 && (
        <View style={styles.services}>
          <TabStrip
            tabs={records.map(({ ep, svcName = '' }) => ({ id: String(ep), name: svcName }))}
            selected={records.findIndex(({ ep }) => Number(ep) === epNum)}
            onSelect={(index) => onSelect(records[index]!)}
          />
        </View>
      )}
      <IconSheet key={devId} ref={sheet} devId={devId} />
    </>
  )
}

const styles = StyleSheet.create({
  waiting: { margin: Space.xxl },
  deletedText: { ...Type.row, padding: Space.xxl, textAlign: 'center' },
  services: { flexDirection: 'row', marginTop: Space.m },
})
