import { Fragment } from 'react'
import { type StyleProp, type TextStyle } from 'react-native'

import { comma } from '@/i18n'
import { Text } from '@/ui'

import { type RoomGroup } from '../rooms/roomGroups'

interface RoomLineProps {
  rooms: RoomGroup[]
  style: StyleProp<TextStyle>
  /** For services that have no room yet. */
  unsetColor: string
  /** Not where the whole row is pressed. */
  selectable?: boolean
}

/** "[Living room] Left/Middle、[Not set] Right" */
export const RoomLine = ({ rooms, style, unsetColor, selectable = true }: RoomLineProps) => (
  <Text style={style} numberOfLines={1} selectable={selectable}>
    {rooms.map(({ zone, name, isUnset, services }, index) => (
      <Fragment key={zone}>
        {index > 0 && comma()}
        <Text style={[style, isUnset && { color: unsetColor }]}>[{name}]</Text> {services}
      </Fragment>
    ))}
  </Text>
)
