/*
 * Draws one event of a timeline: a vertical line with a knot, then time, text and an optional
 * attachment. Each row draws only its own piece of the line, and `place` tells it where the line
 * starts and ends.
 */
import { type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { DateUtil } from '@/app/utils/dateUtil'
import { Colors, ImageRegistry, Picture, Space, Text, Type } from '@/ui'

import { type DayPosition } from './dayList'

interface DayRowProps {
  time: number
  text: string
  isAlarm?: boolean
  /**
   * For the only entry of a day both flags are set, so just the knot remains visible.
   */
  place: DayPosition
  /** Attachment, such as a picture, shown at the end of the row. */
  children?: ReactNode
}

/** Row of a day's timeline: an event with its time and text. */
export const DayRow = ({ time, text, isAlarm, place, children }: DayRowProps) => (
  <View style={styles.row}>
    <View style={styles.line}>
      <View style={[styles.thread, place.isFirst && styles.none]} />
      <Picture source={ImageRegistry.message.icon_mess_detail} style={styles.knot} />
      <View style={[styles.thread, place.isLast && styles.none]} />
    </View>
    <Text style={styles.time}>{DateUtil.getLocalTime(time)}</Text>
    <Text style={[styles.text, isAlarm && styles.alarm]}>{text}</Text>
    {children}
  </View>
)

/**
 * The line is stretched to the row's full height and the vertical padding sits on the text instead
 * of the row, so the pieces of neighbouring rows meet. `none` only recolours a thread: it still
 * takes up its half, for example 20 of 52 beside the 12 high knot, which keeps the knot centred.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.m,
    paddingHorizontal: Space.l,
    backgroundColor: Colors.white,
  },
  line: { alignSelf: 'stretch', alignItems: 'center' },
  thread: { width: 1, flex: 1, backgroundColor: Colors.littleGray },
  none: { backgroundColor: Colors.clear },
  knot: { width: 12, height: 12 },
  time: { ...Type.hint, width: 62, color: Colors.threeFsColor },
  text: {
    ...Type.body,
    flex: 1,
    paddingVertical: Space.s,
    color: Colors.twoFsColor,
    lineHeight: 18,
  },
  alarm: { color: Colors.red },
})
