import { type ReactNode } from 'react'
import { StyleSheet, View, type ImageSourcePropType } from 'react-native'

import { isRTL, lan_str } from '@/i18n'
import { Colors, Picture, Row, RowArrow, Space, SwipeRow, Text, Type, type SwipeAction } from '@/ui'

import { confirmDelete } from './confirmations'

interface MessageLineProps {
  icon: ImageSourcePropType | undefined
  /** Room, shown in front of the name. */
  place?: string
  name: string
  when: string
  text: string
  unread: number
  hasAlarm: boolean
  isPinned?: boolean
  isFaded?: boolean
  /** Shown at the end of the row, for example that the device is offline. */
  note?: ReactNode
  actions?: SwipeAction[]
  onPress(): void
  onDelete(): void
}

const ACTION = 70
/**
 * Maximum length of a room path such as "First floor/Suite/Bedroom". A longer path is shortened to
 * its last part: "…/Bedroom".
 */
const MAX_PLACE_LENGTH = 20

function shortPlace(place: string) {
  const last = place.slice(place.lastIndexOf('/'))
  return place.length > MAX_PLACE_LENGTH && last.startsWith('/') ? `…${last}` : place
}

/**
 * Row for one message, or for a group of messages, of which only the newest is shown. Contains the
 * name of the device or task, the time and the text.
 */
export function MessageLine(props: MessageLineProps) {
  const { icon, place, name, when, text, unread, hasAlarm, isPinned, isFaded, note } = props
  const { actions = [], onPress, onDelete } = props
  const count = lan_str('message_center_unread_message', { name: unread }).trim()

  async function askToDelete() {
    if (await confirmDelete()) onDelete()
  }
  return (
    <SwipeRow
      name={name}
      actions={[
        ...actions.map((action) => ({ width: ACTION, ...action })),
        { label: lan_str('message_delete'), width: ACTION, onPress: () => void askToDelete() },
      ]}
    >
      <Row onPress={onPress} style={[styles.row, isPinned && styles.pinned]}>
        <Picture
          source={icon}
          style={[styles.icon, isFaded && styles.faded]}
          resizeMode="contain"
        />
        <View style={[styles.texts, isFaded && styles.faded]}>
          <View style={styles.line}>
            {!!place && (
              <Text style={styles.place} numberOfLines={1}>
                {isRTL ? `\u2067[${shortPlace(place)}]\u2069` : `[${shortPlace(place)}]`}
              </Text>
            )}
            <Text style={styles.name} numberOfLines={1}>
              {name}
            </Text>
          </View>
          <Text style={styles.text} numberOfLines={2}>
            {[when, unread > 0 && `[${count}]`, text].filter(Boolean).join(' ')}
          </Text>
        </View>
        {note}
        {unread > 0 && <View style={[styles.dot, hasAlarm && styles.alarm]} />}
        <RowArrow />
      </Row>
    </SwipeRow>
  )
}

const DOT = 7

const styles = StyleSheet.create({
  row: { minHeight: 64, backgroundColor: Colors.white },
  pinned: { backgroundColor: '#F9F9F9' },
  icon: { width: 40, height: 40 },
  faded: { opacity: 0.4 },
  texts: { flex: 1, gap: 3, paddingVertical: Space.s },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  place: { ...Type.small, maxWidth: '45%', color: Colors.greenText },
  name: { ...Type.row, flex: 1 },
  text: { ...Type.small, color: Colors.threeFsColor },
  dot: { width: DOT, height: DOT, borderRadius: DOT / 2, backgroundColor: '#FFA54A' },
  alarm: { backgroundColor: Colors.red },
})
