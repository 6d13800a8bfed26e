/*
 * Chooses where the software version of a device comes from and which row shows it. `VersionRow`
 * looks up the service type of the record in `rows`: a component found there gets the version in
 * its own way, and other types show the text from the caller. Gateways and doorbells replace the
 * plain row with `UpgradeRow` when an upgrade is on offer.
 */
import { dataOrUndefined, HttpClient } from '@/app/cloud'
import { store, type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { lan_str } from '@/i18n'
import { Row, RowArrow, RowText, RowValue, useQuery } from '@/ui'

import { Fact } from '../fact'
import { useDoorbell } from './useDoorbell'
import { useGatewayUpgrade } from './versions'

interface VersionRowProps {
  record: SvcRecord
  /** Version that the device itself returns. */
  text: string
}

interface OfferProps {
  text: string
  onPress(): void
}

/** Row that offers a software upgrade. */
const UpgradeRow = ({ text, onPress }: OfferProps) => (
  <Row onPress={onPress}>
    <RowText>{lan_str('house_version')}</RowText>
    <RowValue isUrgent>{text}</RowValue>
    <RowArrow />
  </Row>
)

/**
 * Once the user has requested the upgrade, the offer gives way to a plain row saying that it is
 * running, so it can't be requested again from here.
 */
function GatewayVersion({ record, text }: VersionRowProps) {
  const { canUpgrade, isUpgrading, upgrade } = useGatewayUpgrade(record.devId)
  if (canUpgrade && !isUpgrading)
    return <UpgradeRow text={lan_str('house_new_version')} onPress={() => void upgrade()} />
  return (
    <Fact label={lan_str('house_version')} value={isUpgrading ? lan_str('updating_tip') : text} />
  )
}

/**
 * Ignores `text`, because the version comes from `useDoorbell`; `--` stands in until it is known.
 */
function DoorbellVersion({ record }: VersionRowProps) {
  const { version, hasUpgrade, upgrade } = useDoorbell(record)
  if (hasUpgrade)
    return <UpgradeRow text={lan_str('house_new_version')} onPress={() => void upgrade()} />
  return <Fact label={lan_str('house_version')} value={version || '--'} />
}

/**
 * Runs outside rendering, so it reads the user id from the store directly instead of through a
 * hook. A request without data gives undefined.
 */
async function readCameraVersion(devId: string) {
  const { uid = '' } = store.getState().userStore.userinfo
  const path = `/iot/v7/user/${uid}/devices/${devId}`
  return (await dataOrUndefined(HttpClient.get<{ softVersion?: string }>(path)))?.softVersion
}

function CameraVersion({ record: { devId } }: VersionRowProps) {
  const { data: version = '' } = useQuery(devId, readCameraVersion)
  return <Fact label={lan_str('house_version')} value={version} />
}

/**
 * Keyed by `svcId`. A type without an entry gives undefined, which leads to the plain row.
 */
const rows: Partial<Record<string, typeof GatewayVersion>> = {
  [SvcType.svcGateway]: GatewayVersion,
  [SvcType.svcYiKangCamera]: DoorbellVersion,
  [SvcType.svcLeCameraDevice]: CameraVersion,
}

/**
 * Row with the software version of a device. For some types the version comes from another source,
 * or the row offers an upgrade.
 */
export function VersionRow(props: VersionRowProps) {
  const Own = rows[props.record.svcId]
  // The key mounts a new component for another device, so state such as a begun upgrade isn't
  // carried over to it.
  if (Own) return <Own key={props.record.devId} {...props} />
  return <Fact label={lan_str('house_version')} value={props.text} />
}
