import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { type ScreenProps } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { Colors, HeaderButton, Page, Space, Text, TextField, Type } from '@/ui'

import { pick } from './pick'

const MAX_LENGTH = 50

/** Page to enter a message that the task sends to the user. */
export function MessageTaskView({ route: { params } }: ScreenProps<'Smart_Message_Task'>) {
  const [msg, setMsg] = useState('')
  return (
    <Page
      title={lan_str('smart_add_advanced_message')}
      headerEnd={
        <HeaderButton
          label={lan_str('app_determine')}
          disabled={!msg.trim()}
          onPress={() => pick(params.editor, [{ cellGroup: 'message', msg }])}
        />
      }
    >
      <View style={styles.content}>
        <Text style={styles.hint}>{lan_str('smart_add_advanced_message_hint')}</Text>
        <TextField
          aria-label={lan_str('smart_add_advanced_message_hint')}
          autoFocus
          autoCapitalize="sentences"
          maxLength={MAX_LENGTH}
          value={msg}
          onChangeText={setMsg}
        />
      </View>
    </Page>
  )
}

const styles = StyleSheet.create({
  content: { gap: Space.s, padding: Space.l, backgroundColor: Colors.white },
  hint: { ...Type.body, color: Colors.threeFsColor },
})
