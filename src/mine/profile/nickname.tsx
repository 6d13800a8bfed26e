import { useState } from 'react'

import { NavigationService, type ScreenProps } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { HeaderButton, Page, Row, Section, Text, TextField } from '@/ui'

import { changeProfile } from './requests'

const LONGEST = 16

/** Gives the user another name. */
export function NicknameView({ route }: ScreenProps<'Mine_ChangeNickName'>) {
  const [name, setName] = useState('')
  const [isSaving, setSaving] = useState(false)

  async function save() {
    setSaving(true)
    const isSaved = await changeProfile({ nickname: name })
    setSaving(false)
    if (isSaved) NavigationService.navigate('Mine_Info', { newNick: name } as never)
  }

  return (
    <Page
      title={lan_str('mine_modify_nickname')}
      end={
        <HeaderButton
          label={lan_str('mine_save')}
          disabled={!name || isSaving}
          onPress={() => void save()}
        />
      }
    >
      <Section>
        <Row>
          <Text>{lan_str('mine_nickname')}:</Text>
          <TextField
            isInRow
            autoFocus
            placeholder={route.params.nick}
            value={name}
            maxLength={LONGEST}
            onChangeText={setName}
            onSubmitEditing={() => void (name && !isSaving && save())}
          />
        </Row>
      </Section>
    </Page>
  )
}
