/*
 * Shows the latest messages of one lock as a small timeline. They come from two sources, a list
 * loaded from the cloud and events pushed while the panel is open, which `useMessages` merges on
 * each render. The list is drawn as soon as either source has a message; otherwise a spinner or an
 * empty notice fills the space.
 */
import { useEffect, useState } from 'react'
import { ActivityIndicator, Image, StyleSheet, View } from 'react-native'

import { useOnReconnect } from '@/app/gateway/useOnReconnect'
import { DateUtil } from '@/app/utils/dateUtil'
import { lan_str } from '@/i18n'
import { TovikSDKEmitter, type MessageRecord } from '@/platform/bridge'
import {
  Colors,
  Height,
  ImageRegistry,
  Pressable,
  RowArrow,
  Space,
  Text,
  Type,
  useQuery,
} from '@/ui'

import {
  dayOfMessage,
  latestMessages,
  mergeMessages,
  pictureOfMessage,
  textOfMessage,
} from './history'

const { deviceIcon } = ImageRegistry

/**
 * Minimum height of a row. The list reserves four of them, 4 × 48 = 192, which matches
 * `MAX_MESSAGES` in the history module; change both together.
 */
const MESSAGE = 48

/**
 * Type of messages about a single endpoint. Messages of other types are about the whole device, for
 * example that it is offline.
 */
const OF_ENDPOINT = 1

/**
 * Latest messages of this lock. Other endpoints of the device, such as its camera, have their own
 * history.
 */
function useMessages(devId: string, epNum: number) {
  // Pushed messages are kept apart from the loaded list, so loading again doesn't discard them.
  const [newMessages, setNewMessages] = useState<MessageRecord[]>([])
  const { data, hasFailed, refetch } = useQuery({ devId, epNum }, latestMessages)
  // The reloaded list can bring in messages that no event delivered.
  useOnReconnect(refetch)

  // The listener compares against the ids it was created with, so it is replaced when either
  // changes.
  useEffect(() => {
    const events = TovikSDKEmitter.addListener('gw_msgCallback', ({ msglist }) => {
      // Type and endpoint go through `Number`, as they may arrive as text, and '1' === 1 would be
      // false. The endpoint is renamed to `from` because `epNum` already means the one being
      // shown.
      const ownMessages = msglist.filter(
        ({ messageType, deviceId, epNum: from }) =>
          Number(messageType) === OF_ENDPOINT && deviceId === devId && Number(from) === epNum,
      )
      // The updater form sees the latest list even if several events arrive before a render.
      // Merging also caps the state at four messages.
      setNewMessages((known) => mergeMessages(ownMessages, known))
    })
    return events.remove
  }, [devId, epNum])

  // If a message is in both lists, the loaded copy wins, because later entries replace earlier
  // ones in the merge. A failed request ends the loading state too, so the empty notice replaces
  // the spinner.
  return { messages: mergeMessages(newMessages, data ?? []), isLoading: !data && !hasFailed }
}

/**
 * One row: day and time, a piece of the vertical thread, and the text. A message without a picture
 * gets a small dot on the thread.
 */
function Message({ message }: { message: MessageRecord }) {
  const picture = pictureOfMessage(message)
  return (
    <View style={styles.message}>
      <View style={styles.when}>
        <Text style={styles.day}>{dayOfMessage(message)}</Text>
        <Text style={styles.time}>{DateUtil.getLocalTime(Number(message.time))}</Text>
      </View>
      <View style={styles.line}>
        <View style={styles.thread} />
        <View style={picture ? styles.chip : styles.knot}>
          {picture && <Image source={picture} style={styles.icon} />}
        </View>
      </View>
      <Text style={styles.text}>{textOfMessage(message)}</Text>
    </View>
  )
}

interface LockHistoryProps {
  /**
   * Compared strictly with the `deviceId` of pushed messages, so it must have exactly the same
   * form.
   */
  devId: string
  epNum: number
  onMore(): void
}

/** List of the latest messages, such as who has opened the door. */
export function LockHistory({ devId, epNum, onMore }: LockHistoryProps) {
  // The row keys below combine code and time, the same pair by which messages are merged, so they
  // are unique within the list.
  const { messages, isLoading } = useMessages(devId, epNum)
  return (
    <View style={styles.history}>
      <Pressable role="button" style={styles.title} onPress={onMore}>
        <Text style={styles.titleText}>{lan_str('device_lock_recording')}</Text>
        <RowArrow />
      </Pressable>
      <View style={styles.list}>
        {messages.map((message) => (
          <Message key={`${message.messageCode} ${message.time}`} message={message} />
        ))}
        {!messages.length && (
          <View style={styles.empty}>
            {isLoading ? (
              <ActivityIndicator color={Colors.green} />
            ) : (
              <>
                <Image source={deviceIcon.icon_notDevice} style={styles.nothing} />
                <Text style={styles.day}>{lan_str('message_no_message_2')}</Text>
              </>
            )}
          </View>
        )}
      </View>
    </View>
  )
}

/**
 * `line` stretches to the full height of its row and `thread` fills it from top to bottom, so the
 * pieces of neighbouring rows join into one line. The white `chip` hides the thread behind a
 * picture.
 */
const styles = StyleSheet.create({
  history: { paddingHorizontal: Space.l, paddingBottom: Space.s },
  title: { minHeight: Height.touch, flexDirection: 'row', alignItems: 'center' },
  titleText: { ...Type.section, flex: 1 },
  // Fixed minimum height, so that the lock above doesn't move when messages load.
  list: { minHeight: 4 * MESSAGE },
  message: { minHeight: MESSAGE, flexDirection: 'row', alignItems: 'center' },
  when: { width: 68 },
  day: { ...Type.hint, color: Colors.threeFsColor },
  time: { ...Type.small, marginTop: 2, color: Colors.faintText },
  line: { alignSelf: 'stretch', width: 44, alignItems: 'center', justifyContent: 'center' },
  thread: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    width: 2,
    backgroundColor: Colors.borderColor,
  },
  chip: { backgroundColor: Colors.white },
  knot: { width: 8, height: 8, borderRadius: 4, backgroundColor: Colors.fiveFsColor },
  icon: { width: 28, height: 28 },
  text: { ...Type.body, flex: 1, lineHeight: 18 },
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: Space.s },
  nothing: { width: 120, height: 90 },
})
