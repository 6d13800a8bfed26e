/*
 * Offers three buttons for moving between days and passes the target day of the pressed one to
 * `onChoose`. It keeps no day of its own: the bar only moves on when the parent hands the new
 * `day` back.
 */
import { StyleSheet } from 'react-native'

import { lan_str } from '@/i18n'
import { Colors, FittingText, movedDay, Pressable, today, Type } from '@/ui'

import { FootBar } from './footBar'
import { type DayProps } from './dayChoice'

/** Bar below the messages of one day: previous day, next day, or back to all days. */
export function DayBar({ day, onChoose }: DayProps) {
  // Days are compared as strings, which works because year, month and date are zero-padded:
  // "2024-05-06" < "2024-05-10". From today on, the next day is disabled.
  const buttons = [
    { label: lan_str('message_center_day_before'), to: movedDay(day, { days: -1 }) },
    { label: lan_str('app_cancel'), to: '' },
    {
      label: lan_str('message_center_day_after'),
      to: movedDay(day, { days: 1 }),
      disabled: day >= today(),
    },
  ]
  return (
    <FootBar>
      {buttons.map(({ label, to, disabled }) => (
        <Pressable
          key={label}
          role="button"
          disabled={disabled}
          style={styles.button}
          onPress={() => onChoose(to)}
        >
          <FittingText style={[styles.text, disabled && styles.faint]}>{label}</FittingText>
        </Pressable>
      ))}
    </FootBar>
  )
}

/**
 * `stretch` makes the whole height of the bar pressable, although the bar centres its children.
 */
const styles = StyleSheet.create({
  button: { flex: 1, alignSelf: 'stretch', alignItems: 'center', justifyContent: 'center' },
  text: { ...Type.body, color: Colors.greenText },
  faint: { color: Colors.lightGray },
})
