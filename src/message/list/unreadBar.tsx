/*
 * Offers to mark all messages as read once enough are unread. A press opens a sheet that asks for
 * confirmation, and only a yes calls `onReadAll`, which does the actual work. The button is
 * disabled while `useBusy` reports that this sequence is running.
 */
import { Image, StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'
import {
  askOnSheet,
  Button,
  Colors,
  ImageRegistry,
  Pressable,
  Space,
  Text,
  Type,
  useBusy,
} from '@/ui'

import { FootBar } from '../days/footBar'

/** The bar to mark all messages as read is only shown if there are more unread messages than this. */
const MAX_HIDDEN_COUNT = 10

const confirmReadAll = () =>
  askOnSheet<boolean>(
    (finish) => (
      <View style={styles.sheet}>
        <Button label={lan_str('message_all_read')} onPress={() => finish(true)} />
        <Button outlined label={lan_str('app_cancel')} onPress={() => finish(false)} />
      </View>
    ),
    { containerStyle: styles.box },
  )

export interface UnreadBarProps {
  count: number
  onReadAll(): Promise<unknown>
}

/** Bar below a list with many unread messages, to mark all as read. */
export function UnreadBar({ count, onReadAll }: UnreadBarProps) {
  const [isBusy, run] = useBusy()
  // Has to stay below `useBusy`, since hooks must run in every render, even when the bar is
  // hidden. With 10 unread messages there is no bar; with 11 it appears.
  if (count <= MAX_HIDDEN_COUNT) return null
  // Returns the promise of `onReadAll`, so `run` receives a single promise that spans both the
  // question and the request.
  const press = async () => (await confirmReadAll()) && onReadAll()
  return (
    <FootBar>
      <Pressable
        role="button"
        disabled={isBusy}
        style={[styles.button, isBusy && styles.busy]}
        onPress={() => void run(press)}
      >
        <Image source={ImageRegistry.message.icon_mess_unread} style={styles.icon} />
        <Text style={styles.text}>
          <Text style={styles.count}>
            {lan_str('message_center_unread_message', { name: count })}
          </Text>
          {lan_str('message_center_unread_message_1')}
        </Text>
      </Pressable>
    </FootBar>
  )
}

const styles = StyleSheet.create({
  box: { borderTopLeftRadius: 15, borderTopRightRadius: 15 },
  sheet: { gap: Space.m, padding: Space.l },
  button: {
    flex: 1,
    alignSelf: 'stretch',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Space.s,
  },
  busy: { opacity: 0.4 },
  icon: { width: 20, height: 20 },
  text: Type.body,
  count: { color: Colors.greenText },
})
