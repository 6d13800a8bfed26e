import { useState } from 'react'

import { type FloorInfo } from '@/app/store'
import { lan_str } from '@/i18n'
import { Row, Section, TextField, UI } from '@/ui'

import { renameFloor } from './floors'

/** What a floor is called; typed over to change it. */
export function FloorName({ floor }: { floor: FloorInfo }) {
  const [typed, setTyped] = useState<string>()
  async function finish() {
    if (typed === '') UI.Toast(lan_str('smart_not_no_name'), 2000, true, 'bottom')
    if (typed && typed !== floor.name) await renameFloor(floor, typed)
    setTyped(undefined)
  }
  return (
    <Section title={lan_str('floor_manage_floor_name')}>
      <Row>
        <TextField
          isInRow
          placeholder={lan_str('device_enter_name')}
          value={typed ?? floor.name}
          maxLength={12}
          onChangeText={setTyped}
          onBlur={() => void finish()}
        />
      </Row>
    </Section>
  )
}
