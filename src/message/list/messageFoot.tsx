import { DayBar } from '../days/dayBar'
import { type DayProps } from '../days/dayChoice'

import { UnreadBar, type UnreadBarProps } from './unreadBar'

/** Leads from day to day while one is chosen, else past many unread messages. */
export const MessageFoot = ({ day, onChoose, ...unread }: DayProps & UnreadBarProps) =>
  day ? <DayBar day={day} onChoose={onChoose} /> : <UnreadBar {...unread} />
