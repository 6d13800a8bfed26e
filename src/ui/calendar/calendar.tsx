/*
 * Shows one month as a grid of pressable days and lets the user page through months within
 * optional limits. The visible month is the only state; its weeks, its neighbours and the limits
 * are derived from it again in each render. Arrows and swipes both go through `turn`, whereas
 * pressing a day only calls `onChoose`. Days and months stay zero-padded strings throughout, so
 * plain string comparison orders them by date.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { Gesture, GestureDetector } from 'react-native-gesture-handler'
import { runOnJS } from 'react-native-reanimated'

import { dayText, isRTL, lan_str, type TextKey } from '@/i18n'

import { Colors } from '../colors'
import { PictureButton } from '../pictureButton'
import { ImageRegistry } from '../pictures'
import { Height, Space, Type } from '../sizes'
import { Text } from '../text'

import { monthOf, movedMonth, today, weeksOf } from './days'

/**
 * Must start with Sunday like the rows of `weeksOf`, or the names would stand above the wrong
 * columns.
 */
const weekDays: TextKey[] = [
  'message_sunday',
  'message_monday',
  'message_tuesday',
  'message_wednesday',
  'message_thursday',
  'message_friday',
  'message_saturday',
]

/**
 * Horizontal distance a finger must move before the swipe starts; shorter movements remain taps on
 * a day.
 */
const SWIPE = 40
/**
 * Diameter of the circle behind a number. The pressable area around it is larger.
 */
const DAY = 36

interface CalendarProps {
  /** The selected day. Days are strings such as "2024-05-06". */
  chosen?: string
  /** First and last day that can be selected. */
  first?: string
  /**
   * Both limits are themselves selectable.
   */
  last?: string
  /**
   * The calendar doesn't remember the choice: the day is highlighted once the caller passes it
   * back as `chosen`.
   */
  onChoose(day: string): void
}

/** Month calendar; a swipe or the arrows change the month. */
export function Calendar({ chosen, first = '', last = '9999', onChoose }: CalendarProps) {
  const now = today()
  // Read on the first render only, so a later change of `chosen` moves the highlight but not the
  // visible month. An empty `chosen` also falls back to today.
  const [month, setMonth] = useState(monthOf(chosen || now))
  const before = movedMonth(month, -1)
  const after = movedMonth(month, 1)
  // With `first` "2024-05-06" and May 2024 visible, "2024-04" >= "2024-05" is false, so May is the
  // earliest month. The defaults set no limit: any month sorts after "" and, up to the year 9998,
  // before "9999".
  const hasBefore = before >= monthOf(first)
  const hasAfter = after <= monthOf(last)

  function turn(by: number) {
    // A swipe doesn't pass through the disabled arrows, so the limits are checked here too.
    if (by < 0 ? hasBefore : hasAfter) setMonth(by < 0 ? before : after)
  }
  // Gesture callbacks run on the UI thread, so `runOnJS` takes the state change back to the JS
  // thread. A swipe to the right by 60 gives true === false in LTR, hence -1, the previous month;
  // in RTL it gives 1, the next one.
  const swipe = Gesture.Pan()
    .activeOffsetX([-SWIPE, SWIPE])
    .onEnd(({ translationX }) => runOnJS(turn)(translationX > 0 === isRTL ? 1 : -1))

  return (
    <GestureDetector gesture={swipe} touchAction="pan-y">
      <View style={styles.calendar}>
        <View style={styles.line}>
          <PictureButton
            mirrorInRTL
            label={lan_str('message_last_month')}
            picture={ImageRegistry.common.common_nav_back_black}
            size={16}
            disabled={!hasBefore}
            onPress={() => turn(-1)}
          />
          <Text role="heading" aria-live="polite" style={styles.month}>
            {month}
          </Text>
          <View style={styles.onward}>
            <PictureButton
              mirrorInRTL
              label={lan_str('message_next_month')}
              picture={ImageRegistry.common.common_nav_back_black}
              size={16}
              disabled={!hasAfter}
              onPress={() => turn(1)}
            />
          </View>
        </View>
        <View style={styles.line}>
          {weekDays.map((name) => (
            <Text key={name} style={styles.weekDay} numberOfLines={1}>
              {lan_str(name)}
            </Text>
          ))}
        </View>
        {weeksOf(month).map((week) => (
          <View key={week[0]} style={styles.line}>
            {week.map((day) => {
              const isChosen = day === chosen
              // Days of neighbouring months are faint but stay selectable if they are within the
              // limits.
              const isOff = day < first || day > last
              return (
                <Pressable
                  key={day}
                  role="button"
                  aria-label={dayText(day)}
                  aria-pressed={isChosen}
                  disabled={isOff}
                  style={styles.place}
                  onPress={() => onChoose(day)}
                >
                  <View
                    style={[styles.day, day === now && styles.today, isChosen && styles.chosen]}
                  >
                    <Text
                      style={[
                        styles.number,
                        (isOff || monthOf(day) !== month) && styles.faint,
                        isChosen && styles.chosenNumber,
                      ]}
                    >
                      {Number(day.slice(-2))}
                    </Text>
                  </View>
                </Pressable>
              )
            })}
          </View>
        ))}
      </View>
    </GestureDetector>
  )
}

/**
 * `chosen` sets only the background, so today keeps its ring when selected. `chosenNumber` comes
 * after `faint` in the style array, which keeps a selected day of a neighbouring month white.
 */
const styles = StyleSheet.create({
  calendar: { paddingHorizontal: Space.m, paddingBottom: Space.s, backgroundColor: Colors.white },
  line: { flexDirection: 'row', alignItems: 'center' },
  month: { ...Type.section, flex: 1, textAlign: 'center' },
  // Arrow to the next month: the picture of the back arrow, mirrored.
  onward: { transform: [{ scaleX: -1 }] },
  weekDay: { ...Type.small, flex: 1, color: Colors.threeFsColor, textAlign: 'center' },
  place: { flex: 1, height: Height.touch - 2, alignItems: 'center', justifyContent: 'center' },
  day: {
    width: DAY,
    height: DAY,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: DAY / 2,
  },
  today: { borderWidth: 1, borderColor: Colors.green },
  chosen: { backgroundColor: Colors.greenGround },
  number: Type.body,
  faint: { color: Colors.fiveFsColor },
  chosenNumber: { color: Colors.white, fontWeight: '600' },
})
