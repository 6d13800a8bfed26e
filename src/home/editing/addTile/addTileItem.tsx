/*
 * Draws one row of the choice for a new tile: a marker that reports the choice and a card that
 * switches the device. The parent holds the choice and passes it in as isChoose, while the
 * device's record comes from useDeviceCommand, so the two taps don't affect each other. stateOf
 * turns the record into a flag, a text and the next command, and the component then lets offline
 * and moving override that text.
 */
import { memo } from 'react'
import { Image, Pressable, StyleSheet, View } from 'react-native'

import { settings } from '@/app/settings'
import { type SvcRecord } from '@/app/store'
import { isCurtain, useDeviceCommand } from '@/device'
import { lan_str } from '@/i18n'
import { Colors, ImageRegistry, Text } from '@/ui'

const { icon_checkbox_default, icon_checkbox_selected } = ImageRegistry.common

/** What a device does at the moment, and what a tap on it makes of that. */
function stateOf({ svcId, attrId1, attrId2 }: SvcRecord) {
  // Compared as text, so 1 and '1' both count as on, and a missing value counts as off. With
  // attrId1 = 1 the next tap sends '2', with 0 it sends '1'.
  if (!isCurtain(svcId)) {
    const isOn = String(attrId1) === '1'
    return {
      isOpen: isOn,
      text: lan_str(isOn ? 'smart_pened' : 'home_closed'),
      cmdId: isOn ? '2' : '1',
    }
  }
  // A missing position becomes '' instead of 'undefined', so that it finds its own entry in the
  // table of texts.
  const position = String(attrId2 ?? '')
  // Just '0' is closed. A position of '35' and an unknown one both count as open, so a tap sends
  // '2'.
  const isOpen = position !== '0'
  const ends = { '0': lan_str('device_closed_2'), '100': lan_str('home_opened_2'), '': '' }
  // This has to be ?? and not ||, because the text for an unknown position is empty on purpose.
  // '35' isn't in the table and gets the percentage.
  const text = ends[position as keyof typeof ends] ?? `${lan_str('smart_pull_open')} ${position}%`
  return { isOpen, text, cmdId: isOpen ? '2' : '1' }
}

interface AddTileItemProps {
  devId: string
  ep: number
  isChoose: boolean
  /**
   * Gets the row's own devId and ep, so one function can serve all rows. If the parent keeps it
   * stable, memo can skip rows whose props are unchanged.
   */
  tapGesActive(devId: string, ep: number): void
}

/** A device that may go into the new tile; its card switches it, so that one sees which it is. */
export const AddTileItem = memo(function AddTileItem(props: AddTileItemProps) {
  const { devId, ep, isChoose, tapGesActive } = props
  const { record, busy, send } = useDeviceCommand(devId, ep)
  // Stays below the hook, since React needs the same hooks in each render.
  if (!record?.devId) return null

  const { svcName = '', svcIcon, state } = record
  const isOffline = state === '0'
  const { isOpen, text, cmdId } = stateOf(record)
  // Just a curtain counts as moving, and a tap then sends '3' in place of the command from
  // stateOf. Other busy devices keep their text and merely dim their icon.
  const isMoving = busy && isCurtain(record.svcId)
  const movement = lan_str(isOpen ? 'home_close_ing' : 'home_open_ing')
  // Offline wins over moving, and moving over the resting text.
  const shown = isOffline ? lan_str('smartlock_offline') : isMoving ? movement : text

  // Marker and card are siblings, so a tap on one never reaches the other. Offline disables the
  // card alone: the device can still be chosen.
  return (
    <View style={styles.row}>
      <Pressable
        role="checkbox"
        aria-checked={isChoose}
        aria-label={svcName}
        style={({ pressed }) => [styles.marker, pressed && styles.pressed]}
        onPress={() => tapGesActive(devId, ep)}
      >
        <Image
          source={isChoose ? icon_checkbox_selected : icon_checkbox_default}
          style={styles.mark}
        />
      </Pressable>
      <Pressable
        role="button"
        aria-label={`${svcName}, ${shown}`}
        aria-busy={busy}
        disabled={isOffline}
        style={({ pressed }) => [
          styles.card,
          isOpen && !isOffline && styles.lit,
          pressed && styles.pressed,
        ]}
        onPress={() => send({ cmdId: isMoving ? '3' : cmdId })}
      >
        <Image
          source={svcIcon ? { uri: settings.imageHost + svcIcon } : undefined}
          style={[styles.icon, busy && styles.pressed]}
          resizeMode="contain"
        />
        <View style={styles.texts}>
          <Text style={styles.name} numberOfLines={1}>
            {svcName}
          </Text>
          <Text style={[styles.state, isOffline && styles.offline]} numberOfLines={1}>
            {shown}
          </Text>
        </View>
      </Pressable>
    </View>
  )
})

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingEnd: 16, paddingVertical: 5 },
  marker: { width: 56, height: 64, alignItems: 'center', justifyContent: 'center' },
  mark: { width: 24, height: 24 },
  pressed: { opacity: 0.5 },
  card: {
    flex: 1,
    minHeight: 64,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 14,
    borderRadius: 12,
    backgroundColor: Colors.grayBgColor,
  },
  lit: { backgroundColor: Colors.white, boxShadow: '0 2px 10px rgba(0,0,0,0.12)' },
  icon: { width: 34, height: 34 },
  texts: { flex: 1 },
  name: { fontSize: 16, lineHeight: 21, fontWeight: '500' },
  state: { marginTop: 2, color: Colors.fourFsColor, fontSize: 13, lineHeight: 17 },
  offline: { color: Colors.red },
})
