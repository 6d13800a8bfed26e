import { Image, StyleSheet, View } from 'react-native'

import { askProvenPasscode } from '@/device'
import { lan_str } from '@/i18n'
import {
  Colors,
  Height,
  ImageRegistry,
  PasscodeDots,
  Pressable,
  Radius,
  Space,
  Text,
  Type,
} from '@/ui'

import { takesRemoteUnlock } from '../commands/choices'

import { type PanelProps } from './panelProps'

/** A lock that can't be opened from afar is opened with one of its passcodes, once that is proven. */
export function UnlockPanel({ record, command, onChange }: PanelProps) {
  if (takesRemoteUnlock(record)) return null
  const proven = command.cmdId === '1' ? command.cmdValue : ''
  const title = lan_str('smart_remotely_unlock')
  const words = (number: 1 | 2 | 3 | 4) => lan_str(`smart_set_unlock_password_${number}`)

  async function enter() {
    const lock = { devId: record.devId, ep: Number(record.ep) }
    const cmdValue = await askProvenPasscode(lock, 'unlock', {
      titleStr: title,
      confirmLabel: lan_str('smart_confirm_password'),
    })
    if (cmdValue) onChange({ cmdId: '1', cmdValue })
  }

  return (
    <View style={styles.panel}>
      <Text style={styles.title}>{title}</Text>
      <Pressable
        role="button"
        aria-label={lan_str('smart_set_unlock_password')}
        style={styles.passcode}
        onPress={() => void enter()}
      >
        {proven ? (
          <PasscodeDots count={proven.length} />
        ) : (
          <Text style={styles.enter}>{lan_str('smart_set_unlock_password')}</Text>
        )}
      </Pressable>
      <View style={styles.notes}>
        <Image source={ImageRegistry.common.common_warning_icon} style={styles.sign} />
        <View style={styles.texts}>
          <Text style={styles.note}>
            {`${words(1)}, `}
            <Text style={styles.warning}>{words(2)}</Text>
            {`, ${words(3)}`}
          </Text>
          <Text style={styles.note}>{words(4)}</Text>
        </View>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  panel: { gap: Space.m, padding: Space.l },
  title: Type.section,
  passcode: {
    minHeight: Height.button,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Radius.tile,
    backgroundColor: Colors.grayBgColor,
  },
  enter: { ...Type.row, color: Colors.greenText },
  notes: { flexDirection: 'row', gap: Space.s },
  sign: { width: 18, height: 18 },
  texts: { flex: 1, gap: Space.xs },
  note: { ...Type.hint, color: Colors.threeFsColor },
  warning: { color: Colors.red },
})
