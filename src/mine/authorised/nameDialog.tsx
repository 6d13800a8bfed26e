/*
 * Asks for a new name in a confirmation dialog that contains a text field. The dialog itself
 * reports just whether it was confirmed, so the field passes its text out through a callback while
 * the user types.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'
import { Space, TextField, UI } from '@/ui'

const LONGEST = 12

function NameField({ onChange }: { onChange(name: string): void }) {
  const [name, setName] = useState('')
  return (
    <View style={styles.field}>
      <TextField
        autoFocus
        placeholder={lan_str('device_enter_name')}
        value={name}
        maxLength={LONGEST}
        onChangeText={(text) => {
          // The state keeps the field's display up to date, and the callback copies the same text
          // to the variable in askForName.
          setName(text)
          onChange(text)
        }}
      />
    </View>
  )
}

/** Asks for a new name; none when the user gives up or leaves the field empty, which he is told. */
export async function askForName(): Promise<string | undefined> {
  let name = ''
  const isConfirmed = await UI.confirm({
    title: lan_str('house_modify_name'),
    body: <NameField onChange={(text) => (name = text)} />,
  })
  if (isConfirmed && !name) UI.Toast(lan_str('device_enter_name'), 2000, true, 'top')
  // Cancelling discards whatever was typed. Confirming an empty field also gives undefined, but
  // after a toast.
  return isConfirmed && name ? name : undefined
}

const styles = StyleSheet.create({
  field: { alignSelf: 'stretch', marginHorizontal: Space.l, marginBottom: Space.l },
})
