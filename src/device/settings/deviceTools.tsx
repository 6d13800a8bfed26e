import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { sendToDevice, readFeatures } from '@/app/gateway/requests'
import { NavigationService } from '@/app/navigation'
import { type SvcRecord } from '@/app/store'
import { isOneOf, SvcType } from '@/app/store/svcType'
import { lan_str, listText } from '@/i18n'
import {
  Colors,
  ImageRegistry,
  PictureButton,
  Row,
  Section,
  Space,
  Text,
  Type,
  UI,
  useQuery,
  useDoubleTapGuard,
} from '@/ui'

import { isOnline, showFailure } from '../commands'
import { MonitorControlModal } from '../monitorSheet'

/** Reads from the device whether it can identify itself, by flashing or beeping. */
async function readCanIdentify(devId: string) {
  const feature = { endpoint: 0, featureId: '2', attrId: '8' }
  const [{ attrValue }] = await readFeatures(devId, feature)
  return Number(attrValue) === 1
}

/**
 * Service types that identify themselves immediately, so that a toast is enough. All other devices
 * flash for a while, and a dialog offers to make them flash again.
 */
const identifiesAtOnce = isOneOf(
  SvcType.svcSwitch,
  SvcType.svcAirConditioner,
  SvcType.svcFreshAirController,
  SvcType.svcSocket,
  SvcType.svcCurtainMotor,
  SvcType.svcCurtainController,
  SvcType.svcDimmingBtn,
  SvcType.svcDoorbell,
  SvcType.svcFreshAir,
  SvcType.svcExhaust,
  SvcType.svcFan,
  SvcType.svcWaterPump,
  SvcType.svcTV,
  SvcType.svcWaterHeater,
  SvcType.svcElectricKettle,
  SvcType.svcColorLight,
  SvcType.svcWarmLight,
  SvcType.svcFanHeatingThermostat,
  SvcType.svcCurtainMotorDevice,
  SvcType.svcWarmLightController,
  SvcType.svcColorLightController,
  SvcType.svcTVRemote,
)

async function identifyDevice({ devId, ep }: SvcRecord) {
  const [{ status }] = await sendToDevice(devId, {
    endpoint: 1,
    svcId: SvcType.svcGateway,
    cmdId: '48',
    cmdValue: { devId, endpoint: ep },
  })
  if (status < 0) showFailure(status)
}

function findDevice(record: SvcRecord) {
  void identifyDevice(record)
  if (identifiesAtOnce(record.svcId)) return UI.Toast(lan_str('device_searc_ing'), 1000, true)
  new UI.Dialog({
    title: lan_str('smart_looking_device'),
    bodyText: lan_str('device_light_10s'),
    operations: [
      {
        type: 'cancel',
        labelText: lan_str('device_once_again'),
        onPress: () => findDevice(record),
      },
      { labelText: lan_str('device_found') },
    ],
  }).open()
}

interface ToolRowProps {
  label: string
  disabled?: boolean
  onPress(): void
  onHelp(): void
}

const ToolRow = ({ label, disabled, onPress, onHelp }: ToolRowProps) => (
  <View style={styles.line}>
    <Row disabled={disabled} style={styles.row} onPress={onPress}>
      <Text style={styles.text}>{label}</Text>
    </Row>
    <PictureButton
      label={listText([lan_str('binding_switch_hint'), label])}
      picture={ImageRegistry.common.icon_svc_tip}
      size={18}
      onPress={onHelp}
    />
  </View>
)

interface DeviceToolsProps {
  record: SvcRecord
  /**
   * Called with the device that the user has found by operating it at home. If omitted, this way to
   * search isn't offered.
   */
  onFound?(service: SvcRecord): void
}

/**
 * Tools to find out which device in the app is which device at home: make this device identify
 * itself, or operate any device at home to find it in the app.
 */
export function DeviceTools({ record, onFound }: DeviceToolsProps) {
  const { data: canBeFound } = useQuery(record.devId, readCanIdentify)
  const [isListening, setListening] = useState(false)
  const isRepeatedTap = useDoubleTapGuard()
  return (
    <Section>
      {/* Most devices can identify themselves: show the row while loading, to avoid a layout shift. */}
      {canBeFound !== false && (
        <ToolRow
          label={lan_str('smart_looking_device')}
          disabled={!canBeFound || !isOnline(record)}
          onPress={() => isRepeatedTap() || findDevice(record)}
          onHelp={() => NavigationService.navigate('Device_FindExplainView')}
        />
      )}
      {onFound && (
        <ToolRow
          label={lan_str('device_details_monitor')}
          onPress={() => setListening(true)}
          onHelp={() => NavigationService.navigate('Device_MonitorExplainView', { tag: 'svcInfo' })}
        />
      )}
      {onFound && isListening && (
        <MonitorControlModal onClose={() => setListening(false)} selectSvc={onFound} />
      )}
    </Section>
  )
}

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingEnd: Space.xs,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: Colors.borderColor,
  },
  row: { flex: 1, borderBottomWidth: 0 },
  text: { ...Type.row, color: Colors.greenText },
})
