import { useState } from 'react'
import { StyleSheet } from 'react-native'

import { dataOf, HttpClient } from '@/app/cloud'
import { NavigationService, useIfOnTop, useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { store } from '@/app/store'
import { familyRoles } from '@/house'
import { lan_str, type TextKey } from '@/i18n'
import {
  Button,
  Chip,
  Chips,
  Page,
  Row,
  Section,
  Space,
  Text,
  TextField,
  Type,
  UI,
  useAnswer,
  useBusy,
} from '@/ui'

import { endWith } from '../endWith'

import { familyOf } from './families'
import { foundAndEnter } from './founding'
import { type NewGateway } from './judge'
import { showNotice } from './notice'
import { timedOut } from './notices'
import { letIn } from './partnerLinks'

export interface CreateHouseParams extends Partial<NewGateway> {
  gwInfo: { devId: string; devType?: string }
  routeName?: string
  /** The maker's older cloud still has the gateway. */
  v6ExistState?: boolean
}

const roles: TextKey[] = [...familyRoles, 'vudavo_host_add', 'house_title_installer']

interface Profile {
  nick?: string
  phone?: string
  email?: string
}

async function proposedName() {
  const profile = await dataOf(HttpClient.get<Profile>('/sso/iot/v7/user/info'))
  const { nick, phone, email } = profile ?? {}
  const name = nick || phone || email || (store.getState().userStore.userinfo.user ?? '')
  return lan_str('device_mine_home', { name })
}

/** Founds a house on a gateway that has none yet. */
export function CreateHouseView({ route, navigation }: ScreenProps<'AddGW_CreateHouse'>) {
  const { gwInfo, routeName, v6ExistState, confirmUrl } = route.params
  const { devId, devType = '' } = gwInfo
  const { answer: proposed = '' } = useAnswer('', proposedName)
  const [typedName, setName] = useState<string>()
  const [roleName, setRole] = useState('')
  const [isFounding, run] = useBusy()
  const ifOnTop = useIfOnTop()
  const whenOnTop = useWhenOnTop()
  const houseName = typedName ?? proposed

  async function found() {
    const house = await UI.Loading.during(async () => {
      const founding = {
        gwId: devId,
        houseName: houseName.trim(),
        roleName,
        isInOldCloud: v6ExistState,
      }
      const house = await foundAndEnter(founding)
      return house && { ...house, isOpen: !confirmUrl || !!(await letIn({ confirmUrl })) }
    }, lan_str('device_dealing'))
    if (!house) return
    // A ring may cover the page: the result is shown afterwards.
    await new Promise<void>(whenOnTop)
    const { houseId, isOpen } = house
    // One that an earlier try has made keeps its name.
    const founded = { houseName: house.houseName, houseId, routeName, devId, devType }
    if (isOpen) return ifOnTop(() => endWith(navigation, familyOf(routeName).founded, founded))
    await ifOnTop(() => showNotice(timedOut(devType), { deviceId: devId, devType, deviceName: '' }))
    const scan = { ...founded, routeName: 'CreateHouse', deviceId: devId }
    ifOnTop(() => NavigationService.navigate('Vudavo_Author', scan))
  }

  return (
    <Page
      title={lan_str('house_create_new_house')}
      foot={
        <Button
          label={lan_str('app_determine')}
          disabled={!houseName.trim() || !roleName.trim()}
          busy={isFounding}
          onPress={() => void run(found)}
        />
      }
    >
      <Text role="heading" style={styles.title}>
        {lan_str('vudavo_add_new_home_2')}
      </Text>
      <Section title={lan_str('house_house_name')}>
        <Row>
          <TextField
            isInRow
            isName
            maxLength={24}
            placeholder={lan_str('house_enter_name')}
            value={houseName}
            onChangeText={setName}
          />
        </Row>
      </Section>
      <Section title={lan_str('house_you_title')}>
        <Row>
          <TextField
            isInRow
            isName
            maxLength={24}
            placeholder={lan_str('house_enter_character_2')}
            value={roleName}
            onChangeText={setRole}
          />
        </Row>
        <Chips style={styles.roles}>
          {roles.map((key) => (
            <Chip
              key={key}
              label={lan_str(key)}
              isChosen={roleName === lan_str(key)}
              onPress={() => setRole(lan_str(key))}
            />
          ))}
        </Chips>
      </Section>
    </Page>
  )
}

const styles = StyleSheet.create({
  title: { ...Type.title, marginTop: Space.l, marginHorizontal: Space.l },
  roles: { padding: Space.l },
})
