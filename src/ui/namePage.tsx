/*
 * Holds the typed name in local state and hands it to `onSave` through `run`, from either the
 * header button or the keyboard's submit key. The former name is only a placeholder, so the field
 * starts empty and saving stays disabled until something is typed.
 */
import { useState } from 'react'

import { lan_str } from '@/i18n'

import { HeaderButton } from './headerButton'
import { Page } from './page'
import { Row, Section } from './rows'
import { Text } from './text'
import { TextField } from './textField'
import { useBusy } from './useBusy'

interface NamePageProps {
  former: string
  maxLength?: number
  onSave(name: string): Promise<void>
}

/** Page to enter a new name, for the user or a gateway. */
export function NamePage({ former, maxLength, onSave }: NamePageProps) {
  const [name, setName] = useState('')
  const [isSaving, run] = useBusy()
  // The submit key isn't covered by the button's `disabled`, so `onSubmitEditing` checks this too;
  // otherwise it could save an empty name.
  const isReady = !!name && !isSaving

  const save = () => void run(() => onSave(name))

  return (
    <Page
      title={lan_str('mine_modify_nickname')}
      headerEnd={<HeaderButton label={lan_str('mine_save')} disabled={!isReady} onPress={save} />}
    >
      <Section>
        <Row>
          <Text>{lan_str('mine_nickname')}:</Text>
          <TextField
            isInRow
            isName
            autoFocus
            placeholder={former}
            value={name}
            maxLength={maxLength}
            onChangeText={setName}
            onSubmitEditing={() => isReady && save()}
          />
        </Row>
      </Section>
    </Page>
  )
}
