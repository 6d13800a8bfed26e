/*
 * Shows the details of one device, links to its name and icon settings, and deletes it after a
 * confirmation. Name, icon and signal strength come from `useDevice`, while version, brand and
 * manufacturer come from `useDeviceFacts`. For a lock with a camera, the page also sends the lock
 * a command when it opens and adds the camera's rows.
 */
import { useEffect } from 'react'
import { StyleSheet } from 'react-native'

import { sendToDevice } from '@/app/gateway/requests'
import { NavigationService, useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { SvcType } from '@/app/store/svcType'
import { lan_str } from '@/i18n'
import { Button, Page, Row, RowArrow, RowIcon, RowText, Section, Space, UI, useBusy } from '@/ui'

import { useDevice } from '../nameAndIcon/useDevice'
import { pictureOf } from '../pictureOf'

import { Fact } from '../fact'
import { hasLockCamera, LockCameraFacts, SignalFact } from './facts'
import { getBrandName, getManuName, getRssiInfo, strictBands } from './deviceInfoText'
import { deleteDevice, blockedInDemoHome } from '../settings/removal'
import { useDeviceFacts, versionText } from './useDeviceFacts'

export interface DeviceMoreParams {
  /**
   * Holds the device id; the page renames it to `devId`.
   */
  subDevItem: string
  deviceType: string
  language: string
  /**
   * Title for as long as `useDevice` has no name for the device.
   */
  devName: string
}

/** Page with details of a device, such as its version and signal strength. */
export function DeviceMorePage({ route }: ScreenProps<'Device_More'>) {
  const { subDevItem: devId, deviceType, language, devName } = route.params
  // The signal row reads only the first record, and prefers `devRssi` to `rssi`. Without a record
  // it shows the weakest level, as a missing value isn't a number.
  const { records, name, icon } = useDevice(devId)
  const facts = useDeviceFacts(devId)
  const [isDeleting, run] = useBusy()
  const whenOnTop = useWhenOnTop()
  const hasCamera = hasLockCamera(deviceType)

  // The result is ignored here, as the camera rows read their values from the store. The check for
  // a camera is inside the effect because hooks can't be called conditionally.
  useEffect(() => {
    if (!hasCamera) return
    const svcId = SvcType.svcSmartLock
    void sendToDevice(devId, { endpoint: 1, svcId, cmdId: '13', cmdValue: '' })
  }, [devId, hasCamera])

  async function remove() {
    const isSure = await UI.confirm({
      title: lan_str('device_delete'),
      bodyText: lan_str('device_delete_hint'),
      cancelLabelText: lan_str('device_delete_no'),
      confirmLabelText: lan_str('device_delete_ok'),
    })
    // The demo home is checked after the question, so the dialog appears there too, but confirming
    // it deletes nothing.
    if (!isSure || blockedInDemoHome()) return
    if (await deleteDevice(devId)) whenOnTop(() => NavigationService.navigate('Device_Main'))
  }

  // An empty icon also falls back to the one from the facts. The settings page gets the same
  // value, so both pages start from the same picture.
  const shownIcon = icon || String(facts.icon ?? '')
  return (
    <Page title={name || devName}>
      <Section>
        <Row
          onPress={() =>
            NavigationService.navigate('Device_Set', {
              deviceType,
              devId,
              subIcon: shownIcon,
              language,
            })
          }
        >
          <RowIcon source={pictureOf(shownIcon)} />
          <RowText>{lan_str('device_set_name')}</RowText>
          <RowArrow />
        </Row>
        {hasCamera && <LockCameraFacts devId={devId} />}
        <Fact label={lan_str('house_version')} value={versionText(facts)} />
        <Fact label={lan_str('house_brand')} value={getBrandName(facts.brand)} />
        <Fact label={lan_str('house_manufacturer')} value={getManuName(facts.maker)} />
        <SignalFact {...getRssiInfo(records[0]?.devRssi ?? records[0]?.rssi, strictBands)} />
      </Section>
      <Button
        danger
        busy={isDeleting}
        label={lan_str('device_delete')}
        style={styles.button}
        onPress={() => void run(remove)}
      />
    </Page>
  )
}

const styles = StyleSheet.create({ button: { margin: Space.l } })
