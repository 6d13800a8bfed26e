import { useRef, useState } from 'react'
import { Image, Pressable, StyleSheet, View } from 'react-native'

import { provePasscode, type LockAnswer } from '@/device'
import { lan_str, type TextKey } from '@/i18n'
import {
  Button,
  Colors,
  Height,
  ImageRegistry,
  Radius,
  Space,
  Text,
  TitledModalBox,
  Type,
  UI,
  useIsOpen,
  type ModalControl,
} from '@/ui'

import { takesRemoteUnlock } from '../commands/choices'
import { type PanelProps } from '../commands/actionType'

import { Dots, PasscodeField } from './passcodeField'

const failures: Partial<Record<LockAnswer, TextKey>> = {
  wrong: 'smartlock_password_wrong',
  remoteOff: 'device_lock_open_control',
  refused: 'smart_unlock_failure_2',
  silent: 'device_link_outtime',
}

/** A lock that can't be opened from afar is opened with one of its passcodes, once that is proven. */
export function UnlockPanel({ record, command, onChange }: PanelProps) {
  const sheet = useRef<ModalControl>(null)
  if (takesRemoteUnlock(record)) return null
  const proven = command.cmdId === '1' ? command.cmdValue : ''
  const title = lan_str('smart_remotely_unlock')
  const words = (number: 1 | 2 | 3 | 4) => lan_str(`smart_set_unlock_password_${number}`)

  return (
    <View style={styles.panel}>
      <Text style={styles.title}>{title}</Text>
      <Pressable
        role="button"
        aria-label={lan_str('smart_set_unlock_password')}
        style={({ pressed }) => [styles.passcode, pressed && styles.pressed]}
        onPress={() => sheet.current?.open()}
      >
        {proven ? (
          <Dots count={proven.length} />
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
      <TitledModalBox ref={sheet} needTitle titleStr={title}>
        <Entry
          record={record}
          onProven={(cmdValue) => {
            onChange({ cmdId: '1', cmdValue })
            sheet.current?.close()
          }}
        />
      </TitledModalBox>
    </View>
  )
}

interface EntryProps extends Pick<PanelProps, 'record'> {
  onProven(passcode: string): void
}

function Entry({ record: { devId, ep }, onProven }: EntryProps) {
  const [passcode, setPasscode] = useState('')
  const [isProving, setProving] = useState(false)
  const isOpen = useIsOpen()

  async function prove() {
    setProving(true)
    const answer = await provePasscode({ devId, ep: Number(ep) }, passcode)
    if (!isOpen()) return
    setProving(false)
    const failure = failures[answer]
    if (failure) UI.Toast(lan_str(failure), 3000, true)
    else onProven(passcode)
  }

  return (
    <View style={styles.entry}>
      <PasscodeField value={passcode} isFixed={isProving} onChange={setPasscode} />
      <Button
        label={lan_str('smart_confirm_password')}
        disabled={!passcode}
        busy={isProving}
        onPress={() => void prove()}
      />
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
  pressed: { opacity: 0.6 },
  enter: { ...Type.row, color: Colors.green },
  notes: { flexDirection: 'row', gap: Space.s },
  sign: { width: 18, height: 18 },
  texts: { flex: 1, gap: Space.xs },
  note: { ...Type.hint, color: Colors.threeFsColor },
  warning: { color: Colors.red },
  entry: { gap: Space.xl, padding: Space.xl },
})
