/*
 * Leads from a device's settings to its message log, for the types that have one. The service type
 * decides twice: whether the row is rendered at all, and which of two screens it opens.
 */
import { NavigationService } from '@/app/navigation'
import { type SvcRecord } from '@/app/store'
import { isOneOf, SvcType } from '@/app/store/svcType'
import { lan_str } from '@/i18n'
import { Row, RowArrow, RowText, Section } from '@/ui'

const hasNoLog = isOneOf(
  SvcType.svcInfraredCodeLibrary,
  SvcType.svcLeCameraDevice,
  SvcType.svcSerialTranslatorConfig,
  SvcType.svcXiongmaiCamera,
  SvcType.svcDoorPhone,
)

/** Row that opens the message log of the device. */
export function DeviceLog({ record }: { record: SvcRecord }) {
  const { devId, ep, svcId, svcName } = record
  if (hasNoLog(svcId)) return null
  // This type gets its own screen and `alarmFlag` '1'; the others share one screen with '0'. The
  // remaining parameters are the same for both.
  const isDoorbell = svcId === SvcType.svcYiKangCamera

  const open = () =>
    NavigationService.navigate(isDoorbell ? 'Eques_Message_Detail' : 'Device_MessageDevDetail', {
      titleName: svcName ?? '',
      devId,
      messageType: '1',
      epNum: ep,
      smartId: '',
      routeName: 'Device',
      alarmFlag: isDoorbell ? '1' : '0',
    })
  return (
    <Section>
      <Row onPress={open}>
        <RowText>{lan_str('device_details_log')}</RowText>
        <RowArrow />
      </Row>
    </Section>
  )
}
