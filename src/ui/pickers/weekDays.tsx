/*
 * Lists the seven weekdays as checkboxes, starting with Sunday. The component keeps no state: the
 * parent passes the selected days and gets a new array on each press, which it has to pass back
 * for the marks to change.
 */
import { Image, StyleSheet, View } from 'react-native'

import { lan_str, type TextKey } from '@/i18n'

import { Colors } from '../colors'
import { ImageRegistry } from '../pictures'
import { Pressable } from '../pressable'
import { Height, Space, Type } from '../sizes'
import { Text } from '../text'

/** Weekdays in the order of the list; the numbers count from Monday (0). */
const days: [day: number, name: TextKey][] = [
  [6, 'smar_sunday'],
  [0, 'smar_monday'],
  [1, 'smar_tuesday'],
  [2, 'smar_wednesday'],
  [3, 'smar_thursday'],
  [4, 'smar_friday'],
  [5, 'smar_saturday'],
]

interface WeekDaysProps {
  /** Selected weekdays, counted from Monday (0). */
  chosen: number[]
  /**
   * Gets a new array; `chosen` itself isn't changed. The array may be empty, and it is in the
   * order of selection, not sorted.
   */
  onChange(chosen: number[]): void
}

/** Checkboxes for the days of the week. */
export const WeekDays = ({ chosen, onChange }: WeekDaysProps) => (
  <View>
    {days.map(([day, name]) => {
      const isChosen = chosen.includes(day)
      // Used for both directions of the press. With `chosen` [6, 0], pressing Monday (0) gives
      // [6], and pressing Tuesday (1) gives [6, 0, 1]. Since the day is filtered out before it is
      // added, it can't occur twice.
      const others = chosen.filter((other) => other !== day)
      return (
        <Pressable
          key={day}
          role="checkbox"
          aria-checked={isChosen}
          aria-label={lan_str(name)}
          style={styles.day}
          onPress={() => onChange(isChosen ? others : [...others, day])}
        >
          <Text style={styles.name}>{lan_str(name)}</Text>
          <View style={styles.circle}>
            {isChosen && (
              <Image source={ImageRegistry.common.common_list_selected} style={styles.mark} />
            )}
          </View>
        </Pressable>
      )
    })}
  </View>
)

/**
 * The border takes up room inside the 22 by 22 circle. The negative margin of `mark` moves the
 * picture out by the width of the border, so that it covers the border too.
 */
const styles = StyleSheet.create({
  day: {
    height: Height.touch,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: Space.xl,
  },
  name: { ...Type.row, flex: 1 },
  circle: {
    width: 22,
    height: 22,
    borderRadius: 11,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: Colors.fiveFsColor,
  },
  mark: { width: 22, height: 22, margin: -StyleSheet.hairlineWidth },
})
