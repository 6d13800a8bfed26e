import { type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'
import { Colors, EmptyState, ImageRegistry } from '@/ui'

import { DayChoice } from '../days/dayChoice'

import { AlarmTabs } from './alarmTabs'
import { type AlarmFlag } from './messages'

interface MessagePaneProps {
  day: string
  /** The day of a list that is always about one, until another is chosen. */
  defaultDay?: string
  onDay(day: string): void
  alarmFlag: AlarmFlag
  onFlag(alarmFlag: AlarmFlag): void
  /** What it can be narrowed to; an empty list takes the tabs away. */
  flags?: AlarmFlag[]
  /** Stands at the other end of the line with the day. */
  aside?: ReactNode
  /** Says under the tabs what else the list is narrowed by. */
  note?: ReactNode
  foot?: ReactNode
  children: ReactNode
}

/** A list of messages under what it can be narrowed by. */
export const MessagePane = (props: MessagePaneProps) => (
  <>
    <View style={styles.tools}>
      <DayChoice day={props.day} defaultDay={props.defaultDay} onChoose={props.onDay} />
      {props.aside}
    </View>
    <AlarmTabs flag={props.alarmFlag} flags={props.flags} onChoose={props.onFlag} />
    {props.note}
    <View style={styles.list}>{props.children}</View>
    {props.foot}
  </>
)

export const NoMessages = () => (
  <EmptyState
    picture={ImageRegistry.deviceIcon.icon_notDevice}
    text={lan_str('message_no_message_2')}
  />
)

const styles = StyleSheet.create({
  tools: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    backgroundColor: Colors.white,
  },
  list: { flex: 1 },
})
