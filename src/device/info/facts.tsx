/*
 * Supplies rows for the device details page: the signal strength, which the caller passes in, and
 * the data of a lock's camera, which is read from the store and so follows changes there.
 */
import { Image, StyleSheet } from 'react-native'

import { sevKey, useAppSelector } from '@/app/store'
import { attribute } from '@/app/store/record'
import { lan_str } from '@/i18n'
import { Row, RowText, RowValue } from '@/ui'

import { Fact } from '../fact'

import { batteryText, type Signal } from './deviceInfoText'

export const SignalFact = ({ text, picture }: Signal) => (
  <Row>
    <RowText>{lan_str('device_signal_strength')}</RowText>
    <RowValue>{text}</RowValue>
    {picture && <Image source={picture} style={styles.signal} />}
  </Row>
)

export const hasLockCamera = (devType: string) => ['Bc', 'Bn'].includes(devType)

/**
 * Services are stored per endpoint, so the key combines the device id with the endpoint number;
 * `id` then selects the attribute in that record.
 */
const useAttribute = (devId: string, ep: number, id: number) =>
  useAppSelector(({ devStore }) => attribute(devStore.sevmap[sevKey(devId, ep)], id))

/** Info rows of a lock's built-in camera, which is endpoint 3. */
export function LockCameraFacts({ devId }: { devId: string }) {
  const id = useAttribute(devId, 3, 1)
  const version = useAttribute(devId, 3, 11)
  // Unlike the id and version, the battery level is read from endpoint 1, not from the camera's
  // own endpoint.
  const battery = useAttribute(devId, 1, 18)
  return (
    <>
      <Fact label={lan_str('device_lock_camera_number')} value={id || '--'} selectable />
      <Fact label={lan_str('device_camera_version')} value={version} />
      <Fact label={lan_str('device_camera_battery')} value={batteryText(battery)} />
    </>
  )
}

const styles = StyleSheet.create({ signal: { width: 20, height: 20 } })
