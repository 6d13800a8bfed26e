/*
 * Shows the notes on a move and leads from there to the QR scanner. The button first asks for the
 * camera permission and opens the scanner only if it is granted, with parameters that mark the
 * scan as part of a data move.
 */
import { Image, StyleSheet, View } from 'react-native'

import { requestCameraPermission } from '@/app/utils/requestCameraPermission'
import { NavigationService } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { Button, Colors, ImageRegistry, Page, Space, Text, Type } from '@/ui'

async function scan() {
  // Without the permission the user simply stays on this page. `canInput` is the string 'false',
  // which is truthy, so it has to be compared as text.
  if (await requestCameraPermission())
    NavigationService.navigate('Device_QRScan', { dataMigrate: true, canInput: 'false' })
}

/** Explains what is moved to the new gateway, before the user scans the gateway's QR code. */
export function MigrateTipView() {
  // Shown in this order as one text, with a blank line between the notes. The fifth hint is kept
  // out, as it appears below in red.
  const notes = [
    lan_str('device_add_gwq47_failure_4'),
    lan_str('data_move_hint_1'),
    lan_str('data_move_hint_2'),
    lan_str('data_move_hint_3'),
    lan_str('data_move_hint_4'),
  ]
  return (
    <Page
      title=""
      contentStyle={styles.content}
      foot={<Button label={lan_str('data_move_start')} onPress={() => void scan()} />}
    >
      <Image
        source={ImageRegistry.mine.migrate_tip_bg_illustration}
        style={styles.picture}
        resizeMode="contain"
      />
      <Text role="heading" style={styles.title}>
        {lan_str('data_move_hint')}
      </Text>
      <Text style={styles.notes}>{notes.join('\n\n')}</Text>
      <View style={styles.warning}>
        <Image source={ImageRegistry.deviceIcon.icon_lock_open} style={styles.sign} />
        <Text style={styles.danger}>{lan_str('data_move_hint_5')}</Text>
      </View>
    </Page>
  )
}

/**
 * `flex: 1` on `danger` makes the warning wrap beside its icon.
 */
const styles = StyleSheet.create({
  content: { alignItems: 'center', paddingHorizontal: Space.xl },
  picture: { width: 220, height: 160, marginTop: Space.l },
  title: { ...Type.section, marginVertical: Space.l, textAlign: 'center' },
  notes: { ...Type.body, alignSelf: 'stretch', color: Colors.threeFsColor, lineHeight: 20 },
  warning: {
    flexDirection: 'row',
    alignSelf: 'stretch',
    alignItems: 'center',
    gap: Space.s,
    marginTop: Space.l,
  },
  sign: { width: 18, height: 18, tintColor: Colors.red },
  danger: { ...Type.hint, flex: 1, color: Colors.red },
})
