/*
 * The switch takes its value from attribute 17 of the device's service record and sends each
 * change as command 10. useOptimisticValue joins the two: it gets the current value, the function
 * that sends a new one, and the handler for a request that fails.
 */
import { type ScreenProps } from '@/app/navigation'
import { useService } from '@/app/store'
import { attribute } from '@/app/store/record'
import { lan_str } from '@/i18n'
import { Page, Row, RowText, Section, Switch, useOptimisticValue } from '@/ui'

import { sendCommands, showRequestFailed } from '../commands'

export interface StrikePlateParams {
  devId: string
  epNum: number
  svcId: string
  doorPlate?: unknown
}

/**
 * Page to set whether the door has a strike plate. Without one, the lock can't tell a closed door
 * from an open one.
 */
export function StrikePlatePage({ route }: ScreenProps<'DoorPlateStatus'>) {
  const { devId, epNum } = route.params
  const record = useService(devId, epNum)
  // Only the exact string '1' counts as on. Turning the switch on sends cmdValue '1', turning it
  // off sends '0'.
  const [isThere, setThere] = useOptimisticValue(
    attribute(record, 17) === '1',
    (on) => sendCommands(devId, epNum, [{ cmdId: '10', cmdValue: on ? '1' : '0' }]),
    showRequestFailed,
  )
  return (
    <Page title={lan_str('device_lock_door_status')}>
      <Section>
        <Row>
          <RowText hint={lan_str('device_lock_door_status_hint')}>
            {lan_str('device_lock_door_status_set')}
          </RowText>
          <Switch
            label={lan_str('device_lock_door_status_set')}
            value={isThere}
            onValueChange={setThere}
          />
        </Row>
      </Section>
    </Page>
  )
}
