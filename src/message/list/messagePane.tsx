import { type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'
import { Colors, EmptyState, ImageRegistry } from '@/ui'

import { DayChoice } from '../days/dayChoice'

import { AlarmTabs } from './alarmTabs'
import { type AlarmFlag } from './messages'

interface MessagePaneProps {
  day: string
  /**
   * Day that the reset button selects, for lists that always show a single day. Default: no day,
   * which means all days.
   */
  defaultDay?: string
  onDay(day: string): void
  alarmFlag: AlarmFlag
  onFlag(alarmFlag: AlarmFlag): void
  /** Tabs to show; default: all three; empty: no tabs. */
  flags?: AlarmFlag[]
  /** Shown in the same line as the day button, at the opposite end. */
  aside?: ReactNode
  /** Shown below the tabs, for example the active filter. */
  note?: ReactNode
  foot?: ReactNode
  children: ReactNode
}

/** Message list with two filters above it: day and message type. */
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
