import { DayBar } from '../days/dayBar'
import { type DayProps } from '../days/dayChoice'

import { UnreadBar, type UnreadBarProps } from './unreadBar'

/**
 * Footer of a message list. While a day is selected: buttons for the previous and the next day.
 * Otherwise: the bar to mark all messages as read.
 */
export const MessageFoot = ({ day, onChoose, ...unread }: DayProps & UnreadBarProps) =>
  day ? <DayBar day={day} onChoose={onChoose} /> : <UnreadBar {...unread} />
