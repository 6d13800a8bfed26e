import { useState } from 'react'

import { devActions } from '@/app/actions'
import { changeFeatures } from '@/app/gateway/requests'
import { type ScreenProps } from '@/app/navigation'
import { store } from '@/app/store'
import { lan_str } from '@/i18n'
import { HeaderButton, Page, Row, Section, Text, TextField, UI } from '@/ui'

import { tellTimeout } from '../../control/useDeviceCommand'

const NAME_TAKEN = -10044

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
    const feature = { endpoint: 0, featureId: '2', attrId: '4', attrValue: name }
    setSaving(true)
    const [{ status }] = await changeFeatures(gwId, feature)
    setSaving(false)
    if (status === NAME_TAKEN)
      return UI.Toast(lan_str('device_name_presence'), 3000, false, 'center')
    if (status !== 0) return tellTimeout()
    store.dispatch(devActions.request_updatesvcroom({ devId: gwId, info: [feature] }))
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
