import { Image, StyleSheet } from 'react-native'

import { textOf } from '@/app/store/values'
import { captioned, lan_str, type TextKey } from '@/i18n'
import { Colors, ImageRegistry, Pressable, Text, UI } from '@/ui'

interface FaultLineProps {
  code: unknown
  /** Names of known fault codes. For these faults, a tap on the line opens no dialog. */
  texts?: Partial<Record<string, TextKey>>
  /** Clears the fault on the device. Without this callback, the line can't be tapped. */
  onIgnore?(): void
}

/** Error line, shown while the device reports a fault code. */
export function FaultLine({ code: reported, texts = {}, onIgnore }: FaultLineProps) {
  const code = textOf(reported)
  if (!code) return null

  const text = texts[code]
  const explain = () =>
    new UI.Dialog({
      title: captioned('device_error_code', code),
      bodyText: lan_str('device_error_code_hint'),
      operations: [
        { type: 'cancel', labelText: lan_str('house_ignore'), onPress: onIgnore },
        { labelText: lan_str('app_determine') },
      ],
    }).open()

  return (
    <Pressable role="button" disabled={!onIgnore || !!text} style={styles.line} onPress={explain}>
      <Text style={styles.text}>{captioned('device_error', text ? lan_str(text) : code)}</Text>
      <Image source={ImageRegistry.customize.home_tile_warning} style={styles.icon} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  line: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    gap: 6,
    paddingHorizontal: 16,
  },
  text: { color: Colors.red, fontSize: 15 },
  icon: { width: 16, height: 16 },
})
