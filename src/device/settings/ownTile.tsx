/*
 * Lets the user give a service its own tile, which is stored in attribute '10' of the endpoint.
 * Two checks on the service type shape the section: hasNoTile hides it entirely, and canBeLinked
 * adds a row that opens the page for linked devices. A press on the switch goes through the
 * optimistic value to changeFeatures, and the returned status decides whether the change
 * succeeded.
 */
import { changeFeatures } from '@/app/gateway/requests'
import { NavigationService } from '@/app/navigation'
import { type SvcRecord } from '@/app/store'
import { isOneOf, SvcType } from '@/app/store/svcType'
import { lan_str } from '@/i18n'
import { Row, RowArrow, RowText, Section, Switch, useOptimisticValue } from '@/ui'

import { isOnline, showFailure } from '../commands'

import { endpoint } from './settingRow'

/**
 * Service types that can't have their own tile, because the tile could neither show nor control
 * anything.
 */
export const hasNoTile = isOneOf(
  SvcType.svcTemperatureSensor,
  SvcType.svcHumiditySensor,
  '18',
  SvcType.svcLightSensor,
  SvcType.svcSceneBtn,
  SvcType.svcDoorbellBtn,
  SvcType.svcDualControlBtn,
  SvcType.svcDoorbell,
  SvcType.svcLockCamera,
  SvcType.svcMagnetCurtainOpen,
  SvcType.svcMagnetCurtainClose,
  SvcType.svcInfraredCodeLibrary,
  SvcType.svcRepeater,
  SvcType.svcAVController,
  SvcType.svcSmartScreen,
  SvcType.svcSerialTranslatorConfig,
  SvcType.svcInputEndpoint,
  SvcType.svcFancyBell,
  SvcType.svcAlarmClock,
  SvcType.svcCurtainBinding,
  SvcType.svcDimmingBinding,
  SvcType.svcWarmLightBinding,
  SvcType.svcCO2Detector,
  SvcType.svcVOCDetector,
  SvcType.svcFormaldehydeDetector,
  SvcType.svcPresenceSensor,
  SvcType.svcBridge,
  SvcType.svcCentralControlBtn,
  SvcType.svcBindingBtn,
  SvcType.svcNH3Detector,
  SvcType.svcH2SDetector,
  SvcType.svcTVRemote,
  SvcType.svcGateway,
)

/** Service types whose tile can be linked to another device. */
const canBeLinked = isOneOf(
  SvcType.svcInfraredLearning,
  SvcType.svcOutputEndpoint,
  SvcType.svcSerialTranslator,
)

/** Switch that selects whether the service has its own tile on the home screen. */
export function OwnTile({ record }: { record: SvcRecord }) {
  const { devId, ep, svcId, zone, selfTile } = record
  // Only the number 1 counts as on, so a missing selfTile gives 0. The callback returns false for
  // a negative status, after showing the failure, and true for 0 or more.
  const [hasTile, setTile] = useOptimisticValue(selfTile === 1 ? 1 : 0, async (attrValue) => {
    const feature = { endpoint: ep, featureId: '8', attrId: '10', attrValue }
    const [{ status }] = await changeFeatures(devId, feature)
    if (status < 0) showFailure(status)
    return status >= 0
  })
  // This return has to stay below the hook, since React needs the same hooks on each render. A
  // service without a room gets no section, whatever its type.
  if (!zone || hasNoTile(svcId)) return null

  const label = lan_str('device_independent_labels')
  // The link row depends on the optimistic value, so it can follow the switch before the record
  // changes.
  return (
    <Section>
      <Row>
        <RowText>{label}</RowText>
        <Switch
          label={label}
          value={hasTile === 1}
          disabled={!isOnline(record)}
          onValueChange={(on) => setTile(on ? 1 : 0)}
        />
      </Row>
      {hasTile === 1 && canBeLinked(svcId) && (
        <Row
          onPress={() => NavigationService.navigate('Infrared_relation_device', endpoint(record))}
        >
          <RowText>{lan_str('device_related')}</RowText>
          <RowArrow />
        </Row>
      )}
    </Section>
  )
}
