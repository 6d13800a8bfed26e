import { DayBar } from '../days/dayBar'
import { type DayProps } from '../days/dayChoice'

import { UnreadBar, type UnreadBarProps } from './unreadBar'

/** Footer: previous and next day while a day is selected, else the "mark all as read" bar. */
export const MessageFoot = ({ day, onChoose, ...unread }: DayProps & UnreadBarProps) =>
  day ? <DayBar day={day} onChoose={onChoose} /> : <UnreadBar {...unread} />
