import { StyleSheet, type ImageSourcePropType } from 'react-native'

import { useAppSelector, useService } from '@/app/store'
import { type DeviceCondition, type TaskTrigger } from '@/app/tasks/types'
import { serviceIcon, ServiceLabel } from '@/device'
import { useRoomLabel } from '@/device/picker'
import { lan_str, scheduleDays, timeWindowText } from '@/i18n'
import { Colors, ImageRegistry, Row, RowIcon, RowText, SwipeRow, Text } from '@/ui'

import { triggerConditionText } from './conditionText'

interface ConditionRowProps {
  trigger: TaskTrigger
  /** Shown in place of a lock user who is no longer a member of the house. */
  unknownUser?: string
  onDelete(): void
}

const armed: Partial<Record<string, ImageSourcePropType>> = {
  '2': ImageRegistry.customize.icon_gw_leave_armed,
  '3': ImageRegistry.customize.icon_gw_home_armed,
}

/** Row with the text of one condition: the state of a device, an alarm, or a time window. */
export function ConditionRow({ trigger: item, unknownUser, onDelete }: ConditionRowProps) {
  const actions = [{ label: lan_str('message_delete'), onPress: onDelete }]
  const { devId, endpoint } = { devId: '', endpoint: 0, ...item.trigger }
  const device = useService(devId, endpoint)?.svcName ?? ''
  const name =
    item.type === 1
      ? timeWindowText(item.trigger)
      : `${device} ${triggerConditionText(item.trigger)}`
  return (
    // The React key is the name, not the index. With the index, the row that moves up after a
    // delete would appear swiped open.
    <SwipeRow key={name} name={name} actions={actions} closesAfter={3000}>
      <Row style={styles.row}>
        {item.type === 1 && (
          <>
            <RowIcon source={ImageRegistry.common.icon_common_time} />
            <RowText hint={scheduleDays(item.trigger)}>{timeWindowText(item.trigger)}</RowText>
          </>
        )}
        {item.type === 5 && (
          <>
            <RowIcon
              source={armed[item.trigger.attrValue] ?? ImageRegistry.message.icon_mess_default}
            />
            <RowText>{triggerConditionText(item.trigger)}</RowText>
          </>
        )}
        {item.type === 2 && <DeviceLine condition={item.trigger} unknownUser={unknownUser} />}
      </Row>
    </SwipeRow>
  )
}

interface DeviceLineProps {
  condition: DeviceCondition
  unknownUser?: string
}

function DeviceLine({ condition, unknownUser }: DeviceLineProps) {
  const record = useService(condition.devId, condition.endpoint)
  const roomLabel = useRoomLabel(record)
  const members = useAppSelector(({ gwStore }) => gwStore.members)
  if (!record?.svcId) {
    return (
      <>
        <RowIcon source={ImageRegistry.message.icon_mess_default} />
        <RowText>
          <Text style={styles.gone}>{`${roomLabel} ${lan_str('smart_device_delete')}`}</Text>
        </RowText>
      </>
    )
  }
  return (
    <>
      <RowIcon source={serviceIcon(record)} />
      <ServiceLabel record={record} hint={triggerConditionText(condition, members, unknownUser)} />
    </>
  )
}

const styles = StyleSheet.create({
  gone: { color: Colors.red },
  row: { backgroundColor: Colors.white },
})
