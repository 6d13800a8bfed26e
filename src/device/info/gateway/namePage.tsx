import { useState } from 'react'

import { type ScreenProps } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { HeaderButton, Page, Row, Section, Text, TextField } from '@/ui'

import { changeLook, tellRefusedName } from '../../changeLook'

export interface GatewayNameParams {
  gwName: string
  gwId: string
  refreshName(name: string): void
}

/** Gives a gateway another name. */
export function GatewayNamePage({ route, navigation }: ScreenProps<'Mine_ChangeGatewayName'>) {
  const { gwName, gwId, refreshName } = route.params
  const [name, setName] = useState('')
  const [isSaving, setSaving] = useState(false)

  async function save() {
    setSaving(true)
    const feature = { endpoint: 0, featureId: '2', attrId: '4', attrValue: name }
    const [{ status }] = await changeLook(gwId, feature)
    setSaving(false)
    if (status !== 0) return tellRefusedName(status)
    refreshName(name)
    navigation.goBack()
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
          <TextField isInRow autoFocus placeholder={gwName} value={name} onChangeText={setName} />
        </Row>
      </Section>
    </Page>
  )
}
