import { type FloorInfo } from '@/app/store'
import { lan_str } from '@/i18n'
import { Row, Section, TextField, useNameField } from '@/ui'

import { renameFloor } from './floors'

/** Text field that shows the floor's name and renames the floor. */
export function FloorName({ floor }: { floor: FloorInfo }) {
  const name = useNameField(floor.name, (typed) => renameFloor(floor, typed))
  return (
    <Section title={lan_str('floor_manage_floor_name')}>
      <Row>
        <TextField isInRow placeholder={lan_str('device_enter_name')} maxLength={12} {...name} />
      </Row>
    </Section>
  )
}
