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

import { supportsRemoteUnlock } from '../commands/choices'

import { ChoiceLine } from './choiceLine'
import { type PanelProps } from './panelProps'

/**
 * For locks that can be opened remotely: there is nothing to select, only a warning that the task
 * unlocks a door.
 */
function RemoteUnlock() {
  const warning = lan_str('smart_set_unlock_password_2')
  return (
    <View>
      <Text style={[styles.title, styles.inset]}>{lan_str('smart_remotely_unlock')}</Text>
      <ChoiceLine isChosen label={lan_str('smartlock_open')} onPress={() => undefined} />
      <Text style={[styles.note, styles.warning, styles.inset]}>
        {/* Capitalised only here; in the other panel, the text continues a sentence. */}
        {warning.charAt(0).toUpperCase() + warning.slice(1)}
      </Text>
    </View>
  )
}

/**
 * For locks that can't be opened remotely: the task opens them with a passcode. The lock verifies
 * the passcode before it is saved.
 */
function PasscodeUnlock({ record, command, onChange }: PanelProps) {
  const proven = command.cmdId === '1' ? command.cmdValue : ''
  const title = lan_str('smart_remotely_unlock')
  const text = (number: 1 | 2 | 3 | 4) => lan_str(`smart_set_unlock_password_${number}`)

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
            {`${text(1)}, `}
            <Text style={styles.warning}>{text(2)}</Text>
            {`, ${text(3)}`}
          </Text>
          <Text style={styles.note}>{text(4)}</Text>
        </View>
      </View>
    </View>
  )
}

export const UnlockPanel = (panel: PanelProps) =>
  supportsRemoteUnlock(panel.record) ? <RemoteUnlock /> : <PasscodeUnlock {...panel} />

const styles = StyleSheet.create({
  panel: { gap: Space.m, padding: Space.l },
  title: Type.section,
  inset: { marginHorizontal: Space.l, marginVertical: Space.s },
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
