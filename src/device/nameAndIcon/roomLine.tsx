import { Fragment } from 'react'
import { type StyleProp, type TextStyle } from 'react-native'

import { comma } from '@/i18n'
import { Text } from '@/ui'

import { type RoomGroup } from '../rooms/roomGroups'

interface RoomLineProps {
  rooms: RoomGroup[]
  style: StyleProp<TextStyle>
  /** Colour of the text "Not set", which replaces the room name of services without a room. */
  unsetColor: string
  /** Whether the text can be copied; false if the whole row can be pressed. */
  selectable?: boolean
}

/** Rooms of a device, each with its services: "[Living room] Left/Middle、[Not set] Right". */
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
