import { useState } from 'react'
import { StyleSheet } from 'react-native'

import { parserErrorCode } from '@/app/cloud'
import { type ScreenProps } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { Button, Page, Space, TextField, useBusy } from '@/ui'

import { idOf, useCodeLookup } from './useCode'

/** Page to type the id of a gateway or device whose code can't be scanned. */
export function TypedIdView({ route }: ScreenProps<'AddGW_InputID'>) {
  const [id, setId] = useState('')
  const [error, setError] = useState('')
  const read = useCodeLookup('typedId', route.params?.routeName)
  const [isBusy, run] = useBusy()

  async function send() {
    setError('')
    const outcome = await read(id)
    // Remove the code's prefix from the text field, unless the user has edited the text since.
    setId((typed) => (typed === id ? idOf(id) : typed))
    if (typeof outcome === 'number') setError(parserErrorCode(outcome))
  }

  return (
    <Page
      title={lan_str('house_add_gateway')}
      contentStyle={styles.content}
      foot={
        <Button
          label={lan_str('app_determine')}
          disabled={!id}
          busy={isBusy}
          onPress={() => void run(send)}
        />
      }
    >
      <TextField
        autoFocus
        autoCapitalize="characters"
        placeholder={lan_str('house_manual_inputid')}
        value={id}
        error={error}
        onChangeText={(text) => setId(text.toUpperCase().trim())}
        onSubmitEditing={() => id && void run(send)}
      />
    </Page>
  )
}

const styles = StyleSheet.create({ content: { padding: Space.xl } })
