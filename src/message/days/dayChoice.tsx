/*
 * Shows the chosen day on a button that opens a sheet with a calendar and a reset button. The day
 * belongs to the parent: a choice closes the sheet and goes out through `onChoose`, and the
 * button's text changes once the new `day` comes back as a prop.
 */
import { useRef } from 'react'
import { Image, StyleSheet } from 'react-native'

import { dayText, lan_str } from '@/i18n'
import {
  Button,
  Calendar,
  Colors,
  Height,
  ImageRegistry,
  Pressable,
  Space,
  Text,
  TitledModalBox,
  today,
  Type,
  type ModalControl,
} from '@/ui'

export interface DayProps {
  /** "2024-05-06", or empty for all days. */
  day: string
  /**
   * Gets a day in the same form as `day`, so an empty string means all days.
   */
  onChoose(day: string): void
}

/**
 * A `defaultDay` also becomes the last day passed to the calendar, in place of today.
 */
interface DayChoiceProps extends DayProps {
  /** Day that the reset button selects. Default: empty, which means all days. */
  defaultDay?: string
}

/** Button that shows the selected day and opens a calendar. */
export function DayChoice({ day, defaultDay = '', onChoose }: DayChoiceProps) {
  const sheet = useRef<ModalControl>(null)
  // Shared by calendar and reset button. With no default and "2024-05-06" chosen, a reset passes
  // on an empty string, after which the reset button is disabled.
  function choose(chosen: string) {
    sheet.current?.close()
    onChoose(chosen)
  }
  return (
    <>
      <Pressable role="button" style={styles.button} onPress={() => sheet.current?.open()}>
        <Image source={ImageRegistry.customize.icon_mess_calendar} style={styles.icon} />
        <Text style={styles.text}>{day ? dayText(day) : lan_str('message_find_date')}</Text>
      </Pressable>
      <TitledModalBox ref={sheet} needTitle needScroll titleStr={lan_str('message_find_date')}>
        <Calendar chosen={day} last={defaultDay || today()} onChoose={choose} />
        <Button
          outlined
          label={lan_str('message_cancel_selection')}
          disabled={day === defaultDay}
          style={styles.cancel}
          onPress={() => choose(defaultDay)}
        />
      </TitledModalBox>
    </>
  )
}

const styles = StyleSheet.create({
  button: {
    minHeight: Height.touch,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.s,
    paddingHorizontal: Space.l,
  },
  icon: { width: 18, height: 18 },
  text: { ...Type.body, color: Colors.twoFsColor },
  cancel: { margin: Space.l },
})
