import { ScrollView, StyleSheet } from 'react-native'

import { lan_str } from '@/i18n'
import { Text, Type, UI } from '@/ui'

import { StatementLink } from './agreement'

interface ConsentCallbacks {
  onAgree(): void
  onRefuse(): void
  /**
   * Called when the user opens a legal statement. This closes the dialog, so the caller has to open
   * it again afterwards.
   */
  onRead(): void
}

/**
 * Opens a dialog that asks the user to agree to the legal statements. Without this consent, the app
 * can't be used.
 */
export function openConsentDialog({ onAgree, onRefuse, onRead }: ConsentCallbacks) {
  const read = () => {
    dialog.close()
    onRead()
  }
  const dialog = new UI.Dialog({
    title: '',
    body: (
      <ScrollView bounces={false} style={styles.scroller} contentContainerStyle={styles.body}>
        <Text style={styles.heading}>{lan_str('Information_protection_hint')}</Text>
        <Text style={styles.text}>
          {lan_str('Information_protection_guide_1')}
          <StatementLink statement="User" onPress={read} />
          {lan_str('Information_protection_guide_2')}
          <StatementLink statement="Privacy" onPress={read} />
          {lan_str('Information_protection_guide_3')}
          {'\n'}
          {lan_str('Information_protection_guide_4')}
          {'\n'}
          {lan_str('Information_protection_guide_5')}
        </Text>
      </ScrollView>
    ),
    cancelLabelText: lan_str('Information_protection_not_used'),
    cancelCallback: onRefuse,
    confirmLabelText: lan_str('registered_have_read'),
    confirmCallback: onAgree,
  })
  dialog.open()
  return dialog
}

const styles = StyleSheet.create({
  // Shrinks in a low window, so that the buttons stay in view.
  scroller: { flexGrow: 0, flexShrink: 1 },
  body: { padding: 20 },
  heading: { ...Type.row, marginBottom: 12, fontWeight: 'bold', textAlign: 'center' },
  text: { ...Type.body, lineHeight: 21 },
})
