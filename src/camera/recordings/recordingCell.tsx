/*
 * Shows one recording as a tile to press, with a cover, a play mark and the start time. The cover
 * is one of ten stock pictures computed from the start time, not a frame of the video. Alarms get
 * a red dot if the caller wants it.
 */
import { StyleSheet, View, type DimensionValue } from 'react-native'

import { lan_str, listText } from '@/i18n'
import { Colors, ImageRegistry, Picture, Pressable, Radius, Space, Text, Type } from '@/ui'

import { clockOf, isAlarm, type Recording } from './recording'

const { deviceStateImg } = ImageRegistry

/**
 * Functions, so that a picture is looked up only when its cover is picked.
 */
const covers = [
  () => deviceStateImg.camera_record_cover_1,
  () => deviceStateImg.camera_record_cover_2,
  () => deviceStateImg.camera_record_cover_3,
  () => deviceStateImg.camera_record_cover_4,
  () => deviceStateImg.camera_record_cover_5,
  () => deviceStateImg.camera_record_cover_6,
  () => deviceStateImg.camera_record_cover_7,
  () => deviceStateImg.camera_record_cover_8,
  () => deviceStateImg.camera_record_cover_9,
  () => deviceStateImg.camera_record_cover_10,
]

/** Picks a cover that looks random, but is always the same for a recording. */
function coverOf({ beginTime }: Recording) {
  // The hour has no influence. "18:05:09" gives 3 * 5 + 7 * 9 = 78, so index 8 and the ninth
  // cover. Missing parts count as 0.
  const [, minute = 0, second = 0] = clockOf(beginTime).split(':').map(Number)
  return covers[(3 * minute + 7 * second) % covers.length]?.()
}

interface RecordingCellProps {
  recording: Recording
  width: DimensionValue
  marksAlarm: boolean
  onPress(): void
}

export function RecordingCell({ recording, width, marksAlarm, onPress }: RecordingCellProps) {
  const time = clockOf(recording.beginTime)
  // Decides on both the dot and the label, as a screen reader can't convey the dot.
  const isMarked = marksAlarm && isAlarm(recording)
  return (
    <Pressable
      role="button"
      aria-label={isMarked ? listText([time, lan_str('message_center_alarm')]) : time}
      style={[styles.cell, { width }]}
      onPress={onPress}
    >
      <View>
        <Picture source={coverOf(recording)} style={styles.cover} />
        <Picture source={deviceStateImg.aiCamera_replay_play_l} style={styles.mark} />
        {isMarked && <View style={styles.alarm} />}
      </View>
      <Text style={styles.time}>{time}</Text>
    </Pressable>
  )
}

/**
 * `mark` is centred on the cover by its numbers: (56 - 20) / 2 = 18. Change them together.
 */
const styles = StyleSheet.create({
  cell: { gap: Space.xs, padding: Space.xs, paddingBottom: Space.s },
  cover: { width: '100%', height: 56, borderRadius: Radius.dialog },
  mark: { position: 'absolute', top: 18, alignSelf: 'center', width: 20, height: 20 },
  alarm: {
    position: 'absolute',
    top: -3,
    end: -3,
    width: 10,
    height: 10,
    borderRadius: 5,
    backgroundColor: Colors.red,
  },
  time: { ...Type.small, color: Colors.twoFsColor, textAlign: 'center' },
})
